/*
 * Keeps the end points of all boxes sorted along each axis and finds contacts from the swaps that
 * a move causes. `UpdateObject` does the moving for `AddObject` and `SAPBox::SetBounds`, one
 * neighbour at a time; `Pass` checks the pair on the other axis, then `Swap` exchanges the places.
 * An end point's `index` has to match its place in the list, as `HitTest` reads nothing else.
 */
#include "scrollingengine2d/math/geom/sweepandprune/SweepAndPrune.hpp"

#include <limits>
#include <utility>

namespace scrolling {

namespace {

constexpr double FAR_AWAY = std::numeric_limits<double>::max();

}  // namespace

SweepAndPrune::~SweepAndPrune() {
    // One axis is enough, as each box has its ends in both lists.
    for (const EndPoint* const end : mAxes[AXIS_X]) {
        end->box->mSweepAndPrune = nullptr;
        end->box->mContacts.clear();
    }
}

void SweepAndPrune::AddObject(SAPBox& box) {
    box.mSweepAndPrune = this;
    for (const Axis axis : {AXIS_X, AXIS_Y}) {
        EndPoints& ends = mAxes[axis];
        const double min = box.mMin[axis].value;
        const double max = box.mMax[axis].value;
        for (EndPoint* const end : {&box.mMin[axis], &box.mMax[axis]}) {
            // New ends start behind all others, which keeps the list sorted, and move left from
            // there. The minimum goes first, so a box with y from 0 to 10, added in the x range of
            // one from 20 to 30, begins a contact at 30 and ends it at 20.
            end->value = FAR_AWAY;
            end->index = ends.size();
            ends.push_back(end);
        }
        // Contacts are found on the second axis, once the box has its place on the first.
        UpdateObject(box, axis, min, max, axis == AXIS_X ? Pairs::LEFT_ALONE : Pairs::UPDATED);
    }
}

void SweepAndPrune::RemoveObject(SAPBox& box) {
    for (const Axis axis : {AXIS_X, AXIS_Y}) {
        // Only the places change, not the values, until both ends stand last and can be cut off.
        // On its way the maximum may begin contacts, which the loop below ends too.
        ShiftRight(axis, box.mMin[axis], FAR_AWAY, Pairs::UPDATED);
        ShiftRight(axis, box.mMax[axis], FAR_AWAY, Pairs::UPDATED);
        mAxes[axis].resize(mAxes[axis].size() - 2);
    }
    while (!box.mContacts.empty()) {
        SAPBox& other = *box.mContacts.back();
        box.EndContact(other);
        other.EndContact(box);
    }
    box.mSweepAndPrune = nullptr;
}

// In a move from 0..10 to 20..30 the maximum goes first; otherwise the minimum would pass its own
// maximum.
void SweepAndPrune::UpdateObject(SAPBox& box, Axis axis, double min, double max, Pairs pairs) {
    EndPoint& minEnd = box.mMin[axis];
    EndPoint& maxEnd = box.mMax[axis];
    const bool doesMinGrow = min > minEnd.value;
    const bool doesMaxGrow = max > maxEnd.value;
    // The box widens before it narrows, so that contacts begin before others end.
    if (!doesMinGrow) ShiftLeft(axis, minEnd, min, pairs), minEnd.value = min;
    if (doesMaxGrow) ShiftRight(axis, maxEnd, max, pairs), maxEnd.value = max;
    if (doesMinGrow) ShiftRight(axis, minEnd, min, pairs), minEnd.value = min;
    if (!doesMaxGrow) ShiftLeft(axis, maxEnd, max, pairs), maxEnd.value = max;
}

void SweepAndPrune::ShiftLeft(Axis axis, EndPoint& moving, double target, Pairs pairs) {
    EndPoints& ends = mAxes[axis];
    while (moving.index > 0) {
        EndPoint*& previous = ends[moving.index - 1];
        // Equal values are passed too. So a left edge that comes from 12 to 10 touches a right
        // edge at 10, while one that comes from 8 to 10 leaves it.
        if (previous->value < target) return;
        if (pairs == Pairs::UPDATED) Pass(axis, moving, *previous, moving.isMin);
        Swap(previous, ends[moving.index]);
    }
}

void SweepAndPrune::ShiftRight(Axis axis, EndPoint& moving, double target, Pairs pairs) {
    EndPoints& ends = mAxes[axis];
    while (moving.index + 1 < ends.size()) {
        EndPoint*& next = ends[moving.index + 1];
        if (next->value > target) return;
        if (pairs == Pairs::UPDATED) Pass(axis, moving, *next, !moving.isMin);
        Swap(ends[moving.index], next);
    }
}

void SweepAndPrune::Pass(Axis axis, EndPoint& moving, EndPoint& other, bool begins) {
    SAPBox& box = *moving.box;
    SAPBox& otherBox = *other.box;
    if (moving.isMin == other.isMin || &box == &otherBox || !box.CanTouch(otherBox)) return;
    // The axis of the move is left out, as its indexes change only after this call.
    if (!box.HitTest(otherBox, axis)) return;
    if (begins) {
        box.BeginContact(otherBox);
        otherBox.BeginContact(box);
    } else {
        box.EndContact(otherBox);
        otherBox.EndContact(box);
    }
}

void SweepAndPrune::Swap(EndPoint*& first, EndPoint*& second) {
    std::swap(first, second);
    std::swap(first->index, second->index);
}

}  // namespace scrolling
