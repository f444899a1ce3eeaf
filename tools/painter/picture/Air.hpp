// The colours of the air. Each element of the cards has its own, and so has each kind of spell.
#pragma once

#include <string>

#include "picture/Colour.hpp"

namespace painter {

constexpr Colour LAMP = Hex(0xFFD36B);  // the light in windows

enum class Mote { SNOW, LEAF, EMBER, FIREFLY, SPARK };

struct Air {
    Colour high, low;  // the sky, from the top to the horizon
    Colour sun;
    Colour haze;   // the colour to which far things fade
    Colour land;   // the colour of near things
    Colour spark;  // a colour that stands out from all others
    Mote mote = Mote::SPARK;
};
// Takes an element from WIND to DIVINE, or a kind of spell: HARM, HELP or LASTING.
const Air& AirOf(const std::string& element);

}  // namespace painter
