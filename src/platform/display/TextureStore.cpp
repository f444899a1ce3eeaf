/*
 * Loads queued pictures and atlas descriptions, and answers lookups by name. Each file is read
 * first; a picture is then decoded by a worker, while an XML description waits in the `Load` that
 * the callbacks of one `LoadQueue` call share. Every file that comes through, readable or not,
 * ends in `OnFileDone`, and the last one cuts the atlases and reports 1. Textures sit in a map of
 * maps, by name and then by atlas, which must stay in step with the lists of names in `mAtlases`.
 */
#include "platform/display/TextureStore.hpp"

#include <SDL_image.h>

#include <algorithm>
#include <filesystem>
#include <pugixml.hpp>

#include "platform/Runtime.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/base/Trace.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/display/PicturePage.hpp"
#include "platform/display/Stage.hpp"
#include "platform/loop/MainLoop.hpp"
#include "platform/loop/Workers.hpp"

namespace platform {

namespace {

// How many pixels make a point: pictures may say how fine they are, at 96 pixels to an inch for one. Only
// JPEG files do.
double PixelsToPoint(std::span<const std::byte> content) {
    // The length is given because the text holds zero bytes, at the first of which it would
    // otherwise end.
    constexpr std::string_view START("\xFF\xD8\xFF\xE0\0\x10JFIF\0", 11);
    constexpr std::size_t UNIT = 13, DENSITY = 14;
    constexpr std::byte TO_AN_INCH{1};
    if (content.size() <= DENSITY + 1 || !AsText(content).starts_with(START) || content[UNIT] != TO_AN_INCH)
        return 1;
    // The high byte comes first: the bytes 0 and 192 make 192, which gives 192 / 96 = 2 pixels to
    // a point.
    const int density =
        std::to_integer<int>(content[DENSITY]) * 256 + std::to_integer<int>(content[DENSITY + 1]);
    return density > 0 ? density / 96.0 : 1;
}

// Null without pixels. A smaller copy is half as wide and high, and has one itself.
std::shared_ptr<TexturePage> MakePage(Pixels pixels, bool hasSmallerCopies) {
    constexpr int SMALLEST = 64;
    if (!pixels) return nullptr;
    const int width = pixels->w / 2, height = pixels->h / 2;
    std::shared_ptr<TexturePage> half;
    // A picture of 512 by 256 gets copies of 256 by 128 and 128 by 64. The next would be only 32
    // high, so it ends there.
    if (hasSmallerCopies && std::min(width, height) >= SMALLEST) {
        // This has to happen before the page takes the pixels over below.
        Pixels smaller = MakePixels(width, height);
        SDL_SoftStretchLinear(pixels.get(), nullptr, smaller.get(), nullptr);
        half = MakePage(std::move(smaller), true);
    }
    const auto page = std::make_shared<PicturePage>(std::move(pixels));
    page->SetHalf(std::move(half));
    return page;
}

// Zeros stand for a size that couldn't be read; `CanDecode` refuses them.
struct PictureSize {
    std::uint32_t width = 0;
    std::uint32_t height = 0;
};

// The size is in the first chunk, which is always the same.
PictureSize ReadPngSize(ByteReader reader) {
    reader.ReadBytes(8);  // the signature
    // The chunk's length comes before its name. If the length is wrong, the name isn't read and
    // what follows is out of place, but then the result is dropped anyway.
    const bool isHeader = reader.ReadUint32() == 13 && reader.ReadChars(4) == "IHDR";
    const std::uint32_t width = reader.ReadUint32();
    const std::uint32_t height = reader.ReadUint32();
    return isHeader ? PictureSize{width, height} : PictureSize{};
}

// The size is in the segment that starts the frame, behind others.
PictureSize ReadJpegSize(ByteReader reader) {
    reader.ReadBytes(2);  // the signature
    // Each turn takes one segment: 0xFF, the marker, the length and the data. Anything but 0xFF at
    // its start ends the search without a size.
    while (!reader.HasFailed() && reader.ReadByte() == 0xFF) {
        while (reader.PeekByte() == 0xFF)
            reader.ReadByte();  // any number of these may stand before the marker
        const std::uint8_t marker = reader.ReadByte();
        const std::uint16_t length = reader.ReadUint16();
        // C4, C8 and CC lie among the markers of frames but start none; C4, for one, brings
        // Huffman tables.
        const bool isFrame =
            marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
        if (isFrame) {
            reader.ReadByte();  // how many bits each colour has
            // The file has the height before the width, so it must be read in a statement of its
            // own before the result is put together.
            const std::uint32_t height = reader.ReadUint16();
            return {reader.ReadUint16(), height};
        }
        // The length counts its own two bytes, so 16 leaves 14 to skip. Below 2 the subtraction
        // would wrap round to a huge number.
        if (length < 2) break;
        reader.ReadBytes(length - 2u);
    }
    return {};
}

// Small files can hold pictures that would fill the memory. So their size is looked at before they are
// decoded, and other formats, whose size isn't known before, are refused.
bool CanDecode(std::span<const std::byte> content) {
    constexpr std::uint64_t MAX_PIXELS = 4096 * 4096;
    const std::string_view text = AsText(content);
    const PictureSize size = text.starts_with("\x89PNG\r\n\x1A\n") ? ReadPngSize(ByteReader(content))
                             : text.starts_with("\xFF\xD8")        ? ReadJpegSize(ByteReader(content))
                                                                   : PictureSize{};
    // Dividing avoids a product that could overflow: 65536 * 65536 is 0 in 32 bits. A width of
    // 8192 allows a height of up to 2048. The check for a width of 0 must stay in front of the
    // division.
    return size.width > 0 && size.height > 0 && size.height <= MAX_PIXELS / size.width;
}

}  // namespace

// Null comes from a refused size as well as from a failed decoder or conversion.
Pixels DecodePicture(std::span<const std::byte> content) {
    if (!CanDecode(content)) return nullptr;
    // The library starts its decoders when they are first used, which two threads must not do at once.
    static const int started = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    static_cast<void>(started);
    // The stream reads straight from `content` without a copy, and the 1 has the library close it.
    Pixels decoded(IMG_Load_RW(SDL_RWFromConstMem(content.data(), static_cast<int>(content.size())), 1));
    if (!decoded || decoded->format->format == SDL_PIXELFORMAT_RGBA32) return decoded;
    return Pixels(SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0));
}

