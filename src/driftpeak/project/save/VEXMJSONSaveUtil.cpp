#include "driftpeak/project/save/VEXMJSONSaveUtil.hpp"

#include <algorithm>
#include <map>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "driftpeak/project/avatar/AvatarParameter.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/data/Zlib.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using core::ContainerTypes;
using core::ItemList;
using core::ItemPointer;
using platform::Value;
using platform::ValueObject;

namespace {

void ReportError(const char* message) {
    tovra::Log::Report("VEXMJSONSaveUtil::Unpack", message, tovra::Log::ERROR);
}

template <class Content>
platform::ByteArray PackRecord(const std::shared_ptr<Content>& content) {
    return platform::Compress(platform::WriteAmf(content));
}

std::shared_ptr<ValueObject> UnpackObject(std::span<const std::byte> bytes) {
    const auto content = platform::Inflate(bytes);
    const auto value = content ? platform::ReadAmf(*content) : std::nullopt;
    if (!value) {
        ReportError("JSON unreadable.");
        return nullptr;
    }
    const auto* const object = value->TryGet<std::shared_ptr<ValueObject>>();
    if (!object) ReportError("JSON incompatible.");
    return object ? *object : nullptr;
}

// Containers and decks are known by their template ids, which never change.
bool IsOf(const Item& item, ContainerTypes container) {
    return item.itemTemplateId == static_cast<std::int32_t>(container);
}
bool IsTopContainer(const ItemPointer& item) {
    return IsOf(*item, ContainerTypes::INVENTORY) || IsOf(*item, ContainerTypes::CURRENCY);
}
bool IsDeck(const ItemPointer& item) { return IsOf(*item, ContainerTypes::DECK); }

const core::InventoryCacheLogic& Templates() {
    return common::ManagerA::Require<core::InventoryManager>().CacheLogic();
}

const platform::RecordType& TypeOfItem(std::int32_t itemTemplateId) {
    if (itemTemplateId == static_cast<std::int32_t>(ContainerTypes::DECK))
        return FullDeck::StaticRecordType();
    const auto itemTemplate = Templates().GetTemplateById(itemTemplateId);
    const auto* const type = itemTemplate ? ObjectGenerator::TypeOfItem(*itemTemplate) : nullptr;
    return type ? *type : Item::StaticRecordType();
}

using Remade = std::map<const platform::Record*, std::shared_ptr<platform::Record>>;

// Makes the item a record of the class that its template wants. If the template is gone, the item stays as it
// is.
std::shared_ptr<platform::Record> Remake(const std::shared_ptr<platform::Record>& record, Remade& remade) {
    const auto* const item = dynamic_cast<const Item*>(record.get());
    if (!item || item->GetRecordType().IsA(TypeOfItem(item->itemTemplateId))) return record;
    auto& result = remade[item];
    if (result) return result;  // some items stand in the list twice
    result = TypeOfItem(item->itemTemplateId).Create();
    platform::CopyFields(*item, *result);
    return result;
}

// Gives items the class that belongs to their template, whatever class they came with.
void GiveItemsTheirClass(const ValueObject& save) {
    const Value* const items = save.Find("items");
    const auto* const list = items ? items->TryGet<std::shared_ptr<platform::ValueArray>>() : nullptr;
    if (!list) return;
    Remade remade;
    for (Value& item : (*list)->elements) {
        const auto* const bag = item.TryGet<std::shared_ptr<ValueObject>>();
        const Value* const itemTemplateId = bag ? (*bag)->Find("itemTemplateId") : nullptr;
        if (itemTemplateId)
            item = platform::ToRecord(item, TypeOfItem(itemTemplateId->ToInt()));
        else if (const auto* const record = item.TryGet<std::shared_ptr<platform::Record>>())
            item = Remake(*record, remade);
    }
}

// Decks hold the very cards that stand in the list.
void LinkDecks(const ItemList& items) {
    auto cards = core::PickKind<Card>(items);
    std::ranges::sort(cards, {}, &Card::id);
    for (const auto& item : items) {
        auto* const deck = dynamic_cast<FullDeck*>(item.get());
        if (!deck || !deck->amfCards) continue;
        std::erase_if(*deck->amfCards, [&](std::shared_ptr<Card>& entry) {
            const auto card = entry ? std::ranges::lower_bound(cards, entry->id, {}, &Card::id) : cards.end();
            if (card == cards.end() || (*card)->id != entry->id) return true;
            entry = *card;
            return false;
        });
    }
}

// Takes an item's points and the like from its template. If the template is gone, the item stays as it was.
void RefreshItems(const ItemList& items) {
    for (const auto& item : items) {
        if (auto* const card = dynamic_cast<Card*>(item.get())) {
            const auto cardTemplate = Templates().FindTemplate<CardTemplate>(card->itemTemplateId);
            if (!cardTemplate) continue;
            card->atkStat = cardTemplate->atkStat;
            card->defStat = cardTemplate->defStat;
        } else if (auto* const consumable = dynamic_cast<core::Consumable*>(item.get())) {
            consumable->chargeCount = 0;  // the save counts consumables by their quantity, not by charges
        }
    }
}

// Entries of lists that are no records read as null. They are dropped, as nobody who uses the lists expects
// them.
void DropEmptyEntries(VEXMJSONSave& save) {
    std::erase(save.avatars, nullptr);
    std::erase(save.items, nullptr);
    std::erase(save.relations, nullptr);
    std::erase(save.quests, nullptr);
    for (const auto& quest : save.quests) {
        std::erase(quest->steps, nullptr);
        for (const auto& step : quest->steps) std::erase(step->targets, nullptr);
    }
    std::erase(save.worldMapArray, nullptr);
    for (const auto& map : save.worldMapArray) std::erase(map->worldNodes, nullptr);
    std::erase(save.storyMapArray, nullptr);
    for (const auto& map : save.storyMapArray) {
        std::erase(map->storyNodes, nullptr);
        for (const auto& node : map->storyNodes) std::erase(node->storyStars, nullptr);
    }
    if (save.matches) std::erase(save.matches->duels, nullptr);
}

void RestoreItems(ItemList& items) {
    const auto others = std::ranges::stable_partition(items, IsTopContainer);
    std::ranges::stable_partition(others, IsDeck);
    LinkDecks(items);
    RefreshItems(items);
}

// True if the save has all that the game can't do without.
bool IsWhole(const VEXMJSONSave& save) {
    const auto hasContainer = [&save](ContainerTypes type) {
        return std::ranges::any_of(save.items, [type](const auto& item) { return IsOf(*item, type); });
    };
    return !save.avatars.empty() && hasContainer(ContainerTypes::INVENTORY) &&
           hasContainer(ContainerTypes::CURRENCY);
}

}  // namespace

