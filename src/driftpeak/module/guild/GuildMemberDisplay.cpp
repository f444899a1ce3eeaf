/*
 * Draws one row of the guild's member list: rank, picture, name, score and reward. The data object
 * takes what a row needs from the player's information and tells the scroller which visual shows
 * it. RefreshRender clears the row and builds it anew from the current data, so the helpers keep
 * no state of their own and read the data again. The player's name alone arrives through a
 * callback, after the rest of the row has been laid out or at once if it is known.
 */
#include "driftpeak/module/guild/GuildMemberDisplay.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/module/guild/GuildParts.hpp"
#include "driftpeak/module/guild/InformationTag.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/base/Text.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::guild {

using mobile::Assets;
using project::EScale9Definition;

namespace {

// The 5 left over from the scroller's row height form the gap between two rows. Everything in a
// row is centred on this height, not on HEIGHT.
constexpr double SLOT_HEIGHT = GuildMemberDisplayData::HEIGHT - 5;
constexpr std::int32_t PRIZED_RANKS = 3;

}  // namespace

// The numeric id becomes text here, because the row compares it with the own user's uid and passes
// it on to fetch the picture and the name.
GuildMemberDisplayData::GuildMemberDisplayData(const project::guild::PlayerGuildInfo& player,
                                               std::int32_t rewardAmount, Reward rewardKind)
    : AbstractScrollerData(mobile::VisualOf<GuildMemberDisplay>, HEIGHT),
      rank(player.rank),
      userId(platform::NumberToText(player.externalId)),
      score(player.score),
      rewardQuantity(rewardAmount),
      rewardType(rewardKind) {}

void GuildMemberDisplay::RefreshRender() {
    constexpr double BADGE_X = 10;
    const auto& data = GetData<GuildMemberDisplayData>();
    // The same visual can be given other data, so the old content must go before anything is
    // added. Otherwise the rows of two players would lie on top of each other.
    RemoveChildren(true);
    const auto* const own = project::IFacebookManagerMobile::FindOwnUser();
    // Without an own user the check for null comes first and the row gets the slot of a friend,
    // like that of other players.
    AddChild(Assets().GetScale9Image(own && own->uid == data.userId ? EScale9Definition::GUILD_PLAYER_SLOT
                                                                    : EScale9Definition::GUILD_FRIEND_SLOT,
                                     GuildMemberDisplayData::WIDTH, SLOT_HEIGHT));
    const auto badge = AddChild(CreateRankBadge("guild_Ico_positions_team", data.rank));
    // The x is fixed, but the height comes from the badge's image, so it is centred only after it
    // has been created.
    badge->SetPosition(BADGE_X, (SLOT_HEIGHT - badge->Height()) / 2);
    AddPicture();
    AddNameAndScore();
    AddReward();
}

void GuildMemberDisplay::AddPicture() {
    constexpr double X = 76;
    constexpr platform::Point SIZE{54, 54};
    const auto frame = AddChild(Assets().GetImage("guild_pictureslot_friend01"));
    frame->SetPosition(X, (SLOT_HEIGHT - frame->Height()) / 2);
    const auto picture = AddChild(
        platform::Make<utils::FacebookPictureDisplay>(GetData<GuildMemberDisplayData>().userId, SIZE));
    // The frame may be larger than the picture, so the picture is centred in the frame across and
    // in the slot down. Both share the slot's middle line.
    picture->SetPosition(X + (frame->Width() - SIZE.x) / 2, (SLOT_HEIGHT - SIZE.y) / 2);
    picture->SetTouchable(false);
}

void GuildMemberDisplay::AddNameAndScore() {
    const auto& data = GetData<GuildMemberDisplayData>();
    utils::GlintTextFormat format{.x = 152,
                                  .y = 5,
                                  .width = 280,
                                  .height = 34,
                                  .size = 26,
                                  .color = project::ETextColor::BROWN,
                                  .horizontal = platform::HorizontalAlign::LEFT};
    // Starts empty and stays so if there is no network manager or no answer comes. The score below
    // doesn't wait for it.
    const auto name = AddChild(utils::TextFieldFromFormat(format, ""));
    // The name takes 5 to 39 and the score 39 to 71, in the same column.
    format.y += format.height;
    format.height = 32;
    format.size = 28;
    format.color = project::ETextColor::LIGHT_BROWN;
    AddChild(utils::TextFieldFromFormat(format, std::to_string(data.score)));
    // The name may come late. If the row shows another player by then, its text field is gone, and nothing is
    // called.
    if (auto* const network = common::FindManager<project::IFacebookManagerMobile>())
        network->GetPlayerName(data.userId, {name.get(), [field = name.get()](const project::FBUserBO& user) {
                                                 // The raw pointer is deliberate for lifetime
                                                 // reasons: a shared one in the callback would keep
                                                 // the field alive after the row has dropped it.
                                                 field->SetText(user.first_name + ' ' + user.last_name);
                                             }});
}

void GuildMemberDisplay::AddReward() {
    constexpr platform::Point SIZE{180, 65};
    const auto& data = GetData<GuildMemberDisplayData>();
    // A reward that isn't energy is shown with the cash icon, so a new kind of reward needs a case
    // of its own here.
    const bool isEnergy = data.rewardType == GuildMemberDisplayData::Reward::ENERGY;
    // Ranks up to and including 3 get the golden tag, so rank 3 has it and rank 4 doesn't. The
    // backlight is the same for both.
    AddChild(platform::Make<InformationTag>(
                 InformationTagContent{
                     .title = project::Localize(project::ELocalizationName::GUILD, "TEAM_MENU_REWARD_LBL"),
                     .value = std::to_string(data.rewardQuantity),
                     .icon = isEnergy ? "guild_EnergyIcon" : "guild_CashIconSm3",
                     .isGolden = data.rank <= PRIZED_RANKS,
                     .hasBacklight = true},
                 SIZE))
        ->SetPosition(GuildMemberDisplayData::WIDTH - SIZE.x - 6, (SLOT_HEIGHT - SIZE.y) / 2);
}

}  // namespace driftpeak::screen::guild