// One call of `LoadQueue`. Atlases are cut when all pictures are there.
struct TextureStore::Load {
    std::size_t fileCount;
    ProgressCallback onProgress;
    // Counts files that failed too, or the last report would never come.
    std::size_t doneCount = 0;
    std::map<std::string, ByteArray> atlases;
    bool isCancelled = false;
};

void TextureStore::LoadQueue(ProgressCallback onProgress) {
    // The queue is emptied at once, so what is enqueued from here on belongs to the next call.
    const std::vector<File> files = std::exchange(mQueue, {});
    const auto load =
        std::make_shared<Load>(Load{.fileCount = files.size(), .onProgress = std::move(onProgress)});
    std::erase_if(mLoads, [](const auto& earlier) { return earlier.expired(); });
    mLoads.push_back(load);
    // Without files no callback would ever come. This one counts to 1, which isn't less than 0,
    // and so goes straight to the report of 1.
    if (files.empty()) Runtime::Current().loop.CallLater(0, {this, [this, load] { OnFileDone(load); }});
    for (const File& file : files) {
        const std::string name = std::filesystem::path(file.path).filename();
        Runtime::Current().files.ReadLater(file.folder, file.path,
                                           {this, [this, load, name](std::optional<ByteArray> content) {
                                                OnRead(load, name, std::move(content));
                                            }});
    }
}

// Work that has begun isn't stopped. Its callbacks see the flag and return before they touch the
// store or report.
void TextureStore::CancelLoading() {
    mQueue.clear();
    for (const auto& load : std::exchange(mLoads, {}))
        if (const auto running = load.lock()) running->isCancelled = true;
}

