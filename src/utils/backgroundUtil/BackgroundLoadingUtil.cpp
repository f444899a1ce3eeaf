/*
 * Looks for a picture that is still in use before loading it from storage, and remembers it by
 * name through a weak pointer, so this map keeps no picture alive.
 */
#include "utils/backgroundUtil/BackgroundLoadingUtil.hpp"

#include <map>

#include "platform/Runtime.hpp"
#include "platform/display/TextureStore.hpp"
#include "platform/loop/MainLoop.hpp"

namespace utils {

using platform::TexturePointer;

namespace {

// The pictures that some screen shows now.
std::map<std::string, std::weak_ptr<const platform::Texture>> sShown;

}  // namespace

void LoadBackground(const std::string& name, platform::Callback<void(TexturePointer)> onLoaded) {
    if (const TexturePointer shown = sShown[name].lock()) {
        // Even a picture at hand is passed on through the loop, so callers meet the same order in
        // both cases. The capture keeps it alive until then.
        platform::Runtime::Current().loop.CallLater(0, {platform::UNOWNED, [=] { onLoaded(shown); }});
        return;
    }
    const auto store = platform::Make<platform::TextureStore>();
    store->Enqueue(platform::Folder::STORAGE, "asset/misc/menubackground/" + name + ".png");
    // The handler holds the store until all is loaded.
    store->LoadQueue({platform::UNOWNED, [=](double ratio) {
                          // Calls before the ratio reaches 1 only report progress.
                          if (ratio < 1) return;
                          const TexturePointer texture = store->GetTexture(name);
                          sShown[name] = texture;
                          onLoaded(texture);
                      }});
}

}  // namespace utils
