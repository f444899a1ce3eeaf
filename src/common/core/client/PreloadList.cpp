/*
 * Reads a list of paths and loads the files one after the other. OnListLoaded fills mPaths;
 * CallPreload takes the first path and is called again when that load has ended, until no path is
 * left.
 */
#include "common/core/client/PreloadList.hpp"

#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "platform/base/Bytes.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace common {

void PreloadList::StartPreloading() {
    ManagerA::LoaderManager->LoadByte("config/preload.txt", {this, &PreloadList::OnListLoaded});
}

void PreloadList::OnListLoaded(const tovra::FileContent& list) {
    if (!list) return DispatchEvent(EngineEvent(EngineEvent::PRELOAD_FAILED));
    constexpr std::string_view LINE_END = "\r\n";
    std::string_view text = platform::AsText(*list);
    // Only text that "\r\n" ends becomes a path, and empty lines are skipped. Paths are copied, as
    // text is just a view of the file's content.
    for (std::size_t end; (end = text.find(LINE_END)) != text.npos; text.remove_prefix(end + LINE_END.size()))
        if (end > 0) mPaths.emplace_back(text.substr(0, end));
    CallPreload();
    DispatchEvent(EngineEvent(EngineEvent::PRELOAD_SUCCESS));
}

void PreloadList::CallPreload() {
    if (mPaths.empty()) return;
    // Copied, as pop_front destroys the entry while the callback below still needs the name.
    const std::string path = mPaths.front();
    mPaths.pop_front();
    const auto onLoaded = [this, path](const tovra::FileContent& content) {
        if (!content)
            tovra::Log::Report("PreloadList::CallPreload", "Fail to preload a file: " + path,
                               tovra::Log::INFO);
        CallPreload();
    };
    ManagerA::LoaderManager->LoadByte(path, {this, onLoaded},
                                      {.resourceId = 0, .priority = tovra::LoaderPriority::BACKGROUND});
}

}  // namespace common
