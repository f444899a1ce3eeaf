/*
 * Draws the pieces that several guild displays share, each added to a container that the caller
 * owns. Lights and sparks are placed in the coordinates of that parent, so the plate's rectangle
 * must be given in them too.
 */
#include "driftpeak/module/guild/GuildParts.hpp"

#include <numbers>
#include <string>

#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::guild {

using mobile::Assets;

namespace {

struct Sparkle {
    platform::Point place;  // the spark's middle, in parts of the plate's size
    double scale;
    double degrees;
};
// On a plate of 200 by 100 at the origin, the first spark's middle lies at 10, 24.
constexpr Sparkle SPARKLES[] = {{{0.05, 0.24}, 0.5, -15}, {{0.12, 0.9}, 0.77, -60}, {{0.97, 0.12}, 1.17, 0}};

}  // namespace

std::shared_ptr<platform::DisplayContainer> CreateRankBadge(std::string_view clip, std::int32_t rank) {
    constexpr std::int32_t PICTURED = 3;
    auto badge = platform::Make<platform::DisplayContainer>();
    const auto medal = badge->AddChild(Assets().GetMovieClip(clip));
    // Frames count from zero: place 2 shows frame 1, while place 7 shows frame 3 with a 7 on it.
    // Zero and negative places are numbered as well.
    const bool isPictured = rank >= 1 && rank <= PICTURED;
    medal->SetCurrentFrame(static_cast<std::size_t>(isPictured ? rank - 1 : PICTURED));
    if (!isPictured)
        badge->AddChild(utils::TextFieldFromFormat(
            {.width = medal->Width(), .height = medal->Height() - 4, .size = 30}, std::to_string(rank)));
    return badge;
}

void AddBacklight(platform::DisplayContainer& parent, std::string_view picture,
                  const platform::Rectangle& plate) {
    const auto light = parent.AddChild(Assets().GetImage(picture));
    light->SetWidth(plate.width);
    light->SetHeight(plate.height);
    light->SetPosition(plate.x, plate.y);
}

void AddSparkles(platform::DisplayContainer& parent, std::string_view picture,
                 const platform::Rectangle& plate) {
    for (const auto& [place, scale, degrees] : SPARKLES) {
        const auto spark = parent.AddChild(Assets().GetImage(picture));
        // The pivot is set from the picture's unscaled size, so that place, scale and rotation all
        // refer to the spark's middle.
        spark->SetPivot(spark->Width() / 2, spark->Height() / 2);
        spark->SetPosition(plate.x + plate.width * place.x, plate.y + plate.height * place.y);
        spark->SetScale(scale);
        spark->SetRotation(degrees * std::numbers::pi / 180);
    }
}

}  // namespace driftpeak::screen::guild