platform::ByteArray VEXMJSONSaveUtil::Pack(const std::shared_ptr<VEXMJSONData>& data) {
    return PackRecord(data);
}
platform::ByteArray VEXMJSONSaveUtil::Pack(const std::shared_ptr<VEXMJSONSave>& save) {
    return PackRecord(save);
}

std::shared_ptr<VEXMJSONSave> VEXMJSONSaveUtil::ToSave(const Value& stored) {
    const platform::ConversionScope scope;
    const auto* const object = stored.TryGet<std::shared_ptr<ValueObject>>();
    // A save without its counter of ids is refused: new records would get the ids of old ones.
    if (!object || !(*object)->Find("currentIndex")) return nullptr;
    GiveItemsTheirClass(**object);
    const auto save = std::make_shared<VEXMJSONSave>();
    platform::AssignFields(*save, stored);

    DropEmptyEntries(*save);
    for (const auto& avatar : save->avatars)
        if (!std::dynamic_pointer_cast<AvatarParameter>(avatar->avatarParameter))
            avatar->avatarParameter = std::make_shared<AvatarParameter>();
    RestoreItems(save->items);
    if (save->player) save->player->loginPassword.reset();
    // Some saves write a date that isn't set as 0, or as an empty text.
    if (save->lastSavedDate && !(save->lastSavedDate->time > 0)) save->lastSavedDate.reset();
    return IsWhole(*save) ? save : nullptr;
}

std::shared_ptr<VEXMJSONSave> VEXMJSONSaveUtil::UnpackSave(std::span<const std::byte> bytes) {
    const auto object = UnpackObject(bytes);
    auto save = object ? ToSave(object) : nullptr;
    if (object && !save) ReportError("JSON incompatible.");
    return save;
}

std::shared_ptr<VEXMJSONData> VEXMJSONSaveUtil::UnpackData(std::span<const std::byte> bytes) {
    const auto object = UnpackObject(bytes);
    if (!object) return nullptr;
    const auto member = [&object](const char* name) {
        const Value* const found = object->Find(name);
        return found ? *found : Value(nullptr);
    };
    const auto data = std::make_shared<VEXMJSONData>();
    data->FBId = member("FBId").ToText();
    data->TimeStamp = member("TimeStamp").ToNumber();
    data->saveJSON = ToSave(member("saveJSON"));
    if (data->saveJSON && data->TimeStamp > 0) return data;
    ReportError("JSON incompatible.");
    return nullptr;
}

}  // namespace driftpeak::project
