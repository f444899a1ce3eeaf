// A small plate with a title and a value below it, such as the points of a team. That of a reward is golden,
// and has a picture beside the value.
#pragma once

#include <string>

#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::guild {

struct InformationTagContent {
    std::string title;
    std::string value;
    std::string icon = {};  // a texture's name
    bool isGolden = false;
    bool hasBacklight = false;
    bool hasSparkles = false;
};

class InformationTag : public platform::DisplayContainer {
public:
    static constexpr platform::Color PLAIN_VALUE = 0x123E5F;
    static constexpr platform::Color GOLDEN_VALUE = 0x312500;

    InformationTag(InformationTagContent content, platform::Point size)
        : mContent(std::move(content)), mSize(size) {}

protected:
    void OnCreated() override;

private:
    const InformationTagContent mContent;
    const platform::Point mSize;
};

}  // namespace driftpeak::screen::guild
