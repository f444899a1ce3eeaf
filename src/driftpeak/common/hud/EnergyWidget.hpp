// The player's energy: how much they have, how full that is, and how long until there is more.
#pragma once

#include "mobile/display/ProgressionSprite.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::shared {

class EnergyWidget : public platform::DisplayContainer {
public:
    // The bar lies a little higher than the button beside it, as the time stands below.
    static constexpr double BAR_MIDDLE = 21;
    static constexpr double BUTTON_MIDDLE = 27;

    // The button leads to more energy.
    explicit EnergyWidget(bool hasAddButton) : mHasAddButton(hasAddButton) {}

    void UpdateEnergyBar();
    void Dispose() override;

protected:
    void OnCreated() override;

private:
    void AddAddButton();
    // Called every frame, as the time until there is more energy changes with every second.
    void Update(std::uint32_t);

    const bool mHasAddButton;
    std::shared_ptr<mobile::ProgressionSprite> mBar;
    std::shared_ptr<platform::TextField> mEnergy;
    std::shared_ptr<platform::TextField> mTime;
};

}  // namespace driftpeak::shared
