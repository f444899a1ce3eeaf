/*
 * Reads zip entries through libzip straight from a byte array in memory. Open ties the library's
 * handle to the array and keeps both together in the object; the other methods ask that handle by
 * index.
 */
#include "platform/data/ZipArchive.hpp"

namespace platform {

std::optional<ZipArchive> ZipArchive::Open(ByteArray data) {
    if (data.empty()) return std::nullopt;  // the library would see an archive without entries
    // With 0 the library neither copies nor frees the bytes. They must stay in place while the
    // archive is open, also when the array is moved below.
    zip_source_t* const source = zip_source_buffer_create(data.data(), data.size(), 0, nullptr);
    Archive archive(zip_open_from_source(source, ZIP_RDONLY, nullptr));
    if (!archive) {
        // The archive takes over the source only when opening succeeds.
        zip_source_free(source);
        return std::nullopt;
    }
    return ZipArchive(std::move(data), std::move(archive));
}

std::size_t ZipArchive::Count() const {
    return static_cast<std::size_t>(zip_get_num_entries(mArchive.get(), 0));
}

std::string ZipArchive::Name(std::size_t index) const {
    const char* const name = zip_get_name(mArchive.get(), index, 0);
    return name ? name : "";
}

std::optional<ByteArray> ZipArchive::Read(std::size_t index, std::size_t limit) const {
    zip_stat_t stat;
    // The limit is tested before memory is taken for the content.
    if (zip_stat_index(mArchive.get(), index, 0, &stat) != 0 || stat.size > limit) return std::nullopt;
    const Handle<zip_file_t, zip_fclose> file(zip_fopen_index(mArchive.get(), index, 0));
    if (!file) return std::nullopt;
    ByteArray content(stat.size);
    std::byte beyond;  // reading to the very end lets the library check the sum
    // The second read must give exactly 0: 1 would mean more content than stated, and -1 a failed
    // check.
    if (zip_fread(file.get(), content.data(), content.size()) != static_cast<zip_int64_t>(content.size()) ||
        zip_fread(file.get(), &beyond, 1) != 0)
        return std::nullopt;
    return content;
}

}  // namespace platform
