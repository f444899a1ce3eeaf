// A row of the tray: a power-up, and how many are left of it.
#pragma once

#include "mobile/adaptativeui/scroller/Scrollable.hpp"
#include "utils/card/QuantityPanel.hpp"

namespace driftpeak::screen::cardgame {

struct PowerUpScrollerData : mobile::AbstractScrollerData {
    PowerUpScrollerData(std::int32_t powerUp, std::int32_t left);

    const std::int32_t templateId;
    std::int32_t quantity;
};

class SideBarPowerUpDisplay : public mobile::Scrollable {
public:
    void RefreshRender() override;

protected:
    void OnCreated() override;

private:
    const std::shared_ptr<platform::DisplayContainer> mPicture = platform::Make<platform::DisplayContainer>();
    const std::shared_ptr<utils::QuantityPanel> mQuantity =
        platform::Make<utils::QuantityPanel>(utils::EQuantityPanel::OWNED);
};

}  // namespace driftpeak::screen::cardgame
