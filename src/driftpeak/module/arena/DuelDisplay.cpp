/*
 * Shows one duel in a slot that can be reused for another. OnCreated builds the fixed parts with
 * empty texts and DisplayDuel fills them, so it can only be called after that. The right side
 * holds either the fight button or the result with its points, depending on whether the duel was
 * decided. The opponent's name may come later, so ShowName checks that the slot still shows the
 * duel it asked for.
 */
#include "driftpeak/module/arena/DuelDisplay.hpp"

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/arena/EArenaConst.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "utils/button/ButtonIcon.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::arena {

using mobile::Assets;
using platform::HorizontalAlign;
using project::ETextColor;
using project::MatchResultTypes;

namespace {

constexpr platform::Point PLAYER_PICTURE_SIZE{52, 52};
constexpr double MARGIN = 7;
constexpr double TEXT_X = 70;
constexpr double BUTTON_WIDTH = 152;
constexpr double BUTTON_HEIGHT = 57;
constexpr double RESULT_X = 292;

// The clip's first frame is a defeat, the others are the stages of a streak.
std::size_t FrameOf(const project::DuelArena& duel) {
    // Tested first, so that a defeat never reaches the search by score.
    if (duel.matchResultId == MatchResultTypes::DEFEAT) return 0;
    // Whole division: if the base score were 100, both 300 and 350 would give 3. A stage with that
    // multiplier and the id 2 then gives frame 3, as frame 0 is taken by the defeat.
    const std::int32_t multiplier = duel.matchScore / project::EArenaConst::DUEL_ARENA_BASE_SCORE;
    for (const auto& stage : common::GetList<project::BonusTypes>())
        if (stage.multiplier == multiplier) return static_cast<std::size_t>(stage.id) + 1;
    // A multiplier of 0 without a stage is not reported and just gets frame 1. For a duel still to
    // be fought this doesn't matter, as DisplayDuel hides the icon.
    if (multiplier != 0)
        tovra::Log::Report("DuelDisplay/DisplayDuel",
                           "Couldn't find Bonus Type with multiplier : " + std::to_string(multiplier),
                           tovra::Log::ERROR);
    return 1;
}

}  // namespace

void DuelDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    AddChild(Assets().GetImage("arena_duel_slot"))->SetTouchable(false);
    mName = AddChild(utils::TextFieldFromFormat({.x = TEXT_X,
                                                 .y = 3,
                                                 .width = 188,
                                                 .height = 32,
                                                 .size = 23,
                                                 .color = ETextColor::BROWN,
                                                 .horizontal = HorizontalAlign::LEFT},
                                                ""));
    mScore = AddChild(utils::TextFieldFromFormat({.x = TEXT_X,
                                                  .y = 29,
                                                  .width = 172,
                                                  .height = 32,
                                                  .size = 27,
                                                  .color = ETextColor::LIGHT_BROWN,
                                                  .horizontal = HorizontalAlign::LEFT},
                                                 ""));
    fightButton = AddChild(Assets().GetButton(
        {.kind = project::ECommonButton::ORANGE_BUTTON, .width = BUTTON_WIDTH, .height = BUTTON_HEIGHT},
        project::Localize(project::ELocalizationName::DUELARENA, "fight_button_text"), {.size = 29}));
    utils::AddIcon(*fightButton, Assets().GetImage("arena_duel_button_ico"), 58);
    // Covers 256 to 408, while the result begins at 292. The two overlap, so DisplayDuel must
    // never show both.
    fightButton->SetPosition(WIDTH - BUTTON_WIDTH - MARGIN, 6);
    mResult = AddChild(Assets().GetMovieClip("arena_reward_icon"));
    mResult->SetName("arena_reward_icon");
    mResult->SetPosition(RESULT_X, (HEIGHT - mResult->Height()) / 2);
    mResult->SetTouchable(false);
    // Fills what is left up to the margin: 415 - 7 - 292 = 116, less the icon's width. An icon of
    // 50 leaves 66.
    mPoints = AddChild(utils::TextFieldFromFormat({.x = RESULT_X + mResult->Width(),
                                                   .width = WIDTH - MARGIN - RESULT_X - mResult->Width(),
                                                   .height = HEIGHT,
                                                   .size = 26,
                                                   .color = ETextColor::BROWN},
                                                  ""));
}

void DuelDisplay::DisplayDuel(const std::shared_ptr<project::DuelArena>& duel) {
    mDuel = duel;
    // Every other result counts as not fought yet and leaves the fight button.
    const bool isCompleted =
        duel->matchResultId == MatchResultTypes::VICTORY || duel->matchResultId == MatchResultTypes::DEFEAT;
    // The picture is made for one player id, so it is replaced with each duel. There is none
    // before the first.
    if (mPicture) mPicture->RemoveFromParent(true);
    mPicture = AddChild(platform::Make<utils::FacebookPictureDisplay>(
        platform::NumberToText(duel->externalId), PLAYER_PICTURE_SIZE));
    mPicture->SetPosition(MARGIN, (HEIGHT - PLAYER_PICTURE_SIZE.y) / 2);
    mPicture->SetTouchable(false);
    mResult->SetCurrentFrame(FrameOf(*duel));
    mPoints->SetText(std::to_string(duel->matchScore));
    mResult->SetVisible(isCompleted);
    mPoints->SetVisible(isCompleted);
    fightButton->SetVisible(!isCompleted);
    mScore->SetText(std::to_string(duel->opponentScore));
    ShowName();
}

void DuelDisplay::ShowName() {
    // Clears the last opponent's name, which would otherwise stay until the answer comes, or for
    // good if there is no network manager.
    mName->SetText("");
    if (auto* const network = common::FindManager<project::IFacebookManagerMobile>())
        network->GetPlayerName(platform::NumberToText(mDuel->externalId),
                               {this, [this, asked = mDuel](const project::FBUserBO& user) {
                                    // Compares the duel objects, not the players. The captured
                                    // pointer keeps the asked duel alive, so a new duel can't get
                                    // the same address and pass for it.
                                    if (mDuel == asked) mName->SetText(user.first_name);
                                }});
}

}  // namespace driftpeak::screen::arena
