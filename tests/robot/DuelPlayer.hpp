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

// Of the frames, where nothing else is said.
inline constexpr int DRAWN_ONE_IN = 10;

// Null while there is none.
std::shared_ptr<driftpeak::screen::cardgame::DuelSession> OpenDuel();
// For at most a minute of the game's clock, and long enough in real time to read pictures.
bool WaitUntil(test::Screen& screen, const std::function<bool()>& condition);

class DuelPlayer {
public:
    enum class Skill { GOOD, NEWCOMER, BAD, HERO };

    explicit DuelPlayer(test::Screen& screen) : mScreen(screen) {}

    // Until the duel has ended, and the next popup or screen is there. False when that never comes. With a
    // name, leaves a picture of the end.
    bool Play(Skill skill, const std::string& picture);
    // Tries again what is lost, a few times. Tells how many it took.
    bool Win(const std::string& picture = "");
    // From now on, it wins without a thought, or not at all.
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

    // False when nobody speaks, or the player needn't answer.
    bool ReadSpeech();
    void TakeTurn(const Session& session, Skill skill);
    void ChooseMove(const Session& session, Skill skill);
    void Lay(const Session& session, const driftpeak::duel::CardPlacement& placement);

    test::Screen& mScreen;
    Skill mSkill = Skill::GOOD;  // with which it wants to win
    Placements mMove;
    std::vector<driftpeak::duel::CardIndex> mHand;  // for which the move was chosen
    bool mHasWon = false;
    std::vector<std::int32_t> mDeck;  // the template ids of its cards
};

}  // namespace robot
