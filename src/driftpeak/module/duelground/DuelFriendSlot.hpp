// A friend on the duel ground: a button to fight them, or how the last duel went and when the next one may
// be.
#pragma once

#include "driftpeak/project/facebook/FriendData.hpp"
#include "mobile/adaptativeui/scroller/Scrollable.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::screen::duelground {

// True if the last duel against this friend was at least a day ago, or if there was none.
bool CanBeFought(const project::FriendData& who);

struct DuelFriendData : mobile::AbstractScrollerData {
    static constexpr double WIDTH = 595;
    static constexpr double HEIGHT = 75;

    using FightHandler = platform::Callback<void(const std::shared_ptr<project::FriendData>& opponent)>;
    DuelFriendData(std::shared_ptr<project::FriendData> who, FightHandler onFightTapped);

    const std::shared_ptr<project::FriendData> friendData;
    const FightHandler onFight;
};

class DuelFriendSlot : public mobile::Scrollable {
public:
    void RefreshRender() override;
    // Shows how long the player has to wait. After that, the friend can be fought again.
    void SoftRefresh() override;

private:
    void AddFightButton();
    void AddResult();

    std::shared_ptr<platform::TextField> mTime;  // null if the friend can be fought now
};

}  // namespace driftpeak::screen::duelground
