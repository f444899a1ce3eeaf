/*
 * Leads a duel through its phases and runs the opponent's taunts beside them. `OnGameStart`
 * collects the taunts and registers `Update`, which `Dispose` takes off again. Each update
 * compares the touch with the opponent's tag and opens, keeps or fades the bubble. Flags carry the
 * state between the updates and the phases: whether the bubble is shown, whether it is locked, so
 * that a touch elsewhere doesn't close it, and whether a power-up was dragged over the tag.
 */
#include "driftpeak/module/cardgame/flowhandling/DefaultFlow.hpp"

#include <algorithm>

#include "common/core/client/UpdateManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/duel/DuelStarHandler.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/featureaccess/FeatureAccessHandler.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/popup/PowerUpInContextPopup.hpp"
#include "driftpeak/module/cardgame/sidebar/SidebarHandler.hpp"
#include "driftpeak/module/cardgame/speech/SpeechHandler.hpp"
#include "driftpeak/project/input/InputManager.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "driftpeak/project/worldmap/ChapterTexts.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::screen::cardgame {

namespace {

constexpr double FADE_TIME_SPEECH_BUBBLE = 1.4;
constexpr int SPEECH_BUBBLE_DURATION = 100;  // counted in updates
constexpr double FIRST_DEAL = 600;           // milliseconds
constexpr std::string_view NO_TAUNT = "0";

// The taunts of a story map stand in its chapter's section; duels from elsewhere have the first one's.
std::string FindTauntSection(const DuelData& info) {
    std::int32_t chapter = 0;
    auto* const worldMap = common::ManagerA::GetManager<project::WorldmapManagerVEX>();
    if (info.bdStoryNode && worldMap)
        if (const auto map =
                worldMap->CacheLogic().GetStoryMapTemplateByStoryMapId(info.bdStoryNode->storyMapId))
            chapter = map->id - 1;
    // Chapters count from one less than the ids of the maps: a map with the id 3 gives chapter 2.
    return project::ChapterSection(chapter);
}

}  // namespace

void DefaultFlow::OnGameStart() {
    FlowHandlerBO::OnGameStart();
    // Entries that stand for no taunt are dropped, so that the size of `mTaunts` tells whether
    // another one follows.
    std::ranges::copy_if(mSession.info.stringId, std::back_inserter(mTaunts),
                         [](const std::string& id) { return id != NO_TAUNT; });
    mTauntSection = FindTauntSection(mSession.info);
    // Without the lock, the first bubble would fade in the next update, as the touch is usually
    // elsewhere.
    mIsBubbleLocked = true;
    mCountdown = SPEECH_BUBBLE_DURATION;
    mSession.star->ChangeStarHP(*mSession.duel);
    mSession.hud->ShowState();
    common::UpdateManager::GetInstance().RegisterForUpdate({this, &DefaultFlow::Update});
}

void DefaultFlow::ShowTaunts() {
    mIsAboutToTaunt = false;
    mNextTaunt = 0;
    ShowNextTaunt();
}

void DefaultFlow::ShowNextTaunt() {
    // After the last taunt the bubble goes. Without any taunts there is none to fade.
    if (mNextTaunt >= mTaunts.size()) {
        if (!mTaunts.empty()) FadeBubble();
        return;
    }
    // While a speech is on the screen nothing happens, and the index stays where it is.
    if (mSession.speech->CurrentlyDisplayed()) return;
    const std::string& taunt = mTaunts[mNextTaunt++];
    mIsBubbleShown = true;
    // The index has moved on already, so the comparison asks whether another taunt follows: of two
    // taunts, it is true for the first and false for the second.
    DisplayBubble(taunt, {this, &DefaultFlow::OnTauntRead}, mNextTaunt < mTaunts.size(), mTauntSection);
}

// Called when the player has pressed Next. That button lies so close to the opponent's tag that a press
// counts as a touch of the tag.
void DefaultFlow::OnTauntRead() {
    mIsBubbleLocked = true;
    ShowNextTaunt();
}

void DefaultFlow::FadeBubble() {
    mIsBubbleShown = false;
    HideBubble(FADE_TIME_SPEECH_BUBBLE);
}

