// A list of any length, which costs no more than what can be seen of it. See `Scrollable`.
#pragma once

#include <vector>

#include "mobile/adaptativeui/scroller/AbstractScroller.hpp"
#include "mobile/adaptativeui/scroller/Scrollable.hpp"

namespace mobile {

class OptimizedScroller : public AbstractScroller {
public:
    using Entries = std::vector<ScrollerDataPointer>;

    // The layout must give the list's size in points.
    explicit OptimizedScroller(const ElementLayout& layout, ScrollBar scrollBar = {})
        : AbstractScroller(layout, std::move(scrollBar)) {}

    const Entries& DataProvider() const { return mDataProvider; }
    // Shows other entries. The list stays at its place as far as it can.
    void SetDataProvider(Entries entries);
    // Goes where this entry stands in the middle, as far as the list reaches.
    void ShowEntry(std::size_t index);
    // Goes to the end of the list.
    void PutScrollerAtEnd();
    // Shows all visible entries anew, or only what may have changed in them.
    void Refresh();
    void SoftRefresh();

    // The visual that shows an entry. Null if the entry isn't shown now.
    std::shared_ptr<Scrollable> GetScrollableByScrollerData(const AbstractScrollerData* entry) const;
    const std::vector<std::shared_ptr<Scrollable>>& ScrollerVisualList() const { return mVisuals; }
    // Adds a listener to all visuals, also to those that are yet to be made.
    void AddEvent(platform::EventType type, platform::EventHandler handler);
    void RemoveEvent(platform::EventType type, const platform::EventHandler& handler);

protected:
    void OnCreated() override;
    bool HandleContentOffsetLimit() override;
    double ScrolledPart() const override;
    bool NeedsScrollBar() const override { return !mVisuals.empty() && ContentLength() >= LengthOf(*this); }

    virtual std::shared_ptr<Scrollable> CreateScrollabeItem(const ScrollerDataPointer& entry);
    // Gives the visual at this place another entry. If the entry needs a visual of another kind, the visual
    // is replaced.
    virtual void ResetScrollable(std::size_t place, const ScrollerDataPointer& entry);

private:
    struct Registration {
        platform::EventType type;
        platform::EventHandler handler;
    };

    double SlotOf(std::size_t index) const { return mDataProvider[index]->visualSize + Layout().gap; }
    // The visual's length as it is drawn, with the gap behind it.
    double StackedLengthOf(const Scrollable& visual) const { return LengthOf(visual) + Layout().gap; }
    double SlotsBefore(std::size_t index) const;
    std::size_t RightIndex() const { return mLeftIndex + mVisuals.size() - 1; }
    void FitPool();
    bool HandleRightScrolling();
    bool HandleLeftScrolling();

    platform::DisplayPointer mHitZone;
    Entries mDataProvider;
    std::size_t mLeftIndex = 0;  // the entry that the first visual shows
    std::vector<std::shared_ptr<Scrollable>> mVisuals;
    std::vector<Registration> mRegistrations;
};

}  // namespace mobile
