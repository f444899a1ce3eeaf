// What the duel ground draws: the player's friends, and how many of them have been fought today.
#pragma once

#include "driftpeak/module/duelground/DuelFriendSlot.hpp"
#include "mobile/adaptativeui/scroller/OptimizedScroller.hpp"
#include "mobile/display/AbstractView.hpp"
#include "platform/display/Button.hpp"

namespace driftpeak::screen::duelground {

class DuelGroundView : public mobile::AbstractView {
public:
    explicit DuelGroundView(DuelFriendData::FightHandler onFight)
        : AbstractView(project::ELocalizationName::DUELGROUND), mOnFight(std::move(onFight)) {}

    std::shared_ptr<platform::Button> inviteButton;
    std::shared_ptr<mobile::OptimizedScroller> friends;

private:
    void CreateContent() override;
    void AddFriends();
    void AddPanel();

    const DuelFriendData::FightHandler mOnFight;
};

}  // namespace driftpeak::screen::duelground
