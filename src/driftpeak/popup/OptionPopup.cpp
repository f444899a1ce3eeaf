/*
 * Builds three panels, for sound, duel speed and the forum, and puts the controls on them. The
 * check boxes hold no state of their own that counts: a tap changes the game settings, and the
 * marks are then set again to match. ShowMutes does this for the two sound switches and
 * ChangeSpeed for the speeds.
 */
#include "driftpeak/popup/OptionPopup.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/Runtime.hpp"
#include "platform/net/Network.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::popup {

using common::ManagerA;
using mobile::Assets;
using platform::Point;
using project::EGameSettings;
using project::ETextColor;
using project::GameSettings;
using project::SoundManagerVEX;

namespace {

// The order matters: box i in mSpeeds stands for SPEEDS[i], and the texts are numbered in the same
// order.
constexpr std::int32_t SPEEDS[] = {1, 4, 8};

// The panels are stacked with gaps of 12: this one ends at 90 + 190 = 280 and the next starts at
// 292. Whoever changes a height has to move the panels below it.
constexpr platform::Rectangle SOUND_PANEL{40, 90, 820, 190};
constexpr platform::Rectangle SPEED_PANEL{40, 292, 820, 164};
constexpr platform::Rectangle FORUM_PANEL{40, 468, 820, 108};

}  // namespace

void OptionPopup::Draw() {
    AddBigBackground();
    // The panels come first, so that everything added later lies on top of them.
    for (const platform::Rectangle& panel : {SOUND_PANEL, SPEED_PANEL, FORUM_PANEL})
        UI().AddChild(Assets().GetScale9Image(project::EScale9Definition::POPUP_OPTION_BG_OVERLAY,
                                              panel.width, panel.height))
            ->SetPosition(panel.x, panel.y);
    AddTitle(Localize("option_title"));
    AddCornerIcon("popup_option_title_icon");
    AddCloseButton();
    DrawSounds();
    DrawSpeeds();
    DrawForum();
}

// Makes a box that plays a sound and then runs onTap. It sets no mark itself; that is left to the
// callers, who know which other boxes change too.
OptionPopup::CheckBoxPointer OptionPopup::AddCheckBox(std::string_view skin, Point position,
                                                      platform::Callback<void()> onTap) {
    const auto box = UI().AddChild(platform::Make<mobile::CheckBox>(Assets().GetMovieClip(skin)));
    box->SetPosition(position.x, position.y);
    mobile::OnTap(*box, {this, [onTap] {
                             SoundManagerVEX::Play(project::ESoundEffects::BUTTON_ROLL_OVER);
                             onTap();
                         }});
    return box;
}

void OptionPopup::DrawSounds() {
    // Takes the toggle as a pointer to a member function, so the same code makes both switches.
    // The sound manager is fetched anew at each tap.
    const auto addSwitch = [this](double x, std::string_view icon, std::string_view label,
                                  void (SoundManagerVEX::*toggle)()) {
        const auto box = AddCheckBox("popup_option_music_chk", {x, SOUND_PANEL.y + 14},
                                     {this, [this, toggle] {
                                          (ManagerA::Require<SoundManagerVEX>().*toggle)();
                                          ShowMutes();
                                      }});
        const auto picture = AddPicture(icon, 0, 0);
        // Centres the icon on the box, but 4 higher.
        picture->SetPosition(x + (box->Width() - picture->Width()) / 2,
                             box->Y() + (box->Height() - picture->Height()) / 2 - 4);
        AddText({.x = x - 100,
                 .y = box->Y() + box->Height() + 6,
                 .width = box->Width() + 200,
                 .height = 44,
                 .size = 28,
                 .color = ETextColor::BROWN},
                Localize(label));
        return box;
    };
    // ShowMutes uses both fields, so both must be set before it is called. The tap handlers can
    // rely on that, as they run only later.
    mMusic = addSwitch(210, "popup_option_music_icon", "option_music_txt", &SoundManagerVEX::ToggleMusicMute);
    mEffects = addSwitch(570, "popup_option_sfx_icon", "option_sfx_txt", &SoundManagerVEX::ToggleSFXMute);
    ShowMutes();
}

