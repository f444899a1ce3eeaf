/*
 * Presents one chapter of the world map with its preview, description and stars, and offers a
 * visit. The number of the map to load drives nearly all of it: less one, it is the chapter number
 * in the text keys and the background's name, and unchanged it finds the chapter's entry, which
 * tells side maps from the main story. Progress comes from `worldNode`, which must be set, as it
 * is read without a test.
 */
#include "driftpeak/module/map/popup/WorldNodeInfoPopup.hpp"

#include <numbers>

#include "driftpeak/module/map/enum/WorldNodeEnum.hpp"
#include "driftpeak/module/map/popup/SeriesLimit.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::screen::map {

using mobile::Assets;
using project::ETextColor;

namespace {

// The preview's place also fixes the text to its right and the stars and series sign below, so the
// layout moves with these values.
constexpr double PREVIEW_X = 50;
constexpr double PREVIEW_Y = 150;
constexpr double PREVIEW_SIZE = 159;

}  // namespace

// DrawPreview asks for the picture under this same name, so the two must stay alike.
mobile::ExternalAssetManager::Names WorldNodeInfoPopup::ExternalAssetList() const {
    return {WorldNodeEnum{Chapter()}.Background()};
}

void WorldNodeInfoPopup::Draw() {
    constexpr project::ButtonLook VISIT_BUTTON{.width = 270, .height = 90};
    constexpr double TEXT_X = PREVIEW_X + PREVIEW_SIZE + 40;

    const auto& data = GetData<WorldNodeInfoPopupData>();
    AddSmallBackground();
    const auto icon = UI().AddChild(Assets().GetMovieClip("mappopup_worldico"));
    icon->SetCurrentFrame(data.worldNode->completed ? 1 : 0);
    icon->SetPosition(-20, -20);
    // The title uses the number less one: with `mapToLoad` 5, the key is "NAME_CHAPTER4".
    AddTitle(platform::ToUpper(Localize("NAME_CHAPTER" + std::to_string(Chapter()))));

    // The lookup may find nothing. The popup then shows no subtitle, and the description tells
    // only of the place.
    const auto* const chapter = GetWorldNodeEnumByMapToLoad(data.mapToLoad);
    if (chapter && chapter->isSideMap) {
        UI().AddChild(Assets().GetImage("mappopup_subtitle"))->SetPosition(TEXT_X, 86);
        AddText({.x = TEXT_X, .y = 86, .width = 300, .height = 40, .size = 26},
                Localize("worldmap_sidechapter"));
    }
    DrawPreview(data.worldNode->completed);
    AddText({.x = TEXT_X,
             .y = 130,
             .width = BackgroundWidth() - TEXT_X - 40,
             .height = 250,
             .size = 34,
             .color = ETextColor::BROWN},
            Description());

    // 150 + 159 + 12 = 321, just under the preview. The series sign, if there is one, follows 76
    // further down at 397.
    const double starsY = PREVIEW_Y + PREVIEW_SIZE + 12;
    UI().AddChild(Assets().GetImage("mappopup_star"))->SetPosition(PREVIEW_X + 8, starsY);
    AddText({.x = PREVIEW_X + 58,
             .y = starsY,
             .width = PREVIEW_SIZE - 58,
             .height = 46,
             .size = 34,
             .color = ETextColor::BROWN},
            std::to_string(data.worldNode->fullyCompletedTotal) + "/" +
                std::to_string(data.worldNode->starTotal));
    if (data.cardSeriesLimitation != 0)
        AddSmallSeriesLimit(UI(), data.cardSeriesLimitation, PREVIEW_X + 8, starsY + 76);

    AddBottomButton(VISIT_BUTTON, Localize("worldmap_visit"), {this, [this] { CloseWith(true); }});
    AddCloseButton();
}

// Puts the story before the place for a chapter of the main story, with an empty line between
// them. These texts are under MAP, while the popup itself was set up with WORLD_MAP, so the
// localization is named here instead of using the popup's own `Localize`.
std::string WorldNodeInfoPopup::Description() const {
    const auto localize = [this](const std::string& key) {
        return project::Localize(project::ELocalizationName::MAP, key + std::to_string(Chapter()));
    };
    const std::string place = localize("WORLD_NODE_INFO_MAP_ID_");
    const auto* const chapter = GetWorldNodeEnumByMapToLoad(GetData<WorldNodeInfoPopupData>().mapToLoad);
    return !chapter || chapter->isSideMap ? place : localize("WORLD_STORY_") + "\n\n" + place;
}

void WorldNodeInfoPopup::DrawPreview(bool isCompleted) {
    const auto frame = UI().AddChild(Assets().GetScale9Image(
        project::EScale9Definition::MAPPOPUP_PREVIEWCONTAINER, PREVIEW_SIZE, PREVIEW_SIZE));
    frame->SetPosition(PREVIEW_X, PREVIEW_Y);
    // Centres a picture on the frame at its own size, without scaling. One that is 149 wide leaves
    // 5 at each side, and a larger one would stick out evenly.
    const auto addPicture = [this](const std::shared_ptr<platform::Image>& picture) {
        picture->SetPosition(PREVIEW_X + (PREVIEW_SIZE - picture->Width()) / 2,
                             PREVIEW_Y + (PREVIEW_SIZE - picture->Height()) / 2);
        UI().AddChild(picture);
    };
    addPicture(ExternalAssets().GetImage(WorldNodeEnum{Chapter()}.Background()));
    if (!isCompleted) return;
    // The mask goes over the background and the word over the mask, so the order of these calls
    // matters.
    addPicture(Assets().GetImage("mappopup_completedmask"));
    const auto text = UI().AddChild(
        utils::TextFieldFromFormat({.width = PREVIEW_SIZE, .height = 60, .size = 48, .color = 0x8CE66A},
                                   Localize("worldmap_completed")));
    // The pivot is the middle of the field of 159 by 60, so the word turns by 45 degrees about the
    // centre of the preview instead of about its own corner.
    text->SetPivot(PREVIEW_SIZE / 2, 30);
    text->SetPosition(PREVIEW_X + PREVIEW_SIZE / 2, PREVIEW_Y + PREVIEW_SIZE / 2);
    text->SetRotation(-std::numbers::pi / 4);
}

}  // namespace driftpeak::screen::map
