// A zip archive made of (name, content). Names of folders end with '/'.
#pragma once

#include <zip.h>

#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "platform/record/Value.hpp"

namespace test {

// Writes the archive into a memory source of libzip and then copies the bytes out.
inline platform::ByteArray Zip(const std::vector<std::pair<std::string, std::string>>& entries) {
    zip_source_t* const target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    // zip_close gives up the archive's reference to the source. This second one keeps the bytes
    // readable afterwards, until zip_source_free.
    zip_source_keep(target);
    zip_t* const archive = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
    for (const auto& [name, content] : entries)
        if (name.ends_with('/'))
            zip_dir_add(archive, name.c_str(), 0);
        else
            zip_file_add(archive, name.c_str(), zip_source_buffer(archive, content.data(), content.size(), 0),
                         0);
    // The contents are read only here, from the caller's strings, which were not copied. Before
    // this call the target has no archive to measure or read.
    if (zip_close(archive) != 0) throw std::runtime_error("The archive can't be made");

    zip_stat_t stat;
    zip_source_stat(target, &stat);
    platform::ByteArray data(stat.size);
    zip_source_open(target);
    zip_source_read(target, data.data(), data.size());
    zip_source_close(target);
    zip_source_free(target);
    return data;
}

}  // namespace test
