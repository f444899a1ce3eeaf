// Finds which boxes touch, cheaply while they move by small steps.
//
// The ends of all boxes stand in one sorted list for each axis. A box that moves changes places with its
// neighbours there, and each change of a beginning with an end starts or ends a contact.
#pragma once

#include "scrollingengine2d/math/geom/sweepandprune/SAPBox.hpp"

namespace scrolling {

class SweepAndPrune {
public:
    SweepAndPrune() = default;
    // No box hears that its contacts end.
    ~SweepAndPrune();
    SweepAndPrune(const SweepAndPrune&) = delete;
    SweepAndPrune& operator=(const SweepAndPrune&) = delete;

    // A box leaves by itself when it is destroyed.
    void AddObject(SAPBox& box);
    // The contacts of the box end.
    void RemoveObject(SAPBox& box);

private:
    friend class SAPBox;
    using EndPoints = std::vector<EndPoint*>;

    enum class Pairs { UPDATED, LEFT_ALONE };

    void UpdateObject(SAPBox& box, Axis axis, double min, double max, Pairs pairs = Pairs::UPDATED);
    void ShiftLeft(Axis axis, EndPoint& moving, double target, Pairs pairs);
    void ShiftRight(Axis axis, EndPoint& moving, double target, Pairs pairs);
    // Lets an end of one box pass an end of another. That begins a contact if `begins` is true; otherwise it
    // ends one.
    static void Pass(Axis axis, EndPoint& moving, EndPoint& other, bool begins);
    static void Swap(EndPoint*& first, EndPoint*& second);

    EndPoints mAxes[AXIS_COUNT];
};

}  // namespace scrolling
