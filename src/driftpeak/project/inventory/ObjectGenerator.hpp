// Makes and copies items on the device. New ones belong to the selected avatar.
#pragma once

#include <memory>

#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project::ObjectGenerator {

// A card, power-up, energy boost or currency, in the container where its kind belongs. Null, with a log line,
// for other kinds.
std::shared_ptr<Item> CreateItemFromTemplateId(std::int32_t itemTemplateId, std::int32_t itemId);
// Empty, and in the inventory. The caller gives it a name.
std::shared_ptr<FullDeck> CreateDeck(std::int32_t itemId);
// For containers: at the top, and without a template.
std::shared_ptr<Item> CreateContainer(std::int32_t itemId);

// With the same id, and apart from the original.
template <class Kind>
std::shared_ptr<Kind> CopyItem(const Kind& source) {
    const auto copy = platform::CloneRecord(source);
    copy->itemParameter = nullptr;
    return copy;
}

}  // namespace driftpeak::project::ObjectGenerator
