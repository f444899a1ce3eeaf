/*
 * Items are built in steps: the template decides the record class, the class makes a blank record,
 * and then defaults, card values, owner and container are filled in. Decks and containers have no
 * template and start from a fixed class instead. Templates and containers are looked up in the
 * inventory manager, and the owner comes from the avatar manager, so both should exist before
 * items are made.
 */
#include "driftpeak/project/inventory/ObjectGenerator.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project::ObjectGenerator {

using common::ManagerA;
using core::ContainerTypes;
using core::ItemTypes;

namespace {

// Without an avatar manager, the item gets neither owner nor container. With `NONE` it gets an
// owner only. The owner is set first because the container is looked up by it.
void Place(Item& item, ContainerTypes container) {
    const auto* const avatars = ManagerA::GetManager<core::AvatarManager>();
    if (!avatars) return;
    item.avatarId = avatars->GetSelectedAvatarId();
    if (container == ContainerTypes::NONE) return;
    const auto& items = ManagerA::Require<core::InventoryManager>().CacheLogic();
    // If the avatar has no such container, `containerId` keeps the value it had.
    if (const auto holder = items.GetFloatingContainer(item.avatarId, container))
        item.containerId = holder->id;
}

// The values are copied into the card, so it carries its own from then on. `dateLent` becomes the
// current time.
void FillCard(Card& card, const CardTemplate& cardTemplate) {
    card.atkStat = cardTemplate.atkStat;
    card.defStat = cardTemplate.defStat;
    card.dateLent = platform::Date{platform::Runtime::Current().clock.CalendarNow()};
}

// The game's data also has a place and a size for each item, which the card game never looks at.
void SetDefaults(Item& item, std::int32_t itemId) {
    item.id = itemId;
    // One unit is only the start: `InventoryTransaction::Give` overwrites it with the amount
    // given.
    item.quantity = 1;
    for (double* const field : {&item.posX, &item.posY, &item.posZ, &item.rotX, &item.rotY, &item.rotZ,
                                &item.scaleX, &item.scaleY, &item.scaleZ})
        *field = 0;
}

}  // namespace

// Cards and consumables are told apart by the class of their template, but a currency by its
// `itemTypeId`. Any consumable that isn't a power-up becomes a plain `Consumable`.
const platform::RecordType* TypeOfItem(const core::ItemTemplate& itemTemplate) {
    if (dynamic_cast<const CardTemplate*>(&itemTemplate)) return &Card::StaticRecordType();
    if (const auto* const consumable = dynamic_cast<const core::ConsumableTemplate*>(&itemTemplate))
        return consumable->consumableTypeId == core::ConsumableTypes::POWER_UP
                   ? &PowerUp::StaticRecordType()
                   : &Consumable::StaticRecordType();
    return itemTemplate.itemTypeId == ItemTypes::CURRENCY ? &Currency::StaticRecordType() : nullptr;
}

std::shared_ptr<Item> CreateItemFromTemplateId(std::int32_t itemTemplateId, std::int32_t itemId) {
    const auto itemTemplate =
        ManagerA::Require<core::InventoryManager>().CacheLogic().GetTemplateById(itemTemplateId);
    // An unknown template id and a kind without a class both end as null here, and so share one
    // log line.
    const auto* const type = itemTemplate ? TypeOfItem(*itemTemplate) : nullptr;
    if (!type) {
        tovra::Log::Report("com.ziruvurizor.utils.object.ObjectGenerator::CreateItemFromTemplateId",
                           "Item type is not handle yet!", tovra::Log::WARNING);
        return nullptr;
    }
    const auto item = std::static_pointer_cast<Item>(type->Create());
    SetDefaults(*item, itemId);
    // The static cast holds because `TypeOfItem` picks `Card` only for a `CardTemplate`.
    if (auto* const card = dynamic_cast<Card*>(item.get()))
        FillCard(*card, static_cast<const CardTemplate&>(*itemTemplate));
    item->itemTemplateId = itemTemplateId;
    Place(*item, itemTemplate->itemTypeId == ItemTypes::CURRENCY ? ContainerTypes::CURRENCY
                                                                 : ContainerTypes::INVENTORY);
    return item;
}

std::shared_ptr<FullDeck> CreateDeck(std::int32_t itemId) {
    const auto deck = std::make_shared<FullDeck>();
    SetDefaults(*deck, itemId);
    deck->deckName = deck->deckDescription = "";
    // Makes the list of cards present but empty, rather than absent.
    deck->amfCards.emplace();
    Place(*deck, ContainerTypes::INVENTORY);
    return deck;
}

std::shared_ptr<Item> CreateContainer(std::int32_t itemId) {
    const auto container = std::make_shared<Item>();
    SetDefaults(*container, itemId);
    Place(*container, ContainerTypes::NONE);
    return container;
}

}  // namespace driftpeak::project::ObjectGenerator
