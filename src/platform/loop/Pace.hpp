// Leaves frames out on a fast screen, so that what counts frames runs no faster there.
#pragma once

#include <algorithm>

namespace platform {

class Pace {
public:
    explicit Pace(double perSecond) : mStep(1000 / perSecond) {}

    // True if this frame is to be used. Call it once for every frame, with the time in milliseconds.
    bool Takes(double now) {
        // Frames never come quite on time: one that is a little early still counts.
        if (now < mNext - mStep / 4) return false;
        mNext = std::max(mNext + mStep, now);
        return true;
    }

private:
    const double mStep;
    double mNext = 0;
};

}  // namespace platform
