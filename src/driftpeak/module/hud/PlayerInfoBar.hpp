// The strip along the top edge: the way back, and the player's level, stars, energy and currencies.
#pragma once

#include <vector>

#include "platform/display/Button.hpp"
#include "platform/display/MovieClip.hpp"

namespace driftpeak::screen {

class PlayerInfoBar : public platform::DisplayContainer {
public:
    static constexpr double HEIGHT = 70;

    void SetBackButtonVisibility(bool isVisible);
    // Reads again what doesn't tell its changes, and gives everything its place.
    void RefreshHud();
    // The Back key, which works without the button too.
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
        double middle;  // its line that lies on that of the bar, whatever hangs below it
    };
    std::vector<Part> mParts;  // from left to right
    std::shared_ptr<platform::MovieClip> mLeagueIcon;
    std::shared_ptr<platform::TextField> mLevel;
    std::shared_ptr<platform::TextField> mStars;
};

}  // namespace driftpeak::screen
