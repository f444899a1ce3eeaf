// Plays the duel that is open as players do: by taps and drags. It lays what is best by the rules, or its
// cards from left to right, or as little as it can; it reads what the opponent says, and closes what pops up.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "support/Screen.hpp"

namespace robot {

// Usually, only one frame in so many is drawn.
inline constexpr int DRAWN_ONE_IN = 10;

// The duel on the screen. Null while there is none.
std::shared_ptr<driftpeak::screen::cardgame::DuelSession> OpenDuel();
// Waits until the condition holds, for at most a minute of the game's clock. False if it never does.
bool WaitUntil(test::Screen& screen, const std::function<bool()>& condition);

class DuelPlayer {
public:
    enum class Skill { GOOD, NEWCOMER, BAD, HERO };

    explicit DuelPlayer(test::Screen& screen) : mScreen(screen) {}

    // Plays until the duel has ended, and the next popup or screen is there. False if that never comes. If a
    // name is given, it saves a picture of the duel's end.
    bool Play(Skill skill, const std::string& picture);
    // Plays until the duel is won: a lost one is tried again, a few times.
    bool Win(const std::string& picture = "");
    // From now on, it lays its cards from left to right, and gives up after a few tries.
    void BecomeNewcomer() { mSkill = Skill::NEWCOMER; }
    // From now on, the first blow that reaches an opponent wins, and none hurts the player.
    void BecomeHero() { mSkill = Skill::HERO; }
    bool Fight() { return Play(Skill::GOOD, ""); }
    bool Lose(const std::string& picture) { return Play(Skill::BAD, picture) && !mHasWon; }
    // The last duel was played with exactly the cards of the deck that the player has chosen in the deck
    // builder, or bought last.
    bool HasPlayedWithChosenDeck() const;

private:
    using Session = driftpeak::screen::cardgame::DuelSession;
    using Placements = driftpeak::duel::CardPlacements;

    // Presses Next if the opponent says something. False if nobody speaks, or the player needn't answer.
    bool ReadSpeech();
    void TakeTurn(const Session& session, Skill skill);
    void ChooseMove(const Session& session, Skill skill);
    void Lay(const Session& session, const driftpeak::duel::CardPlacement& placement);

    test::Screen& mScreen;
    Skill mSkill = Skill::GOOD;  // how well it plays when it wants to win
    Placements mMove;
    std::vector<driftpeak::duel::CardIndex> mHand;  // the hand for which the move was chosen
    bool mHasWon = false;
    std::vector<std::int32_t> mDeck;  // the card templates of the deck that it played last
};

}  // namespace robot
