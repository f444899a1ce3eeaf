#include "driftpeak/module/cardgame/sidebar/SideBarPowerUpDisplay.hpp"

#include "driftpeak/module/cardgame/powerup/PowerUpDisc.hpp"
#include "platform/display/Quad.hpp"

namespace driftpeak::screen::cardgame {

namespace {

constexpr platform::Point ROW{112, 75.5};  // the lesson's glow goes from row to row by the same height
constexpr double PICTURE_Y = 12;
constexpr double PICTURE_SCALE = 0.4;
constexpr double PICTURE_X = 6;
constexpr double QUANTITY_SCALE = 0.7;
constexpr platform::Point QUANTITY_OFFSET{-5, 7};  // from the right edge of the picture, and from its middle

}  // namespace

PowerUpScrollerData::PowerUpScrollerData(std::int32_t powerUp, std::int32_t left)
    : AbstractScrollerData(mobile::VisualOf<SideBarPowerUpDisplay>, ROW.y),
      templateId(powerUp),
      quantity(left) {}

void SideBarPowerUpDisplay::OnCreated() {
    Scrollable::OnCreated();
    SetUseHandCursor(true);
    AddChild(platform::Make<platform::Quad>(ROW.x, ROW.y))->SetAlpha(0);  // takes touches beside the picture
    AddChild(mPicture)->SetPosition(PICTURE_X, PICTURE_Y);
    mPicture->SetScale(PICTURE_SCALE);
    AddChild(mQuantity)->SetScale(QUANTITY_SCALE);
}

void SideBarPowerUpDisplay::RefreshRender() {
    const auto& data = GetData<PowerUpScrollerData>();
    mPicture->DiscardChildren();
    mPicture->AddChild(CreatePowerUpDisc(data.templateId));
    mQuantity->SetQuantity(data.quantity);
    mQuantity->SetPosition(PICTURE_X + mPicture->Width() + QUANTITY_OFFSET.x,
                           PICTURE_Y + (mPicture->Height() - mQuantity->Height()) / 2 + QUANTITY_OFFSET.y);
}

}  // namespace driftpeak::screen::cardgame
