// A button for purchases: each time it is tapped, a short clip plays over it.
//
// Whoever finds that the purchase doesn't go through stops the clip again with `RemoveAnimation`, also within
// TRIGGERED.
#pragma once

#include "driftpeak/project/screen/EElementLayerList.hpp"
#include "platform/display/Button.hpp"
#include "platform/display/MovieClip.hpp"

namespace utils {

class AnimatedButton : public platform::DisplayContainer {
public:
    // The files of the clips, to be loaded by an `ExternalAssetManager`, and the names of the clips in these
    // files.
    static constexpr std::string_view ANIM_PATH = "asset/anim/animatedbutton/";
    static constexpr std::string_view SMALL_ANIM_NAME = "animatedbutton_buy_anim";
    static constexpr std::string_view BIG_ANIM_NAME = "animatedbutton_extendedbuy_anim";

    // The clip may be null. It plays on a layer of its own, as lists would cut it off at their edges.
    AnimatedButton(std::shared_ptr<platform::Button> button, std::shared_ptr<platform::MovieClip> clip,
                   driftpeak::project::EElementLayerList layer)
        : mButton(std::move(button)), mClip(std::move(clip)), mLayer(layer) {}
    void Dispose() override;

    platform::Button& GlintButton() const { return *mButton; }
    // Lets taps play no clip.
    void SetLockAnim(bool isLocked) { mIsLocked = isLocked; }
    void PlayAnimation();
    void RemoveAnimation();

    // The size of the button alone, without the clip.
    double Width() const override { return mButton->Width(); }
    double Height() const override { return mButton->Height(); }

protected:
    void OnCreated() override;
    // Where the clip lies, from the button's corner on.
    virtual platform::Point AnimationOffset() const { return {-20, -54}; }

private:
    void OnTriggered(platform::Event& event);

    const std::shared_ptr<platform::Button> mButton;
    const std::shared_ptr<platform::MovieClip> mClip;
    const driftpeak::project::EElementLayerList mLayer;
    bool mIsLocked = false;
};

}  // namespace utils
