// A picture that moves: frames shown one after the other, 30 a second. It stands still until it is played.
#pragma once

#include <vector>

#include "platform/display/Image.hpp"

namespace platform {

class MovieClip : public Image {
public:
    static constexpr double FRAMES_PER_SECOND = 30;

    // Shows the placeholder if there are no frames.
    explicit MovieClip(std::vector<TexturePointer> frames);

    // Plays the clip by the display's clock, as long as it is on the stage. A clip at its end begins anew.
    // A loop rests with what it lies in, unless somebody waits for its end.
    void Play();
    void Pause();
    // Stops the clip, and goes back to its first frame.
    void Stop();
    bool IsPlaying() const { return mIsPlaying; }
    // A clip loops unless told otherwise. Without a loop, it stays on its last frame.
    void SetLoop(bool loop) { mLoop = loop; }

    std::size_t NumFrames() const { return mFrames.size(); }
    // The frame's number, counted from 0. A number behind the last frame means the last frame.
    std::size_t CurrentFrame() const;
    void SetCurrentFrame(std::size_t frame);

    // Moves the clip on by frames or parts of them, whether it is played or not: for whoever drives clips by
    // another clock. Tells COMPLETE at each end.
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
