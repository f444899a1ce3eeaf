/*
 * Builds a small set of item templates in memory, packs them into the two files that the
 * configuration names, and lets the inventory manager load them as it would load real ones. The
 * constructor goes from the foundations up: generated classes, files, loader, avatar, and at last
 * the inventory manager, which needs all of them. Once that has finished loading, containers and
 * items are put straight into its cache, so no server is asked for them.
 */
#include "support/Inventory.hpp"

#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace test {

using namespace driftpeak::project;
using driftpeak::core::ConsumableTypes;
using driftpeak::core::ContainerTypes;
using driftpeak::core::ItemTemplateConversion;
using driftpeak::core::ItemTypes;
using Templates = std::vector<std::shared_ptr<ItemTemplate>>;

namespace {

// Both values must be the names under which the constructor writes the files, or the manager looks
// for templates that aren't there.
constexpr const char* CONFIG = R"(<config><inventory>
    <var name="item_template_path" value="templates.ace"/>
    <var name="item_template_conversion_path" value="prices.ace"/>
</inventory></config>)";

template <class Template>
std::shared_ptr<Template> Make(std::int32_t id, ItemTypes type) {
    const auto itemTemplate = std::make_shared<Template>();
    itemTemplate->id = id;
    itemTemplate->itemTypeId = type;
    return itemTemplate;
}

// The containers come first, then five cards, then the consumables and the currency. Give can only
// make items of ids that are listed here.
Templates MakeTemplates() {
    Templates templates;
    for (const auto& [id, type, container] :
         {std::tuple(INVENTORY, ItemTypes::ITEM, ContainerTypes::INVENTORY),
          {PURSE, ItemTypes::ITEM, ContainerTypes::CURRENCY},
          {AREAS, ItemTypes::ITEM, ContainerTypes::AREA},
          {DECK, ItemTypes::DECK, ContainerTypes::DECK}}) {
        templates.push_back(Make<ItemTemplate>(id, type));
        templates.back()->containerTypeId = container;
        templates.back()->maxContainerItemCount = 100;
    }
    for (std::int32_t i = 0; i < 5; ++i) {
        const auto card = Make<CardTemplate>(FIRST_CARD + i, ItemTypes::CARD);
        // Attack tells the cards apart: ids 10 to 14 get 0, 100, 200, 300 and 400, while the
        // defence is the same for all five.
        card->atkStat = 100 * i;
        card->defStat = 50;
        templates.push_back(card);
    }
    const auto powerUp = Make<PowerUpTemplate>(POWER_UP, ItemTypes::CONSUMABLE);
    powerUp->consumableTypeId = ConsumableTypes::POWER_UP;
    const auto energyBoost = Make<ConsumableTemplate>(ENERGY_BOOST, ItemTypes::CONSUMABLE);
    energyBoost->consumableTypeId = ConsumableTypes::ENERGY_BOOST;
    energyBoost->maxChargeCount = 5;
    templates.insert(templates.end(),
                     {powerUp, energyBoost, Make<CurrencyTemplate>(COINS, ItemTypes::CURRENCY)});
    return templates;
}

// The records become AMF first and are compressed after that, so a reader has to undo the two
// steps in the opposite order.
template <class Records>
std::string Pack(const Records& records) {
    return std::string(platform::AsText(platform::Compress(platform::WriteAmf(records))));
}

}  // namespace

Inventory::Inventory(const NetworkFactory& makeNetwork) : runtime(makeNetwork), registry(CONFIG) {
    driftpeak::core::RegisterGeneratedCode();
    driftpeak::project::RegisterGeneratedCode();
    runtime.WriteApplicationFile("templates.ace", Pack(MakeTemplates()));
    // There are no conversions, but the configuration names the file, so an empty list is written.
    runtime.WriteApplicationFile("prices.ace", Pack(std::vector<std::shared_ptr<ItemTemplateConversion>>()));
    common::ManagerA::LoaderManager.Set(platform::Make<tovra::Loader>());

    const auto avatars = platform::Make<AvatarManagerKX>();
    common::ManagerA::SetManager(AvatarManagerKX::DEFINITION, avatars);
    avatars->Init();
    const auto avatar = std::make_shared<driftpeak::core::Avatar>();
    avatar->id = avatar->avatarPlayerId = AVATAR;
    avatars->CacheLogic().PutAvatar(avatar);
    // The avatar must be in the cache before it is selected by its id.
    avatars->SetSelectedAvatarId(AVATAR);

    mManager = platform::Make<InventoryManagerGame>();
    common::ManagerA::SetManager(InventoryManagerGame::DEFINITION, mManager);
    mManager->Init();
    // Init only begins the loading. The runtime has to run until the templates have been read.
    runtime.RunUntil([this] { return mManager->IsInit(); });

    // The containers refer to templates by id, so they follow the loading: item 100 is of template
    // -1, the inventory, and item 101 of template -4, the purse.
    for (const auto& [id, itemTemplateId] : {std::pair(INVENTORY_ID, INVENTORY), {PURSE_ID, PURSE}}) {
        const auto container = ObjectGenerator::CreateContainer(id);
        container->itemTemplateId = itemTemplateId;
        mManager->CacheLogic().PutItem(container);
    }
}

// The quantity is set before the item goes into the cache, so whoever looks at the cache finds the
// item complete.
driftpeak::core::ItemPointer Inventory::Give(std::int32_t id, std::int32_t itemTemplateId,
                                             std::int32_t quantity) {
    const auto item = ObjectGenerator::CreateItemFromTemplateId(itemTemplateId, id);
    item->quantity = quantity;
    mManager->CacheLogic().PutItem(item);
    return item;
}

driftpeak::core::ItemPointer Inventory::Find(std::int32_t id) const {
    return mManager->CacheLogic().GetItemById(id);
}

}  // namespace test
