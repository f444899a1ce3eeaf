// The colours of the air. Each element of the cards has its own, and so has each kind of spell.
#pragma once

#include <string>

#include "picture/Colour.hpp"

namespace painter {

constexpr Colour LAMP = Hex(0xFFD36B);  // a light left on

enum class Mote { SNOW, LEAF, EMBER, FIREFLY, SPARK };

struct Air {
    Colour high, low;  // the sky, from the top to the horizon
    Colour sun;
    Colour haze;   // what far things fade to
    Colour land;   // near things
    Colour spark;  // the one colour that stands against the others
    Mote mote = Mote::SPARK;
};
// WIND … DIVINE, and for spells HARM, HELP, LASTING.
const Air& AirOf(const std::string& element);

}  // namespace painter
