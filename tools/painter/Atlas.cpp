#include "Atlas.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstddef>
#include <cstdint>
#include <fstream>
#include <numeric>
#include <pugixml.hpp>
#include <stdexcept>
#include <utility>

namespace painter {

namespace {

// The border around each texture, in pixels. It repeats the texture's edge, so that an enlarged texture never
// shows its neighbours.
constexpr int ROOM = 1;

// The whole pixel: red, green, blue and opacity.
std::uint32_t& PixelAt(const SDL_Surface& picture, int x, int y) {
    return *reinterpret_cast<std::uint32_t*>(static_cast<std::byte*>(picture.pixels) + y * picture.pitch +
                                             4 * x);
}

// The smallest area that holds all of a picture but its clear border.
SDL_Rect FindContent(const SDL_Surface& picture) {
    int left = picture.w, right = 0, top = picture.h, bottom = 0;
    for (int y = 0; y < picture.h; ++y)
        for (int x = 0; x < picture.w; ++x) {
            if (PixelAt(picture, x, y) == 0) continue;
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = std::max(bottom, y + 1);
        }
    return right > left ? SDL_Rect{left, top, right - left, bottom - top} : SDL_Rect{0, 0, 1, 1};
}

struct Place {
    const Sprite* sprite;
    SDL_Rect content;
    int x = 0, y = 0;
    const Place* twin = nullptr;  // the place of a frame that looks the same: only one of them is stored

    bool LooksLike(const Place& other) const {
        if (content.w != other.content.w || content.h != other.content.h) return false;
        for (int row = 0; row < content.h; ++row)
            if (!std::equal(Row(row), Row(row) + content.w, other.Row(row))) return false;
        return true;
    }

private:
    const std::uint32_t* Row(int row) const { return &PixelAt(*sprite->picture, content.x, content.y + row); }
};

// Frames that look alike have the same size, so they stand close to each other in the sorted list.
void FindTwins(std::vector<Place>& places) {
    for (std::size_t i = 0; i < places.size(); ++i)
        for (std::size_t k = i; k-- > 0 && places[k].content.h == places[i].content.h;)
            if (!places[k].twin && places[i].LooksLike(places[k])) {
                places[i].twin = &places[k];
                break;
            }
}

// Puts the textures into rows, the tallest ones first. Gives the height that they need.
int Arrange(std::vector<Place>& places, int width) {
    int x = 0, y = 0, row = 0;
    for (Place& place : places) {
        if (place.twin) {
            place.x = place.twin->x;
            place.y = place.twin->y;
            continue;
        }
        const int wide = place.content.w + 2 * ROOM;
        if (x + wide > width) y += std::exchange(row, 0), x = 0;
        place.x = x + ROOM;
        place.y = y + ROOM;
        x += wide;
        row = std::max(row, place.content.h + 2 * ROOM);
    }
    return y + row;
}

int ChooseWidth(const std::vector<Place>& places) {
    const double area =
        std::accumulate(places.begin(), places.end(), 0.0, [](double sum, const Place& place) {
            return place.twin ? sum : sum + (place.content.w + 2.0 * ROOM) * (place.content.h + 2 * ROOM);
        });
    int width = 0;
    for (const Place& place : places) width = std::max(width, place.content.w + 2 * ROOM);
    // A single texture gets a picture of its own width: a clear place would need a larger file.
    return places.size() == 1 ? width : std::max(width, static_cast<int>(std::sqrt(area * 1.05)));
}

void Copy(const Place& place, SDL_Surface& picture) {
    const SDL_Rect& area = place.content;
    for (int y = -ROOM; y < area.h + ROOM; ++y)
        for (int x = -ROOM; x < area.w + ROOM; ++x)
            PixelAt(picture, place.x + x, place.y + y) =
                PixelAt(*place.sprite->picture, area.x + std::clamp(x, 0, area.w - 1),
                        area.y + std::clamp(y, 0, area.h - 1));
}

// Writes into a JPEG file how many pixels it has to an inch. The game takes 96 pixels for a point, so
// pictures without a description are shown in the right size, too.
void WriteDensity(const std::filesystem::path& path, double scale) {
    std::fstream file(path, std::ios::in | std::ios::out | std::ios::binary);
    constexpr std::streamoff UNIT = 13;
    constexpr int JPEG = 0xFF;
    if (file.peek() != JPEG) return;
    const int density = static_cast<int>(scale * 96 + 0.5);
    const char high = static_cast<char>(density / 256), low = static_cast<char>(density % 256);
    file.seekp(UNIT).write(std::array{'\1', high, low, high, low}.data(), 5);
}

}  // namespace

Atlas::Atlas(const std::vector<Sprite>& sprites, double scale) : mScale(scale) {
    std::vector<Place> places;
    for (const Sprite& sprite : sprites) places.push_back({&sprite, FindContent(*sprite.picture)});
    std::ranges::stable_sort(places, std::greater(), [](const Place& place) { return place.content.h; });
    FindTwins(places);
    const int width = ChooseWidth(places), height = Arrange(places, width);
    mPicture = MakeSurface(width, height);

    pugi::xml_document document;
    pugi::xml_node atlas = document.append_child("TextureAtlas");
    atlas.append_attribute("scale") = scale;
    for (const Place& place : places)
        if (!place.twin) Copy(place, *mPicture);
    std::ranges::sort(places, {}, [](const Place& place) { return place.sprite->name; });
    for (const Place& place : places) {
        pugi::xml_node texture = atlas.append_child("SubTexture");
        texture.append_attribute("name") = place.sprite->name.c_str();
        texture.append_attribute("x") = place.x;
        texture.append_attribute("y") = place.y;
        texture.append_attribute("width") = place.content.w;
        texture.append_attribute("height") = place.content.h;
        texture.append_attribute("frameX") = -place.content.x;
        texture.append_attribute("frameY") = -place.content.y;
        texture.append_attribute("frameWidth") = place.sprite->width * scale;
        texture.append_attribute("frameHeight") = place.sprite->height * scale;
    }
    std::ostringstream text;
    document.save(text, " ");
    mDescription = text.str();
}

void Atlas::SavePicture(const std::filesystem::path& path) const {
    SaveSurface(*mPicture, path);
    WriteDensity(path, mScale);
}

void Atlas::SaveDescription(const std::filesystem::path& path) const {
    if (!(std::ofstream(path) << mDescription)) throw std::runtime_error(path.string() + " can't be written");
}

}  // namespace painter
