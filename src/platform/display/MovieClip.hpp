// A picture that moves: frames shown one after the other, 30 a second.
#pragma once

#include <vector>

#include "platform/display/Image.hpp"

namespace platform {

class MovieClip : public Image {
public:
    static constexpr double FRAMES_PER_SECOND = 30;

    // Plays, in a loop, as long as it is on the stage. At least one frame.
    explicit MovieClip(std::vector<TexturePointer> frames);

    void Play() { mIsPlaying = true; }
    void Pause() { mIsPlaying = false; }
    // Back to the first frame.
    void Stop();
    bool IsPlaying() const { return mIsPlaying; }
    // Without a loop, it stays on its last frame.
    void SetLoop(bool loop) { mLoop = loop; }

    std::size_t NumFrames() const { return mFrames.size(); }
    std::size_t CurrentFrame() const;
    void SetCurrentFrame(std::size_t frame);

    // Moves on by frames or parts of them: for clips that something else than the display's clock drives. Tells
    // COMPLETE at each end.
    void Advance(double frames);
    // Whether the display's clock drives the clip.
    void SetSelfDriven(bool isSelfDriven) { mIsSelfDriven = isSelfDriven; }

protected:
    void OnCreated() override;

private:
    void OnFrame();
    void ShowFrame() { SetTexture(mFrames[CurrentFrame()]); }

    std::vector<TexturePointer> mFrames;
    double mPosition = 0;  // in frames
    double mLastTime = -1;
    bool mIsPlaying = true;
    bool mLoop = true;
    bool mIsSelfDriven = true;
};

}  // namespace platform
