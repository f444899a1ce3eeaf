// A team's place, and what it has won: a badge on a golden plate, with the amount and its currency.
#pragma once

#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::guild {

class RewardDisplay : public platform::DisplayContainer {
public:
    RewardDisplay(std::int32_t rank, std::int32_t amount, platform::DisplayPointer icon)
        : mRank(rank), mAmount(amount), mIcon(std::move(icon)) {}

protected:
    void OnCreated() override;

private:
    const std::int32_t mRank;
    const std::int32_t mAmount;
    const platform::DisplayPointer mIcon;
};

}  // namespace driftpeak::screen::guild
