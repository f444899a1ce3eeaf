/*
 * Draws one place in the invitation strips from its InviteFriendData: a plate whose frame shows
 * the state, and the friend's first name and picture if there is a friend.
 */
#include "driftpeak/module/duelground/InviteFriendSlot.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::duelground {

using utils::FacebookPictureDisplay;

// The base gets the width as the entry's size, because the strips of InviteFriendsPopup lay the
// places side by side.
InviteFriendData::InviteFriendData(std::shared_ptr<project::FriendData> who, bool isChosen)
    : AbstractScrollerData(mobile::VisualOf<InviteFriendSlot>, WIDTH),
      friendData(std::move(who)),
      isSelected(isChosen) {}

void InviteFriendSlot::RefreshRender() {
    constexpr double PICTURE = 68;
    constexpr double MARGIN = 7;
    constexpr double NAME_HEIGHT = 25;
    // These values are used as frame numbers of the plate's clip, so their order has to match its
    // frames.
    enum Frame { FREE, SELECTED, EMPTY };

    const auto& data = GetData<InviteFriendData>();
    // Everything is built anew at each refresh. Without this, the name and picture of earlier data
    // would stay under the new ones.
    DiscardChildren();
    const auto plate = AddChild(mobile::Assets().GetMovieClip("invitefriendspopup_friend_slot"));
    // The missing friend is tested first, so an empty place looks empty whatever isSelected says.
    plate->SetCurrentFrame(!data.friendData ? EMPTY : data.isSelected ? SELECTED : FREE);
    if (!data.friendData) return;
    AddChild(utils::TextFieldFromFormat({.x = MARGIN,
                                         .y = MARGIN,
                                         .width = InviteFriendData::WIDTH - 2 * MARGIN,
                                         .height = NAME_HEIGHT,
                                         .size = 20,
                                         .color = project::ETextColor::BROWN},
                                        data.friendData->FirstName));
    const auto picture = AddChild(
        platform::Make<FacebookPictureDisplay>(data.friendData->ExternalId, platform::Point{PICTURE, PICTURE},
                                               FacebookPictureDisplay::LOAD_TIME_PICTURE));
    // Centred at (92 - 68) / 2 = 12, right below the name. It ends at 7 + 25 + 68 = 100 of the 112
    // in height.
    picture->SetPosition((InviteFriendData::WIDTH - PICTURE) / 2, MARGIN + NAME_HEIGHT);
    picture->SetTouchable(false);
}

}  // namespace driftpeak::screen::duelground
