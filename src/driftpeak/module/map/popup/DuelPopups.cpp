/*
 * Builds two windows that come before a duel and turn a tap on their buttons into an answer. The
 * first draws the opponent from a portrait named in advance as an external asset, and the second
 * lays out one column for each challenge in its data. Both check the deck at the moment of the
 * tap, not while drawing, so a window can open even if the deck doesn't fit. A refused deck closes
 * the window as well, and the warning then takes its place.
 */
#include "driftpeak/module/map/popup/DuelPopups.hpp"

#include <algorithm>

#include "driftpeak/module/map/popup/SeriesLimit.hpp"
#include "driftpeak/project/worldmap/Characters.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "utils/button/ButtonIcon.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::map {

using mobile::Assets;
using project::ECommonButton;
using project::EScale9Definition;
using project::ETextColor;

namespace {

// Adds the cost in energy to a button, before the button's text.
void AddEnergyCost(platform::Button& button, std::string_view icon, std::int32_t cost) {
    // The icon takes the first 52 units of the button and the number the next 30, so the label is
    // moved to start at 82. A cost of 0 or less leaves the button and its label untouched.
    constexpr double ICON = 52;
    constexpr double NUMBER = 30;
    if (cost <= 0) return;
    utils::AddIcon(button, Assets().GetImage(icon), ICON);
    button.Content().AddChild(utils::TextFieldFromFormat(
        {.x = ICON, .width = NUMBER, .height = button.Label().Height(), .size = 36}, std::to_string(cost)));
    utils::PlaceLabel(button, ICON + NUMBER);
}

}  // namespace

// Draw fetches the portrait by the same path, so both must build it from `characterId` in the same
// way.
mobile::ExternalAssetManager::Names DuelInfoPopup::ExternalAssetList() const {
    return {project::PortraitPath(GetData<DuelInfoPopupData>().characterId)};
}

void DuelInfoPopup::Draw() {
    // The lower edge of the frame, not of the picture. The portrait's top is thus 358 - 262 - 5 =
    // 91, the frame spans 86 to 358, and the name follows at 362.
    constexpr double PORTRAIT_BOTTOM = 358;
    constexpr double PORTRAIT_SIZE = 262;
    constexpr double RIM = 5;
    constexpr double FRIEND_SIZE = 104;
    constexpr project::ButtonLook DUEL_BUTTON{
        .kind = ECommonButton::ORANGE_BUTTON, .width = 300, .height = 90};

    const auto& data = GetData<DuelInfoPopupData>();
    AddBigBackground();
    AddPicture("mappopup_darkbg", 8, 73);
    const auto icon = UI().AddChild(Assets().GetImage("mappopup_duelico"));
    icon->SetPosition(-20, -20);
    AddTitle(Localize("DUEL"));

    const double portraitX = (BackgroundWidth() - PORTRAIT_SIZE) / 2;
    const double portraitY = PORTRAIT_BOTTOM - PORTRAIT_SIZE - RIM;
    // Takes the size and place of the picture and grows them by the rim on each side, so a picture
    // of 262 gets a frame of 272 that starts 5 to the left and 5 above.
    const auto addFrame = [this](double size, double x, double y) {
        UI().AddChild(Assets().GetScale9Image(EScale9Definition::MAPPOPUP_PREVIEWCONTAINER, size + 2 * RIM,
                                              size + 2 * RIM))
            ->SetPosition(x - RIM, y - RIM);
    };
    addFrame(PORTRAIT_SIZE, portraitX, portraitY);
    const auto portrait = UI().AddChild(ExternalAssets().GetImage(project::PortraitPath(data.characterId)));
    // Scaled by height alone, so that a picture 524 high is halved. Only a square one fills the
    // frame exactly.
    portrait->SetScale(PORTRAIT_SIZE / portrait->Height());
    portrait->SetPosition(portraitX, portraitY);
    if (!data.friendId.empty()) {
        // The friend's picture straddles the left edge of the portrait, half of it outside, and
        // shares its lower edge: 91 + 262 - 104 = 249, and 249 + 104 = 353. It is added after the
        // portrait so that it lies on top.
        const double x = portraitX - FRIEND_SIZE / 2;
        const double y = portraitY + PORTRAIT_SIZE - FRIEND_SIZE;
        addFrame(FRIEND_SIZE, x, y);
        UI().AddChild(platform::Make<utils::FacebookPictureDisplay>(
                          data.friendId, platform::Point{FRIEND_SIZE, FRIEND_SIZE}))
            ->SetPosition(x, y);
    }
    // The two signs stand 300 to either side of 450, which is also the middle of the texts below.
    if (data.cardSeriesLimitation != 0)
        for (const double x : {150.0, 750.0}) AddSeriesLimit(UI(), data.cardSeriesLimitation, x, 160);

    AddText({.x = 40, .y = 362, .width = 820, .height = 42, .size = 36, .color = ETextColor::BROWN},
            data.characterName);
    AddText({.x = 50, .y = 404, .width = 800, .height = 80, .size = 32, .color = ETextColor::BROWN},
            data.text);

    // With a forbidden deck this answers false, just as if the player had declined, so the caller
    // needs no case of its own for it.
    const auto button = AddBottomButton(
        DUEL_BUTTON, Localize("DUEL"),
        {this, [this] { CloseWith(IsDeckAllowed(GetData<DuelInfoPopupData>().cardSeriesLimitation)); }});
    AddEnergyCost(*button, "mappopup_energyico", data.energyCost);
    AddCloseButton();
}

