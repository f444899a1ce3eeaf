/*
 * Plays the open duel through the screen, from its first state to the popup or screen that follows
 * it. In each pass, Play does one thing: it closes a popup, answers speech or takes a turn, then
 * lets a frame go by. TakeTurn keeps its move in mMove and the hand it was made for in mHand, and
 * Lay drags the cards. Win repeats Play until mHasWon is set or the tries run out. OpenDuel and
 * WaitUntil also serve the other players of this robot.
 */
#include "robot/DuelPlayer.hpp"

#include <algorithm>
#include <chrono>
#include <iostream>
#include <thread>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/duel/CardGameAI.hpp"
#include "driftpeak/module/cardgame/CardBattleModule.hpp"
#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "duel/LayInOrder.hpp"
#include "mobile/module/GlintModuleManager.hpp"

namespace robot {

using namespace driftpeak::screen::cardgame;
using driftpeak::project::IScreens;

namespace {

// In milliseconds of the game's clock.
constexpr double LONGEST_DUEL = 30 * 60'000;
constexpr double BANNER_GROWS = 500;

// While this lives, only one frame in a hundred is drawn: drawing takes nearly all of a duel's time.
class RarelyDrawn {
public:
    explicit RarelyDrawn(test::Screen& screen) : mScreen(screen) { mScreen.DrawOneIn(100); }
    // This sets the usual rate, not the one that held before, and it does so on every way out of
    // Play.
    ~RarelyDrawn() { mScreen.DrawOneIn(DRAWN_ONE_IN); }

private:
    test::Screen& mScreen;
};

platform::Point MiddleOf(const platform::DisplayObject& object) {
    const platform::Rectangle bounds = object.GetBounds(nullptr);
    return {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
}

// The card templates of a deck, sorted, so that shuffled decks can be compared.
std::vector<std::int32_t> TemplateIdsOf(const driftpeak::project::DeckUtil::Cards& cards) {
    std::vector<std::int32_t> ids;
    for (const auto& card : cards) ids.push_back(card->itemTemplateId);
    // Duplicates stay, so two decks match only if they hold each template equally often: 5, 3, 5
    // becomes 3, 5, 5.
    std::ranges::sort(ids);
    return ids;
}

bool IsChoosing(const DuelSession& session) {
    return session.CurrentState() == ECardGameState::PICK_CARD_STATE;
}

}  // namespace

std::shared_ptr<DuelSession> OpenDuel() {
    // The cast gives null if another screen is open or there is none.
    const auto screen = std::dynamic_pointer_cast<CardBattleModule>(
        mobile::GlintModuleManager::GetInstance().CurrentMainModule());
    return screen ? screen->Session() : nullptr;
}

bool WaitUntil(test::Screen& screen, const std::function<bool()>& condition) {
    constexpr double MINUTE = 60'000;
    const platform::Clock& clock = platform::Runtime::Current().clock;
    const double end = clock.Now() + MINUTE;
    const auto realEnd = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!condition()) {
        // Both limits must have passed. The game's clock may run through its minute in a moment,
        // while files still load in real time, so 20 real seconds are granted as well.
        if (clock.Now() > end && std::chrono::steady_clock::now() > realEnd) return false;
        screen.Step(test::TestRuntime::FRAME);
        // Gives real time to work that doesn't follow the game's clock.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}

bool DuelPlayer::Play(Skill skill, const std::string& picture) {
    if (!WaitUntil(mScreen, [] { return OpenDuel() && OpenDuel()->CurrentState(); })) return false;
    // The shared pointer keeps the session alive to the end of Play, even if its screen closes
    // sooner.
    const auto session = OpenDuel();
    mDeck = TemplateIdsOf(session->info.selectedDeck);
    const platform::Clock& clock = platform::Runtime::Current().clock;
    const double end = clock.Now() + LONGEST_DUEL;
    const RarelyDrawn rarelyDrawn(mScreen);
    // This changes the duel's own state once, before the first turn. The moves themselves are then
    // chosen as for GOOD.
    if (skill == Skill::HERO) {
        session->duel->CurrentLocalPlayer().SetImmune();
        session->duel->CurrentOpponentPlayer().SetHP(1);
    }
    while (!session->gameEnd->GameEnded()) {
        if (clock.Now() > end) return false;
        if (IScreens::Current().IsPopupDisplayed())
            mScreen.TapOn("popup_close_btn");
        else if (!ReadSpeech() && IsChoosing(*session))
            TakeTurn(*session, skill);
        mScreen.Step(test::TestRuntime::FRAME);
    }
    // The result can be read here, as the loop ends only once the game has ended.
    mHasWon = PlayerWin(*session->gameEnd->End(), session->info);
    while (ReadSpeech()) mScreen.Step(test::TestRuntime::FRAME);
    mScreen.Step(BANNER_GROWS);
    if (!picture.empty()) std::cout << mScreen.TakePicture(picture).string() << '\n';
    return WaitUntil(mScreen, [] { return !OpenDuel() || IScreens::Current().IsPopupDisplayed(); });
}

bool DuelPlayer::HasPlayedWithChosenDeck() const {
    const auto decks =
        common::ManagerA::Require<driftpeak::project::InventoryManagerGame>().GetCompleteDeckList();
    const auto chosen = std::ranges::find(decks, true, &driftpeak::project::Deck::isDefaultDeck);
    // Without a chosen deck the answer is false, and the end iterator isn't read. Both lists are
    // sorted, so the order of the cards doesn't matter.
    return chosen != decks.end() &&
           TemplateIdsOf(driftpeak::project::DeckUtil::GetCardsOfDeck((*chosen)->id)) == mDeck;
}

bool DuelPlayer::ReadSpeech() {
    // Noted before the tap, which may remove the bubble. A bubble that can't be tapped yet still
    // counts as there, so Play lays no cards meanwhile.
    const bool isThere = mScreen.Shows("speech_next");
    if (mScreen.CanTap("speech_next")) mScreen.TapOn("speech_next");  // not while the bubble fades
    return isThere;
}

bool DuelPlayer::Win(const std::string& picture) {
    const int tries = mSkill == Skill::NEWCOMER ? 3 : 10;
    for (int i = 1; i <= tries; ++i) {
        // False means that the duel got stuck, not that it was lost; a loss shows in mHasWon.
        if (!Play(mSkill, picture)) return false;
        if (mHasWon) {
            std::cout << "won at try " << i << '\n';
            return true;
        }
        if (!mScreen.Shows("Try Again")) return false;
        mScreen.TapOn("Try Again");
        // The lost duel must be gone first, or the next Play would find its session, already
        // ended, and take it for the new one.
        if (!WaitUntil(mScreen, [] { return !OpenDuel(); })) return false;
    }
    return false;
}

void DuelPlayer::TakeTurn(const DuelSession& session, Skill skill) {
    const auto& hand = session.duel->state[Side::LOCAL].hand;
    // The same move is tried again as long as the hand is the same. But if there was none, some lanes may be
    // free by now.
    if (mMove.empty() || !std::ranges::equal(mHand, hand)) ChooseMove(session, skill);
    // Lay leaves a card alone that is in its slot already, so repeating the whole move only drags
    // those that are missing.
    for (const CardPlacement& placement : mMove) Lay(session, placement);
    mScreen.Step(300);
    // Laying cards takes time in which the choice may have ended, so the state is asked again.
    if (IsChoosing(session) && session.hud->IsKlangActive()) mScreen.TapOn("klang_button");
}

void DuelPlayer::ChooseMove(const DuelSession& session, Skill skill) {
    Duel& duel = *session.duel;
    // A copy, as TakeTurn compares it with the live hand to see whether the move is out of date.
    mHand = duel.state[Side::LOCAL].hand;
    // In a live duel no moves are tried out: that would draw random numbers, and the other device wouldn't.
    if (skill == Skill::NEWCOMER || session.info.IsAgainstLivePlayer()) {
        mMove = LayInOrder(duel.CurrentLocalPlayer());
        return;
    }
    CardGameAI advisor(duel, Side::LOCAL);
    advisor.SetupToRun();
    // The search runs in portions; the best move is read when no possibilities are left.
    while (advisor.ProcessPossibilities()) {
    }
    mMove = advisor.BestMove();
    if (skill != Skill::BAD || mMove.empty()) return;
    const auto attack = [&duel](const CardPlacement& placement) {
        return CardBO(duel, placement.card).AttackPower();
    };
    // Of the best move, just the weakest card is kept: with attack powers 5, 2 and 4, the one with
    // 2. The empty case must have returned above, as there would be no element to read.
    mMove = {*std::ranges::min_element(mMove, {}, attack)};
}

// Drags a card into a slot. If a card lies there already, it stays. A card that is still being dealt may slip
// out of the finger, and is taken again.
void DuelPlayer::Lay(const DuelSession& session, const CardPlacement& placement) {
    constexpr int TRIES = 10;
    constexpr double HALF_CARD = 67;
    const auto card = session.cards->Get(placement.card);
    const auto& slot = session.layers->GetContainer(PlaymatContainer(Side::LOCAL, placement.slot));
    // The card has arrived when the slot is its parent. The loop also stops when the choice is
    // over, since further drags would be useless.
    for (int i = 0; i < TRIES && card->Parent() != &slot && IsChoosing(session); ++i) {
        const platform::Point corner = slot.LocalToGlobal({});
        // The card's middle is measured anew for each try, as it may still be moving. A slot with
        // its corner at 200, 300 is aimed at 267, 367.
        mScreen.Drag(MiddleOf(*card), {corner.x + HALF_CARD, corner.y + HALF_CARD});
        mScreen.Step(100);
    }
}

}  // namespace robot
