// The game's data files ("….ace"): a zlib stream with a list of records in AMF3. Managers load theirs when
// they are initialised:
//
//     void ShopManager::OnShopDefinition(const tovra::FileContent& content) {
//         const auto shopItems = common::ReadRecords<ShopItem>(content);
//         if (!shopItems) return InitFailed();
//         …
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "platform/amf/Amf.hpp"
#include "platform/data/Zlib.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace common {

// The file's content, whatever it is. Nothing if the file is missing or damaged.
inline std::optional<platform::Value> ReadDataFile(const tovra::FileContent& content) {
    const auto data = content ? platform::Inflate(*content) : std::nullopt;
    return data ? platform::ReadAmf(*data) : std::nullopt;
}

// The records of one kind in a list. Other elements are left out. A value that is no list has no records.
template <class Record>
std::vector<std::shared_ptr<Record>> ListRecords(const platform::Value& list) {
    std::vector<std::shared_ptr<Record>> records;
    platform::MemberType<std::vector<std::shared_ptr<Record>>>::Assign(records, list);
    std::erase(records, nullptr);
    return records;
}

// The records of one kind in a file. Nothing if the file is missing or damaged, or holds something other than
// a list.
template <class Record>
std::optional<std::vector<std::shared_ptr<Record>>> ReadRecords(const tovra::FileContent& content) {
    const auto value = ReadDataFile(content);
    if (!value || !value->TryGet<std::shared_ptr<platform::ValueArray>>()) return std::nullopt;
    return ListRecords<Record>(*value);
}

}  // namespace common
