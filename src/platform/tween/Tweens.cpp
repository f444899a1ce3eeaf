/*
 * Runs the tweens from a frame callback of the main loop, in the order in which they were started.
 * Setters and callbacks may call `Start`, `Stop` and `Finish` during a step, so tweens are only
 * marked with `hasEnded`, and `OnFrame` removes them after its loop. Each tween lies behind its
 * own pointer, which keeps references to it valid while the list grows. Start times and durations
 * are kept in milliseconds.
 */
#include "platform/tween/Tweens.hpp"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "platform/base/TakeIf.hpp"

namespace platform {

Tweens::Tweens(MainLoop& loop, const Clock& clock)
    : mLoop(loop), mClock(clock), mOnFrame(UNOWNED, [this] { OnFrame(); }) {
    mLoop.AddFrameCallback(mOnFrame);
}

Tweens::~Tweens() { mLoop.RemoveFrameCallback(mOnFrame); }

void Tweens::Start(Object* object, double seconds, TweenTracks tracks, TweenOptions options) {
    auto target = object ? object->weak_from_this() : std::weak_ptr<Object>();
    if (target.expired()) throw std::logic_error("Only an object made by Make can be tweened");
    const double delay = std::max(options.delay, 0.0);
    mTweens.push_back(std::make_unique<Tween>(Tween{.target = std::move(target),
                                                    .object = object,
                                                    .tracks = std::move(tracks),
                                                    .options = std::move(options),
                                                    .startTime = mClock.Now() + delay * 1000,
                                                    .duration = seconds * 1000,
                                                    .isWaiting = delay > 0}));
    if (delay <= 0) TakeOver(*mTweens.back());
}

void Tweens::Stop(const Object* object) {
    for (const auto& tween : mTweens)
        if (tween->object == object) tween->hasEnded = true;
}

void Tweens::Finish(const Object* object) {
    // By index: a setter may start another tween.
    for (std::size_t i = 0, count = mTweens.size(); i < count; ++i) {
        Tween& tween = *mTweens[i];
        // Marked before its setters run, so that a nested `Finish` passes over it.
        if (tween.object != object || std::exchange(tween.hasEnded, true)) continue;
        if (const auto target = tween.target.lock())
            for (const TweenTrack& track : tween.tracks)
                if (!track.isTaken) track.set(*target, track.to);
    }
}

void Tweens::OnFrame() {
    // The count is taken beforehand: a tween started by a callback has its first step in a later
    // frame.
    for (std::size_t i = 0, count = mTweens.size(); i < count; ++i) {
        Tween& tween = *mTweens[i];
        if (tween.hasEnded) continue;
        try {
            Step(tween);
        } catch (...) {
            tween.hasEnded = true;  // otherwise it would hold up the tweens behind it in every frame
            throw;
        }
    }
    TakeIf(mTweens, [](const auto& tween) { return tween->hasEnded; });
}

void Tweens::Step(Tween& tween) {
    // Holds the object through the step, even if a callback drops its last other owner.
    const auto target = tween.target.lock();
    if (!target) {
        tween.hasEnded = true;
        return;
    }
    const double elapsed = mClock.Now() - tween.startTime;
    if (tween.isWaiting) {
        if (elapsed < 0) return;
        tween.isWaiting = false;
        TakeOver(tween);
    }

    // A duration of 0 is caught here, before the division. With `QUAD_IN`, 150 of 600 milliseconds
    // give 0.25 * 0.25 = 0.0625 of the way.
    const bool isLast = elapsed >= tween.duration;
    const double part = isLast ? 1 : Eased(tween.options.ease, elapsed / tween.duration);
    for (TweenTrack& track : tween.tracks) {
        if (track.isTaken) continue;
        if (!IsSet(track.from)) track.from = track.get(*target);
        track.set(*target, isLast ? track.to : track.from + (track.to - track.from) * part);
    }
    // A setter may have stopped the tween, and `onUpdate` may do so too; then no completion is
    // told.
    if (!tween.hasEnded) tween.options.onUpdate();
    if (isLast && !std::exchange(tween.hasEnded, true)) tween.options.onComplete();
}

// The setter's address stands for the property. Tweens that still wait are passed over; they take
// over themselves when their delay ends.
void Tweens::TakeOver(const Tween& tween) {
    for (const auto& other : mTweens) {
        if (other.get() == &tween || other->object != tween.object || other->isWaiting) continue;
        bool hasLost = false;
        for (TweenTrack& track : other->tracks)
            if (std::ranges::find(tween.tracks, track.set, &TweenTrack::set) != tween.tracks.end())
                hasLost = track.isTaken = true;
        // `hasLost` spares a tween without tracks, for which `all_of` is true.
        if (hasLost && std::ranges::all_of(other->tracks, &TweenTrack::isTaken)) other->hasEnded = true;
    }
}

}  // namespace platform
