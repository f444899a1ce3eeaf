/*
 * Draws one row of the friends list and decides if that friend can be fought. RefreshRender builds
 * the row anew from its data and ends with either the fight button or the last result with a
 * countdown. SoftRefresh only updates the countdown, and goes back to RefreshRender when the time
 * is up. The two call each other without going round in circles, because a friend whose time is up
 * gets the button, and that path does not call SoftRefresh.
 */
#include "driftpeak/module/duelground/DuelFriendSlot.hpp"

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/Runtime.hpp"
#include "util/time/TimeFormatter.hpp"
#include "utils/button/ButtonIcon.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"
#include "utils/text/FitName.hpp"

namespace driftpeak::screen::duelground {

using mobile::Assets;
using platform::HorizontalAlign;
using project::FriendDuelStates;

namespace {

// Leaves a gap of 5 between rows: 75 - 5 = 70.
constexpr double SLOT_HEIGHT = DuelFriendData::HEIGHT - 5;
constexpr platform::Point PICTURE{60, 60};
constexpr double FRAME_X = 5;
constexpr double SMALLEST_NAME = 18;
constexpr double STATE_X = 425;
constexpr double STATE_WIDTH = 160;

std::string Localize(std::string_view key) {
    return project::Localize(project::ELocalizationName::DUELGROUND, key);
}

// In milliseconds. Zero or less means that the wait is over.
double TimeLeft(const project::FriendData& who) {
    return who.CountDownEnd.value_or(platform::Date()).time -
           platform::Runtime::Current().clock.CalendarNow();
}

}  // namespace

bool CanBeFought(const project::FriendData& who) {
    // One of the two is enough: a friend marked as ready can be fought whatever the countdown
    // says, and a friend with an old result as soon as the countdown has run out.
    return who.FightResult == FriendDuelStates::DUEL_STATE_READY || TimeLeft(who) <= 0;
}

DuelFriendData::DuelFriendData(std::shared_ptr<project::FriendData> who, FightHandler onFightTapped)
    : AbstractScrollerData(mobile::VisualOf<DuelFriendSlot>, HEIGHT),
      friendData(std::move(who)),
      onFight(std::move(onFightTapped)) {}

void DuelFriendSlot::RefreshRender() {
    const auto& who = *GetData<DuelFriendData>().friendData;
    RemoveChildren(true);
    // The field was just removed with the other children. If the pointer stayed, SoftRefresh would
    // go on counting for a row that now shows the button.
    mTime.reset();
    AddChild(Assets().GetScale9Image(project::EScale9Definition::DUELGROUND_FRIEND_SLOT,
                                     DuelFriendData::WIDTH, SLOT_HEIGHT));
    const auto frame = AddChild(Assets().GetImage("duelground_friend_pictureslot"));
    frame->SetPosition(FRAME_X, (SLOT_HEIGHT - frame->Height()) / 2);
    const auto picture = AddChild(platform::Make<utils::FacebookPictureDisplay>(who.ExternalId, PICTURE));
    picture->SetPosition(FRAME_X + (frame->Width() - PICTURE.x) / 2, (SLOT_HEIGHT - PICTURE.y) / 2);
    picture->SetTouchable(false);
    const double nameX = FRAME_X + frame->Width() + 13;
    // The name fills the space up to 10 before the state. With a frame 70 wide it begins at 5 + 70
    // + 13 = 88 and is 425 - 88 - 10 = 327 wide.
    const utils::GlintTextFormat name{.x = nameX,
                                      .width = STATE_X - nameX - 10,
                                      .height = SLOT_HEIGHT,
                                      .size = 30,
                                      .horizontal = HorizontalAlign::LEFT};
    AddChild(utils::TextFieldFromFormat(name, utils::FitName(who.FirstName, name, SMALLEST_NAME)));
    CanBeFought(who) ? AddFightButton() : AddResult();
}

void DuelFriendSlot::AddFightButton() {
    constexpr double HEIGHT = 62;
    // The friend may be here only because the countdown ran out, with the old result still set.
    // The data is shared, so everyone who holds this friend sees the new state.
    GetData<DuelFriendData>().friendData->FightResult = FriendDuelStates::DUEL_STATE_READY;
    const auto button = AddChild(Assets().GetButton(
        {.kind = project::ECommonButton::ORANGE_BUTTON, .width = STATE_WIDTH, .height = HEIGHT},
        Localize("duelground_friendslot_fight_state"), {.size = 28}));
    utils::AddIcon(*button, Assets().GetImage("duelground_duel_btn_ico"), 58);
    button->SetPosition(STATE_X, (SLOT_HEIGHT - HEIGHT) / 2);
    // The data is read at the tap, so the handler gets the friend whom the row holds at that
    // moment.
    mobile::OnTap(*button, {this, [this] {
                                const auto& data = GetData<DuelFriendData>();
                                data.onFight(data.friendData);
                            }});
}

void DuelFriendSlot::AddResult() {
    // Every state other than a win is shown as a defeat.
    const bool isWon = GetData<DuelFriendData>().friendData->FightResult == FriendDuelStates::DUEL_RESULT_WON;
    AddChild(utils::TextFieldFromFormat(
        {.x = STATE_X,
         .y = 6,
         .width = STATE_WIDTH,
         .height = 32,
         .size = 28,
         .color = isWon ? 0x86FF00u : 0xCCCCCCu},
        Localize(isWon ? "duelground_friendslot_won_state" : "duelground_friendslot_lost_state")));
    mTime = AddChild(utils::TextFieldFromFormat(
        {.x = STATE_X, .y = 38, .width = STATE_WIDTH, .height = 26, .size = 22}, ""));
    // Fills in the time at once, as the field would otherwise stay empty until the next refresh.
    // It needs mTime, so it comes after the field is made.
    SoftRefresh();
}

void DuelFriendSlot::SoftRefresh() {
    if (!mTime) return;
    const double left = TimeLeft(*GetData<DuelFriendData>().friendData);
    // Must return here, since RefreshRender has cleared mTime, which the lines below use.
    if (left <= 0) return RefreshRender();
    // The time between `left` and 0 is `left` itself: 3,661,000 milliseconds are 1 hour, 1 minute
    // and 1 second.
    const std::string time = util::TimeFormatter::FormatTimeBetweenDateToHHMMSS({left}, {0});
    if (time != mTime->Text()) mTime->SetText(time);
}

}  // namespace driftpeak::screen::duelground
