// A picture that moves: frames shown one after the other, 30 a second. It stands still until it is played.
#pragma once

#include <vector>

#include "platform/display/Image.hpp"

namespace platform {

class MovieClip : public Image {
public:
    static constexpr double FRAMES_PER_SECOND = 30;

    // Without any frame, the placeholder.
    explicit MovieClip(std::vector<TexturePointer> frames);

    // By the display's clock, as long as the clip is on the stage. One that stands at its end begins anew.
    void Play();
    void Pause();
    // Back to the first frame.
    void Stop();
    bool IsPlaying() const { return mIsPlaying; }
    // Without a loop, which is there at first, the clip stays on its last frame.
    void SetLoop(bool loop) { mLoop = loop; }

    std::size_t NumFrames() const { return mFrames.size(); }
    // Counted from 0; one behind the last frame means the last.
    std::size_t CurrentFrame() const;
    void SetCurrentFrame(std::size_t frame);

    // Moves on by frames or parts of them, played or not: for what drives clips by another clock. Tells
    // COMPLETE at each end.
    void Advance(double frames);

protected:
    void OnCreated() override;

private:
    void OnFrame();
    bool IsAtEnd() const { return !mLoop && mPosition >= static_cast<double>(mFrames.size()); }
    void ShowFrame() { SetTexture(mFrames[CurrentFrame()]); }

    std::vector<TexturePointer> mFrames;
    double mPosition = 0;  // in frames
    double mLastTime = 0;
    bool mIsPlaying = false;
    bool mLoop = true;
};

}  // namespace platform
