// Pictures of packages and of friends.
#include <SDL_image.h>

#include "fuzz/Target.hpp"
#include "platform/display/Texture.hpp"
#include "platform/display/TextureStore.hpp"

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    const platform::Pixels picture = platform::MakePixels(20, 30);
    // Lets `save` write a picture to memory. The buffer has to be large enough for the whole file,
    // as it doesn't grow.
    const auto write = [&picture](auto save) {
        platform::ByteArray file(10'000);
        SDL_RWops* const target = SDL_RWFromMem(file.data(), static_cast<int>(file.size()));
        save(picture.get(), target);
        // The position after saving is the length of the file. It has to be asked before the
        // target is closed, and so the savers get 0, which tells them to leave the target open.
        file.resize(static_cast<std::size_t>(SDL_RWtell(target)));
        SDL_RWclose(target);
        return file;
    };
    return {write([](auto* pixels, auto* target) { IMG_SavePNG_RW(pixels, target, 0); }),
            write([](auto* pixels, auto* target) { IMG_SaveJPG_RW(pixels, target, 0, 80); })};
}

void fuzz::Read(std::span<const std::byte> data) { platform::DecodePicture(data); }
