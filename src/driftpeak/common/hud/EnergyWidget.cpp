/*
 * Shows the player's energy as a bar and a number, with the remaining time below while the energy
 * is under its maximum. ON_ENERGY_CHANGED refreshes everything through UpdateEnergyBar, while the
 * calls from UpdateManager to Update refresh only the time. Both read the EnergyManager each time,
 * so the widget keeps no energy value of its own.
 */
#include "driftpeak/common/hud/EnergyWidget.hpp"

#include "common/core/client/UpdateManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "util/number/NumberStringUtil.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::shared {

using common::UpdateManager;
using mobile::Assets;
using project::EnergyManager;
using project::EnergyManagerEvent;

namespace {

constexpr platform::Point BACKGROUND{14, 6};
// The place of the bar on the background.
constexpr platform::Rectangle SLOT{BACKGROUND.x + 30, BACKGROUND.y + 9, 146, 24};
constexpr double ADD_BUTTON = 54;

EnergyManager& Energy() { return common::ManagerA::Require<EnergyManager>(); }

}  // namespace

void EnergyWidget::OnCreated() {
    DisplayContainer::OnCreated();
    const auto background = AddChild(Assets().GetImage("hud_energybar_bg"));
    background->SetPosition(BACKGROUND.x, BACKGROUND.y);
    mBar = AddChild(platform::Make<mobile::ProgressionSprite>(Assets().GetImage("hud_energybar")));
    mBar->SetPosition(SLOT.x, SLOT.y);
    const auto icon = AddChild(Assets().GetImage("hud_energyicon"));
    icon->SetY(MIDDLE - icon->Height() / 2);
    mEnergy = AddChild(utils::TextFieldFromFormat(
        {.x = SLOT.x, .y = SLOT.y, .width = SLOT.width, .height = SLOT.height, .size = 26}, ""));
    mTime = AddChild(utils::TextFieldFromFormat(
        {.x = SLOT.x, .y = SLOT.Bottom() - 1, .width = SLOT.width, .height = 22, .size = 20}, ""));
    if (mHasAddButton) AddAddButton();

    // Registered only after the bar and the texts exist, as both callbacks use them without a
    // check.
    Energy().AddEventListener(EnergyManagerEvent::ON_ENERGY_CHANGED, {this, &EnergyWidget::UpdateEnergyBar});
    UpdateManager::GetInstance().RegisterForUpdate({this, &EnergyWidget::Update});
    UpdateEnergyBar();
}

void EnergyWidget::AddAddButton() {
    const auto button = AddChild(Assets().GetButton({.width = ADD_BUTTON, .height = ADD_BUTTON}));
    utils::AddIcon(*button, Assets().GetImage("common_add_btn_ico"), ADD_BUTTON);
    button->SetName("energy_add");
    // The bar ends at 14 + 30 + 146 = 190, so the button begins at 192.
    button->SetPosition(SLOT.Right() + 2, MIDDLE - ADD_BUTTON / 2);
    mobile::OnTap(
        *button, {this, [] {
                      project::PopupManagerUtil::ShowEnergyPopup(project::EEnergyPopupContext::ENERGY_WIDGET);
                  }});
}

void EnergyWidget::UpdateEnergyBar() {
    const auto& energy = Energy().CurrentEnergy();
    // While no energy is known, the bar and the number stay as they are.
    if (!energy) return;
    mEnergy->SetText(util::NumberStringUtil::AddCommaSeperator(energy->energy));
    // 15 of 20 gives 0.75. A maximum of 0 shows a full bar instead of dividing by zero.
    mBar->SetDisplayPercent(energy->maximumEnergy > 0 ? double(energy->energy) / energy->maximumEnergy : 1);
    Update(0);
}

void EnergyWidget::Update(std::uint32_t) {
    const auto& energy = Energy().CurrentEnergy();
    // Unknown energy hides the time, just as full energy does.
    const bool isWaiting = energy && energy->energy < energy->maximumEnergy;
    mTime->SetVisible(isWaiting);
    if (!isWaiting) return;
    const std::string time = Energy().FormattedTimeToUpdate();
    // Skips the text field while the formatted time is still the same.
    if (time != mTime->Text()) mTime->SetText(time);
}

void EnergyWidget::Dispose() {
    // Undoes the registration from OnCreated before the widget is disposed, since Update writes to
    // mTime.
    UpdateManager::GetInstance().UnregisterForUpdate({this, &EnergyWidget::Update});
    DisplayContainer::Dispose();
}

}  // namespace driftpeak::shared
