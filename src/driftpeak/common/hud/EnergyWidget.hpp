// The player's energy: how much they have, how full that is, and how long until there is more.
#pragma once

#include "mobile/display/ProgressionSprite.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::shared {

class EnergyWidget : public platform::DisplayContainer {
public:
    // Of the bar and the button beside it.
    static constexpr double MIDDLE = 27;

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
