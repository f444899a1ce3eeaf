/*
 * Draws a news popup on the big background: pictures above, a text on paper below, and a button to
 * the world map. Both ways out that it draws, that button and the close button, end in
 * CloseForGood, which marks the news as seen before closing.
 */
#include "driftpeak/popup/Release2NewsPopup.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/news/NewsController.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "utils/card/PackCovers.hpp"

namespace driftpeak::popup {

using platform::Rectangle;
using project::EScale9Definition;
using project::WorldmapManagerVEX;

namespace {

// Fitted to the background of 900 by 600. The pictures leave 24 free on each side and end at y =
// 386, the paper runs from 396 to 491, and the bottom button starts at 504. Changing one height
// means moving what lies below it.
constexpr Rectangle PICTURES{24, 86, 852, 300};
constexpr Rectangle TEXT{40, 396, 820, 95};
constexpr std::int32_t BOOSTER_PACK = 8;
constexpr double PACK_TILT = 0.136;

}  // namespace

void Release2NewsPopup::Draw() {
    AddBigBackground();
    AddTitle(Localize("NEWS_TITLE_BASIC"));
    DrawPictures();
    const auto paper = UI().AddChild(
        mobile::Assets().GetScale9Image(EScale9Definition::NEWS_TEXT_WHITE_BG, TEXT.width, TEXT.height));
    paper->SetPosition(TEXT.x, TEXT.y);
    AddText({.x = TEXT.x + 20,
             .y = TEXT.y + 10,
             .width = 780,
             .height = 75,
             .size = 28,
             .color = project::ETextColor::BROWN},
            Localize("NEWS_DESC_UPDATE_2"));
    constexpr project::ButtonLook BUTTON{.width = 244, .height = 76};
    AddBottomButton(BUTTON, project::Localize(project::ELocalizationName::GUILD, "NEWS_BTN"),
                    {this, &Release2NewsPopup::GoToWorldMap});
    AddCloseButton({this, &Release2NewsPopup::CloseForGood});
}

void Release2NewsPopup::DrawPictures() {
    const auto panel = UI().AddChild(mobile::Assets().GetScale9Image(EScale9Definition::NEWS_MENU_BLUE_BG,
                                                                     PICTURES.width, PICTURES.height));
    panel->SetPosition(PICTURES.x, PICTURES.y);
    constexpr double RIM = 6;
    AddPicture("news_release2_display", PICTURES.x + RIM, PICTURES.y + RIM);
    // The pictures stand along both edges, from each edge inwards.
    for (const auto& [y, direction] :
         {std::pair{PICTURES.y + RIM, 1}, {PICTURES.y + PICTURES.height - RIM, -1}}) {
        const auto shine = AddPicture("bg_LightRay_popup", PICTURES.x + RIM, y);
        shine->SetScaleX(1.24);
        shine->SetScaleY(direction);
    }
    const auto* const pack = project::EBoosterPackInfo::GetBoosterById(BOOSTER_PACK);
    // If the pack is not found, the popup simply goes without a cover.
    if (!pack) return;
    // Added last, so that it lies over the panel and the light.
    const auto cover = UI().AddChild(utils::GetBoosterPack(*pack, true, ExternalAssets()));
    cover->SetPosition(PICTURES.x + PICTURES.width - 250, PICTURES.y + 6);
    cover->SetRotation(PACK_TILT);
}

void Release2NewsPopup::GoToWorldMap() {
    // The campaign is sent back before the module changes, and skipped if no such manager is
    // found. Closing comes last.
    if (auto* const campaign = common::FindManager<WorldmapManagerVEX>()) campaign->ReturnToWorldMap();
    project::IScreens::Current().LeaveFor(project::EGlintModuleDefinition::MAP);
    CloseForGood();
}

void Release2NewsPopup::CloseForGood() {
    project::NewsController::RememberAsSeen();
    Close();
}

}  // namespace driftpeak::popup