void TextureStore::OnRead(const std::shared_ptr<Load>& load, const std::string& fileName,
                          std::optional<ByteArray> content) {
    if (load->isCancelled) return;
    if (!content) {
        Trace("ERROR - TextureStore --> There is no file \"" + fileName + "\"");
        return OnFileDone(load);
    }
    if (fileName.ends_with(".xml")) {
        // "cards.xml" is kept as "cards", the same name that "cards.png" gets as a texture.
        // `AddLoadedAtlas` finds the picture by it.
        load->atlases.emplace(std::filesystem::path(fileName).stem(), std::move(*content));
        return OnFileDone(load);
    }
    // Must be worked out before the content moves into the job below. With a factor of 2, a JPEG
    // picture of 192 pixels to an inch gets 2 * 2 = 4.
    const double scale = mScaleFactor * PixelsToPoint(*content);
    // The job owns the content and a copy of the setting, so the worker needs nothing from the
    // store.
    auto makePage = [content = std::move(*content), hasSmallerCopies = mKeepsSmallerCopies] {
        return MakePage(DecodePicture(content), hasSmallerCopies);
    };
    Runtime::Current().workers.Run(std::move(makePage),
                                   {this, [this, load, fileName, scale](std::shared_ptr<TexturePage> page) {
                                        OnDecoded(load, fileName, std::move(page), scale);
                                    }});
}

void TextureStore::OnDecoded(const std::shared_ptr<Load>& load, const std::string& fileName,
                             std::shared_ptr<TexturePage> page, double scale) {
    if (load->isCancelled) return;
    // The page is null when `DecodePicture` gave no pixels.
    if (page) {
        Runtime::Current().stage.BringToDevice(page);
        AddTexture(std::filesystem::path(fileName).stem(),
                   std::make_shared<const Texture>(std::move(page), scale));
    } else {
        Trace("ERROR - TextureStore --> \"" + fileName + "\" is no picture");
    }
    OnFileDone(load);
}

void TextureStore::OnFileDone(const std::shared_ptr<Load>& load) {
    if (load->isCancelled) return;
    // Four files report 0.25, 0.5 and 0.75 here, and the fourth goes on to the atlases.
    if (++load->doneCount < load->fileCount) {
        load->onProgress(static_cast<double>(load->doneCount) / static_cast<double>(load->fileCount));
        return;
    }
    // The atlases come before the last report, so that whoever waits for the 1 finds their
    // textures.
    for (const auto& [name, description] : load->atlases) AddLoadedAtlas(name, description);
    load->onProgress(1);
}

void TextureStore::AddLoadedAtlas(const std::string& name, const ByteArray& description) {
    pugi::xml_document document;
    // This pointer keeps the picture alive when it is removed from the store below.
    const TexturePointer picture = GetTexture(name);
    if (!document.load_buffer(description.data(), description.size()) || !picture) {
        Trace("ERROR - TextureStore --> The atlas \"" + name + "\" can't be read");
        return;
    }
    // The picture of an atlas is no texture of its own.
    RemoveTexture(name);
    AddAtlas(name, *picture, document);
}

void TextureStore::AddAtlas(const std::string& name, const Texture& picture,
                            const pugi::xml_document& description) {
    // Goes first, so that parts which the new description no longer names don't stay behind. The
    // caller must hold `picture` itself, as this may drop the store's pointer to it.
    RemoveAtlas(name);
    // With a factor of 1.5 and scale="2" this is 3. Without the attribute the factor stands alone.
    const double scale = mScaleFactor * description.document_element().attribute("scale").as_double(1);
    std::vector<std::string> names;
    for (const pugi::xml_node part : description.document_element().children("SubTexture")) {
        const auto read = [&part](const char* attribute, double otherwise = 0) {
            return part.attribute(attribute).as_double(otherwise);
        };
        const std::string partName = part.attribute("name").value();
        // Parts are clipped to the picture: if its region goes from 0 to 100, a part at x = 90
        // with a width of 20 keeps 10. Without a frame of its own, the part takes the clipped
        // size.
        const Rectangle region =
            Rectangle{read("x"), read("y"), read("width"), read("height")}.Intersect(picture.Region());
        const Rectangle frame{read("frameX"), read("frameY"), read("frameWidth", region.width),
                              read("frameHeight", region.height)};
        if (region.IsEmpty() || frame.IsEmpty()) {
            Trace("ERROR - TextureStore --> \"" + partName + "\" lies outside of the atlas \"" + name + "\"");
            continue;
        }
        // All parts share the picture's page. Other atlases may have a texture of the same name,
        // since each has its own entry below it.
        mTextures[partName][name] = std::make_shared<const Texture>(picture.Page(), region, frame, scale);
        names.push_back(partName);
    }
    mAtlases[name] = std::move(names);
}

