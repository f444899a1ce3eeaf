// Makes and copies items on the device. New ones belong to the selected avatar.
#pragma once

#include <memory>

#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project::ObjectGenerator {

// The class of a template's items. Null for kinds of items that can't be made here.
const platform::RecordType* TypeOfItem(const core::ItemTemplate& itemTemplate);
// Makes a card, power-up, energy boost or currency, in the container where its kind belongs. Null, with a log
// line, for other kinds.
std::shared_ptr<Item> CreateItemFromTemplateId(std::int32_t itemTemplateId, std::int32_t itemId);
// Makes an empty deck in the inventory. The caller gives it a name.
std::shared_ptr<FullDeck> CreateDeck(std::int32_t itemId);
// Makes a container at the top level, without a template.
std::shared_ptr<Item> CreateContainer(std::int32_t itemId);

// Copies an item, with the same id. Changes to the copy leave the original alone.
template <class Kind>
std::shared_ptr<Kind> CopyItem(const Kind& source) {
    const auto copy = platform::CloneRecord(source);
    copy->itemParameter = nullptr;
    return copy;
}

}  // namespace driftpeak::project::ObjectGenerator
