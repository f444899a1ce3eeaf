// A mark that is there or not. It only shows: whoever owns it hears of its taps and switches it.
//
//     mobile::OnTap(*mCheckBox, {this, [this] { mCheckBox->Toggle(); }});
#pragma once

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/display/Quad.hpp"

namespace mobile {

class CheckBox : public platform::DisplayContainer {
public:
    // The first two frames of the clip are the unchecked and the checked look.
    explicit CheckBox(std::shared_ptr<platform::MovieClip> skin) : mSkin(std::move(skin)) {}

    bool IsChecked() const { return mSkin->CurrentFrame() == 1; }
    void SetChecked(bool isChecked) { mSkin->SetCurrentFrame(isChecked ? 1 : 0); }
    void Toggle() { SetChecked(!IsChecked()); }

    // Lets an invisible area take touches, too: that of the text beside the box.
    void AddHitZone(const platform::Rectangle& area) {
        const auto zone = platform::Make<platform::Quad>(area.width, area.height);
        zone->SetPosition(area.x, area.y);
        zone->SetAlpha(0);
        AddChildAt(zone, 0);
    }

protected:
    void OnCreated() override {
        DisplayContainer::OnCreated();
        AddChild(mSkin);
    }

private:
    const std::shared_ptr<platform::MovieClip> mSkin;
};

}  // namespace mobile
