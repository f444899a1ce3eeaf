// The service that runs the tweens. Callers start and stop them by the functions of
// `platform/tween/Tween.hpp`.
#pragma once

#include <boost/container/small_vector.hpp>
#include <memory>
#include <vector>

#include "platform/base/Callback.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/loop/MainLoop.hpp"
#include "platform/tween/Ease.hpp"

namespace platform {

struct TweenOptions {
    Ease ease = Ease::EXPO_OUT;
    double delay = 0;             // seconds
    Callback<void()> onUpdate;    // after every step, the last one too
    Callback<void()> onComplete;  // after the last step
};

// One property that a tween moves.
struct TweenTrack {
    double (*get)(const Object& object);
    void (*set)(Object& object, double value);
    double to;
    double from = UNSET;   // read at the first step
    bool isTaken = false;  // true when a newer tween has taken the property
};
using TweenTracks = boost::container::small_vector<TweenTrack, 4>;

class Tweens {
public:
    Tweens(MainLoop& loop, const Clock& clock);
    ~Tweens();

    void Start(Object* object, double seconds, TweenTracks tracks, TweenOptions options);
    void Stop(const Object* object);
    void Finish(const Object* object);

private:
    struct Tween {
        std::weak_ptr<Object> target;
        const Object* object;  // the target's address: tells targets apart, even when they are gone
        TweenTracks tracks;
        TweenOptions options;
        double startTime;
        double duration;
        bool isWaiting;  // until its delay has passed
        bool hasEnded = false;
    };

    void OnFrame();
    void Step(Tween& tween);
    void TakeOver(const Tween& tween);

    MainLoop& mLoop;
    const Clock& mClock;
    FrameCallback mOnFrame;
    // In the order started. Callbacks may add to the list; only `OnFrame` takes away.
    std::vector<std::unique_ptr<Tween>> mTweens;
};

}  // namespace platform
