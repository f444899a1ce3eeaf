/*
 * Lets a friend's help act on the duel in the middle of the pick phase. A request passes the
 * checks, draws a random effect, runs it through the duel's own effect list, and then shows it
 * while the sidebar is off. The lock opens when the opponent has chosen and closes when the pick
 * phase ends. A flag tells whether help is still being shown, so that a late end of the animation
 * changes nothing.
 */
#include "driftpeak/module/cardgame/friendhelp/FriendHelpHandler.hpp"

#include <algorithm>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/duel/EffectHandler.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/feedback/FeedbackHandler.hpp"
#include "driftpeak/module/cardgame/friendhelp/EFriendHelpPossibilities.hpp"
#include "driftpeak/module/cardgame/sidebar/SidebarHandler.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/player/PlayerDate.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::screen::cardgame {

namespace {

constexpr int MAX_NBR_REQUEST_PER_ROUND = 3;
constexpr double DAY = 86'400'000;  // milliseconds

// Draws one of the entries that this level has reached. The list is sorted by level.
template <class List, class MinLevel>
const auto& Pick(const List& list, int level, MinLevel minLevel) {
    // As the list rises by level, the entries reached are its first ones, and their count bounds
    // the draw. At level 16 four heal values are reached: 100, 100, 200 and 300. At least one
    // entry must be reached, or there is nothing to draw.
    const auto count = std::ranges::count_if(list, [&](const auto& row) { return minLevel(row) <= level; });
    return list[static_cast<std::size_t>(tovra::Random().Integer(static_cast<double>(count)))];
}

EffectBO CreateRandomEffect() {
    // One level serves both draws, so the kind of help chosen has at least one value within reach.
    // At level 4 that is only healing by 100, as hurting begins at 6; at level 12 it is healing by
    // 100, 100 or 200, or hurting by 100.
    const int level = tovra::Random().IntegerInclusive(1, MAX_HELP_LEVEL);
    const auto& help = Pick(std::span(FRIEND_HELP_POSSIBILITIES), level,
                            [](const EFriendHelpPossibilities& row) { return row.values.front().minLevel; });
    const HelpValue& value =
        Pick(help.values, level, [](const HelpValue& candidate) { return candidate.minLevel; });
    return {.kind = EffectKind::HEALTH_EFFECT,
            .operatorId = help.operatorId,
            .modifier = value.lifePoints,
            .targetSpec = {.targetType = help.target}};
}

}  // namespace

std::optional<platform::Date> FriendHelpHandler::HelpsAgainAt(const project::FriendData& friendData) {
    if (!friendData.LastHelpUsed) return std::nullopt;
    const platform::Date again{friendData.LastHelpUsed->time + DAY};
    // The comparison is strict: help used at time 0 is still barred at 86,400,000 ms and free one
    // millisecond later.
    return project::PlayerDate().time > again.time ? std::nullopt : std::optional(again);
}

void FriendHelpHandler::OnAiChoseCards() {
    mRequestsDone = 0;
    mIsLocked = false;
    mSession.sideBar->RefreshFriendDisplay();
}

// From now on nobody waits for help that is still being shown: the round's replay takes over.
void FriendHelpHandler::OnPickPhaseEnd() {
    mIsLocked = true;
    // An animation that is still running will call OnHelpShown later; with the flag cleared, that
    // call does not turn the sidebar on during the replay.
    mIsHelpShown = false;
    mSession.sideBar->RefreshFriendDisplay();
}

bool FriendHelpHandler::OnFriendHelpRequest(const std::string& externalId) {
    const auto helper = project::IFacebookManagerMobile::GetFriendDataByExternalId(externalId);
    if (mIsLocked || !helper) return false;
    const auto refuse = [](std::string_view title, std::string_view text) {
        project::PopupManagerUtil::ShowInfo(Localize(title), Localize(text));
        return false;
    };
    // Checked before the limit of the round, so a friend who has already helped today is refused
    // for that reason even when both apply.
    if (HelpsAgainAt(*helper)) return refuse("used_friend_help_daily_title", "used_friend_help_daily_desc");
    if (mRequestsDone == MAX_NBR_REQUEST_PER_ROUND)
        return refuse("already_used_all_friend_help_round_title", "already_used_all_friend_help_round_desc");

    // Stays off until OnHelpShown, so that no second request starts from it while this one is
    // shown.
    mSession.sideBar->Deactivate();
    Duel& duel = *mSession.duel;
    // Old states go first, so that the feedback read below belongs to this effect.
    duel.rounds->ClearRoundResultStates();
    // The effect list is given the address of this member, which outlives the call as a local
    // variable would not. The next help overwrites it.
    mEffect = CreateRandomEffect();
    duel.effects->AddEffect({.effect = &mEffect, .playerOwner = Side::LOCAL});
    duel.effects->ManageEffectList();
    // The day's help is marked and saved before anything is shown, so it stays used even if the
    // duel is left during the animation.
    helper->LastHelpUsed = project::PlayerDate();
    project::VEXMData::Save();
    project::LocalQuestActionListener::Notify(project::ActionTypes::USE_FRIEND,
                                              project::QuestTargetTypes::FRONTEND_VALUE, 1, true);
    // Must be set before either way of reaching OnHelpShown, which does nothing without it and
    // would leave the sidebar off.
    mIsHelpShown = true;
    if (const VisualFeedbackData* const visual = duel.rounds->CurrentVisualFeedback()) {
        ++mRequestsDone;
        mSession.feedback->PlayEffectVisual(*visual, {this, &FriendHelpHandler::OnHelpShown});
        project::IFacebookManagerMobile::TellNews(project::GetHelpOpenGraphPost());
    } else {
        OnHelpShown();
    }
    return true;
}

void FriendHelpHandler::OnHelpShown() {
    if (!std::exchange(mIsHelpShown, false)) return;
    // If the help has decided the duel, the sidebar stays off.
    if (!mSession.duel->rounds->VerifyIfGameEnded()) mSession.sideBar->Activate();
}

}  // namespace driftpeak::screen::cardgame
