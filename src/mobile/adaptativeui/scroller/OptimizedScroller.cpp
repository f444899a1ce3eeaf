/*
 * Shows a long vector of entries through a short row of visuals, where mVisuals[i] stands for
 * mDataProvider[mLeftIndex + i]. The content offset counts from the first visual, not from the
 * first entry, so whoever shifts mLeftIndex must correct the offset as well. Scrolling shifts the
 * row by one entry and hands the visual that left at one end to the entry that comes in at the
 * other.
 */
#include "mobile/adaptativeui/scroller/OptimizedScroller.hpp"

#include <algorithm>

#include "platform/display/Quad.hpp"

namespace mobile {

void OptimizedScroller::OnCreated() {
    AbstractScroller::OnCreated();
    // Lets the player also scroll by the gaps between the visuals.
    mHitZone = platform::Make<platform::Quad>(Width(), Height());
    mHitZone->SetAlpha(0);
    AddStaticContent(mHitZone);
    // ResetScrollable counts the visuals' places from this child's index.
    AddChild(mHitZone);
}

void OptimizedScroller::SetDataProvider(Entries entries) {
    mDataProvider = std::move(entries);
    // With fewer entries than visuals, Refresh starts again from entry 0, and the old offset would
    // no longer fit.
    if (mDataProvider.size() < mVisuals.size()) SetContentOffset(0);
    Refresh();
}

void OptimizedScroller::Refresh() {
    // After the list has become shorter, the visuals may stand beyond its end.
    const std::size_t count = mDataProvider.size();
    // With 12 entries and 5 visuals, the index is at most 7. The inner minimum keeps the unsigned
    // subtraction from going below 0 when there are fewer entries than visuals.
    mLeftIndex = std::min(mLeftIndex, count - std::min(count, mVisuals.size()));
    FitPool();
    for (std::size_t i = 0; i < mVisuals.size(); ++i) ResetScrollable(i, mDataProvider[mLeftIndex + i]);
    if (mDataProvider.empty()) SetContentOffset(0);
    StopDrag();
    Invalidate();
}

void OptimizedScroller::SoftRefresh() {
    for (const auto& visual : mVisuals) visual->SoftRefresh();
}

void OptimizedScroller::ShowEntry(std::size_t index) {
    if (index >= mDataProvider.size()) return;
    // How far the list's start lies before the view if the entry is centred. For slots of 110, a
    // list of 300 and index 5, that is 550 - 95 = 455: the row begins with entry 4, at 440, and
    // the offset becomes -15.
    const double before = SlotsBefore(index) - (LengthOf(*this) - SlotOf(index)) / 2;
    mLeftIndex = 0;
    while (SlotsBefore(mLeftIndex + 1) <= before) ++mLeftIndex;
    Refresh();
    // Refresh may have lowered mLeftIndex near the end, so the offset is worked out only now. The
    // limit of 0 keeps a short list at its start and the clamp's bounds in order.
    const double end = std::min(LengthOf(*this) - ContentLength(), 0.0);
    SetContentOffset(std::clamp(SlotsBefore(mLeftIndex) - before, end, 0.0));
}

void OptimizedScroller::PutScrollerAtEnd() {
    mLeftIndex = mDataProvider.size() - std::min(mDataProvider.size(), mVisuals.size());
    Refresh();
    SetContentOffset(std::min(LengthOf(*this) - ContentLength(), 0.0));
}

std::shared_ptr<Scrollable> OptimizedScroller::GetScrollableByScrollerData(
    const AbstractScrollerData* entry) const {
    // Compares addresses, so an equal copy of an entry isn't found.
    const auto found =
        std::ranges::find(mVisuals, entry, [](const auto& visual) { return visual->ScrollerData().get(); });
    return found == mVisuals.end() ? nullptr : *found;
}

void OptimizedScroller::AddEvent(platform::EventType type, platform::EventHandler handler) {
    // The listener stays on the visual while entries change, so a handler must read ScrollerData()
    // when it is called.
    for (const auto& visual : mVisuals) visual->AddEventListener(type, handler);
    mRegistrations.push_back({type, std::move(handler)});
}

void OptimizedScroller::RemoveEvent(platform::EventType type, const platform::EventHandler& handler) {
    for (const auto& visual : mVisuals) visual->RemoveEventListener(type, handler);
    std::erase_if(mRegistrations,
                  [&](const Registration& added) { return added.type == type && added.handler == handler; });
}

// Makes as many visuals as fill the list even when the first one is nearly out of sight.
void OptimizedScroller::FitPool() {
    std::size_t needed = 0;
    double length = 0;
    // For a list of 300, entries of 100 and a gap of 10, it counts 110, 220, 330, 440 and stops at
    // four visuals.
    while (mLeftIndex + needed < mDataProvider.size() &&
           length < LengthOf(*this) + mDataProvider[mLeftIndex]->visualSize)
        length += SlotOf(mLeftIndex + needed++);
    while (mVisuals.size() > needed) {
        mVisuals.back()->Discard();
        mVisuals.pop_back();
    }
    while (mVisuals.size() < needed) {
        const auto& entry = mDataProvider[mLeftIndex + mVisuals.size()];
        mVisuals.push_back(CreateScrollabeItem(entry));
        ResetScrollable(mVisuals.size() - 1, entry);
    }
}

std::shared_ptr<Scrollable> OptimizedScroller::CreateScrollabeItem(const ScrollerDataPointer& entry) {
    auto visual = entry->visualClass();
    // ResetScrollable reads the visualClass of the entry that a visual already holds, so a new
    // visual needs one from the start.
    visual->SetData(entry);
    for (const auto& [type, handler] : mRegistrations) visual->AddEventListener(type, handler);
    return visual;
}

void OptimizedScroller::ResetScrollable(std::size_t place, const ScrollerDataPointer& entry) {
    std::shared_ptr<Scrollable>& visual = mVisuals[place];
    visual->Reset();
    if (visual->ScrollerData()->visualClass != entry->visualClass) {
        visual->Discard();
        visual = CreateScrollabeItem(entry);
    }
    // Must follow the check above, which compares with the old entry.
    visual->SetData(entry);
    visual->RefreshRender();
    AddChildAt(visual, GetChildIndex(mHitZone.get()) + 1 + place);
}

// Each frame gives at most one visual another entry. If the list has moved further than that, the rest of the
// way is dropped.
bool OptimizedScroller::HandleContentOffsetLimit() {
    // A finger's movement goes before the glide. Below 0, the content moves towards the list's
    // end.
    const double direction = MoveDistance() != 0 ? MoveDistance() : Velocity();
    if (direction == 0 || mVisuals.empty()) return false;
    return direction < 0 ? HandleRightScrolling() : HandleLeftScrolling();
}

bool OptimizedScroller::HandleRightScrolling() {
    if (RightIndex() + 1 < mDataProvider.size() && ContentOffset() < -mDataProvider[mLeftIndex]->visualSize) {
        // Taken before the rotation, while the leaving visual is still in front. At -105, with a
        // length of 100 and a gap of 10, the offset becomes 5, which is where the second visual
        // already stood.
        const double offset = ContentOffset() + StackedLengthOf(*mVisuals.front());
        ++mLeftIndex;
        std::ranges::rotate(mVisuals, mVisuals.begin() + 1);
        ResetScrollable(mVisuals.size() - 1, mDataProvider[RightIndex()]);
        // Entries may differ in size, so the new first one may need more or fewer visuals behind
        // it.
        FitPool();
        SetContentOffset(std::max(offset, -mDataProvider[mLeftIndex]->visualSize));
        Invalidate();
    }
    if (RightIndex() + 1 < mDataProvider.size()) return false;
    const double end = LengthOf(*this) - ContentLength();
    if (ContentOffset() > end) return false;
    SetContentOffset(end);
    return true;
}

bool OptimizedScroller::HandleLeftScrolling() {
    if (mLeftIndex > 0 && ContentOffset() > Layout().gap) {
        --mLeftIndex;
        std::ranges::rotate(mVisuals, mVisuals.end() - 1);
        ResetScrollable(0, mDataProvider[mLeftIndex]);
        FitPool();
        // Needs the new front visual's length, so it comes after the reset. An offset of 12
        // becomes 12 - 110 = -98, and the old front visual stays at 12. From 250 it would be 140,
        // which is cut to the gap.
        SetContentOffset(std::min(ContentOffset() - StackedLengthOf(*mVisuals.front()), Layout().gap));
        Invalidate();
    }
    if (mLeftIndex > 0 || ContentOffset() < 0) return false;
    SetContentOffset(0);
    return true;
}

double OptimizedScroller::SlotsBefore(std::size_t index) const {
    double length = 0;
    // Measures by the entries, because those out of sight have no visual to measure.
    for (std::size_t i = 0; i < index; ++i) length += SlotOf(i);
    return length;
}

double OptimizedScroller::ScrolledPart() const {
    if (mVisuals.empty()) return 0;
    // Ten entries with slots of 110 and four visuals give 7 * 110 = 770. The added slot keeps the
    // range above 0 when all entries have visuals, and the clamp holds at 1 whatever goes beyond.
    const double range = SlotsBefore(mDataProvider.size() - mVisuals.size() + 1);
    return std::clamp((SlotsBefore(mLeftIndex) - ContentOffset()) / range, 0.0, 1.0);
}

}  // namespace mobile
