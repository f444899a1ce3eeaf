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
class DisplayObject;
class Texture;
}  // namespace platform

namespace tovra {

class ApplicationDomain;

// In the order in which loads are served.
enum class LoaderPriority { IMMEDIATE, HIGH, MEDIUM, LOW, BACKGROUND };

struct LoadOptions {
    std::int32_t resourceId = -1;  // handed on in the loader's events
    LoaderPriority priority = LoaderPriority::MEDIUM;
    bool isForeground = false;  // counts in the progress that players see
    bool isCompressed = false;
    bool isEncoded = false;    // the file is enciphered: see Transformer.hpp
    bool keepsPixels = false;  // pictures and movies can be painted on: their pages are `Canvas`es
};

using XmlDocument = std::shared_ptr<const pugi::xml_document>;
using FileContent = std::shared_ptr<const platform::ByteArray>;
using Picture = std::shared_ptr<const platform::Texture>;
using Movie = std::shared_ptr<platform::DisplayObject>;

// A file of a group. Its type says which of these members it fills.
struct LoadedFile {
    FileContent bytes;
    XmlDocument document;
    Picture picture;
    Movie movie;
};

class ILoader : public platform::EventDispatcher, public platform::IDisposable {
public:
    using XmlHandler = platform::Callback<void(const XmlDocument& document)>;
    using ByteHandler = platform::Callback<void(const FileContent& content)>;
    using ImageHandler = platform::Callback<void(const Picture& picture)>;
    using MovieHandler = platform::Callback<void(const Movie& movie)>;
    // The files by their resource ids. Null as soon as one file fails, even if it only can't be parsed.
    using GroupContents = std::shared_ptr<const std::map<std::uint32_t, LoadedFile>>;
    using GroupHandler = platform::Callback<void(const GroupContents& contents)>;

    // A load is refused, with false, only if its path or its handler is empty. Paths are lower-cased, queries
    // included, and so are URLs that begin with http:// or https://. Those with file:/// keep their case.
    virtual bool LoadByte(const std::string& path, ByteHandler handler, LoadOptions options = {}) = 0;
    // The extensions .cebd, .cbd and .ebd say how the document is packed.
    virtual bool LoadXML(const std::string& path, XmlHandler handler, LoadOptions options = {}) = 0;
    virtual bool LoadImage(const std::string& path, ImageHandler handler, LoadOptions options = {}) = 0;
    // Gives what a movie or a picture shows by itself; a picture may be packed like a document. The clips of
    // a movie join the domain, if one is given: see ApplicationDomain.hpp, which also tells of which files a
    // movie ("….qmv") is made.
    virtual bool LoadQmv(const std::string& path, MovieHandler handler, LoadOptions options = {},
                         std::shared_ptr<ApplicationDomain> domain = nullptr) = 0;
    virtual bool MassLoadFile(const LoaderFileGroup& files, GroupHandler handler,
                              LoadOptions options = {}) = 0;

    // Tells those who wait for the path that it failed, if its loading has begun. Loads that still wait for
    // their turn go on.
    virtual void CancelLoading(const std::string& path) = 0;
    // Drops every load. Their handlers are never called.
    virtual void Stop() = 0;
};

}  // namespace tovra
