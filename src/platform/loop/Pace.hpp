// Keeps what is counted in frames from running faster on a faster screen: says which frames to take, so that
// they are at most so many a second.
#pragma once

#include <algorithm>

namespace platform {

class Pace {
public:
    explicit Pace(double perSecond) : mStep(1000 / perSecond) {}

    // With the time in milliseconds, once for every frame.
    bool Takes(double now) {
        // Frames never come quite on time.
        if (now < mNext - mStep / 4) return false;
        mNext = std::max(mNext + mStep, now);
        return true;
    }

private:
    const double mStep;
    double mNext = 0;
};

}  // namespace platform
