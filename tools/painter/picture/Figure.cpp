/*
 * Turns the text of a figure into placed parts, and finds those near a line of sight. Choices have
 * to be made before the text is read, because a `colour` or `place` line keeps what is already
 * there. Read hands its text over line by line, and a `use` line leads back into Read, so figures
 * nest. A stack of frames keeps where the current line stands. Place moves each part through the
 * top frame, so the finished parts share the coordinates of the view, and Size and Near need no
 * frames of the stack.
 */
#include "picture/Figure.hpp"

#include <fstream>
#include <sstream>
#include <stdexcept>
#include <utility>

namespace painter {

namespace {

float ReadNumber(std::istream& words) {
    float number = 0;
    if (!(words >> number)) throw std::runtime_error("a number is missing");
    return number;
}

// Declarations and braces are evaluated from left to right, so the numbers are taken in the order
// of the text. Arguments of a plain call would not promise that.
V ReadThree(std::istream& words) {
    const float x = ReadNumber(words), y = ReadNumber(words);
    return {x, y, ReadNumber(words)};
}

// Adds points between those of a limb, so that it bends smoothly.
void Bend(Part& part) {
    std::vector<V> points;
    std::vector<float> radii;
    // A Catmull-Rom curve runs through all the given points, with three steps for each stretch: 3
    // points become 2 * 3 + 1 = 7. At both ends the missing neighbour is replaced by the end point
    // itself.
    const int last = static_cast<int>(part.points.size()) - 1;
    for (int i = 0; i < last; ++i)
        for (int k = 0; k < 3; ++k) {
            const float t = static_cast<float>(k) / 3;
            const V a = part.points[std::max(i - 1, 0)], b = part.points[i], c = part.points[i + 1],
                    d = part.points[std::min(i + 2, last)];
            points.push_back((b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) +
                              (b * 3 - a - c * 3 + d) * (t * t * t)) *
                             0.5f);
            radii.push_back(std::lerp(part.radii[i], part.radii[i + 1], t));
        }
    // The steps stop at t = 2/3, so the last point has to be added here.
    points.push_back(part.points.back());
    radii.push_back(part.radii.back());
    part.points = std::move(points);
    part.radii = std::move(radii);
}

// Finds the middle of a part, and how far the part reaches around it.
void Measure(Part& part) {
    V sum;
    for (const V& p : part.points) sum = sum + p;
    part.middle = sum * (1.f / static_cast<float>(part.points.size()));
    // The farthest a part gets from a point, in radii: the longest half axis for a ball, and the
    // diagonal for shapes with corners. Limbs ignore their stretch.
    const float wide = part.kind == Kind::BALL || part.kind == Kind::EYE
                           ? std::max({part.stretch.x, part.stretch.y, part.stretch.z})
                       : part.kind == Kind::LIMB ? 1
                                                 : Length(part.stretch);
    const float thick = part.kind == Kind::LIMB || part.kind == Kind::BALL ? 0 : part.thick;
    for (std::size_t i = 0; i < part.points.size(); ++i)
        part.reach =
            std::max(part.reach, Length(part.points[i] - part.middle) + part.radii[i] * wide + thick);
}

}  // namespace

// Turns around x first, then around y, then around z. The first three members tell where each axis
// ends up: for {0, 0, 90}, x points to where y was.
Frame Turn(V degrees) {
    const V r = degrees * (3.14159265f / 180);
    const float cx = std::cos(r.x), sx = std::sin(r.x), cy = std::cos(r.y), sy = std::sin(r.y),
                cz = std::cos(r.z), sz = std::sin(r.z);
    return {{cz * cy, sz * cy, -sy},
            {cz * sy * sx - sz * cx, sz * sy * sx + cz * cx, cy * sx},
            {cz * sy * cx + sz * sx, sz * sy * cx - cz * sx, cy * cx},
            {},
            1};
}

// Gives the frame that does what `inner` does, and then what `outer` does. Sizes multiply, so a
// group of size 2 within one of size 3 has size 6.
Frame Join(const Frame& outer, const Frame& inner) {
    return {outer.Turned(inner.x), outer.Turned(inner.y), outer.Turned(inner.z), outer.Out(inner.at),
            outer.size * inner.size};
}

Figure::Figure(std::filesystem::path folder, const Frame& view) : mFolder(std::move(folder)), mFrames{view} {
    Read("colours");
    // The common colours move out of `colours`, which is empty again. If they stayed, they would
    // count as already chosen, and no figure could give such a name a colour of its own.
    mCommon.swap(colours);
    // The text of the common colours is dropped, since FindColour notes the value of each one that
    // is really used.
    source.clear();
}

