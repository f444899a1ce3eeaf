// Light that flies from a card to what its effect hits, so that everyone sees what did it.
#pragma once

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Image.hpp"

namespace driftpeak::screen::cardgame {

class EffectSpark : public platform::Image {
public:
    static void Send(platform::DisplayContainer& layer, platform::Point from, platform::Point to);

    EffectSpark();
};

}  // namespace driftpeak::screen::cardgame
