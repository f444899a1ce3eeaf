// Loads every file that the game reads, from its own folder or from content hosts.
//
// Each accepted load answers once, in a later frame: with its content, or with null when it failed for good.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <pugixml.hpp>
#include <string>

#include "platform/event/EventDispatcher.hpp"
#include "platform/record/Value.hpp"
#include "tovraToolKit/net/LoaderFileGroup.hpp"

namespace platform {
class Texture;
}

namespace tovra {

// Smaller is served first.
enum class LoaderPriority { IMMEDIATE, HIGH, MEDIUM, LOW, BACKGROUND };

struct LoadOptions {
    std::int32_t resourceId = -1;  // for the loader's events
    LoaderPriority priority = LoaderPriority::MEDIUM;
    bool isForeground = false;  // counts in the progress
    bool isCompressed = false;
    bool isEncoded = false;  // for the data-file transform
};

using XmlDocument = std::shared_ptr<const pugi::xml_document>;
using FileContent = std::shared_ptr<const platform::ByteArray>;
using Picture = std::shared_ptr<const platform::Texture>;

// A file of a group: one of these, as its type says.
struct LoadedFile {
    FileContent bytes;
    XmlDocument document;
    Picture picture;
};

class ILoader : public platform::EventDispatcher, public platform::IDisposable {
public:
    using XmlHandler = platform::Callback<void(const XmlDocument& document)>;
    using ByteHandler = platform::Callback<void(const FileContent& content)>;
    using ImageHandler = platform::Callback<void(const Picture& picture)>;
    // By the resource ids of the group; null as soon as one file fails, be it that it can't be parsed.
    using GroupContents = std::shared_ptr<const std::map<std::uint32_t, LoadedFile>>;
    using GroupHandler = platform::Callback<void(const GroupContents& contents)>;

    // A load is refused, with false, for an empty path or handler only. Paths are lower-cased, queries
    // included, and so are URLs that begin with http:// or https://; those with file:/// keep their case.
    virtual bool LoadByte(const std::string& path, ByteHandler handler, LoadOptions options = {}) = 0;
    // The extensions .cebd, .cbd and .ebd say how the document is packed.
    virtual bool LoadXML(const std::string& path, XmlHandler handler, LoadOptions options = {}) = 0;
    virtual bool LoadImage(const std::string& path, ImageHandler handler, LoadOptions options = {}) = 0;
    virtual bool MassLoadFile(const LoaderFileGroup& files, GroupHandler handler,
                              LoadOptions options = {}) = 0;

    // Answers the running loads of the path with failure. Those that still wait for their turn go on.
    virtual void CancelLoading(const std::string& path) = 0;
    // Drops every load unanswered.
    virtual void Stop() = 0;
};

}  // namespace tovra
