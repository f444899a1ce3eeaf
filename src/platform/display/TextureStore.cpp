#include "platform/display/TextureStore.hpp"

#include <SDL_image.h>

#include <pugixml.hpp>

#include "platform/Runtime.hpp"
#include "platform/base/Trace.hpp"
#include "platform/loop/MainLoop.hpp"
#include "platform/loop/Workers.hpp"

namespace platform {

Pixels DecodePicture(std::span<const std::byte> content) {
    const Pixels decoded(IMG_Load_RW(SDL_RWFromConstMem(content.data(), static_cast<int>(content.size())), 1));
    return Pixels(decoded ? SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr);
}

// One call of `LoadQueue`. Atlases are cut when all pictures are there.
struct TextureStore::Load {
    std::size_t fileCount;
    std::size_t filesLeft;
    std::map<std::string, ByteArray> atlases;
    ProgressCallback onProgress;
};

void TextureStore::LoadQueue(ProgressCallback onProgress) {
    const std::vector<File> files = std::exchange(mQueue, {});
    const auto load = std::make_shared<Load>(Load{files.size(), files.size(), {}, std::move(onProgress)});
    if (files.empty()) {
        Runtime::Current().loop.CallLater(0, {this, [load] { load->onProgress(1); }});
        return;
    }
    for (const File& file : files) {
        const std::string name = std::filesystem::path(file.path).filename();
        Runtime::Current().files.ReadLater(file.folder, file.path,
                                           {this, [this, load, name](std::optional<ByteArray> content) {
                                                OnRead(load, name, std::move(content));
                                            }});
    }
}

void TextureStore::OnRead(const std::shared_ptr<Load>& load, const std::string& fileName,
                          std::optional<ByteArray> content) {
    const std::string name = std::filesystem::path(fileName).stem();
    if (!content) {
        Trace("ERROR - TextureStore --> There is no file \"" + fileName + "\"");
        return OnFileDone(load);
    }
    if (fileName.ends_with(".xml")) {
        load->atlases.emplace(name, std::move(*content));
        return OnFileDone(load);
    }
    Runtime::Current().workers.Run([content = std::move(*content)] { return DecodePicture(content); },
                                   {this, [this, load, name, fileName](Pixels pixels) {
                                        if (pixels)
                                            AddTexture(name, std::make_shared<Texture>(
                                                                 std::make_shared<TexturePage>(std::move(pixels)),
                                                                 mScaleFactor));
                                        else
                                            Trace("ERROR - TextureStore --> \"" + fileName + "\" is no picture");
                                        OnFileDone(load);
                                    }});
}

void TextureStore::OnFileDone(const std::shared_ptr<Load>& load) {
    --load->filesLeft;
    if (load->filesLeft > 0) {
        load->onProgress(1 - static_cast<double>(load->filesLeft) / static_cast<double>(load->fileCount));
        return;
    }
    for (const auto& [name, description] : load->atlases) AddAtlas(name, description);
    load->onProgress(1);
}

void TextureStore::AddAtlas(const std::string& name, const ByteArray& description) {
    pugi::xml_document document;
    const TexturePointer whole = GetTexture(name);
    if (!document.load_buffer(description.data(), description.size()) || !whole) {
        Trace("ERROR - TextureStore --> The atlas \"" + name + "\" can't be read");
        return;
    }
    std::vector<std::string>& names = mAtlases[name];
    for (const pugi::xml_node part : document.first_child().children("SubTexture")) {
        const auto read = [&part](const char* attribute, double otherwise = 0) {
            return part.attribute(attribute).as_double(otherwise);
        };
        const Rectangle region{read("x"), read("y"), read("width"), read("height")};
        const Rectangle frame{read("frameX"), read("frameY"), read("frameWidth", region.width),
                              read("frameHeight", region.height)};
        names.push_back(part.attribute("name").value());
        mTextures[names.back()] = std::make_shared<Texture>(whole->SharedPage(), region, frame, mScaleFactor);
    }
    // The picture itself is no texture of its own.
    mTextures.erase(name);
}

TexturePointer TextureStore::GetTexture(std::string_view name) const {
    const auto found = mTextures.find(name);
    return found == mTextures.end() ? nullptr : found->second;
}

std::vector<TexturePointer> TextureStore::GetTextures(std::string_view prefix) const {
    std::vector<TexturePointer> textures;
    for (auto next = mTextures.lower_bound(prefix); next != mTextures.end() && next->first.starts_with(prefix);
         ++next)
        textures.push_back(next->second);
    return textures;
}

void TextureStore::RemoveTexture(std::string_view name) {
    const auto found = mTextures.find(name);
    if (found != mTextures.end()) mTextures.erase(found);
}

void TextureStore::RemoveAtlas(std::string_view name) {
    const auto found = mAtlases.find(name);
    if (found == mAtlases.end()) return;
    for (const std::string& texture : found->second) RemoveTexture(texture);
    mAtlases.erase(found);
}

}  // namespace platform
