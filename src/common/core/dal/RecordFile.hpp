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

// Nothing for a file that is missing or damaged, or holds something else than a list. What isn't a record of
// the kind is left out.
template <class Record>
std::optional<std::vector<std::shared_ptr<Record>>> ReadRecords(const tovra::FileContent& content) {
    const auto data = content ? platform::Inflate(*content) : std::nullopt;
    const auto value = data ? platform::ReadAmf(*data) : std::nullopt;
    if (!value || !value->template TryGet<std::shared_ptr<platform::ValueArray>>()) return std::nullopt;
    std::vector<std::shared_ptr<Record>> records;
    platform::MemberType<std::vector<std::shared_ptr<Record>>>::Assign(records, *value);
    std::erase(records, nullptr);
    return records;
}

}  // namespace common
