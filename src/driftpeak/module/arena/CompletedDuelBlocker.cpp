/*
 * Covers the duels and, while it is shown, counts down to the next free set. SetShown starts and
 * stops the updates; each update runs ShowTime, which switches between a countdown with the buy
 * button and a text about going online. Once the set is overdue by CLOCK_DIFFERENCE, Update stops
 * itself and calls onSetDue. The set has to be passed in before SetShown(true), which decides
 * whether to count at all.
 */
#include "driftpeak/module/arena/CompletedDuelBlocker.hpp"

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/project/arena/ArenaRules.hpp"
#include "driftpeak/project/arena/EArenaConst.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/player/PlayerDate.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "util/time/TimeFormatter.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen::arena {

using common::UpdateManager;
using mobile::Assets;

namespace {

constexpr double BUTTON_WIDTH = 372;
constexpr double BUTTON_HEIGHT = 100;
constexpr double BUTTON_Y = 96;
constexpr double PRICE_WIDTH = 60;
constexpr double LINE_Y = 220;
constexpr double LINE_HEIGHT = 33;
constexpr double LINE_WIDTH = 423;
constexpr double NOTE_Y = 275;

// Where the words "new duels" begin: behind the countdown or, without a connection, behind the text in its
// place.
constexpr double NEW_DUEL_POS_X_ONLINE = 229;
// Both places leave a gap of 5 behind the text before: the countdown ends at 100 + 124 = 224, the
// offline text at 16 + 178 = 194.
constexpr double NEW_DUEL_POS_X_OFFLINE = 199;

// The player's clock counts whole seconds: it may be ahead of the server's, which would have no new set yet.
constexpr double CLOCK_DIFFERENCE = 1000;

}  // namespace

void CompletedDuelBlocker::OnCreated() {
    DisplayContainer::OnCreated();
    const auto background = AddChild(Assets().GetImage("arena_duel_display_blocker"));
    const double width = background->Width();
    const double left = (width - LINE_WIDTH) / 2;
    const auto text = [](std::string_view key) {
        return project::Localize(project::ELocalizationName::DUELARENA, key);
    };

    buyButton = AddChild(Assets().GetButton(
        {.kind = project::ECommonButton::GREEN_BUTTON, .width = BUTTON_WIDTH, .height = BUTTON_HEIGHT},
        text("buy_duel_button_text_1") + "\n" + text("buy_duel_button_text_2"), {.size = 36}));
    utils::AddIcon(*buyButton, Assets().GetImage("arena_buy_duel_button_ico"), 2 * PRICE_WIDTH);
    buyButton->Content().AddChild(
        utils::TextFieldFromFormat({.x = utils::BUTTON_RIM,
                                    .width = PRICE_WIDTH / 2,
                                    .height = BUTTON_HEIGHT - utils::BUTTON_FOOT,
                                    .size = 40},
                                   std::to_string(project::EArenaConst::PAY_NEW_DUEL_COST)));
    buyButton->SetName("arena_buy_duels");
    buyButton->SetPosition((width - BUTTON_WIDTH) / 2, BUTTON_Y);

    using enum platform::HorizontalAlign;
    const auto format = [&](double x, double textWidth, platform::HorizontalAlign align) {
        return utils::GlintTextFormat{.x = left + x,
                                      .y = LINE_Y,
                                      .width = textWidth,
                                      .height = LINE_HEIGHT,
                                      .size = 24,
                                      .horizontal = align};
    };
    // These texts share one line, and the offline text overlaps the two before it, so ShowTime
    // must not show them together. The longest case, 229 + 194, just fills LINE_WIDTH.
    mOrWait = AddText(format(0, 95, RIGHT), "or_wait_text");
    mCountdown = AddText(format(100, 124, CENTER), "");
    mGoOnline = AddText(format(16, 178, RIGHT), "go_online_text");
    mNewDuels = AddText(format(NEW_DUEL_POS_X_ONLINE, 194, LEFT), "new_duels_text");
    AddText({.x = (width - 350) / 2, .y = NOTE_Y, .width = 350, .height = 65, .size = 22},
            "score_multiplier_text");
    SetVisible(false);
}

std::shared_ptr<platform::TextField> CompletedDuelBlocker::AddText(const utils::GlintTextFormat& format,
                                                                   std::string_view key) {
    // An empty key gives an empty text without a lookup. The countdown starts that way, and
    // ShowTime fills it.
    return AddChild(utils::TextFieldFromFormat(
        format, key.empty() ? "" : project::Localize(project::ELocalizationName::DUELARENA, key)));
}

void CompletedDuelBlocker::SetShown(bool isShown) {
    SetVisible(isShown);
    // Taken off first in either case, so that a second SetShown(true) doesn't register twice.
    UpdateManager::GetInstance().UnregisterForUpdate({this, &CompletedDuelBlocker::Update});
    if (!isShown) return;
    ShowTime();
    // Without a set TimeLeft is 0, which would pass the second test and keep updating with nothing
    // to wait for. A set already overdue by a second or more isn't watched either, so onSetDue
    // isn't called for it.
    if (mMatches && TimeLeft() > -CLOCK_DIFFERENCE)
        UpdateManager::GetInstance().RegisterForUpdate({this, &CompletedDuelBlocker::Update});
}

double CompletedDuelBlocker::TimeLeft() const {
    if (!mMatches) return 0;
    const auto next = project::ArenaRules::GetNextSetDate(*mMatches, platform::Runtime::Current().clock);
    return next.time - project::PlayerDate().time;
}

void CompletedDuelBlocker::ShowTime() {
    const double left = TimeLeft();
    const bool isWaiting = left > 0;
    for (const auto& part : std::initializer_list<platform::DisplayPointer>{mOrWait, mCountdown, buyButton})
        part->SetVisible(isWaiting);
    mGoOnline->SetVisible(!isWaiting);
    // mOrWait was placed at the line's left edge, so its X is the start from which both offsets
    // count.
    const double start = mOrWait->X();
    mNewDuels->SetX(start + (isWaiting ? NEW_DUEL_POS_X_ONLINE : NEW_DUEL_POS_X_OFFLINE));
    const std::string time = util::TimeFormatter::FormatTimeBetweenDateToHHMMSS({left}, {0});
    // The text is set only when the shown second changes, as this runs on every update.
    if (isWaiting && time != mCountdown->Text()) mCountdown->SetText(time);
}

void CompletedDuelBlocker::Update() {
    ShowTime();
    // Between 0 and -1000 the offline text already shows, but the wait goes on: at -400 this
    // returns, at -1000 the set is due.
    if (TimeLeft() > -CLOCK_DIFFERENCE) return;
    // Comes before the call, so that onSetDue is called once per wait and a SetShown(true) from
    // inside it keeps its new registration.
    UpdateManager::GetInstance().UnregisterForUpdate({this, &CompletedDuelBlocker::Update});
    onSetDue();
}

void CompletedDuelBlocker::Dispose() {
    // The blocker may be disposed of while it is still counting, without a SetShown(false) before.
    UpdateManager::GetInstance().UnregisterForUpdate({this, &CompletedDuelBlocker::Update});
    DisplayContainer::Dispose();
}

}  // namespace driftpeak::screen::arena
