/*
 * Turns one line of text into a square picture. ReadRecipe splits the line into a Recipe, the
 * constructor of Picture finds the air for its element and builds the figure, and Paint lays the
 * layers over each other from back to front: place, nimbus, figure, foreground. One seed serves
 * both the place and the light on the figure, so the two agree. Colours are strengthened last,
 * when the layers are on the canvas.
 */
#include "picture/Picture.hpp"

#include <map>
#include <sstream>
#include <stdexcept>

#include "picture/Clay.hpp"

namespace painter {

namespace {

Ground GroundOf(const std::string& name) {
    static const std::map<std::string, Ground> GROUNDS{{"land", Ground::LAND},     {"water", Ground::WATER},
                                                       {"sky", Ground::SKY},       {"room", Ground::ROOM},
                                                       {"street", Ground::STREET}, {"cave", Ground::CAVE},
                                                       {"charm", Ground::CHARM},   {"none", Ground::NONE}};
    const auto found = GROUNDS.find(name);
    if (found == GROUNDS.end()) throw std::runtime_error("there is no ground \"" + name + "\"");
    return found->second;
}

}  // namespace

Recipe ReadRecipe(const std::string& line) {
    Recipe recipe;
    recipe.line = line;
    std::istringstream words(line);
    std::string ground;
    if (!(words >> recipe.name >> recipe.element >> ground >> recipe.seed))
        throw std::runtime_error("a picture needs a name, an element, a ground and a number");
    recipe.ground = GroundOf(ground);
    // These pointers lead into the local recipe, so they're used up before it is returned. The key
    // "line" sets the width of the ink, not Recipe::line.
    const std::map<std::string, float*> numbers{
        {"yaw", &recipe.yaw},   {"pitch", &recipe.pitch}, {"roll", &recipe.roll}, {"line", &recipe.ink},
        {"size", &recipe.size}, {"shift", &recipe.shift}, {"bust", &recipe.bust}};
    for (std::string word; words >> word;) {
        const auto at = word.find('=');
        if (at == std::string::npos) {
            recipe.figures.push_back(word);
            continue;
        }
        const std::string key = word.substr(0, at), value = word.substr(at + 1);
        if (const auto number = numbers.find(key); number != numbers.end())
            *number->second = std::stof(value);
        else if (key == "great")
            recipe.isGreat = value == "1";
        else
            recipe.choices.push_back(word);
    }
    return recipe;
}

// The class declares mRecipe first, so it is filled first: the air and the turn are read from it,
// not from the parameter, which has been moved away.
Picture::Picture(Recipe recipe, const std::filesystem::path& figures)
    : mRecipe(std::move(recipe)),
      mAir(AirOf(mRecipe.element)),
      mFigure(figures, Turn({mRecipe.pitch, mRecipe.yaw, mRecipe.roll})) {
    for (const std::string& choice : mRecipe.choices) mFigure.Choose(choice);
    mFigure.colours.emplace("spark", mAir.spark);
    for (const std::string& name : mRecipe.figures) mFigure.Read(name);
}

std::string Picture::Source() const {
    return mRecipe.element + ' ' + std::to_string(mRecipe.seed) + '\n' + mRecipe.line + '\n' + mFigure.source;
}

Canvas Picture::Paint(int side) const {
    const auto& [left, right, bottom, top] = mFigure.Size();
    // The figure is as large as the square picture allows.
    const bool isClear = mRecipe.ground == Ground::NONE, isCharm = mRecipe.ground == Ground::CHARM || isClear;
    // The whole figure floats above the clouds, with its feet.
    const bool isFlying = mRecipe.ground == Ground::SKY;
    const float roomX = isCharm ? 0.82f : 0.94f, roomY = isCharm ? 0.78f : isFlying ? 0.8f : 0.86f;
    // A figure 1 wide and 2 high on land gets min(0.94 / 1, 0.86 / 2) = 0.43 at the usual size, so
    // its height decides.
    const float scale =
        std::min(roomX / (right - left), roomY / (top - bottom)) * mRecipe.size * mRecipe.bust;
    // A charm's figure is centred on its height. With a bust, the top is held at 0.07 and the feet
    // may sink out of the picture: in the example above, bust=2 gives a scale of 0.86 and a foot
    // at 0.07 + 1.72 = 1.79.
    const float foot = isCharm            ? (isClear ? 0.5f : 0.47f) + (top - bottom) * scale / 2
                       : mRecipe.bust > 1 ? 0.07f + (top - bottom) * scale
                       : isFlying         ? 0.865f
                                          : 0.935f;
    const Pose pose{{0.5f + mRecipe.shift - (left + right) / 2 * scale, foot + bottom * scale},
                    scale,
                    SunOf(mRecipe.seed, mRecipe.ground),
                    mRecipe.ink};
    Canvas canvas(side, side);
    if (isClear) {
        PaintFigure(canvas, mFigure, mAir, pose);
        return canvas;
    }
    PaintBehind(canvas, mAir, mRecipe.ground, mRecipe.seed, {0.5f, std::min(foot, 0.95f)});
    if (mRecipe.isGreat) PaintNimbus(canvas, mAir);
    PaintFigure(canvas, mFigure, mAir, pose);
    PaintBefore(canvas, mAir, mRecipe.ground, mRecipe.seed);
    for (Colour& c : canvas.pixels) {  // more contrast and stronger colours, as in print
        // A grey of 0.8 becomes 0.856 and one of 0.2 becomes 0.184. Parts may leave the range from
        // 0 to 1 here; ToSurface clamps them.
        const float grey = 0.3f * c.r + 0.55f * c.g + 0.15f * c.b, more = 1.12f * (grey - 0.5f) + 0.52f;
        c = Colour{more, more, more, 1} + (c + Colour{grey, grey, grey, c.opacity} * -1) * 1.2f;
    }
    return canvas;
}

}  // namespace painter
