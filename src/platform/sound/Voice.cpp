#include "platform/sound/Voice.hpp"

#include <algorithm>
#include <utility>

namespace platform {

static_assert(std::atomic<Stereo<float>>::is_always_lock_free);

Voice::Voice(std::shared_ptr<const Samples> samples, std::size_t start, std::int32_t plays,
             Stereo<float> gains)
    : mSamples(std::move(samples)),
      mStart(std::min(start, mSamples->Length() - 1)),
      mGains(gains),
      mPosition(mStart),
      mPlaysLeft(static_cast<std::size_t>(std::max(plays, 1))),
      // A sound that starts in its middle would click, so it rises from silence.
      mHeardGains(mStart > 0 ? Stereo<float>() : gains) {}

void Voice::MixInto(std::span<Stereo<float>> output) {
    const bool isStopping = mIsStopping;
    if (!isStopping && IsWaiting()) return;

    // The gains change evenly over the whole output, as a leap would click.
    const Stereo<float> target = isStopping ? Stereo<float>() : mGains.load();
    const auto duration = static_cast<float>(output.size());
    const Stereo<float> step = {(target.left - mHeardGains.left) / duration,
                                (target.right - mHeardGains.right) / duration};
    Stereo<float> gains = mHeardGains;

    while (!output.empty() && !mHasEnded && !IsWaiting()) {
        const auto rest = mSamples->From(mPosition);
        const auto samples = rest.first(std::min(output.size(), rest.size()));
        for (std::size_t i = 0; i < samples.size(); ++i) {
            const auto time = static_cast<float>(i);
            output[i].left += static_cast<float>(samples[i].left) * (gains.left + step.left * time);
            output[i].right += static_cast<float>(samples[i].right) * (gains.right + step.right * time);
        }
        gains.left += step.left * static_cast<float>(samples.size());
        gains.right += step.right * static_cast<float>(samples.size());
        output = output.subspan(samples.size());
        MoveOn(samples.size());
    }
    mHeardGains = target;
    if (isStopping) mHasEnded = true;
}

void Voice::Skip(std::size_t count) {
    if (mIsStopping)
        mHasEnded = true;
    else
        MoveOn(count);
}

// True while the worker that decodes the sound is behind.
bool Voice::IsWaiting() const {
    return mPosition >= mSamples->ReadyCount() && mPosition < mSamples->Length();
}

void Voice::MoveOn(std::size_t count) {
    const std::size_t length = mSamples->Length();
    // The sound may prove shorter than expected.
    const std::size_t playLength = length - std::min(mStart, length);
    const std::size_t reached = mPosition - mStart + count;
    if (playLength > 0 && reached / playLength < mPlaysLeft) {
        // The position changes first: whoever asks for the repeats left before the position then never misses
        // the last repeat.
        mPosition = mStart + reached % playLength;
        mPlaysLeft -= reached / playLength;
    } else {
        mPosition = length;
        mHasEnded = true;
    }
}

}  // namespace platform
