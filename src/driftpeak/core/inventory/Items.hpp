// The records of things: an item is something that an avatar owns, its template says what it is.
//
// Templates are shared by all their readers and replaced as a whole when the data is refreshed: keep their
// ids, not pointers to them.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "driftpeak/core/inventory/ItemKinds.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

// Empty here: a game derives from it what it adds to items and templates.
struct ItemParameter : platform::Record {
    RECORD(ItemParameter)
};
struct ItemTemplateParameter : platform::Record {
    RECORD(ItemTemplateParameter)
};

struct Item : platform::Record {
    RECORD(Item)
    std::int32_t id = 0;
    std::int32_t itemTemplateId = 0;
    std::int32_t avatarId = 0;     // the avatar that owns the item
    std::int32_t containerId = 0;  // the item that holds it; 0 for a top-level container of an avatar
    std::int32_t quantity = 0;     // copies in the stack, or the amount of a currency

    // The other members are kept and sent on, but the card game reads none of them.
    double posX = platform::UNSET;
    double posY = platform::UNSET;
    double posZ = platform::UNSET;
    double rotX = platform::UNSET;
    double rotY = platform::UNSET;
    double rotZ = platform::UNSET;
    bool pickable = false;
    bool tradable = false;
    double scaleX = platform::UNSET;
    double scaleY = platform::UNSET;
    double scaleZ = platform::UNSET;
    std::int32_t depth = 0;
    Layers layerId{};
    std::int32_t contextId = 0;
    std::shared_ptr<ItemParameter> itemParameter;
    std::int32_t buyCostCurrencyTypeId = 0;
    std::int32_t buyCost = 0;
    std::int32_t color = 0;
};

struct ItemTemplate : platform::Record {
    RECORD(ItemTemplate)
    std::int32_t id = 0;
    ItemTypes itemTypeId{};
    ContainerTypes containerTypeId{};         // what kind of container an item of this template is
    double resourceNameId = platform::UNSET;  // the id of a text in the section "inventory"
    double resourceDescriptionId = platform::UNSET;
    std::int32_t maxContainerItemCount = 0;  // if it is above 0, every item of this template is a container
    std::int32_t relativeVolume = 0;
    double sizeX = platform::UNSET;
    double sizeY = platform::UNSET;
    double sizeZ = platform::UNSET;
    bool pickable = false;
    bool dropable = false;
    bool movable = false;
    std::int32_t maxStackSize = 0;
    bool splittable = false;
    bool trashable = false;
    bool sellable = false;
    bool tradable = false;
    Layers layerId{};
    Categories categoryId{};
    std::int32_t color = 0;
    std::shared_ptr<ItemTemplateParameter> itemTemplateParameter;
};

struct ConsumableTemplate : ItemTemplate {
    RECORD(ConsumableTemplate)
    std::int32_t maxChargeCount = 0;  // the energy that one unit of an energy boost grants
    ConsumableTypes consumableTypeId{};
};
struct Consumable : Item {
    RECORD(Consumable)
    std::int32_t chargeCount = 0;  // at 0, the item is used up
};

struct CurrencyTemplate : ItemTemplate {
    RECORD(CurrencyTemplate)
    bool base = false;
    bool realWorldCurrency = false;
    CurrencyTypes currencyTypeId{};
};
// An amount of one currency. An avatar has one item for each currency, whose `quantity` is the amount.
struct Currency : Item {
    RECORD(Currency)
};

// What a template costs in one currency.
struct ItemTemplateConversion : platform::Record {
    RECORD(ItemTemplateConversion)
    std::int32_t id = 0;
    std::int32_t itemTemplateId = 0;
    CurrencyTypes currencyTypeId{};
    std::int32_t cost = 0;   // what it costs to buy
    std::int32_t value = 0;  // what it brings when it is sold
};

// Changes the quantity of a stack or a purse. The result is never below 0, and never more than can be
// counted.
std::int32_t AddQuantity(std::int32_t quantity, std::int32_t change);

void RegisterInventoryRecords();

}  // namespace driftpeak::core
