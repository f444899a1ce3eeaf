// Where the player chooses friends who don't play the game yet, and asks them to join it.
#pragma once

#include "driftpeak/popup/FullScreenPopup.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "mobile/adaptativeui/scroller/OptimizedScroller.hpp"

namespace driftpeak::screen::duelground {

class InviteFriendsPopup : public popup::FullScreenPopup {
private:
    using StripPointer = std::shared_ptr<mobile::OptimizedScroller>;
    using FriendPointer = std::shared_ptr<project::FriendData>;

    void Draw() override;
    void DrawSelection();
    void DrawFriends();
    // A tap on a friend chooses them, or no longer.
    StripPointer AddStrip(const platform::Rectangle& place);
    void Toggle(const FriendPointer& who);
    void ShowSelection();
    void Invite();

    project::FriendList mFriends;   // by their names
    project::FriendList mSelected;  // in the order in which they were chosen
    StripPointer mFriendStrip;
    StripPointer mSelectedStrip;
    std::shared_ptr<platform::TextField> mCount;
    std::shared_ptr<platform::Button> mInviteButton;
};

}  // namespace driftpeak::screen::duelground