void DefaultFlow::OnPickPhaseStart() {
    RemindOfPowerUps();
    StartPickPhase();
    // The opponent speaks only after the first cards are dealt: the veil behind the bubble would hide them.
    if (mSession.RoundCount() > 0) return;
    mIsAboutToTaunt = true;
    // The flag is asked again after the delay. A card placed in the meantime clears it, and so
    // does a touch of the tag that has already started the taunts, which would otherwise begin
    // anew.
    platform::Runtime::Current().loop.CallLater(FIRST_DEAL, {this, [this] {
                                                                 if (mIsAboutToTaunt) ShowTaunts();
                                                             }});
}

// Reminds a player who has few life points left that there are power-ups. Once a day.
void DefaultFlow::RemindOfPowerUps() {
    constexpr double DAY = 86'400'000;  // milliseconds
    constexpr double LOW_LIFE = 0.25;
    project::GameSettings& settings = project::GameSettings::GetInstance();
    const double now = platform::Runtime::Current().clock.CalendarNow();
    const PlayerBO& player = mSession.duel->CurrentLocalPlayer();
    // The day is 24 hours since the last reminder, not a date. The limit itself still counts as
    // low: with a total of 4000, a player with 1000 is reminded and one with 1001 isn't.
    if (now - settings.Get(project::EGameSettings::LAST_POWERUP_IN_CONTEXT) < DAY ||
        !mSession.features->PowerUpsEnabled() || player.HP() > player.TotalHP() * LOW_LIFE)
        return;
    // Stored only when the reminder is really shown, so that a check that fails doesn't use up the
    // day.
    settings.Set(project::EGameSettings::LAST_POWERUP_IN_CONTEXT, now);
    const auto data = std::make_shared<PowerUpInContextPopupData>();
    data->sideBarUI = mSession.sideBar->PowerUpSideBar();
    project::IScreens::Current().ShowPopup(data);
}

void DefaultFlow::OnPlaceCard() {
    mIsAboutToTaunt = false;
    FadeBubble();
}

// The taunts come back for as long as the player touches the opponent's tag.
void DefaultFlow::Update() {
    const auto& [x, y] = project::InputManager::GetInstance().ActiveTouchPosition();
    platform::Rectangle tag = mSession.hud->GetTagHitZone(Side::OPPONENT);
    const bool isTagTouched = tag.Contains({x, y});
    // The wider zone reaches 500 further to the right, over the bubble, so that a touch can move
    // there from the tag without closing it.
    tag.width += 500;
    const bool isBubbleTouched = tag.Contains({x, y});

    // Once the bubble has been touched, it fades as soon as the touch leaves it. Until then only
    // the countdown ends it.
    if (mIsBubbleShown && isBubbleTouched) mIsBubbleLocked = false;
    if (!mIsBubbleLocked && !isBubbleTouched) {
        if (mIsBubbleShown) return FadeBubble();
        mIsPowerUpOverTag = false;
    } else if (isTagTouched && !mIsPowerUpOverTag && !mIsBubbleShown) {
        // A power-up that is dragged onto the tag doesn't open the taunts. The flag outlasts the
        // drag, so letting go of it there doesn't either.
        mIsPowerUpOverTag = mSession.sideBar->IsDragging();
        if (mIsPowerUpOverTag) return;
        mIsBubbleLocked = false;
        ShowTaunts();
    } else if (mIsBubbleShown && mIsBubbleLocked && --mCountdown == 0) {
        // Ready for the next bubble. The count goes down only while a shown bubble is locked, so
        // the time after a touch isn't counted.
        mCountdown = SPEECH_BUBBLE_DURATION;
        FadeBubble();
    }
}

void DefaultFlow::OnRoundEnd() {
    // If the check gives a result, the duel ends here and `EndRound` isn't called any more.
    if (const auto end = mSession.star->CheckEndGame(*mSession.duel))
        return mSession.gameEnd->OnGameEnd(*end);
    EndRound();
}

void DefaultFlow::Dispose() {
    // Taken off before the base is disposed of, so that no update reaches a flow that is half
    // gone. It must name the same object and method as in `OnGameStart`.
    common::UpdateManager::GetInstance().UnregisterForUpdate({this, &DefaultFlow::Update});
    FlowHandlerBO::Dispose();
}

}  // namespace driftpeak::screen::cardgame
