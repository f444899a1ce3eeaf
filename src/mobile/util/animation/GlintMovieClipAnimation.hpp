// Plays a movie clip by the steps of the game instead of the display's clock. The clip itself tells the
// events.
#pragma once

#include "mobile/util/animation/GlintBaseAnimation.hpp"
#include "platform/display/MovieClip.hpp"

namespace mobile {

class GlintMovieClipAnimation : public GlintBaseAnimation, public platform::IDisposable {
public:
    explicit GlintMovieClipAnimation(std::shared_ptr<platform::MovieClip> clip)
        : GlintBaseAnimation(clip->NumFrames()), mVisual(std::move(clip)) {
        mVisual->Stop();
    }
    void Dispose() override { mVisual->Discard(); }

    const std::shared_ptr<platform::MovieClip>& Visual() const { return mVisual; }
    // Moves another clip from now on. The former one stays where it is.
    void SetVisual(std::shared_ptr<platform::MovieClip> clip) {
        mVisual = std::move(clip);
        mVisual->Pause();
        SetTotalFrame(mVisual->NumFrames());
    }

    void Play(bool loop = true, int startFrame = 1, int endFrame = 0) {
        GlintBaseAnimation::Play(loop, startFrame, endFrame);
        ShowFrame();
    }
    void Stop(int frame = GO_ON) {
        GlintBaseAnimation::Stop(frame);
        ShowFrame();
    }
    void Update() {
        if (!IsPlaying()) return;
        GlintBaseAnimation::Update();
        ShowFrame();
    }

protected:
    void Tell(tovra::MovieClipEvent event) override { mVisual->DispatchEvent(event); }

private:
    void ShowFrame() { mVisual->SetCurrentFrame(static_cast<std::size_t>(CurrentFrame())); }

    std::shared_ptr<platform::MovieClip> mVisual;
};

}  // namespace mobile