TexturePointer TextureStore::GetTexture(std::string_view name) const {
    const auto found = mTextures.find(name);
    // The empty name sorts before all others, so a picture outside of any atlas wins, and then the
    // first atlas by name. `begin()` is valid because `Remove` leaves no empty map behind.
    return found == mTextures.end() ? nullptr : found->second.begin()->second;
}

std::vector<TexturePointer> TextureStore::GetTextures(std::string_view prefix) const {
    std::vector<TexturePointer> textures;
    // Names with the same prefix stand together in the map, so the walk can stop at the first that
    // doesn't fit.
    for (auto next = mTextures.lower_bound(prefix);
         next != mTextures.end() && next->first.starts_with(prefix); ++next)
        textures.push_back(next->second.begin()->second);
    return textures;
}

// The index counts in the order of the names as text: of "hit1", "hit10" and "hit2", index 1 is
// "hit10".
TexturePointer TextureStore::PickTexture(std::string_view prefix, std::size_t index) const {
    const std::vector<TexturePointer> textures = GetTextures(prefix);
    if (index < textures.size()) return textures[index];
    return ReplaceMissing("texture " + std::to_string(index) + " of \"" + std::string(prefix) + "\"");
}

std::vector<TexturePointer> TextureStore::GetAtlas(std::string_view name) const {
    std::vector<TexturePointer> textures;
    const auto atlas = mAtlases.find(name);
    if (atlas == mAtlases.end()) return textures;
    // `at` relies on every listed name having its entry under this atlas, which `AddAtlas` and
    // `RemoveAtlas` keep up together.
    for (const std::string& texture : atlas->second)
        textures.push_back(mTextures.at(texture).at(atlas->first));
    return textures;
}

std::vector<TexturePointer> TextureStore::PickFrames(std::string_view clip) const {
    std::vector<TexturePointer> frames = FindFrames(clip);
    if (frames.empty()) frames.push_back(ReplaceMissing("frame of \"" + std::string(clip) + "\""));
    return frames;
}

std::vector<TexturePointer> TextureStore::FindFrames(std::string_view clip) const {
    std::vector<TexturePointer> frames;
    // For "run" this takes "run" itself and "run01", but not "running1". The order is that of
    // text, so the numbers need leading zeros to play as counted.
    for (auto next = mTextures.lower_bound(clip); next != mTextures.end() && next->first.starts_with(clip);
         ++next)
        if (next->first.find_first_not_of("0123456789", clip.size()) == std::string::npos)
            frames.push_back(next->second.begin()->second);
    return frames;
}

TexturePointer TextureStore::ReplaceMissing(const std::string& what) const {
    // `insert` tells whether the text is new, so a lookup repeated in each frame logs only once.
    if (mMissing.insert(what).second) Trace("ERROR - TextureStore --> There is no " + what);
    return PlaceholderTexture();
}

void TextureStore::Remove(std::string_view texture, const std::string& atlas) {
    const auto found = mTextures.find(texture);
    if (found == mTextures.end()) return;
    found->second.erase(atlas);
    // A name without textures must go, since the lookups take the first entry without checking for
    // one.
    if (found->second.empty()) mTextures.erase(found);
}

void TextureStore::RemoveAtlas(std::string_view name) {
    const auto found = mAtlases.find(name);
    if (found == mAtlases.end()) return;
    // The entry is erased only after the loop, which reads the names and the key out of it.
    for (const std::string& texture : found->second) Remove(texture, found->first);
    mAtlases.erase(found);
}

}  // namespace platform
