// Makes messages and records known to the reader of AMF3. Each domain has such a table, and
// `RegisterGeneratedCode` calls it:
//
//     void RegisterShopMessages() { common::RegisterRecords<BuyItemRequest, BuyItemResponse>(); }
#pragma once

#include "platform/record/Record.hpp"

namespace common {

template <class... Records>
void RegisterRecords() {
    platform::RecordRegistry::Add({&Records::StaticRecordType()...});
}

}  // namespace common
