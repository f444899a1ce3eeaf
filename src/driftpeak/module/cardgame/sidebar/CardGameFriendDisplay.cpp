/*
 * Draws one row in a list of friends from the data the scroller hands it. The row's data names
 * this class as its visual and carries the friend along with the handler that knows the waiting
 * times. OnCreated builds the fixed parts once, and RefreshRender fills in the name and picture
 * and then ends in SoftRefresh. SoftRefresh redoes just the background frame and the state text,
 * so it can be repeated without loading the picture again.
 */
#include "driftpeak/module/cardgame/sidebar/CardGameFriendDisplay.hpp"

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/player/PlayerDate.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "util/time/TimeFormatter.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;

namespace {

constexpr double ROW_HEIGHT = 118;
constexpr double PICTURE_SIZE = 68;
constexpr utils::GlintTextFormat NAME{
    .x = 3, .y = 4, .width = 94, .height = 19, .size = 14, .color = 0x000000};
constexpr utils::GlintTextFormat STATE{
    .x = 16, .y = 94, .width = 69, .height = 20, .size = 14, .color = 0x000000};

}  // namespace

// The handler is kept by reference, so it must outlive this data.
FriendScrollerData::FriendScrollerData(std::shared_ptr<project::FriendData> who,
                                       const FriendHelpHandler& handler)
    : AbstractScrollerData(mobile::VisualOf<CardGameFriendDisplay>, ROW_HEIGHT),
      friendData(std::move(who)),
      help(handler) {}

void CardGameFriendDisplay::OnCreated() {
    Scrollable::OnCreated();
    SetUseHandCursor(true);
    mBackground = AddChild(Assets().GetMovieClip("cardgamecommon_friend_display_container"));
    mName = AddChild(utils::TextFieldFromFormat(NAME, ""));
    mState = AddChild(utils::TextFieldFromFormat(STATE, ""));
}

void CardGameFriendDisplay::RefreshRender() {
    const project::FriendData& who = *GetData<FriendScrollerData>().friendData;
    mName->SetText(who.FirstName);
    // A row can be rendered more than once, so the former picture must go first or pictures would
    // pile up.
    if (mPicture) mPicture->Discard();
    mPicture = AddChild(platform::Make<utils::FacebookPictureDisplay>(
        who.ExternalId, platform::Point{PICTURE_SIZE, PICTURE_SIZE},
        utils::FacebookPictureDisplay::LOAD_TIME_PICTURE));
    // The top is 4 + 19 + 1 = 24, so the picture ends at 92, just above the state text at 94.
    mPicture->SetPosition((mBackground->Width() - PICTURE_SIZE) / 2, NAME.y + NAME.height + 1);
    mPicture->SetTouchable(false);
    SoftRefresh();
}

void CardGameFriendDisplay::SoftRefresh() {
    const auto& data = GetData<FriendScrollerData>();
    const auto again = FriendHelpHandler::HelpsAgainAt(*data.friendData);
    const bool isLocked = data.help.IsLocked();
    // Frame 1 appears only if the friend has no wait and help is not locked.
    mBackground->SetCurrentFrame(again || isLocked ? 0 : 1);
    // A wait takes precedence over the lock: the countdown shows even while help is locked.
    mState->SetText(again ? util::TimeFormatter::FormatTimeBetweenDateToHHMMSS(*again, project::PlayerDate())
                          : project::Localize(project::ELocalizationName::CARD_GAME,
                                              isLocked ? "wait_friend_help_text" : "get_friend_help_text"));
}

}  // namespace driftpeak::screen::cardgame
