// The strip along the top edge: the way back, and the player's level, stars, energy and currencies.
#pragma once

#include <vector>

#include "driftpeak/common/hud/CurrencyDisplay.hpp"
#include "driftpeak/common/hud/EnergyWidget.hpp"
#include "platform/display/Button.hpp"
#include "platform/display/MovieClip.hpp"

namespace driftpeak::screen {

class PlayerInfoBar : public platform::DisplayContainer {
public:
    static constexpr double HEIGHT = 70;

    void SetBackButtonVisibility(bool isVisible);
    // Shows the present numbers, and lays out the bar. Must be called when the player's stars have changed,
    // as no event tells that.
    void RefreshHud();
    // Does what the back button does, even while that is hidden.
    void Back();

protected:
    void OnCreated() override;

private:
    void AddLeague();
    void AddStars();
    void AddCurrencies();
    std::shared_ptr<platform::TextField> AddTextOver(const platform::DisplayPointer& icon, double margin);
    void RefreshLeague();
    void LayOut();

    void GoBack();

    std::shared_ptr<platform::Button> mBackButton;
    struct Part {
        platform::DisplayPointer shown;
        double middle;  // the height within the part that lies in the middle of the bar
    };
    std::vector<Part> mParts;  // from left to right
    std::shared_ptr<platform::MovieClip> mLeagueIcon;
    std::shared_ptr<platform::TextField> mLevel;
    std::shared_ptr<platform::TextField> mStars;
    std::shared_ptr<shared::EnergyWidget> mEnergy;
    std::vector<std::shared_ptr<shared::CurrencyDisplay>> mCurrencies;
};

}  // namespace driftpeak::screen
