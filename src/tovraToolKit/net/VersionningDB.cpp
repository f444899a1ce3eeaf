/*
 * Keeps the file records in one vector, in the order of adding, and finds them through a map from
 * lower-case path to position. Reading and pushing both go through Add, which keeps the two in
 * step. Sorted orders and the total weight are worked out from the records when asked for, so
 * changing a record leaves nothing stale.
 */
#include "tovraToolKit/net/VersionningDB.hpp"

#include <algorithm>
#include <numeric>

#include "platform/amf/Amf.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/base/Text.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"
#include "tovraToolKit/util/ZephyrPlayerInfo.hpp"

namespace tovra {

namespace {

// The shipped form: a zlib stream with one AMF3 object. All records stand in one byte array, each as size,
// version, priority (32 bits each), loaded (8 bits) and path; the lists hold their places in it, and their
// numbers by path and by priority.
constexpr const char* ALIAS = "com.ziruvurizor.Engine.Net.VersionningDB";

// Sorts positions instead of records, so the places that the map holds stay valid. The sort is
// stable: files with equal keys keep the order in which they were added. Priorities 5, 1, 5 give
// 1, 0, 2.
template <class Key>
std::vector<std::int32_t> SortedNumbers(const std::vector<VersionnedFileInfo>& files, Key key) {
    std::vector<std::int32_t> numbers(files.size());
    std::iota(numbers.begin(), numbers.end(), 0);
    std::ranges::stable_sort(
        numbers, {}, [&](std::int32_t number) { return key(files[static_cast<std::size_t>(number)]); });
    return numbers;
}

std::vector<std::int32_t> NumbersByPriority(const std::vector<VersionnedFileInfo>& files) {
    return SortedNumbers(files, [](const auto& file) { return file.priority; });
}

platform::Value ToValue(std::vector<std::int32_t> numbers) {
    return std::make_shared<platform::ValueVector>(platform::ValueVector{std::move(numbers)});
}

}  // namespace

// Uses only the record array. The index lists and the total that Write stores beside it are not
// read, since Add builds the map anew.
std::optional<VersionningDB> VersionningDB::Read(std::span<const std::byte> data) {
    const auto content = platform::Inflate(data);
    const auto value = content ? platform::ReadAmf(*content) : std::nullopt;
    // Each step passes a null on, so the one check below covers a bad stream, a value of another
    // kind and a missing member.
    const auto* const object = value ? value->TryGet<std::shared_ptr<platform::ValueObject>>() : nullptr;
    const auto* const member = object ? (*object)->Find("mFileDatabase") : nullptr;
    const auto* const records = member ? member->TryGet<std::shared_ptr<platform::ByteArray>>() : nullptr;
    if (!records) return std::nullopt;

    VersionningDB database;
    platform::ByteReader reader(**records);
    // An empty array gives an empty database, not a failure. The fields must be read in the order
    // in which Write puts them.
    while (reader.Remaining() > 0) {
        VersionnedFileInfo file;
        file.size = reader.ReadInt32();
        file.version = reader.ReadUint32();
        file.priority = reader.ReadInt32();
        file.isLoaded = reader.ReadByte() != 0;
        file.path = reader.ReadText();
        database.Add(std::move(file));
    }
    // One failed read drops the whole database, including the records that were read well.
    if (reader.HasFailed()) return std::nullopt;
    return database;
}

platform::ByteArray VersionningDB::Write() const {
    platform::ByteWriter records;
    std::vector<std::int32_t> offsets;
    for (const VersionnedFileInfo& file : mFiles) {
        // Taken before the record is written, so it marks the record's first byte. The first
        // offset is 0, and the second is 13 plus the bytes that WriteText wrote for the first
        // path.
        offsets.push_back(static_cast<std::int32_t>(records.Bytes().size()));
        records.WriteInt32(file.size);
        records.WriteUint32(file.version);
        records.WriteInt32(file.priority);
        records.WriteByte(file.isLoaded);
        records.WriteText(file.path);
    }
    const auto object = std::make_shared<platform::ValueObject>();
    object->alias = ALIAS;
    object->isDynamic = false;
    object->members = {
        {"mFileDatabase", std::make_shared<platform::ByteArray>(records.Take())},
        {"mFileIdxList", ToValue(offsets)},
        {"mFilePathListPtr",
         ToValue(SortedNumbers(mFiles, [](const auto& file) { return platform::ToLower(file.path); }))},
        {"mFilePriorityListPtr", ToValue(NumbersByPriority(mFiles))},
        {"mTotalWeight", platform::ToInt32(static_cast<double>(TotalFilesWeight()))},
    };
    // Counts the members, so it has to come after they are set.
    object->sealedCount = object->members.size();
    return platform::Compress(platform::WriteAmf<platform::Value>(object));
}

void VersionningDB::Push(std::string path, std::int32_t size, std::uint32_t version, std::int32_t priority) {
    Add({std::move(path), size, version, priority});
}

// The map entry comes first: it needs the size before the push as the new position, and the path
// before it is moved away. For a path that is already known, emplace keeps the old entry, so
// lookups go on finding the first record while the list holds both.
void VersionningDB::Add(VersionnedFileInfo file) {
    mIndexByPath.emplace(platform::ToLower(file.path), mFiles.size());
    mFiles.push_back(std::move(file));
}

// The pointer leads into the vector, so a later Push may leave it dangling.
VersionnedFileInfo* VersionningDB::Find(std::string_view path) {
    const auto found = mIndexByPath.find(platform::ToLower(path));
    return found == mIndexByPath.end() ? nullptr : &mFiles[found->second];
}

const VersionnedFileInfo* VersionningDB::GetFileInfo(std::string_view path) const {
    // Find changes nothing itself, and its result becomes const again on return, so both kinds of
    // lookup can share it.
    return const_cast<VersionningDB*>(this)->Find(path);
}

std::string VersionningDB::GetVersionnedPath(std::string_view path) const {
    const VersionnedFileInfo* const file = GetFileInfo(path);
    if (!file) return std::string(path);
    // With version 7, "Data/A.bin" becomes "data/a.bin?7" when embedded, and "data/a.bin"
    // otherwise.
    const std::string query = ZephyrPlayerInfo::isEmbeded ? '?' + std::to_string(file->version) : "";
    return platform::ToLower(path) + query;
}

void VersionningDB::SetPathLoaded(std::string_view path) {
    if (auto* const file = Find(path)) file->isLoaded = true;
}

bool VersionningDB::SetPathPriority(std::string_view path, std::int32_t priority) {
    auto* const file = Find(path);
    if (file) file->priority = priority;
    return file != nullptr;
}

std::int32_t VersionningDB::GetPathIdx(std::string_view path) const {
    const auto* const file = GetFileInfo(path);
    return file ? static_cast<std::int32_t>(file - mFiles.data()) : -1;
}

// Sorts all files anew on each call, so a loop over all positions is costly. A position past the
// end throws std::out_of_range.
std::int32_t VersionningDB::GetPriorityAtIdx(std::size_t position) const {
    return NumbersByPriority(mFiles).at(position);
}

std::string VersionningDB::Dump() const {
    std::string text = "[object VersionningDB] > Dump Versioning :\n------------ [FILE] ------------\n";
    for (const VersionnedFileInfo& file : mFiles)
        text += " File:" + file.path + " Loaded:" + (file.isLoaded ? "true" : "false") +
                " Size:" + std::to_string(file.size) + " Version:" + std::to_string(file.version) + "\n";
    const std::string count = std::to_string(mFiles.size());
    return text + "------------ [OVERALL] ------------\n Total : " + count +
           "\n Loaded : " + std::to_string(std::ranges::count(mFiles, true, &VersionnedFileInfo::isLoaded)) +
           "/" + count + "\n Total size : " + std::to_string(TotalFilesWeight()) + "\n";
}

std::int64_t VersionningDB::TotalFilesWeight() const {
    // The 64-bit start value sets the type of the sum: two files of 2,000,000,000 bytes give
    // 4,000,000,000, which 32 signed bits can't hold.
    return std::accumulate(mFiles.begin(), mFiles.end(), std::int64_t{0},
                           [](std::int64_t sum, const auto& file) { return sum + file.size; });
}

}  // namespace tovra
