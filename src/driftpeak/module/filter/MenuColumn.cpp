/*
 * Builds one column of the menu and reports taps on its entries by index. OnCreated lays out the
 * background, the scroll bar and the scrolling list. AddEntry then puts each entry both into that
 * list and into mEntries, so it may be called only after OnCreated has run. When the list reports
 * a tapped child, OnTapped looks it up in mEntries and hands its position to the handler.
 */
#include "driftpeak/module/filter/MenuColumn.hpp"

#include <algorithm>

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/Quad.hpp"

namespace driftpeak::screen {

using mobile::Assets;
using platform::Make;

namespace {

constexpr double GAP = 3;
// Also the margin above and below the list. Across, 330 - 5 - 306 leaves 19 for the scroll bar.
constexpr double LEFT = 5;  // the rest of the column is for the scroll bar
constexpr double ICON = 34;

}  // namespace

void MenuEntry::OnCreated() {
    DisplayContainer::OnCreated();
    SetUseHandCursor(true);
    // An invisible area that takes taps, and keeps the entry's size while its background changes.
    AddChild(Make<platform::Quad>(WIDTH, HEIGHT))->SetAlpha(0);
    AddChild(mBackgrounds);
    double x = 16;
    if (mIcon) {
        AddChild(mIcon)->SetPosition(x, (HEIGHT - ICON) / 2);
        mIcon->SetWidth(ICON);
        mIcon->SetHeight(ICON);
        x += ICON + 10;
    }
    // The label takes what the icon leaves, less 44 at the right: 306 - 60 - 44 = 202 wide with an
    // icon, 246 without.
    AddChild(utils::TextFieldFromFormat({.x = x,
                                         .width = WIDTH - x - 44,
                                         .height = HEIGHT,
                                         .size = 24,
                                         .horizontal = platform::HorizontalAlign::LEFT},
                                        mLabel));
}

void MenuEntry::SetBackgrounds(const std::vector<platform::DisplayPointer>& backgrounds) {
    // The new backgrounds replace the old ones. Their container was added before the icon and the
    // label, so a later change still stays beneath both.
    mBackgrounds->DiscardChildren();
    for (const auto& background : backgrounds) mBackgrounds->AddChild(background);
}

void MenuColumn::OnCreated() {
    DisplayContainer::OnCreated();
    if (mBackground) AddChild(mBackground);
    const double height = HEIGHT - mTop - 2 * LEFT;
    const auto track = AddChild(Assets().GetImage("filters_scrollbar"));
    const auto cursor = AddChild(Assets().GetImage("filters_scrollbar_cursor"));
    track->SetHeight(height);
    for (const auto& part : {track, cursor}) part->SetPosition(WIDTH - track->Width() - 3, mTop + LEFT);
    // The cursor travels from the top of the track to the height of the track less its own, so its
    // lower edge stops at the track's end.
    mList = AddChild(Make<mobile::ElementScroller>(
        mobile::ElementLayout{
            .width = MenuEntry::WIDTH, .height = height, .align = mobile::EElementAlign::TOP, .gap = GAP},
        mobile::ScrollBar{cursor, cursor->Y(), cursor->Y() + height - cursor->Height(), track}));
    mList->SetPosition(LEFT, mTop + LEFT);
    mList->AddEventListener(mobile::ScrollerEvent::CHILD_TAPPED, {this, &MenuColumn::OnTapped});
}

void MenuColumn::AddEntry(std::string label, platform::DisplayPointer icon) {
    mEntries.push_back(mList->AddChild(Make<MenuEntry>(std::move(label), std::move(icon))));
}

void MenuColumn::OnTapped(const mobile::ScrollerEvent& event) {
    const auto entry = std::ranges::find(mEntries, event.activeChild);
    // The index is the order in which AddEntry was called. A tapped child that isn't in mEntries
    // is ignored.
    if (entry != mEntries.end()) mOnTap(static_cast<std::size_t>(entry - mEntries.begin()));
}

}  // namespace driftpeak::screen
