// A figure of soft clay, read from a few lines of text. `content/art/README.md` tells how to write one.
#pragma once

#include <filesystem>
#include <iosfwd>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "picture/Part.hpp"

namespace painter {

struct Bounds {
    float left, right, bottom, top;
};

class Figure {
public:
    std::vector<Part> parts;
    std::map<std::string, Colour> colours;  // the first one to name a colour decides it
    std::string source;                     // all that decides how it looks

    // `view` turns the whole figure. Colours that nobody named are those of colours.txt.
    Figure(std::filesystem::path folder, const Frame& view);
    // `KEY=VALUE`: a colour (six digits, or the name of a common one), or the figure that takes the place
    // KEY.
    void Choose(const std::string& choice);
    // Reads `NAME` or `NAME@X,Y,Z,SIZE,LEAN`; what is left out at its end is 0, the size 1. A figure for some
    // place stands on the shelf of this name, or with all others, or among the things. Throws when a text is
    // missing or wrong, and says where.
    void Read(const std::string& figure, const std::string& shelf = "");
    Bounds Size() const;
    // What can be met within `radius` of the line through x and y.
    void Near(float x, float y, float radius, std::vector<Piece>& pieces) const;

private:
    std::filesystem::path mFolder;
    std::vector<Frame> mFrames;
    std::map<std::string, Colour> mCommon;
    std::map<std::string, std::string>
        mPlaces;  // the figure that takes a place; the first to name one decides it

    std::optional<Colour> FindColour(const std::string& name);
    void ReadLine(const std::string& line);
    void ReadColour(std::istream& words);
    void ReadUse(std::istream& words);
    void ReadGroup(std::istream& words);
    void ReadPart(Kind kind, std::istream& words);
    void Place(Part part, const Frame& own);
};

}  // namespace painter
