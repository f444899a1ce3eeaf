// What lies behind a whole screen: a colour, a picture in the middle, and perhaps a strip along the top.
//
//     AddChild(Make<AdaptativeBG>("menubackground_bluebg", 0x10203A));
//
// COMPLETE is told once, in a later frame, when the picture is there or can't be read. Screens wait for it.
#pragma once

#include <optional>
#include <string>

#include "driftpeak/project/ui/EScale9Definition.hpp"
#include "mobile/display/ILoading.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace mobile {

class AdaptativeBG : public platform::DisplayContainer, public ILoading {
public:
    // Takes the name of a picture to be downloaded, or a picture that is there already.
    AdaptativeBG(std::string name, platform::Color fill,
                 const std::optional<driftpeak::project::Scale9>& topStrip = {})
        : mName(std::move(name)), mFill(fill), mTopStrip(topStrip) {}
    AdaptativeBG(platform::DisplayPointer picture, platform::Color fill)
        : mPicture(std::move(picture)), mFill(fill) {}

    bool IsLoaded() const override { return mIsLoaded; }

protected:
    void OnCreated() override;

private:
    void AddPicture();
    void OnLoaded();

    const std::string mName;
    platform::DisplayPointer mPicture;
    const platform::Color mFill;
    const std::optional<driftpeak::project::Scale9> mTopStrip;
    bool mIsLoaded = false;
};

}  // namespace mobile
