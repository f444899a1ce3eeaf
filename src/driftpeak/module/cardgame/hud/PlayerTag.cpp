/*
 * Builds one side's plate and animates its life points. OnCreated makes the text fields which the
 * setters write to, so the plate must be created before a name or a number is set. A change of
 * life points is only stored; a frame listener then moves the shown number towards it and removes
 * itself on arrival.
 */
#include "driftpeak/module/cardgame/hud/PlayerTag.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "utils/text/FitName.hpp"

namespace driftpeak::screen::cardgame {

using platform::DisplayEvent;
using project::ETextColor;

namespace {

constexpr platform::Rectangle OPPONENT_PICTURE{22.65, 28.1, 70, 70};
constexpr platform::Rectangle PLAYER_PICTURE{23.35, 25.8, 70, 70};

constexpr utils::GlintTextFormat NAME{
    .x = 4, .width = 102, .height = 24, .size = 16, .color = ETextColor::BLACK};
constexpr double SMALLEST_NAME = 10;  // the smallest size in which a name can be read

}  // namespace

void PlayerTag::OnCreated() {
    DisplayContainer::OnCreated();
    AddChild(mobile::Assets().GetImage(mSide == Side::OPPONENT ? "cardgamecommon_opponenttag"
                                                               : "cardgamecommon_playertag"));
    mNameTxt = AddChild(utils::TextFieldFromFormat(NAME, ""));
    mHpTxt = AddChild(utils::TextFieldFromFormat(
        {.x = 30, .y = 97, .width = 80, .height = 32, .size = 23, .color = ETextColor::BLACK}, ""));
}

void PlayerTag::SetCurrentHP(std::int32_t hp) {
    mHP = hp;
    // The first number appears at once, as there is nothing to count from; later ones are reached
    // frame by frame.
    if (mShownHP) return AddEventListener(DisplayEvent::ENTER_FRAME, {this, &PlayerTag::CountOn});
    mShownHP = hp;
    mHpTxt->SetText(std::to_string(hp));
}

// Brings the shown number closer to the real one. It gets there in less than half a second.
void PlayerTag::CountOn() {
    // Goes a third of the rest plus one step towards the goal, so it slows down yet neither sticks
    // nor overshoots: from 100 to 90 it shows 96, 93, 91, 90.
    const std::int32_t rest = mHP - *mShownHP;
    *mShownHP += rest / 3 + (rest > 0) - (rest < 0);
    mHpTxt->SetText(std::to_string(*mShownHP));
    if (*mShownHP == mHP) RemoveEventListener(DisplayEvent::ENTER_FRAME, {this, &PlayerTag::CountOn});
}

void PlayerTag::SetName(const std::string& name) {
    mNameTxt->SetText(utils::FitName(name, NAME, SMALLEST_NAME));
}

void PlayerTag::SetPicture(const platform::DisplayPointer& picture) {
    const platform::Rectangle& place = mSide == Side::OPPONENT ? OPPONENT_PICTURE : PLAYER_PICTURE;
    AddChild(picture);
    picture->SetWidth(place.width);
    picture->SetHeight(place.height);
    picture->SetPosition(place.x, place.y);
}

}  // namespace driftpeak::screen::cardgame
