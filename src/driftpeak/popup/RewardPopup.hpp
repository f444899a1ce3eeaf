// Shows what the player has just been given: one to three cards, power-ups, energy or currencies.
#pragma once

#include <optional>
#include <vector>

#include "driftpeak/popup/InfoPopup.hpp"
#include "driftpeak/project/bundle/RewardPopupData.hpp"

namespace driftpeak::popup {

class RewardPopup : public InfoPopup {
private:
    // An item, or an amount of a currency.
    struct Reward {
        std::int32_t itemTemplateId = 0;
        std::int32_t quantity = 0;
        std::optional<core::CurrencyTypes> currency;
    };

    void Draw() override;
    void Close(std::optional<EPopupCloseData> choice) override;
    void DrawObjective();

    std::vector<Reward> Rewards() const;
    std::int32_t QuantityOf(std::int32_t itemTemplateId) const;
    void DrawRewards(double middle);
    void DrawReward(const Reward& reward, platform::Point middle);
    void DrawCard(const Reward& reward, platform::Point middle);
    void DrawPowerUp(const Reward& reward, platform::Point middle);
    void DrawAmount(const platform::DisplayPointer& icon, std::int32_t amount, platform::Point middle);
};

}  // namespace driftpeak::popup
