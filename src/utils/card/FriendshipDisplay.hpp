// The bar on a card that grows with the player's friends.
#pragma once

#include "platform/display/DisplayContainer.hpp"

namespace utils {

class FriendshipDisplay : public platform::DisplayContainer {
public:
    static constexpr double MAX_PROGRESS_BAR_WIDTH = 316;

    // The title is followed by the bonus, which each friend multiplies.
    FriendshipDisplay(std::int32_t friendCount, std::int32_t maxFriends, std::string title,
                      std::int32_t multiplier)
        : mShown(std::min(friendCount, maxFriends)),
          mMaxFriends(maxFriends),
          mTitle(std::move(title)),
          mBonus(std::abs(multiplier * mShown)) {}

protected:
    void OnCreated() override;

private:
    const std::int32_t mShown;
    const std::int32_t mMaxFriends;
    const std::string mTitle;
    const std::int32_t mBonus;
};

}  // namespace utils
