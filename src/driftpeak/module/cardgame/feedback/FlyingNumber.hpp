// An amount that is won or lost. It leaps up where that happens, and takes its own time to go: who replays
// rounds at full speed can read it, too.
#pragma once

#include <cstdint>

#include "platform/display/DisplayContainer.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::screen::cardgame {

class FlyingNumber : public platform::TextField {
public:
    // Takes the place of the number's middle.
    static void Show(platform::DisplayContainer& layer, platform::Point middle, std::int32_t amount);

    explicit FlyingNumber(std::int32_t amount);

    static std::string ToText(std::int32_t amount) {
        return (amount < 0 ? "" : "+") + std::to_string(amount);
    }

private:
    void Fly();
};

}  // namespace driftpeak::screen::cardgame
