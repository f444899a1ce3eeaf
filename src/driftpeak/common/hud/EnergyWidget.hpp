// The player's energy: how much he has, how full that is, and how long until there is more.
#pragma once

#include "mobile/display/ProgressionSprite.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::shared {

class EnergyWidget : public platform::DisplayContainer {
public:
    static constexpr double MIDDLE = 21;  // of the bar; the time hangs below it

    // With a button that leads to more energy, or without.
    explicit EnergyWidget(bool hasAddButton) : mHasAddButton(hasAddButton) {}

    void UpdateEnergyBar();
    void Dispose() override;

protected:
    void OnCreated() override;

private:
    void AddAddButton();
    // The time until there is more changes with every second.
    void Update(std::uint32_t);

    const bool mHasAddButton;
    std::shared_ptr<mobile::ProgressionSprite> mBar;
    std::shared_ptr<platform::TextField> mEnergy;
    std::shared_ptr<platform::TextField> mTime;
};

}  // namespace driftpeak::shared
