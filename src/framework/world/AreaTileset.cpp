/*
 * Turns the compressed stream of an area's tiles into a box of words and back. `Read` checks the
 * sizes in the stream against the numbers really there before it reserves memory, so later index
 * arithmetic stays inside `mWords`.
 */
#include "framework/world/AreaTileset.hpp"

#include <algorithm>

#include "platform/data/ByteReader.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"

namespace framework {

namespace {

constexpr std::size_t NUMBER_SIZE = 4;
// Every redraw of the map looks at all levels, be there tiles on them or not.
constexpr std::uint32_t MAX_LEVELS = 256;

}  // namespace

std::optional<AreaTileset> AreaTileset::Read(std::span<const std::byte> compressed) {
    const auto content = platform::Inflate(compressed);
    if (!content || content->size() < 4 * NUMBER_SIZE) return std::nullopt;
    platform::ByteReader reader(*content);
    AreaTileset tileset;
    tileset.mSizeX = reader.ReadUint32();
    tileset.mSizeY = reader.ReadUint32();
    tileset.mSizeZ = reader.ReadUint32();
    // A negative count is taken as 0.
    const auto templateCount = static_cast<std::size_t>(std::max(reader.ReadInt32(), 0));
    const std::size_t numbersLeft = content->size() / NUMBER_SIZE - 4;
    if (templateCount > numbersLeft || tileset.mSizeZ > MAX_LEVELS) return std::nullopt;
    // The sizes may be anything: divided, rather than multiplied, they can't run over.
    const std::size_t tilesLeft = numbersLeft - templateCount;
    // Two 32-bit sizes can't overflow 64 bits when multiplied; a third could, hence the division
    // below. With 4 words left, a box of 2 x 2 x 1 passes (4 > 4 / 1 is false), and 2 x 2 x 2 is
    // refused (4 > 4 / 2).
    const std::size_t columns = std::size_t{tileset.mSizeX} * tileset.mSizeY;
    if (tileset.mSizeZ > 0 && columns > tilesLeft / tileset.mSizeZ) return std::nullopt;

    tileset.mTileTemplates.resize(templateCount);
    std::ranges::generate(tileset.mTileTemplates, [&] { return reader.ReadInt32(); });
    // Takes in all words left, even beyond the box, so that `Write` can give them back.
    tileset.mWords.resize(tilesLeft);
    std::ranges::generate(tileset.mWords, [&] { return reader.ReadUint32(); });
    return tileset;
}

platform::ByteArray AreaTileset::Write(std::span<const std::int32_t> tileTemplates) const {
    platform::ByteWriter writer;
    for (const std::uint32_t size : {mSizeX, mSizeY, mSizeZ}) writer.WriteUint32(size);
    writer.WriteInt32(static_cast<std::int32_t>(tileTemplates.size()));
    for (const std::int32_t id : tileTemplates) writer.WriteInt32(id);
    for (const std::uint32_t word : mWords) writer.WriteUint32(word);
    return platform::Compress(writer.Bytes());
}

void AreaTileset::Fill(std::uint32_t word, std::int32_t level) {
    const std::size_t columns = std::size_t{mSizeX} * mSizeY;
    // Levels lie one after another, so the quotient is the level: with 6 columns, word 7 is on
    // level 1. If there are no columns, the loop never divides.
    for (std::size_t i = 0; i < columns * mSizeZ; ++i)
        if (level < 0 || i / columns == static_cast<std::size_t>(level)) mWords[i] = word;
}

}  // namespace framework
