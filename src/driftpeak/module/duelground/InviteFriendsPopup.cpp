/*
 * Lets the player pick friends from a strip at the bottom and shows those chosen in a second strip
 * on the middle panel. A tap in either strip goes to Toggle, which changes mSelected and calls
 * ShowSelection to rebuild both strips, the count and the state of the invite button from it. Draw
 * loads and sorts the friends once, and has to create all these displays before the first
 * ShowSelection. Invite sends the ids of those chosen to the Facebook manager.
 */
#include "driftpeak/module/duelground/InviteFriendsPopup.hpp"

#include <algorithm>

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/module/duelground/InviteFriendSlot.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/Quad.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen::duelground {

using mobile::Assets;
using platform::Make;
using platform::Point;
using project::IFacebookManagerMobile;

namespace {

constexpr std::size_t PLACES = 5;  // empty places, shown while nobody is chosen
constexpr double GAP = 15;
constexpr Point PANEL{560, 321};
constexpr double BAND_HEIGHT = 155;

}  // namespace

void InviteFriendsPopup::Draw() {
    // Without the manager, mFriends stays empty and the popup still opens, with nobody in the
    // lower strip.
    if (const auto* const network = common::FindManager<IFacebookManagerMobile>())
        mFriends = network->FriendsToInvite();
    std::ranges::sort(mFriends, {}, &project::FriendData::Name);
    AddFullBackground();
    UI().AddChild(MakeBlocker(0x00174A, 0.6));
    AddBar(Localize("popup_invite_btn"), true, {this, [this] { Close(); }});
    DrawSelection();
    DrawFriends();
    // Comes last because it writes to the strips, the count and the button, which the two calls
    // above create.
    ShowSelection();
}

void InviteFriendsPopup::DrawSelection() {
    constexpr project::ButtonLook BUTTON{
        .kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .width = 383, .height = 75};
    // Room for five places and the four gaps between them: 5 * (92 + 15) - 15 = 520, which fits
    // into the panel's width of 560.
    constexpr double STRIP_WIDTH = PLACES * (InviteFriendData::WIDTH + GAP) - GAP;
    const double middle = StageWidth() / 2;
    const Point corner{middle - PANEL.x / 2, (StageHeight() - PANEL.y) / 2};

    // Two figures stand on the band of friends, at both sides of the panel.
    const double ground = StageHeight() - BAND_HEIGHT + 36;
    // The left figure is placed in two steps, as its position depends on its own width. Both
    // figures are added before the panel, which covers 10 of each, and before the band, which
    // covers the lowest 36.
    const auto left = AddPicture("invitefriendspopup_tamsin", 0, 0);
    left->SetPosition(corner.x - left->Width() + 10, ground - left->Height());
    const auto right = AddPicture("invitefriendspopup_skull", corner.x + PANEL.x - 10, 0);
    right->SetY(ground - right->Height());
    UI().AddChild(Assets().GetScale9Image(project::EScale9Definition::INVITEFRIENDSPOPUP_MIDDLE_BLOCK,
                                          PANEL.x, PANEL.y))
        ->SetPosition(corner.x, corner.y);

    // Starts empty; ShowSelection writes the text.
    mCount = UI().AddChild(utils::TextFieldFromFormat({.x = corner.x,
                                                       .y = corner.y + 12,
                                                       .width = PANEL.x,
                                                       .height = 48,
                                                       .size = 35,
                                                       .color = project::ETextColor::BROWN},
                                                      ""));
    mSelectedStrip =
        AddStrip({middle - STRIP_WIDTH / 2, corner.y + 68, STRIP_WIDTH, InviteFriendData::HEIGHT});
    mInviteButton = AddButton(BUTTON, middle - BUTTON.width / 2, StageHeight() / 2 + 55,
                              Localize("popup_invite_btn"), {this, &InviteFriendsPopup::Invite});
    utils::AddIcon(*mInviteButton, Assets().GetImage("invitefriendspopup_invitebtn_ico"), 80);
}

void InviteFriendsPopup::DrawFriends() {
    const double top = StageHeight() - BAND_HEIGHT;
    const auto band = UI().AddChild(Make<platform::Quad>(StageWidth(), BAND_HEIGHT, 0));
    band->SetY(top);
    band->SetAlpha(0.4);
    const auto header = AddPicture("invitefriendspopup_slider_header", 0, 0);
    header->SetPosition((StageWidth() - header->Width()) / 2, top - header->Height() / 2);
    AddText({.x = header->X() + 10,
             .y = header->Y(),
             .width = header->Width() - 20,
             .height = header->Height(),
             .size = 28},
            Localize("popup_invite_title"));
    mFriendStrip = AddStrip({MARGIN, StageHeight() - InviteFriendData::HEIGHT - 12, StageWidth() - 2 * MARGIN,
                             InviteFriendData::HEIGHT});
    mFriendStrip->SetAccelerationSpeed(2.5);
}

InviteFriendsPopup::StripPointer InviteFriendsPopup::AddStrip(const platform::Rectangle& place) {
    const auto strip = UI().AddChild(Make<mobile::OptimizedScroller>(mobile::ElementLayout{
        .width = place.width, .height = place.height, .align = mobile::EElementAlign::LEFT, .gap = GAP}));
    strip->SetPosition(place.x, place.y);
    // Both strips use this same handler, so a tap on someone in the upper strip takes them out
    // again. The casts to references throw if a strip is ever given entries of another type.
    strip->AddEventListener(
        mobile::ScrollerEvent::CHILD_TAPPED,
        {this, [this](const mobile::ScrollerEvent& event) {
             const auto& slot = dynamic_cast<const mobile::Scrollable&>(*event.activeChild);
             Toggle(dynamic_cast<const InviteFriendData&>(*slot.ScrollerData()).friendData);
         }});
    return strip;
}

// The reference may point into the tapped slot's data, which ShowSelection replaces. Don't read it
// after that call.
void InviteFriendsPopup::Toggle(const FriendPointer& who) {
    // The places that fill up the upper strip have no friend, and a tap on them does nothing.
    if (!who) return;
    // Erasing tells which way to go: if nothing was removed, the friend wasn't chosen yet and is
    // added at the end. If one was removed, the tap has undone the choice.
    const bool isChosen = std::erase(mSelected, who) == 0;
    if (isChosen) mSelected.push_back(who);
    ShowSelection();
    // Has to follow ShowSelection, since the strip holds the new friend only then. After a
    // removal, the strip isn't sent to its end.
    if (isChosen) mSelectedStrip->PutScrollerAtEnd();
}

void InviteFriendsPopup::ShowSelection() {
    // InviteFriendData can't be changed once made, so each change of the selection builds new
    // entries for both strips.
    mobile::OptimizedScroller::Entries friends;
    for (const FriendPointer& who : mFriends)
        friends.push_back(std::make_shared<InviteFriendData>(who, std::ranges::count(mSelected, who) > 0));
    mFriendStrip->SetDataProvider(std::move(friends));

    // Filled up to five places: two friends chosen give three empty ones. With seven chosen there
    // are seven entries, and the strip has to be scrolled.
    mobile::OptimizedScroller::Entries chosen;
    for (const FriendPointer& who : mSelected)
        chosen.push_back(std::make_shared<InviteFriendData>(who, true));
    while (chosen.size() < PLACES) chosen.push_back(std::make_shared<InviteFriendData>());
    mSelectedStrip->SetDataProvider(std::move(chosen));

    mCount->SetText(std::to_string(mSelected.size()) + ' ' + Localize("popup_invite_friends"));
    // Keeps Invite from being started with an empty list of ids.
    mInviteButton->SetEnabled(!mSelected.empty());
}

void InviteFriendsPopup::Invite() {
    std::vector<std::string> ids;
    for (const FriendPointer& who : mSelected) ids.push_back(who->ExternalId);
    // Covers the popup until the player is done with the network's own page, perhaps in the browser.
    const auto sheet = UI().AddChild(MakeBlocker(0, 0.75));
    // Somebody is chosen at this point, and mFriends is filled only if the manager was found in
    // Draw. The callback holds its own pointer to the sheet and removes nothing but the sheet, so
    // the selection stays as it was.
    common::FindManager<IFacebookManagerMobile>()->InviteFriends(ids, {this, [sheet] { sheet->Discard(); }});
}

}  // namespace driftpeak::screen::duelground
