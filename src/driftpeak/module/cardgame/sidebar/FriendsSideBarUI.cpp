/*
 * Builds a scrolling column of friends and keeps their countdowns running. Refresh fetches the
 * friends, drops the excluded one, sorts the rest and gives the scroller fresh rows, while a timer
 * merely has the existing rows update their state. Taps are passed on as this object's own events,
 * and a listener turns the tapped row back into a friend with FriendOf.
 */
#include "driftpeak/module/cardgame/sidebar/FriendsSideBarUI.hpp"

#include <algorithm>

#include "driftpeak/module/cardgame/sidebar/CardGameFriendDisplay.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/device/DeviceManager.hpp"

namespace driftpeak::screen::cardgame {

using platform::Make;

namespace {

constexpr double SECOND = 1000;
constexpr double TOP_Y = 96;  // leaves room for the button to give up
constexpr double WIDTH = 100;
constexpr double PHONE_HEIGHT = 428;  // reaches down to the tray of power-ups
constexpr double TABLET_HEIGHT = 550;

}  // namespace

void FriendsSideBarUI::OnCreated() {
    DisplayContainer::OnCreated();
    const double height = mobile::DeviceManager::GetInstance().IsIPad() ? TABLET_HEIGHT : PHONE_HEIGHT;
    const auto slider = mobile::Assets().GetImage("cardgamecommon_slider");
    // The slider stands at 118, just right of the list, and on a phone travels from 96 to 524 less
    // its own height.
    slider->SetX(18 + WIDTH);
    mScroller = AddChild(
        Make<mobile::OptimizedScroller>(mobile::ElementLayout{.width = WIDTH,
                                                              .height = height,
                                                              .left = 18,
                                                              .top = TOP_Y,
                                                              .align = mobile::EElementAlign::TOP,
                                                              .gap = 10},
                                        mobile::ScrollBar{slider, TOP_Y, TOP_Y + height - slider->Height()}));
    AddChild(slider);
    mScroller->SetAccelerationSpeed(0.2);
    mScroller->AddEventListener(
        mobile::ScrollerEvent::CHILD_TAPPED,
        {this, [this](const mobile::ScrollerEvent& event) { DispatchEvent(mobile::ScrollerEvent(event)); }});
    // Refresh fills mScroller, so the scroller must exist by now.
    Refresh();
    // A tick does not sort: a friend whose wait has ended keeps their place until the next
    // Refresh.
    mTimer = Make<platform::Timer>(SECOND, 0,
                                   platform::Callback<void()>(this, [this] { mScroller->SoftRefresh(); }));
    mTimer->Start();
}

void FriendsSideBarUI::Refresh() {
    auto friends = project::IFacebookManagerMobile::FindFriendsWhoPlay();
    std::erase_if(friends, [this](const auto& who) { return who->ExternalId == mExternalIdToExclude; });
    // False sorts before true, so Zoe, who can help now, comes before Adam, who must wait; names
    // decide within each group.
    std::ranges::sort(friends, {}, [](const auto& who) {
        return std::pair(FriendHelpHandler::HelpsAgainAt(*who).has_value(), who->Name);
    });
    mobile::OptimizedScroller::Entries rows;
    for (const auto& who : friends) rows.push_back(std::make_shared<FriendScrollerData>(who, mHelp));
    mScroller->SetDataProvider(std::move(rows));
}

// A row with any other kind of data makes the cast throw. The result refers to the friend held by
// the row's data, so do not keep it for longer than that.
const project::FriendData& FriendsSideBarUI::FriendOf(const mobile::Scrollable& row) {
    return *dynamic_cast<const FriendScrollerData&>(*row.ScrollerData()).friendData;
}

}  // namespace driftpeak::screen::cardgame
