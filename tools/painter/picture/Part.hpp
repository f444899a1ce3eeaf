// The parts of soft clay that figures are made of, and the distance of any point to them.
#pragma once

#include <vector>

#include "picture/Colour.hpp"
#include "picture/Space.hpp"

namespace painter {

enum class Kind { LIMB, BALL, SHEET, DRUM, RING, BOX, EYE };
enum class Skin { PLAIN, FUR, SCALES, ROCK, WOOD, METAL, FLAT, GLOW, BARE };

struct Part {
    Kind kind = Kind::BALL;
    Skin skin = Skin::PLAIN;
    Colour colour;
    std::vector<V> points;
    std::vector<float> radii;
    V stretch{1, 1, 1};
    Frame frame;
    float soft = 0, thick = 0.03f;
    float lid = 0, mood = 0;  // for an eye: how far it is closed, and how angry it looks
    V look;
    bool isCut = false, isLeft = false;
    V middle;
    float reach = 0;  // how far the part reaches around its middle
};

// A part of a figure, or a stretch of a long part.
struct Piece {
    const Part* part;
    int index, first, last;
};

struct Hit {
    float distance = 1e9f;
    int part = -1;
};

Hit At(const std::vector<Piece>& pieces, V p);

}  // namespace painter
