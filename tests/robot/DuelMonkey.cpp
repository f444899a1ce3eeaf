/*
 * Plays sample duels with random input and checks how they end. Play runs them one after another
 * until one returns a fault text; an empty text means success. PlayDuel opens a duel and waits for
 * its session, then PlayToEnd acts at random, notes what the rules computed whenever the round
 * count changes, and compares the last such note with the result shown at the end. Random choices
 * all go through Draw, so an added or removed call shifts those that follow.
 */
#include "robot/DuelMonkey.hpp"

#include <SDL_keycode.h>

#include <iostream>

#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"
#include "driftpeak/module/cardgame/layer/CGLayerManager.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/input/KeyEvent.hpp"
#include "platform/loop/Clock.hpp"
#include "robot/DuelPlayer.hpp"
#include "robot/SampleDuels.hpp"

namespace robot {

using namespace driftpeak::screen::cardgame;
using driftpeak::project::IScreens;
using platform::Point;

namespace {

constexpr int FULL_SPEED = 8;
constexpr double LONGEST_DUEL = 20 * 60'000;  // milliseconds, of the game's clock
constexpr const char* KINDS[] = {"plain", "star", "arena", "friends"};
constexpr Point HALF_CARD{67, 67};

// Whether the player has won, as the rules have computed it. Nothing if the duel went on after this round.
std::optional<bool> ComputedVictory(const DuelSession& session) {
    // If both sides have won in the same round, this gives true, as playerWin alone is returned.
    const RoundResult& result = session.duel->rounds->CurrentRoundResult();
    if (!result.playerWin && !result.aiWin) return std::nullopt;
    return result.playerWin;
}

}  // namespace

bool DuelMonkey::Play(int count) {
    using namespace driftpeak::project;
    GameSettings::GetInstance().Set(EGameSettings::SELECTED_ANIM_SPEED, FULL_SPEED);
    for (int i = 1; i <= count; ++i) {
        const std::string fault = PlayDuel();
        if (fault.empty()) continue;
        std::cerr << "Duel " << i << ": " << fault << '\n';
        return false;
    }
    return true;
}

std::string DuelMonkey::PlayDuel() {
    // The last duel may still be open here. Holding its pointer keeps the session alive, so a new
    // one can't get the same address and be mistaken for it in isReady.
    const auto former = OpenDuel();
    IScreens::Current().CloseAllPopups();
    OpenSampleDuel(KINDS[Draw(std::size(KINDS))]);
    const auto isReady = [&] { return OpenDuel() && OpenDuel() != former && OpenDuel()->CurrentState(); };
    if (!WaitUntil(mScreen, isReady)) return "it never begins";
    return PlayToEnd(*OpenDuel());
}

std::string DuelMonkey::PlayToEnd(const Session& session) {
    const platform::Clock& clock = platform::Runtime::Current().clock;
    const double end = clock.Now() + LONGEST_DUEL;
    std::optional<bool> computed;
    std::int32_t round = 0;
    while (!session.gameEnd->GameEnded()) {
        if (clock.Now() > end) return "it never ends";
        if (OpenDuel().get() != &session) return "it was left before its end";
        // Files take real time, in which the game's clock would run for hours.
        if (!WaitUntil(mScreen, [this] { return !mScreen.Shows("Loading..."); })) return "it loads for ever";
        DoSomething(session);
        // The result is read once per round, when the count has changed. A later round replaces
        // it, even by nothing, so at the end it belongs to the last round seen.
        if (session.RoundCount() == round) continue;
        round = session.RoundCount();
        computed = ComputedVictory(session);
    }
    const EDuelEndResult result = *session.gameEnd->End();
    // The next duel begins at any moment: now, or while the end of this one is still shown.
    if (Draw(2) == 0) mScreen.Step(static_cast<double>(Draw(4000)));
    // A surrender isn't decided by a round, so there is nothing to compare it with.
    if (result == EDuelEndResult::PLAYER_SURRENDER || !computed) return "";
    return *computed == PlayerWin(result, session.info) ? ""
                                                        : std::string(ToText(result)) + ", was not computed";
}

void DuelMonkey::DoSomething(const Session& session) {
    // Without a popup, of 100 draws 40 drag a card to a slot, 15 tap a card twice, 15 try the
    // klang button, 10 drag and 19 tap anywhere, and 1 releases Escape. With a popup, draws below
    // 60 try to close it, and the rest fall through to the branches from 60 up.
    const std::size_t chance = Draw(100);
    if (IScreens::Current().IsPopupDisplayed() && chance < 60) {
        if (mScreen.CanTap("popup_close_btn")) mScreen.TapOn("popup_close_btn");
    } else if (chance < 40) {
        mScreen.Drag(AnyHandCard(session), AnySlot(session));
    } else if (chance < 55) {
        const Point card = AnyHandCard(session);
        mScreen.Tap(card);
        mScreen.Tap(card);
    } else if (chance < 70) {
        if (mScreen.CanTap("klang_button")) mScreen.TapOn("klang_button");
    } else if (chance < 80) {
        mScreen.Drag(AnyPoint(), AnyPoint());
    } else if (chance < 99) {
        mScreen.Tap(AnyPoint());
    } else {
        platform::Runtime::Current().stage.OnKey(platform::KeyEvent::KEY_UP, SDLK_ESCAPE);
    }
    // The pause is 0 to 299 milliseconds, so the next action may come in the middle of an
    // animation.
    mScreen.Step(static_cast<double>(Draw(300)));
}

Point DuelMonkey::AnyPoint() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    return {mRandom.Next() * stage.StageWidth(), mRandom.Next() * stage.StageHeight()};
}

Point DuelMonkey::AnyHandCard(const Session& session) {
    const CardGamePositioner& positioner = session.layers->positioner;
    const Point hand = positioner.PositionOf(ECardGameContainer::LOCAL_PLAYER_HAND);
    // The index is drawn without a look at the cards left in the hand, so the place may be empty.
    // Just the height depends on it.
    return {hand.x + HALF_CARD.x,
            hand.y + positioner.HandCardPosition(Draw(NBR_CARD_IN_HAND)).y + HALF_CARD.y};
}

Point DuelMonkey::AnySlot(const Session& session) {
    const auto slot = PlaymatContainer(Side::LOCAL, static_cast<int>(Draw(NBR_CARD_SLOTS)));
    const Point corner = session.layers->positioner.PositionOf(slot);
    return {corner.x + HALF_CARD.x, corner.y + HALF_CARD.y};
}

std::size_t DuelMonkey::Draw(std::size_t count) {
    // The fraction is cut off: 0.99 of 4 is 3.96 and gives 3. As long as Next stays below 1, the
    // result is below count and can serve as an index, as it does for KINDS.
    return static_cast<std::size_t>(mRandom.Next() * static_cast<double>(count));
}

}  // namespace robot
