/*
 * Turns lists of libraries, resources and downloads into plain text reports. Each report writes a
 * heading, then a line per entry, then totals, and shares the small helpers for titles, sizes and
 * id lists. Nothing is kept between calls and nothing is changed, so a report shows the state its
 * arguments have at that moment. Pointers are followed without a check: no entry may be null, and
 * a listed resource needs its library, except in the list of running downloads, where its id is
 * enough.
 */
#include "framework/resource/ResourceReports.hpp"

#include <algorithm>
#include <boost/algorithm/string/join.hpp>
#include <numeric>
#include <sstream>

#include "framework/resource/DownloadManager.hpp"
#include "platform/base/Text.hpp"

namespace framework {

namespace {

// Takes a double so that the division keeps its fraction: 1536 bytes become 1.5.
std::string Kilobytes(double bytes) { return platform::NumberToText(bytes / 1024); }
std::string Title(const std::string& text) { return "------------ [" + text + "] ------------\n"; }
constexpr const char* END = "------------\n";

// Keeps a field from looking blank in the report when a resource has no symbol name.
std::string OrNull(const std::string& text) { return text.empty() ? "null" : text; }

// Accepts whatever can be looped over as ids. The ids 7 and 12 give "7,12", and an empty list
// gives an empty text.
std::string JoinIds(const auto& ids) {
    std::vector<std::string> texts;
    for (const std::int32_t id : ids) texts.push_back(std::to_string(id));
    return boost::join(texts, ",");
}

// What was loaded for a resource, as far as it can be told.
double SizeOf(const ResourceContent& content) {
    // Four bytes for each pixel of the present size, so a visual of 100 x 50 counts as 20000. Raw
    // bytes are added on top, and a content with neither counts as 0.
    const double visual = content.visual ? content.visual->Width() * content.visual->Height() * 4 : 0;
    return visual + (content.bytes ? static_cast<double>(content.bytes->size()) : 0);
}

// The flag is a pointer to a member, so one function sums the loaded and the failed libraries
// alike. The start value 0.0 makes the sum a double; with a plain 0 each partial sum would be cut
// to an int.
template <class Info>
double SumSizes(const std::vector<std::shared_ptr<Info>>& libraries, bool Info::*flag) {
    return std::accumulate(libraries.begin(), libraries.end(), 0.0, [&](double sum, const auto& library) {
        return sum + ((*library).*flag ? library->fileSize : 0);
    });
}

}  // namespace

std::string ReportLibraries(const std::string& manager, const std::vector<LibraryPointer>& libraries) {
    std::ostringstream text;
    text << std::boolalpha << "Dump Library list for " << manager << ":\n" << Title("LIBRARY");
    for (std::size_t i = 0; i < libraries.size(); ++i) {
        const LibraryInfo& library = *libraries[i];
        // The Id is only the position in the given list. The ids of resources are those under Link
        // RId.
        text << " Id:" << i << " Loaded:" << library.isLoaded << " Failed:" << library.downloadFailed
             << " Link RId:[" << JoinIds(library.resources)
             << "] File size(Ko):" << Kilobytes(library.fileSize) << " Path:" << library.path << '\n';
    }
    const auto count = libraries.size();
    const auto loaded = std::ranges::count(libraries, true, &LibraryInfo::isLoaded);
    // Failures are set against the loaded libraries, not against the total: 5 libraries with 4
    // loaded and 1 failed give 4/5 and then 1/4. A file counts as versioned when its size is above
    // 0. The memory estimate covers the bare structures, without the texts and lists they own.
    text << Title("OVERALL") << " Total (unique file) : " << count << "\n Loaded : " << loaded << '/' << count
         << "\n Failed (failed/loaded) : "
         << std::ranges::count(libraries, true, &LibraryInfo::downloadFailed) << '/' << loaded
         << "\n Versionned files : "
         << std::ranges::count_if(libraries, [](const auto& library) { return library->fileSize > 0; }) << '/'
         << count << '\n'
         << Title("SIZE") << " Loaded size(Ko) : " << Kilobytes(SumSizes(libraries, &LibraryInfo::isLoaded))
         << "\n Failed size(Ko) : " << Kilobytes(SumSizes(libraries, &LibraryInfo::downloadFailed))
         << "\n Estimate memory size(Ko) : " << Kilobytes(static_cast<double>(count * sizeof(LibraryInfo)))
         << '\n'
         << END;
    return text.str();
}

// The number of libraries comes from the caller, since several resources can share one file and
// the list alone doesn't show how many files there are.
std::string ReportResources(const std::string& manager, const std::vector<ResourcePointer>& resources,
                            std::size_t libraryCount) {
    std::ostringstream text;
    text << std::boolalpha << "Dump Resource list for " << manager << ":\n" << Title("RESOURCE");
    double contentSize = 0;
    for (const ResourcePointer& resource : resources) {
        text << " Id:" << resource->id << " Loaded:" << resource->isLoaded
             << " Failed:" << resource->downloadFailed << " SymbolName:" << OrNull(resource->symbolName)
             << " File size(Ko):" << Kilobytes(resource->library->fileSize)
             << " Path:" << resource->library->path << '\n';
        // Added up per resource, so a content that two resources share is counted twice.
        contentSize += SizeOf(resource->content);
    }
    const auto count = resources.size();
    const auto loaded = std::ranges::count(resources, true, &ResourceInfo::isLoaded);
    text << Title("OVERALL") << " Total : " << count << "\n Loaded : " << loaded << '/' << count
         << "\n Failed (failed/loaded) : "
         << std::ranges::count(resources, true, &ResourceInfo::downloadFailed) << '/' << loaded
         << "\n Unique file : " << libraryCount << '\n'
         << Title("SIZE")
         << " Estimate memory size(Ko) : " << Kilobytes(static_cast<double>(count * sizeof(ResourceInfo)))
         << "\n Approximate and inacurate cache size** (Ko) : " << Kilobytes(contentSize)
         << "\n ** The memory that contents use. What is shown counts as width x height x 4 bytes,"
            "\n    so this is a coarse approximation.\n"
         << END;
    return text.str();
}

// The place of a list within the waiting ones is its priority, and a level without entries still
// gets its title, with COUNT:0.
std::string ReportDownloads(const std::string& manager, const std::vector<ResourcePointer>& running,
                            const std::vector<std::vector<ResourcePointer>>& waiting) {
    std::vector<std::int32_t> ids;
    for (const ResourcePointer& resource : running) ids.push_back(resource->id);
    std::ostringstream text;
    text << "Dump DownloadManager for " << manager << ":\n"
         << Title("DOWNLOADING") << " Resource list : " << JoinIds(ids)
         << "\n Max simultaneous download : " << DownloadManager::MAX_SIMULTANEOUS_DOWNLOADS << '\n'
         << Title("QUEUED");
    std::size_t count = 0;
    for (std::size_t level = 0; level < waiting.size(); ++level) {
        text << Title("PRIORITY: " + std::to_string(level) +
                      " COUNT:" + std::to_string(waiting[level].size()));
        for (const ResourcePointer& resource : waiting[level])
            text << " Id:" << resource->id << " SymbolName:" << OrNull(resource->symbolName)
                 << " File size(Ko):" << Kilobytes(resource->library->fileSize)
                 << " Path:" << resource->library->path << '\n';
        // Running downloads stay out of this count: levels with 2, 0 and 3 entries give 5.
        count += waiting[level].size();
    }
    text << Title("SIZE")
         << " Estimate memory size(Ko) : " << Kilobytes(static_cast<double>(count * sizeof(LibraryInfo)))
         << '\n'
         << END;
    return text.str();
}

}  // namespace framework
