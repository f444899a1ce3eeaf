/*
 * Holds a box's four end points and passes its moves to the `SweepAndPrune` it is in, whose lists
 * point at these very end points. The `SweepAndPrune` calls `BeginContact` and `EndContact` on
 * both boxes of a pair, which keeps their contact lists in step.
 */
#include "scrollingengine2d/math/geom/sweepandprune/SAPBox.hpp"

#include <algorithm>

#include "scrollingengine2d/math/geom/sweepandprune/SweepAndPrune.hpp"

namespace scrolling {

// `category` is a number from 0 to 31, but `ignoredCategories` is a mask: category 3 is ignored by
// a mask that contains 1 << 3 = 8.
SAPBox::SAPBox(const Bounds& bounds, std::uint32_t category, std::uint32_t ignoredCategories)
    : mMin{EndPoint{this, true, bounds.left}, EndPoint{this, true, bounds.top}},
      mMax{EndPoint{this, false, bounds.right}, EndPoint{this, false, bounds.bottom}},
      mCategory(1u << category),
      mIgnoredCategories(ignoredCategories) {}

SAPBox::~SAPBox() {
    // The owner may be half destroyed by now, so this box's own handlers go first. The other boxes
    // still hear that their contacts end.
    mOnBegin = mOnEnd = nullptr;
    if (mSweepAndPrune) mSweepAndPrune->RemoveObject(*this);
}

void SAPBox::SetBounds(const Bounds& bounds) {
    const double minima[] = {bounds.left, bounds.top};
    const double maxima[] = {bounds.right, bounds.bottom};
    // x moves before y, so a diagonal move can begin a contact at the old y and end it at the new
    // one.
    for (const Axis axis : {AXIS_X, AXIS_Y}) {
        if (mSweepAndPrune) {
            mSweepAndPrune->UpdateObject(*this, axis, minima[axis], maxima[axis]);
        } else {
            mMin[axis].value = minima[axis];
            mMax[axis].value = maxima[axis];
        }
    }
}

void SAPBox::SetPosition(double x, double y) {
    SetBounds({x, x + Right() - Left(), y, y + Bottom() - Top()});
}

bool SAPBox::CanTouch(const SAPBox& other) const {
    return (mCategory & other.mIgnoredCategories) == 0 && (other.mCategory & mIgnoredCategories) == 0;
}

bool SAPBox::HitTest(const SAPBox& other, Axis skippedAxis) const {
    return std::ranges::all_of(std::array{AXIS_X, AXIS_Y}, [&](Axis axis) {
        return axis == skippedAxis ||
               (mMin[axis].index <= other.mMax[axis].index && mMax[axis].index >= other.mMin[axis].index);
    });
}

void SAPBox::BeginContact(SAPBox& other) {
    if (std::ranges::find(mContacts, &other) != mContacts.end()) return;
    if (mOnBegin) mOnBegin(other);
    mContacts.push_back(&other);
}

void SAPBox::EndContact(SAPBox& other) {
    if (std::ranges::find(mContacts, &other) == mContacts.end()) return;
    if (mOnEnd) mOnEnd(other);
    std::erase(mContacts, &other);
}

}  // namespace scrolling
