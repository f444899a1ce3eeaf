// What a resource manager knows of each resource, and of each file that resources come from.
#pragma once

#include <cstdint>
#include <memory>
#include <set>
#include <string>

#include "platform/display/DisplayObject.hpp"
#include "platform/sound/Sound.hpp"
#include "tovraToolKit/display/ApplicationDomain.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace framework {

enum class EFileType {
    VISUAL,  // a clip of a movie, or, without a symbol's name, what a movie or a picture shows by itself
    BINARY,
    SOUND,
};

// What has come of a resource. Its type says which of these members it fills.
struct ResourceContent {
    platform::DisplayPointer visual;
    tovra::FileContent bytes;
    std::shared_ptr<platform::Sound> sound;

    explicit operator bool() const { return visual || bytes || sound; }
};

// A file, which is loaded once for all its resources.
struct LibraryInfo {
    // Among the bytes to load, a file counts once, until its library is unloaded.
    enum class Size : std::uint8_t { NOT_COUNTED, TO_LOAD, DONE };

    std::string path;
    std::int32_t fileSize = 0;  // in bytes; 0 if it isn't known before the file is loaded
    std::set<std::int32_t> resources;
    std::shared_ptr<tovra::ApplicationDomain> appDomain;  // takes the file's clips
    bool isLoaded = false;
    bool downloadFailed = false;  // for good: until the library is deleted
    Size foregroundSize = Size::NOT_COUNTED;
    Size backgroundSize = Size::NOT_COUNTED;
};
using LibraryPointer = std::shared_ptr<LibraryInfo>;

struct ResourceInfo {
    std::int32_t id = 0;
    LibraryPointer library;
    std::string symbolName;  // the clip of the library; empty if the resource is the whole file
    EFileType fileType = EFileType::VISUAL;

    tovra::LoaderPriority priority{};  // the priority of the last request
    bool isPending = false;            // the resource waits for its file
    bool isLoaded = false;             // the resource has got an answer, be it a failure
    bool downloadFailed = false;
    // One of these is there once the resource has its content. A sound has it as soon as it begins to load.
    std::shared_ptr<const tovra::ApplicationDomain> symbols;  // makes the clips
    ResourceContent content;

    bool IsCached() const { return symbols || content; }
    bool IsSymbol() const { return fileType == EFileType::VISUAL && !symbolName.empty(); }
};
using ResourcePointer = std::shared_ptr<ResourceInfo>;

}  // namespace framework