std::optional<Colour> Figure::FindColour(const std::string& name) {
    // Only capital letters count as digits, so a name in small letters is never taken for a
    // number.
    if (name.size() == 6 && name.find_first_not_of("0123456789ABCDEF") == std::string::npos)
        return Hex(static_cast<std::uint32_t>(std::stoul(name, nullptr, 16)));
    if (const auto own = colours.find(name); own != colours.end()) return own->second;
    const auto common = mCommon.find(name);
    if (common == mCommon.end()) return std::nullopt;
    const Colour& colour = common->second;
    for (const float part : {colour.r, colour.g, colour.b}) source += std::to_string(part) + ' ';
    return colour;
}

// Unlike the lines of a text, this writes over an earlier choice. A value that is a colour never
// becomes a figure: whatever FindColour does not know goes to the places, and so does the `cover`
// of a body.
void Figure::Choose(const std::string& choice) {
    const auto at = choice.find('=');
    if (at == std::string::npos) throw std::runtime_error("what is chosen by " + choice + "?");
    const std::string key = choice.substr(0, at), value = choice.substr(at + 1);
    if (const auto colour = FindColour(value))
        colours[key] = *colour;
    else
        mPlaces[key] = value;
}

void Figure::Read(const std::string& figure, const std::string& shelf) {
    std::istringstream words(figure);
    std::string name, number;
    std::getline(words, name, '@');
    std::vector<float> numbers;
    while (std::getline(words, number, ',')) numbers.push_back(std::stof(number));
    std::ifstream file(mFolder / shelf / (name + ".txt"));
    if (!file) file.open(mFolder / (name + ".txt"));
    if (!file) file.open(mFolder / "things" / (name + ".txt"));
    if (!file) throw std::runtime_error("there is no figure " + name);
    // Everything that this text pushes lies above this depth. Cutting the stack back to it at the
    // end removes the figure's own frame, and also groups that were left open.
    const std::size_t depth = mFrames.size();
    if (!numbers.empty()) {
        // The size has to be taken before the resize, which fills up with 0. `tree@1,2` gives size
        // 1 and the numbers 1, 2, 0, 0, 0.
        const float size = numbers.size() > 3 ? numbers[3] : 1;
        numbers.resize(5);
        Frame frame = Turn({0, 0, numbers[4]});
        frame.at = {numbers[0], numbers[1], numbers[2]};
        frame.size = size;
        mFrames.push_back(Join(mFrames.back(), frame));
    }
    int count = 0;
    for (std::string line; std::getline(file, line);) try {
            ++count;
            // The line is noted before it is read, so the texts and colours that it brings in
            // follow it in `source`.
            source += line + '\n';
            ReadLine(line.substr(0, line.find("# ")));
        } catch (const std::exception& error) {
            // Each figure around the wrong one adds its own place in front, as in `man.txt:7:
            // hat.txt:3: a number is missing`.
            throw std::runtime_error(name + ".txt:" + std::to_string(count) + ": " + error.what());
        }
    mFrames.resize(depth);
}

void Figure::ReadLine(const std::string& line) {
    static const std::map<std::string, Kind> KINDS{
        {"limb", Kind::LIMB}, {"ball", Kind::BALL}, {"sheet", Kind::SHEET}, {"drum", Kind::DRUM},
        {"ring", Kind::RING}, {"box", Kind::BOX},   {"eye", Kind::EYE}};
    std::istringstream words(line);
    std::string word;
    if (!(words >> word)) return;
    if (word == "colour") return ReadColour(words);
    if (word == "use") return ReadUse(words);
    if (word == "group") return ReadGroup(words);
    // Adds what stands in a place of the figure, unless the card has chosen something else for it.
    if (word == "place") {
        std::string name, figure;
        words >> name >> figure;
        mPlaces.emplace(name, figure);
        return;
    }
    if (word == "end") {
        // The lowest frame is the view and belongs to no group. It has to stay, because Join and
        // Place build on the last frame.
        if (mFrames.size() < 2) throw std::runtime_error("end without group");
        return mFrames.pop_back();
    }
    const auto kind = KINDS.find(word);
    if (kind == KINDS.end()) throw std::runtime_error("what is a " + word + "?");
    ReadPart(kind->second, words);
}

// Reads a colour of the figure. If the card has already chosen a colour with this name, that one stays.
void Figure::ReadColour(std::istream& words) {
    std::string name, value;
    words >> name >> value;
    const auto colour = FindColour(value);
    if (!colour) throw std::runtime_error("there is no colour " + value);
    float shade = 0;
    // A missing shade leaves the 0, which means the colour as it is.
    words >> shade;
    colours.emplace(name, shade == 0 ? *colour : Shade(*colour, shade));
}