void OptionPopup::ShowMutes() {
    // A checked box means muted, not playing.
    mMusic->SetChecked(GameSettings::GetInstance().Get(EGameSettings::MUSIC_MUTED));
    mEffects->SetChecked(GameSettings::GetInstance().Get(EGameSettings::SFX_MUTED));
}

void OptionPopup::DrawSpeeds() {
    constexpr double BOX_WIDTH = 150;
    constexpr double DISTANCE = 230;
    AddText({.x = SPEED_PANEL.x,
             .y = SPEED_PANEL.y + 10,
             .width = SPEED_PANEL.width,
             .height = 44,
             .size = 30,
             .color = ETextColor::BROWN},
            Localize("option_speed_level_txt"));
    // Centres the second box and starts one DISTANCE to its left. On a background 900 wide the
    // boxes stand at 145, 375 and 605, which leaves 145 free on either side. This holds for three
    // boxes that are BOX_WIDTH wide.
    double x = (BackgroundWidth() - BOX_WIDTH) / 2 - DISTANCE;
    for (const std::int32_t speed : SPEEDS) {
        const auto box = AddCheckBox("popup_option_speed_btn", {x, SPEED_PANEL.y + 72},
                                     {this, [this, speed] { ChangeSpeed(speed); }});
        // Stored before its text is made, because the new size gives the text's number: the first
        // box gets "option_speed_level_1".
        mSpeeds.push_back(box);
        AddText({.x = x, .y = box->Y(), .width = box->Width(), .height = box->Height() - 6, .size = 32},
                Localize("option_speed_level_" + std::to_string(mSpeeds.size())));
        x += DISTANCE;
    }
    // Needs all the boxes, so it comes after the loop. It marks the stored speed, and also saves
    // it again, which replaces an unknown one with the default.
    ChangeSpeed(GameSettings::GetInstance().Get(EGameSettings::SELECTED_ANIM_SPEED));
}

void OptionPopup::ChangeSpeed(std::int32_t speed) {
    // A speed that duels don't know counts as the default one, as it does there.
    if (std::ranges::count(SPEEDS, speed) == 0) speed = EGameSettings::SELECTED_ANIM_SPEED.defaultValue;
    // Goes through all the boxes, so that choosing one clears the others: speed 4 checks the
    // second and unchecks the first and third.
    for (std::size_t i = 0; i < mSpeeds.size(); ++i) mSpeeds[i]->SetChecked(SPEEDS[i] == speed);
    GameSettings::GetInstance().Set(EGameSettings::SELECTED_ANIM_SPEED, speed);
}

void OptionPopup::DrawForum() {
    constexpr project::ButtonLook BUTTON{.width = 320, .height = 84};
    constexpr double ICON = 80;
    // The text is 820 - 320 - 60 = 440 wide and runs from 60 to 500. The button starts at 860 -
    // 320 - 16 = 524, so the two don't touch.
    AddText({.x = FORUM_PANEL.x + 20,
             .y = FORUM_PANEL.y,
             .width = FORUM_PANEL.width - BUTTON.width - 60,
             .height = FORUM_PANEL.height,
             .size = 30,
             .color = ETextColor::BROWN},
            Localize("option_for_support"));
    // The offset of 12 centres the button, 84 high, in a panel of 108. The page's address is
    // looked up at the tap, not when the popup is drawn.
    const auto button = AddButton(BUTTON, FORUM_PANEL.Right() - BUTTON.width - 16, FORUM_PANEL.y + 12,
                                  Localize("option_visit_forum"),
                                  {this, [] {
                                       platform::Runtime::Current().network.OpenWebPage(
                                           ManagerA::Util->GetVar("web", "forum_page").value_or(""));
                                   }});
    utils::AddIcon(*button, Assets().GetImage("popup_option_forum_icon"), ICON);
}

}  // namespace driftpeak::popup
