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
      // What begins in its middle would click: it rises from silence.
      mHeardGains(mStart > 0 ? Stereo<float>() : gains) {}

void Voice::MixInto(std::span<Stereo<float>> output) {
    const bool isStopping = mIsStopping;
    const auto ready = mSamples->Ready();
    if (!isStopping && mPosition >= ready.size()) return;  // the worker that decodes is behind: wait for it

    // The gains change evenly over the whole output, as a leap would click.
    const Stereo<float> target = isStopping ? Stereo<float>() : mGains.load();
    const auto duration = static_cast<float>(output.size());
    const Stereo<float> step = {(target.left - mHeardGains.left) / duration,
                                (target.right - mHeardGains.right) / duration};
    Stereo<float> gains = mHeardGains;

    while (!output.empty() && !mHasEnded && mPosition < ready.size()) {
        const auto rest = ready.subspan(mPosition);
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

void Voice::MoveOn(std::size_t count) {
    const std::size_t playLength = mSamples->Length() - mStart;
    const std::size_t reached = mPosition - mStart + count;
    const std::size_t playsDone = reached / playLength;
    if (playsDone < mPlaysLeft) {
        mPlaysLeft -= playsDone;
        mPosition = mStart + reached % playLength;
    } else {
        mPosition = mSamples->Length();
        mHasEnded = true;
    }
}

}  // namespace platform
