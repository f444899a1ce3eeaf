/*
 * Draws the head of the guild's screen from a copy of the guild's data. OnCreated puts up
 * everything that needs no loading: a placeholder picture, the name, the time left and three tags.
 * Last it asks for the team's own picture, and ShowTeamPicture lays that on top once it is there.
 * The upper row is as high as the picture and the tags line the lower edge, with the time left
 * sharing the third tag's column.
 */
#include "driftpeak/module/guild/GuildHeaderInformation.hpp"

#include "driftpeak/module/guild/InformationTag.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::guild {

using mobile::Assets;
using platform::HorizontalAlign;

namespace {

constexpr double PICTURE = 74;
constexpr double TAG_SPACING = 12;
constexpr platform::Point TAG{211, 62};
// 2 * (211 + 12) = 446, which is also the x of the third tag in AddTags.
constexpr double TIME_X = 2 * (TAG.x + TAG_SPACING);  // the time left stands above the reward

std::string Localize(std::string_view key) {
    return project::Localize(project::ELocalizationName::GUILD, key);
}

}  // namespace

void GuildHeaderInformation::OnCreated() {
    DisplayContainer::OnCreated();
    // Nothing in the header reacts to taps, so the whole of it is left out of touch handling.
    SetTouchable(false);
    const auto nobody = AddChild(Assets().GetImage("guild_AIVisualUnkown"));
    nobody->SetWidth(PICTURE);
    nobody->SetHeight(PICTURE);
    AddName();
    AddTimeLeft();
    AddTags();
    // Requested after the placeholder is in place, so that the team's picture covers it however
    // soon the callback comes.
    LoadExternalAssets({this, &GuildHeaderInformation::ShowTeamPicture});
}

mobile::ExternalAssetManager::Names GuildHeaderInformation::ExternalAssetList() const {
    return {"asset/misc/mapcharacter/" + mGuild.avatarTextureId};
}

void GuildHeaderInformation::ShowTeamPicture() {
    const auto texture = ExternalAssets().GetTexture(mGuild.avatarTextureId);
    if (!texture) return;
    const auto picture = AddChild(platform::Make<platform::Image>(texture));
    picture->SetWidth(PICTURE);
    picture->SetHeight(PICTURE);
}

void GuildHeaderInformation::AddName() {
    constexpr double X = PICTURE + 14;
    constexpr double LINE = 42;
    // The line ends level with the picture: it starts at 74 - 42 = 32. Its width of 446 - 88 - 12
    // = 346 stops it one spacing before the time left.
    AddChild(utils::TextFieldFromFormat({.x = X,
                                         .y = PICTURE - LINE,
                                         .width = TIME_X - X - TAG_SPACING,
                                         .height = LINE,
                                         .size = 34,
                                         .color = InformationTag::PLAIN_VALUE,
                                         .horizontal = HorizontalAlign::LEFT},
                                        mGuild.name));
}

void GuildHeaderInformation::AddTimeLeft() {
    constexpr double LABEL = 30;
    utils::GlintTextFormat format{
        .x = TIME_X, .width = TAG.x, .height = LABEL, .size = 23, .color = InformationTag::PLAIN_VALUE};
    AddChild(utils::TextFieldFromFormat(format, Localize("TEAM_MENU_TIMER")));
    // The same format is moved down for the value. The label takes 0 to 30 and the box the
    // remaining 44, so both together are as high as the picture.
    format.y = LABEL;
    format.height = PICTURE - LABEL;
    format.size = 24;
    format.color = project::ETextColor::WHITE;
    // The box uses the format's own measures and is added before the text, which therefore lies
    // exactly over it.
    AddChild(Assets().GetScale9Image(project::EScale9Definition::GUILD_PICHUDCASHZONE, format.width,
                                     format.height))
        ->SetPosition(format.x, format.y);
    AddChild(utils::TextFieldFromFormat(format, mGuild.timeLeft));
}

void GuildHeaderInformation::AddTags() {
    // The order decides the columns. The reward must stay third to stand under the time left.
    const InformationTagContent tags[] = {
        {.title = Localize("TEAM_MENU_SCORE_LBL"), .value = std::to_string(mGuild.score)},
        {.title = Localize("TEAM_MENU_RANK_LBL"), .value = std::to_string(mGuild.position)},
        {.title = Localize("TEAM_MENU_REWARD_LBL"),
         .value = std::to_string(mGuild.rewardQuantity),
         .icon = mGuild.rewardIconTextureName,
         .isGolden = true,
         .hasBacklight = true,
         .hasSparkles = true},
    };
    double x = 0;
    for (const auto& tag : tags) {
        // The tags start at 158 - 62 = 96 and so end at the header's lower edge. Their x runs 0,
        // 223, 446.
        AddChild(platform::Make<InformationTag>(tag, TAG))->SetPosition(x, HEIGHT - TAG.y);
        x += TAG.x + TAG_SPACING;
    }
}

}  // namespace driftpeak::screen::guild
