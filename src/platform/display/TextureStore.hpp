// Loads pictures and atlases in the background, and keeps them under their names until they are removed or
// the store goes.
//
// A picture is kept under its file's name without folder and extension. An atlas is an XML file beside a
// picture of the same name: <TextureAtlas><SubTexture name="…" x="" y="" width=""
// height=""/>…</TextureAtlas>, where frameX, frameY, frameWidth and frameHeight tell of empty room that was
// cut off. `scale` of <TextureAtlas> gives its pixels to a point of the stage; a JPEG picture tells them
// itself.
#pragma once

#include <map>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "platform/display/Texture.hpp"
#include "platform/files/FileSystem.hpp"

namespace pugi {
class xml_document;
}

namespace platform {

class TextureStore : public Object {
public:
    using ProgressCallback = Callback<void(double ratio)>;

    // How many pixels make a point of the stage, for what is loaded from now on.
    void SetScaleFactor(double factor) { mScaleFactor = factor; }
    // For pictures that are often drawn far smaller than they are: they stay smooth, for a third more memory.
    void KeepSmallerCopies(bool keepsThem = true) { mKeepsSmallerCopies = keepsThem; }

    void Enqueue(Folder folder, std::string path) { mQueue.push_back({folder, std::move(path)}); }
    // Loads what was enqueued, and reports from later frames. The last report is exactly 1; files that can't
    // be read are logged and left out.
    void LoadQueue(ProgressCallback onProgress);
    // Empties the queue, and drops what is being loaded. Nothing more is reported.
    void CancelLoading();

    // Null if there is no such texture.
    TexturePointer GetTexture(std::string_view name) const;
    // All whose names begin with a prefix, in the order of their names.
    std::vector<TexturePointer> GetTextures(std::string_view prefix) const;
    // One of the textures whose names begin with the prefix. If there is none, the placeholder, and one line
    // in the log.
    TexturePointer PickTexture(std::string_view prefix, std::size_t index = 0) const;
    // The frames of a clip: the textures named like it, with nothing but digits behind. If there are none,
    // the placeholder, and one line in the log.
    std::vector<TexturePointer> PickFrames(std::string_view clip) const;
    // Finds the frames of a clip as `PickFrames` does, but gives an empty list if there are none, and logs
    // nothing.
    std::vector<TexturePointer> FindFrames(std::string_view clip) const;
    bool HasAtlas(std::string_view name) const { return mAtlases.contains(name); }
    // All textures of an atlas, in the order of its description.
    std::vector<TexturePointer> GetAtlas(std::string_view name) const;

    // A texture added here is found before those of the same name in atlases.
    void AddTexture(const std::string& name, TexturePointer texture) {
        mTextures[name][""] = std::move(texture);
    }
    // Cuts an atlas out of its picture. It takes the place of an atlas of the same name.
    void AddAtlas(const std::string& name, const Texture& picture, const pugi::xml_document& description);
    void RemoveTexture(std::string_view name) { Remove(name, ""); }
    // Removes an atlas with its textures. Those of the same name in other atlases stay.
    void RemoveAtlas(std::string_view name);

private:
    struct File {
        Folder folder;
        std::string path;
    };
    struct Load;

    void OnRead(const std::shared_ptr<Load>& load, const std::string& fileName,
                std::optional<ByteArray> content);
    void OnDecoded(const std::shared_ptr<Load>& load, const std::string& fileName,
                   std::shared_ptr<TexturePage> page, double scale);
    void OnFileDone(const std::shared_ptr<Load>& load);
    void AddLoadedAtlas(const std::string& name, const ByteArray& description);
    TexturePointer ReplaceMissing(const std::string& what) const;
    void Remove(std::string_view texture, const std::string& atlas);

    double mScaleFactor = 1;
    bool mKeepsSmallerCopies = false;
    std::vector<File> mQueue;
    std::vector<std::weak_ptr<Load>> mLoads;
    // The textures by name, then by atlas. The atlas is "" for pictures outside of any.
    std::map<std::string, std::map<std::string, TexturePointer>, std::less<>> mTextures;
    // The names of the textures of each atlas.
    std::map<std::string, std::vector<std::string>, std::less<>> mAtlases;
    mutable std::set<std::string> mMissing;  // names that were looked for in vain, and logged
};

// Null when the content is no picture. Callable from any thread. The game's own files hold their colours as
// `Pixels` do; those from elsewhere don't, and need `MultiplyByOpacity`.
Pixels DecodePicture(std::span<const std::byte> content);

}  // namespace platform
