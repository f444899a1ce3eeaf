// A place for a friend among those whom the player can invite, or those whom they have chosen.
#pragma once

#include "driftpeak/project/facebook/FriendData.hpp"
#include "mobile/adaptativeui/scroller/Scrollable.hpp"

namespace driftpeak::screen::duelground {

struct InviteFriendData : mobile::AbstractScrollerData {
    static constexpr double WIDTH = 92;
    static constexpr double HEIGHT = 112;

    // Without a friend, the place is empty.
    explicit InviteFriendData(std::shared_ptr<project::FriendData> who = nullptr, bool isChosen = false);

    const std::shared_ptr<project::FriendData> friendData;
    const bool isSelected;
};

class InviteFriendSlot : public mobile::Scrollable {
public:
    void RefreshRender() override;
};

}  // namespace driftpeak::screen::duelground