void Figure::ReadUse(std::istream& words) {
    std::string name, shelf;
    // What the place held. While its figure is read, the place is empty: otherwise a hat could wear a hat,
    // without end.
    std::optional<std::string> taken;
    words >> name;
    // `use hat=cap` draws the cap, unless something was chosen for the place `hat`. A choice
    // replaces all that follows the `=`, even numbers after an `@`.
    if (const auto at = name.find('='); at != std::string::npos) {
        shelf = name.substr(0, at);
        const auto chosen = mPlaces.find(shelf);
        name = chosen == mPlaces.end() ? name.substr(at + 1) : chosen->second;
        if (name.empty() || name == "none") return;
        if (chosen != mPlaces.end()) taken = std::exchange(chosen->second, "none");
    }
    // These copies are made after the place was emptied, so they hold "none" for it. That is why
    // `taken` must be put back last, after the copies.
    const auto places = mPlaces;
    const auto shades = colours;
    bool hasChosen = false;
    for (std::string choice; words >> choice; hasChosen = true) Choose(choice);
    Read(name, shelf);
    // Without choices, the colours and places that the figure has named stay for the lines after
    // it.
    if (hasChosen) {  // what was chosen for this figure holds for no other one
        mPlaces = places;
        colours = shades;
    }
    if (taken) mPlaces[shelf] = *taken;
}

void Figure::ReadGroup(std::istream& words) {
    Frame frame;
    const V at = ReadThree(words);
    // A later `turn` replaces an earlier one but keeps the size, so the two words may come in
    // either order. The position is set after the loop, as each turn builds a new frame.
    for (std::string word; words >> word;)
        if (word == "turn")
            frame = Join(Turn(ReadThree(words)), {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {}, frame.size});
        else if (word == "size")
            frame.size = ReadNumber(words);
        else
            throw std::runtime_error("a group has no " + word);
    frame.at = at;
    mFrames.push_back(Join(mFrames.back(), frame));
}

void Figure::ReadPart(Kind kind, std::istream& words) {
    static const std::map<std::string, Skin> SKINS{
        {"plain", Skin::PLAIN}, {"fur", Skin::FUR},   {"scales", Skin::SCALES},
        {"rock", Skin::ROCK},   {"wood", Skin::WOOD}, {"metal", Skin::METAL},
        {"flat", Skin::FLAT},   {"glow", Skin::GLOW}, {"bare", Skin::BARE}};
    Part part;
    part.kind = kind;
    std::string name;
    words >> name;
    const auto colour = FindColour(name);
    if (!colour) throw std::runtime_error("there is no colour " + name);
    part.colour = *colour;
    // Some colours bring their own surface. A surface named later in the line still wins.
    if (name == "ink") part.skin = Skin::FLAT;
    if (name == "metal" || name == "brass") part.skin = Skin::METAL;
    if (name == "glow") part.skin = Skin::GLOW;

    Frame own;
    bool isMirrored = false;
    std::vector<float> numbers;
    // Closes a point made of x, y, z and a radius, which is 0 if left out. With no numbers waiting
    // it adds nothing, so a `|` at the end of a line does no harm.
    const auto endPoint = [&] {
        if (numbers.size() < 3) return;
        part.points.push_back({numbers[0], numbers[1], numbers[2]});
        part.radii.push_back(numbers.size() > 3 ? numbers[3] : 0);
        numbers.clear();
    };
    // A word that nothing here knows is taken for a number. If it is none, stof throws, and Read
    // adds the place.
    for (std::string word; words >> word;) {
        if (word == "|")
            endPoint();
        else if (word == "mirror")
            isMirrored = true;
        else if (word == "cut")
            part.isCut = true;
        else if (word == "soft")
            part.soft = ReadNumber(words);
        else if (word == "thick")
            part.thick = ReadNumber(words);
        else if (word == "lid")
            part.lid = ReadNumber(words);
        else if (word == "mood")
            part.mood = ReadNumber(words);
        else if (word == "look")
            part.look.x = ReadNumber(words), part.look.y = ReadNumber(words);
        else if (word == "wide")
            part.stretch = ReadThree(words);
        else if (word == "turn")
            own = Turn(ReadThree(words));
        else if (word == "cover")  // the surface that the card has chosen for the whole body
            part.skin = mPlaces.contains(word) ? SKINS.at(mPlaces.at(word)) : Skin::PLAIN;
        else if (SKINS.contains(word))
            part.skin = SKINS.at(word);
        else
            numbers.push_back(std::stof(word));
    }
    endPoint();
    // Place and Distance read the first point without asking.
    if (part.points.empty()) throw std::runtime_error("it stands nowhere");
    if (part.kind == Kind::LIMB && part.points.size() > 2) Bend(part);
    Place(part, own);
    if (!isMirrored) return;
    // The turn is mirrored along with the points. Flipping x both before and after it keeps it a
    // true turn: a lean of 30 degrees becomes one of -30.
    for (V& p : part.points) p.x = -p.x;
    own.x = {own.x.x, -own.x.y, -own.x.z};
    own.y.x = -own.y.x;
    own.z.x = -own.z.x;
    Place(part, own);
}

