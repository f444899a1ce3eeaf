/*
 * Draws the guild's herald popups and does what their buttons stand for. The base class lays out
 * the parts they share in Draw: background, title, band with the herald, paper, button and close
 * button. In between it calls DrawMessage, where each popup adds its own words. Both buttons lead
 * through CloseByButton to OnButton, where the welcome and the monthly score store what the player
 * has seen or chosen. The constants above the classes tie the layout together, so a change to the
 * band or the paper moves the messages too.
 */
#include "driftpeak/module/guild/GuildFeedback.hpp"

#include <boost/algorithm/string/replace.hpp>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/guild/RewardDisplay.hpp"
#include "driftpeak/project/guild/GuildPopupData.hpp"
#include "driftpeak/project/guild/MonthlyScore.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "driftpeak/project/worldmap/Characters.hpp"
#include "mobile/asset/AssetCreationUtil.hpp"
#include "mobile/display/OnTap.hpp"

namespace driftpeak::screen::guild {

using mobile::Assets;
using platform::HorizontalAlign;
using project::EScale9Definition;
using project::ETextColor;

namespace {

constexpr double HERALD_SIZE = 250;
constexpr double HERALD_RIM = 5;

constexpr platform::Rectangle BAND{24, 86, 852, 280};
// The pictures on the band keep this far from its edges, so that the plate's border stays visible.
constexpr double BAND_RIM = 5;

// The part of the band that a herald at its left end doesn't cover.
constexpr platform::Rectangle BESIDE_HERALD{330, BAND.y, 530, BAND.height};

constexpr platform::Point PAPER{40, 376};
constexpr double PAPER_WIDTH = 820;
constexpr double PAPER_HEIGHT = 101;
// The lower paper leaves room beneath it for the checkbox, which starts at 376 + 72 + 20 = 468.
constexpr double LOW_PAPER_HEIGHT = 72;

// Puts the value in the first place where the token stands, and only there.
std::string FillToken(std::string text, std::string_view token, std::string_view value) {
    // A text without the token comes back unchanged, so a translation may leave it out.
    boost::replace_first(text, token, value);
    return text;
}

}  // namespace

// DrawBand asks for the portrait by this same path, so the two must stay alike.
mobile::ExternalAssetManager::Names GuildFeedback::ExternalAssetList() const {
    return {project::PortraitPath(HERALD)};
}

void GuildFeedback::Draw() {
    constexpr project::ButtonLook BUTTON{
        .kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .width = 277, .height = 76};
    AddBigBackground(BackgroundColor::GOLD);
    AddTitle(Localize(TitleId()));
    DrawBand();
    UI().AddChild(
            Assets().GetScale9Image(EScale9Definition::POPUP_TEAMFEEDBACK_32_GOLD, PAPER_WIDTH, mPaperHeight))
        ->SetPosition(PAPER.x, PAPER.y);
    // Comes after the paper, since later children lie above earlier ones and the text would
    // otherwise be hidden.
    DrawMessage();
    AddBottomButton(BUTTON, Localize(ButtonId()), {this, &GuildFeedback::CloseByButton});
    AddCloseButton({this, &GuildFeedback::CloseByButton});
}

void GuildFeedback::DrawBand() {
    constexpr auto PLATE = EScale9Definition::POPUP_TEAMFEEDBACK_KORVO_BTN_CONTAINER_BLUE1;
    UI().AddChild(Assets().GetScale9Image(PLATE, BAND.width, BAND.height))->SetPosition(BAND.x, BAND.y);
    const auto peaks = AddPicture("popup_teamfeedback_peaks", BAND.x + BAND_RIM, 0);
    peaks->SetWidth(BAND.width - 2 * BAND_RIM);
    // The y can be set only once the picture has its final size. Its foot then rests on the inner
    // edge of the band, at 366 - 5 = 361.
    peaks->SetY(BAND.Bottom() - BAND_RIM - peaks->Height());
    for (const bool isMirrored : {false, true}) {
        const auto ray = AddPicture("popup_teamfeedback_light_ray", BAND.x + BAND_RIM,
                                    isMirrored ? BAND.Bottom() - BAND_RIM : BAND.y + BAND_RIM);
        ray->SetWidth(BAND.width - 2 * BAND_RIM);
        // A scale of -1 flips the ray about its own y, so it extends upwards from there. That is
        // why the mirrored one is placed at the lower inner edge, 361, and the other at the upper
        // one, 91.
        ray->SetScaleY(isMirrored ? -1 : 1);
    }
    constexpr double FRAME = HERALD_SIZE + 2 * HERALD_RIM;
    // The frame is 250 + 2 * 5 = 260 high in a band of 280, which leaves 10 above and below. At
    // the left it stands 20 from the band's end and covers 44 to 304, clear of BESIDE_HERALD at
    // 330. In the middle it covers 320 to 580.
    constexpr double MARGIN = (BAND.height - FRAME) / 2;
    const double x = mHerald == Place::LEFT ? BAND.x + 2 * MARGIN : BAND.x + (BAND.width - FRAME) / 2;
    const double y = BAND.y + MARGIN;
    UI().AddChild(Assets().GetScale9Image(PLATE, FRAME, FRAME))->SetPosition(x, y);
    const auto herald = UI().AddChild(ExternalAssets().GetImage(project::PortraitPath(HERALD)));
    // Only the height is fitted to the frame. The width follows the picture's proportions, so the
    // portrait should be square to fill the frame.
    herald->SetScale(HERALD_SIZE / herald->Height());
    herald->SetPosition(x + HERALD_RIM, y + HERALD_RIM);
}

void GuildFeedback::AddLinesOnPaper(std::string first, std::string second) {
    constexpr double MARGIN = 20;
    utils::GlintTextFormat format{.x = PAPER.x + MARGIN,
                                  .y = PAPER.y + 6,
                                  .width = PAPER_WIDTH - 2 * MARGIN,
                                  .height = PAPER_HEIGHT / 2,
                                  .size = 36,
                                  .color = ETextColor::BLACK};
    AddText(format, std::move(first));
    format.y += format.height;
    // Each half is 50.5 high and the first starts 6 below the paper's edge, at 382. The second
    // starts at 432.5, and taking 12 off its height ends it at 471, again 6 from the paper's lower
    // edge at 477.
    format.height -= 12;
    format.size = 26;
    format.color = ETextColor::BROWN;
    format.vertical = platform::VerticalAlign::TOP;
    AddText(format, std::move(second));
}

void GuildFeedback::CloseByButton() {
    // Runs before Close, so that OnButton can still read the popup's controls, as the monthly
    // score does with its checkbox.
    OnButton();
    Close(popup::EPopupCloseData::CLOSE);
}

// --- Welcome ---

GuildFeedbackWelcome::GuildFeedbackWelcome() : GuildFeedback(Place::MIDDLE, PAPER_HEIGHT) {}

void GuildFeedbackWelcome::DrawMessage() {
    // The greeting names no particular guild: the token is filled with the localized text of
    // TEAM_NAME, which the reward popup uses only as a fallback.
    AddLinesOnPaper(FillToken(Localize("WELCOME_POPUP_DESC_1"), "{TEAM NAME}", Localize("TEAM_NAME")),
                    Localize("WELCOME_POPUP_DESC_2"));
}

void GuildFeedbackWelcome::OnButton() {
    // Closing with the Back key doesn't come through here and leaves the setting as it was.
    project::GameSettings::GetInstance().Set(project::EGameSettings::GUILD_DISPLAY_GUILD_WELCOME, false);
}

// --- The points of a duel ---

GuildFeedbackMonthlyScore::GuildFeedbackMonthlyScore() : GuildFeedback(Place::LEFT, LOW_PAPER_HEIGHT) {}

void GuildFeedbackMonthlyScore::DrawMessage() {
    constexpr double CHAT_BUBBLE_TEXT_OFFSET = 40;
    const auto bubble = AddPicture("popup_teamfeedback_AnimeDialogue02", BESIDE_HERALD.x, 0);
    // The bubble is centred beside the herald, which needs its height, so it is added at y 0
    // first.
    bubble->SetY(BESIDE_HERALD.y + (BESIDE_HERALD.height - bubble->Height()) / 2);
    // The text starts 40 from the bubble's left edge and, being 60 narrower than the bubble, ends
    // 20 before its right edge.
    AddText({.x = bubble->X() + CHAT_BUBBLE_TEXT_OFFSET,
             .y = bubble->Y(),
             .width = bubble->Width() - 1.5 * CHAT_BUBBLE_TEXT_OFFSET,
             .height = bubble->Height(),
             .size = 30,
             .color = ETextColor::BLACK,
             .horizontal = HorizontalAlign::LEFT},
            Localize("TEAM_ARENA_POPUP_DESC_1"));
    AddText({.x = PAPER.x,
             .y = PAPER.y,
             .width = PAPER_WIDTH,
             .height = LOW_PAPER_HEIGHT,
             .size = 36,
             .color = ETextColor::BLACK},
            FillToken(Localize("TEAM_ARENA_POPUP_DESC_2"), "{X}", "50"));
    AddDoNotDisplayBox();
}

// Puts the box under the paper with its right edge at the paper's, 860, and the label to the left
// of it. The box must exist before OnButton can run, which holds because DrawMessage creates it
// while the popup is drawn.
void GuildFeedbackMonthlyScore::AddDoNotDisplayBox() {
    constexpr double GAP = 10;
    constexpr double LABEL = 240;
    mDoNotDisplay =
        UI().AddChild(platform::Make<mobile::CheckBox>(Assets().GetMovieClip("popup_checkbox_btn")));
    const double box = mDoNotDisplay->Width();
    const platform::Point place{PAPER.x + PAPER_WIDTH - box, PAPER.y + LOW_PAPER_HEIGHT + 2 * GAP};
    mDoNotDisplay->SetName("guild_do_not_display");
    mDoNotDisplay->SetPosition(place.x, place.y);
    // The zone is in the box's own coordinates and reaches 240 to its left, so that a tap on the
    // label toggles the box too.
    mDoNotDisplay->AddHitZone({-LABEL, 0, LABEL, box});
    mobile::OnTap(*mDoNotDisplay, {this, [this] { mDoNotDisplay->Toggle(); }});
    AddText({.x = place.x - LABEL - GAP,
             .y = place.y,
             .width = LABEL,
             .height = box,
             .size = 24,
             .color = ETextColor::BROWN,
             .horizontal = HorizontalAlign::RIGHT},
            Localize("TEAM_ARENA_POPUP_DISPLAY"));
}

void GuildFeedbackMonthlyScore::OnButton() {
    // A tap on the box only changes its look. The choice takes effect here, when the popup is
    // closed by a button.
    if (mDoNotDisplay->IsChecked()) project::guild::PutOffMonthlyScore();
}

// --- Reward ---

GuildFeedbackReward::GuildFeedbackReward() : GuildFeedback(Place::LEFT, PAPER_HEIGHT) {}

std::string GuildFeedbackReward::TeamName() const {
    // The template may be null. The general word for a team then stands in for the name.
    const auto& team = GetData<project::guild::GuildRewardPopupData>().guildTemplate;
    return team ? project::Localize(project::ELocalizationName::GUILD, team->teamNameResourceId)
                : Localize("TEAM_NAME");
}

void GuildFeedbackReward::DrawMessage() {
    constexpr double LABEL_HEIGHT = 48;
    constexpr double GAP = 12;
    // The popup's data must hold a reward, since everything below is drawn from it.
    const auto& reward = *GetData<project::guild::GuildRewardPopupData>().reward;
    const auto currency = common::ManagerA::Require<project::InventoryManagerGame>()
                              .CacheLogic()
                              .FindTemplate<core::CurrencyTemplate>(reward.itemTemplateId);
    // Without a template for the item, the visual falls back to the RMT currency. The display is
    // created before its label because the label's place depends on the display's height.
    const auto display = UI().AddChild(platform::Make<RewardDisplay>(
        reward.guildRank, reward.itemQuantity,
        mobile::CreateCurrencyVisual(currency ? currency->currencyTypeId : core::CurrencyTypes::RMT)));
    // Label, gap and display are centred in the band as one block. With a display 100 high the
    // block is 160, so the label starts at 86 + 60 = 146 and the display at 206.
    const double top = BESIDE_HERALD.y + (BESIDE_HERALD.height - LABEL_HEIGHT - GAP - display->Height()) / 2;
    AddText(
        {.x = BESIDE_HERALD.x, .y = top, .width = BESIDE_HERALD.width, .height = LABEL_HEIGHT, .size = 36},
        Localize("TREWARD_POPUP_REWARD_LBL"));
    display->SetPosition(BESIDE_HERALD.x + (BESIDE_HERALD.width - display->Width()) / 2,
                         top + LABEL_HEIGHT + GAP);
    // The inner call fills in the team's name, the outer one the rank. Here {X} stands for the
    // rank, not for an amount as in the monthly score.
    AddLinesOnPaper(FillToken(FillToken(Localize("TREWARD_POPUP_DESC_1"), "{TEAM NAME}", TeamName()), "{X}",
                              std::to_string(reward.guildRank)),
                    Localize("TREWARD_POPUP_DESC_2"));
}

}  // namespace driftpeak::screen::guild
