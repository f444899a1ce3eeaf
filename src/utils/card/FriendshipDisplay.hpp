// The bar on a card that grows with the player's friends.
#pragma once

#include "platform/display/DisplayContainer.hpp"

namespace utils {

enum class EFriendshipLook {
    TALL,  // with the bar on a line of its own
    FLAT,  // for the foot of a card
};

class FriendshipDisplay : public platform::DisplayContainer {
public:
    // The title is followed by the bonus, which each friend multiplies.
    FriendshipDisplay(EFriendshipLook look, std::int32_t friendCount, std::int32_t maxFriends,
                      std::string title, std::int32_t multiplier)
        : mLook(look),
          mShown(std::min(friendCount, maxFriends)),
          mMaxFriends(maxFriends),
          mTitle(std::move(title)),
          mBonus(std::abs(multiplier * mShown)) {}

protected:
    void OnCreated() override;

private:
    const EFriendshipLook mLook;
    const std::int32_t mShown;
    const std::int32_t mMaxFriends;
    const std::string mTitle;
    const std::int32_t mBonus;
};

}  // namespace utils