void DuelStarPopup::Draw() {
    constexpr double DISTANCE = 212;
    const auto& stars = GetData<DuelStarPopupData>().duelStars;
    AddBigBackground();
    UI().AddChild(Assets().GetImage("mappopup_duelico"))->SetPosition(-20, -20);
    AddTitle(Localize("DUEL STAR"));
    AddText({.x = 40, .y = 80, .width = 640, .height = 50, .size = 28, .color = ETextColor::BROWN},
            Localize("Select the challenge you want to try:"));
    // Centres the row of columns. Four of them take 4 * 212 = 848, so a background 900 wide would
    // leave 26 at each side.
    double x = (BackgroundWidth() - DISTANCE * static_cast<double>(stars.size())) / 2;
    for (const auto& star : stars) {
        DrawChallenge(star, x);
        x += DISTANCE;
    }
    const auto earned = std::ranges::count(stars, true, &DuelStarPopupData::StarInfo::isEarned);
    AddText({.x = 700, .y = 80, .width = 90, .height = 50, .size = 34, .color = ETextColor::BROWN},
            std::to_string(earned) + "/" + std::to_string(stars.size() - 1));
    UI().AddChild(Assets().GetImage("mappopup_star"))->SetPosition(790, 82);
    AddCloseButton();
}

// Draws one column from `x`, which is the left edge of its 212 units. The panel is 200 wide and
// starts 6 further in, which leaves 12 between neighbours. The offsets of the texts and the button
// all lead to the same middle, `x` + 106.
void DuelStarPopup::DrawChallenge(const DuelStarPopupData::StarInfo& star, double x) {
    constexpr double WIDTH = 200;
    constexpr double TOP = 140;
    constexpr double HEIGHT = 430;
    constexpr project::ButtonLook BUTTON{.width = 170, .height = 80};

    auto background = EScale9Definition::MAPPOPUP_CHALLENGEBG;
    const auto panel = UI().AddChild(Assets().GetScale9Image(background, WIDTH, HEIGHT));
    constexpr std::size_t EARNED_SKIN = 1;
    // An earned challenge keeps the same panel and only swaps its texture for the second one of
    // the same definition.
    if (star.isEarned) panel->SetTexture(Assets().GetTextures(background.textureId).at(EARNED_SKIN));
    panel->SetPosition(x + 6, TOP);
    const auto top = AddPicture("mappopup_challengebg_top", 0, TOP + 6);
    top->SetX(x + 6 + (WIDTH - top->Width()) / 2);
    AddPicture("mappopup_challengebg_bottom", top->X(), TOP + HEIGHT - BUTTON.height - 62);
    // The plain duel, with id 0, has an icon of its own. Both clips are used as two still
    // pictures, with frame 1 for an earned challenge.
    const auto icon = UI().AddChild(
        Assets().GetMovieClip(star.starId == 0 ? "mappopup_challengeico" : "mappopup_challengestar"));
    icon->SetCurrentFrame(star.isEarned ? 1 : 0);
    icon->SetPosition(x + 6 + (WIDTH - icon->Width()) / 2, TOP + 16);
    AddText({.x = x + 14, .y = TOP + 112, .width = WIDTH - 16, .height = 46, .size = 30}, star.title);
    AddText({.x = x + 18, .y = TOP + 160, .width = WIDTH - 24, .height = 160, .size = 24}, star.rules);
    // The id is copied into the handler, which therefore doesn't depend on `star` when the tap
    // comes. As 0 is a real answer here, a forbidden deck can't be reported by a number, and the
    // popup closes without one.
    const auto button =
        AddButton(BUTTON, x + 6 + (WIDTH - BUTTON.width) / 2, TOP + HEIGHT - BUTTON.height - 16,
                  Localize("OK"), {this, [this, id = star.starId] {
                                       const auto& data = GetData<DuelStarPopupData>();
                                       if (IsDeckAllowed(data.cardSeriesLimitation))
                                           CloseWith(id);
                                       else
                                           Close();
                                   }});
    // The name carries the id, such as "Try 0" for the plain duel, so that each button can be told
    // apart by the star it starts.
    button->SetName("Try " + std::to_string(star.starId));
    AddEnergyCost(*button, "mappopup_challengeenergyico", GetData<DuelStarPopupData>().energyCost);
}

}  // namespace driftpeak::screen::map