void Figure::Place(Part part, const Frame& own) {
    const Frame& group = mFrames.back();
    // The side is judged within the group, before the points move, so the view and the group
    // cannot change it.
    part.isLeft = part.points[0].x < 0;
    part.frame = Join(group, own);
    for (V& p : part.points) p = group.Out(p);
    for (float& r : part.radii) r *= group.size;
    part.thick *= group.size;
    part.soft *= group.size;
    // Measure needs the final points, radii and thickness, so it comes after all scaling. The
    // stretch is a factor of the radius and is not scaled.
    Measure(part);
    parts.push_back(std::move(part));
}

Bounds Figure::Size() const {
    // The bounds begin inside out, so the first ball sets all four. They stay so if there is
    // nothing but cut parts, which add no clay.
    Bounds bounds{9, -9, 9, -9};
    for (const Part& part : parts)
        for (std::size_t i = 0; i < part.points.size() && !part.isCut; ++i) {
            const V& p = part.points[i];
            // how far this ball of the part reaches to each side
            const float r =
                part.radii[i] + (part.kind == Kind::SHEET || part.kind == Kind::RING ? part.thick : 0);
            const bool isRound = part.kind == Kind::LIMB || part.kind == Kind::SHEET;
            const V size = part.kind == Kind::RING ? V{part.stretch.x, 0, part.stretch.z} : part.stretch;
            // How much each stretched axis adds to the width and to the height. A box turned by 45
            // degrees around z reaches 0.71 + 0.71 = 1.41 radii to the side, a ball still 1.
            const V across{part.frame.x.x * size.x, part.frame.y.x * size.y, part.frame.z.x * size.z},
                high{part.frame.x.y * size.x, part.frame.y.y * size.y, part.frame.z.y * size.z};
            // A box reaches as far as its corners.
            const auto reach = [&part](V v) {
                return part.kind == Kind::BOX ? std::abs(v.x) + std::abs(v.y) + std::abs(v.z) : Length(v);
            };
            const float x = isRound ? r : r * reach(across), y = isRound ? r : r * reach(high);
            bounds = {std::min(bounds.left, p.x - x), std::max(bounds.right, p.x + x),
                      std::min(bounds.bottom, p.y - y), std::max(bounds.top, p.y + y)};
        }
    return bounds;
}

// Sight runs along z, so only x and y are compared. The pieces point into `parts`, which must not
// change while they are in use.
void Figure::Near(float x, float y, float radius, std::vector<Piece>& pieces) const {
    constexpr float SOFT = 0.06f;  // how far the soft joint between two parts reaches
    const auto isBeyond = [](float dx, float dy, float distance) {
        return dx * dx + dy * dy > distance * distance;
    };
    pieces.clear();
    for (int i = 0; i < static_cast<int>(parts.size()); ++i) {
        const Part& part = parts[i];
        const float joint = radius + part.soft / 2 + SOFT;
        if (isBeyond(part.middle.x - x, part.middle.y - y, part.reach + joint)) continue;
        // Stretch k of a limb goes from point k - 1 to point k, so 7 points give the stretches 1
        // to 6.
        Piece piece{&part, i, 1, static_cast<int>(part.points.size()) - 1};
        // Far stretches are dropped from both ends only; one in the middle stays, even if it is
        // far.
        if (part.kind == Kind::LIMB) {
            const auto isFar = [&](int k) {
                const V a = part.points[k - 1], b = part.points[k], ab = b - a;
                const float t = std::clamp(
                    ((x - a.x) * ab.x + (y - a.y) * ab.y) / std::max(ab.x * ab.x + ab.y * ab.y, 1e-9f), 0.f,
                    1.f);
                return isBeyond(a.x + ab.x * t - x, a.y + ab.y * t - y,
                                std::max(part.radii[k - 1], part.radii[k]) + joint);
            };
            while (piece.first <= piece.last && isFar(piece.first)) ++piece.first;
            while (piece.last > piece.first && isFar(piece.last)) --piece.last;
            // All stretches are far. A limb of a single point has last = 0 and no stretches, and
            // is kept as a ball.
            if (piece.first > piece.last && piece.last > 0) continue;
        }
        pieces.push_back(piece);
    }
}

}  // namespace painter
