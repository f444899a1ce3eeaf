/*
 * Reads peaks line by line: each line adds a rock to the shape that it names. ReadRock takes one
 * line apart and throws on what it can't use; ReadPeakShapes adds the file and the line's number
 * to that error.
 */
#include "PeakList.hpp"

#include <fstream>
#include <sstream>
#include <stdexcept>

namespace painter {

namespace {

// Reads a line of the form `NAME snow|grass DEPTH X,Y X,Y…`.
void ReadRock(const std::string& line, PeakShapes& shapes) {
    std::istringstream words(line);
    std::string name, cover;
    Rock rock;
    if (!(words >> name >> cover >> rock.cover)) throw std::runtime_error("a rock needs a name and a cover");
    rock.isGreen = cover == "grass";
    if (!rock.isGreen && cover != "snow") throw std::runtime_error("there is no cover of " + cover);
    Point point{};
    // Ends at the first place that can't be read. If text is left then, the line is refused below
    // instead of being cut short.
    char comma = 0;
    while (words >> point.x >> comma >> point.y && comma == ',') rock.outline.push_back(point);
    if (!words.eof() || rock.outline.size() < 3)
        throw std::runtime_error("an outline has three places or more");
    // The first rock of a name creates its shape, and later ones join it in the file's order. This
    // happens after all checks, so a refused line changes nothing.
    PeakShape& shape = shapes[name];
    shape.rocks.push_back(std::move(rock));
    // getline has taken the line's end away, so it is put back.
    shape.source += line + '\n';
}

}  // namespace

PeakShapes ReadPeakShapes(const std::filesystem::path& file) {
    std::ifstream lines(file);
    if (!lines) throw std::runtime_error(file.string() + " can't be read");
    PeakShapes shapes;
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        // Counts empty lines and remarks as well, so that the number fits the one in an editor.
        ++number;
        if (line.empty() || line.front() == '#') continue;
        try {
            ReadRock(line, shapes);
        } catch (const std::exception& error) {
            throw std::runtime_error(file.string() + ':' + std::to_string(number) + ": " + error.what());
        }
    }
    return shapes;
}

Home HomeOf(const std::string& name) {
    static const std::map<std::string, Home> HOMES{{"spruce", Home::SPRUCE},
                                                   {"house", Home::HOUSE},
                                                   {"chapel", Home::CHAPEL},
                                                   {"mill", Home::MILL},
                                                   {"-", Home::NONE}};
    const auto found = HOMES.find(name);
    if (found == HOMES.end()) throw std::runtime_error("there is no home " + name);
    return found->second;
}

}  // namespace painter
