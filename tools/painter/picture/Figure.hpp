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
    std::map<std::string, Colour> colours;  // the colours by name; the first choice for a name counts
    std::string source;                     // all texts that decide how the figure looks

    // Makes an empty figure. `view` turns it as a whole. Colours that nobody chooses come from colours.txt.
    Figure(std::filesystem::path folder, const Frame& view);
    // Chooses something for the figure that is read later, by a text `KEY=VALUE`. The value is a colour,
    // given by six digits or by the name of a common one, or the figure that shall stand in the place KEY.
    void Choose(const std::string& choice);
    // Reads `NAME` or `NAME@X,Y,Z,SIZE,LEAN`. Numbers that are left out at the end are 0, but the size is 1.
    // The text of the figure is looked up in the folder `shelf`, then among all figures, then among the
    // things. If it is missing or wrong, it throws with the place.
    void Read(const std::string& figure, const std::string& shelf = "");
    Bounds Size() const;
    // Finds all pieces that lie within `radius` of the line of sight through x and y.
    void Near(float x, float y, float radius, std::vector<Piece>& pieces) const;

private:
    std::filesystem::path mFolder;
    std::vector<Frame> mFrames;
    std::map<std::string, Colour> mCommon;
    // The figures that stand in the places, by the places' names; the first choice for a place counts.
    std::map<std::string, std::string> mPlaces;

    std::optional<Colour> FindColour(const std::string& name);
    void ReadLine(const std::string& line);
    void ReadColour(std::istream& words);
    void ReadUse(std::istream& words);
    void ReadGroup(std::istream& words);
    void ReadPart(Kind kind, std::istream& words);
    void Place(Part part, const Frame& own);
};

}  // namespace painter
