/*
 * Turns bundle templates into currencies and items in the inventory, then announces them. The
 * usual path runs from a Create method through GrantAndTell, where GrantProducts stores everything
 * before BUNDLE_CONSUMED goes out. The class listens to that event itself: OnConsumeBundle reports
 * cards to the quests, tells of currencies and shows the reward. Starter decks bought in the shop
 * skip that event and are assembled by BuildStarterDeck from the cards just granted. Init has to
 * run first, as it connects the listener.
 */
#include "driftpeak/project/bundle/BundleManagerProject.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/bundle/BundleManagerDal.hpp"
#include "driftpeak/project/bundle/RewardPopupData.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/inventory/DeckBuilderUtil.hpp"
#include "driftpeak/project/inventory/InventoryTransaction.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/shop/EStarterPack.hpp"
#include "driftpeak/project/worldmap/ChapterTexts.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::BundleEvent;
using core::BundleTemplate;
using core::BundleTypes;
using core::ProductCurrency;
using core::ProductItem;
using core::ProductList;
using core::ProductTypes;

namespace {

// The deck that is given for the node that leads to the second series.
constexpr std::int32_t SERIES_2_STARTER_DECK = 1801;
// EStarterPack must have an entry with this id, since GrantSeries2StarterDeck dereferences the
// result and the deck takes its name from it.
constexpr std::int32_t SERIES_2_STARTER_PACK = 8;

// Counts the product entries, not their quantities: one entry with a quantity of 15 does not make
// a starter deck.
bool IsStarterDeck(const BundleTemplate& definition) {
    return definition.products.size() == InventoryManagerGame::DECK_SIZE;
}

// True for what goes straight to the purse or to the energy: players see it there, so the popup leaves it
// out.
bool IsSeenElsewhere(const core::Product& product) {
    // Whatever is not an item, such as a currency, counts as seen elsewhere.
    const auto* const item = dynamic_cast<const ProductItem*>(&product);
    if (!item) return true;
    // The search covers consumables, so a card finds no template here and stays in the popup.
    const auto itemTemplate =
        ManagerA::Require<InventoryManagerGame>().CacheLogic().FindTemplate<core::ConsumableTemplate>(
            item->item->itemTemplateId);
    return itemTemplate && itemTemplate->consumableTypeId == core::ConsumableTypes::ENERGY_BOOST;
}

// The change notice goes out once per currency product, so a bundle with two currencies notifies
// twice. The news post is kept for purchases; earned currencies are not posted.
void TellOfCurrencies(const ProductList& products, bool isBought) {
    for (const auto& product : products) {
        const auto* const currency = dynamic_cast<const ProductCurrency*>(product.get());
        if (!currency) continue;
        if (isBought) IFacebookManagerMobile::TellNews(BuyCurrencyOpenGraphPost(currency->currencyTypeId));
        if (auto* const currencies = ManagerA::GetManager<CurrencyManagerProject>())
            currencies->NotifyChange();
    }
}

// The node of a map that the reward is for; null for other rewards.
std::shared_ptr<const StoryNodeTemplate> NodeOf(const BundleTemplate& definition) {
    const auto* const reward = dynamic_cast<const BundleWorldMapTemplate*>(&definition);
    auto* const maps = reward ? ManagerA::GetManager<WorldmapManagerVEX>() : nullptr;
    return maps ? maps->CacheLogic().GetStoryNodeTemplateById(reward->storyNodeTemplateId) : nullptr;
}

// Also false when the reward belongs to no node or the worldmap manager is absent, in which case
// TitleOf falls back to the duel title.
bool IsOfTreasure(const BundleTemplate& definition) {
    const auto node = NodeOf(definition);
    return node && node->nodeTypeId == NodeTypes::TREASURE;
}

// Types without a case get an empty title. A shop bundle is titled with its own localized name in
// capitals, the others with a fixed text.
std::string TitleOf(const BundleTemplate& definition) {
    switch (definition.bundleTypeId) {
        case BundleTypes::QUEST_REWARD:
            return Localize(ELocalizationName::POPUP, "objective_reward_title");
        case BundleTypes::NODE_REWARD:
        case BundleTypes::NODE_COMPLETION:
        case BundleTypes::MINIGAME:
            return Localize(ELocalizationName::POPUP,
                            IsOfTreasure(definition) ? "treasure_reward_title" : "duel_reward_title");
        case BundleTypes::SHOP_BUNDLE:
            return platform::ToUpper(Localize(ELocalizationName::INVENTORY, definition.resourceNameId));
        default:
            return {};
    }
}

// Tells the popup which quest the reward is for.
void AddObjective(const BundleTemplate& definition, RewardPopupData& data) {
    // If the bundle is no quest reward, or the quest cannot be found, the popup data keeps its
    // objective fields as they were.
    const auto* const reward = dynamic_cast<const BundleQuestTemplate*>(&definition);
    auto* const quests = reward ? ManagerA::GetManager<QuestManagerVEX>() : nullptr;
    const auto quest = quests ? quests->CacheLogic().GetQuestTemplateById(reward->questTemplateId) : nullptr;
    if (!quest) return;
    data.objectiveTitle = Localize(ELocalizationName::QUEST, quest->resourceNameId);
    data.objectiveText = Localize(ELocalizationName::QUEST, quest->resourceDescriptionId);
}

}  // namespace

InventoryManagerGame& BundleManagerProject::Inventory() { return ManagerA::Require<InventoryManagerGame>(); }

std::shared_ptr<core::BundleManagerDal> BundleManagerProject::CreateDal() {
    return platform::Make<BundleManagerDalMobile>(*this);
}

void BundleManagerProject::Init() {
    // Connected before the base class initialises, so that a bundle consumed during that step
    // would be heard as well.
    AddEventListener(BundleEvent::BUNDLE_CONSUMED, {this, &BundleManagerProject::OnConsumeBundle});
    BundleManager::Init();
}

std::shared_ptr<BundleQuestTemplate> BundleManagerProject::GetBundleQuestTemplate(
    std::int32_t questTemplateId) const {
    return CacheLogic().FindTemplate(&BundleQuestTemplate::questTemplateId, questTemplateId,
                                     BundleTypes::QUEST_REWARD);
}

void BundleManagerProject::CreateQuestBundle(std::int32_t questTemplateId) {
    // A quest without a reward ends here, so no BUNDLE_CONSUMED is sent for it, unlike for a node.
    if (const auto definition = GetBundleQuestTemplate(questTemplateId)) GrantAndTell(definition);
}

void BundleManagerProject::CreateNodeCompleteBundle(std::int32_t storyNodeTemplateId, bool isFirstTime) {
    // A missing template is passed on as null: GrantProducts then returns empty lists, the event
    // still goes out, and OnConsumeBundle stops at the empty product list.
    GrantAndTell(
        CacheLogic().FindTemplate(&BundleWorldMapTemplate::storyNodeTemplateId, storyNodeTemplateId,
                                  isFirstTime ? BundleTypes::NODE_REWARD : BundleTypes::NODE_COMPLETION));
}

void BundleManagerProject::CreateShopBundle(std::int32_t shopItemId) {
    const auto definition = CacheLogic().FindTemplate(&BundleShopItemTemplate::shopItemId, shopItemId);
    const auto* const starterPack = EStarterPack::GetStarterPackByShopItemId(shopItemId);
    // All three conditions are needed for the deck path: a template, a starter pack sold under
    // this shop entry, and as many products as a deck has cards. Anything else is granted as an
    // ordinary bundle.
    if (definition && starterPack && IsStarterDeck(*definition)) {
        // The cards must be in the inventory first, because BuildStarterDeck looks up the owned
        // stacks. BUNDLE_CONSUMED is not sent on this path, so neither the card reports nor the
        // reward popup of OnConsumeBundle follow.
        GrantProducts(definition);
        BuildStarterDeck(*definition, *starterPack);
    } else {
        GrantAndTell(definition);
    }
    // Comes after both branches, so the save includes the products and, for a starter deck, the
    // call that builds it.
    VEXMData::Save();
}

void BundleManagerProject::ConsumeBundleByBundleTemplate(const Definition& definition) {
    if (definition) GrantAndTell(definition, Content::CURRENCIES);
}

// Listeners may cause further grants, so the event has to wait until GrantProducts has passed its
// change to the inventory.
void BundleManagerProject::GrantAndTell(const Definition& definition, Content content) {
    Grant grant = GrantProducts(definition, content);
    DispatchBundleEvent(BundleEvent::BUNDLE_CONSUMED, std::move(grant.bundles), std::move(grant.products));
}

BundleManagerProject::Grant BundleManagerProject::GrantProducts(const Definition& definition,
                                                                Content content) {
    if (!definition) return {};
    const auto bundle = std::make_shared<core::Bundle>();
    bundle->id = VEXMData::GetNextId();
    bundle->avatarId = core::SelectedAvatarId();
    bundle->bundleTemplateId = definition->id;
    // Given and consumed carry the same moment, as the bundle is used up by the grant itself.
    bundle->dateGiven = bundle->dateConsumed =
        platform::Date{platform::Runtime::Current().clock.CalendarNow()};

    // The transaction gathers what the loop gives, so that the inventory takes in one combined
    // change instead of one per product.
    Grant grant{{bundle}, {}};
    InventoryTransaction transaction(Inventory());
    // Marks a product with its origin. OnConsumeBundle and ReportCards later find the template
    // through bundleTemplateId, so a product without it would lose its reward popup and quest
    // reports.
    const auto add = [&](const auto& product, const core::ProductTemplate& source) {
        product->avatarId = bundle->avatarId;
        product->bundleId = bundle->id;
        product->bundleTemplateId = definition->id;
        product->productTypeId = source.productTypeId;
        grant.products.push_back(product);
    };
    for (const auto& source : definition->products) {
        if (const auto* const currency =
                dynamic_cast<const core::ProductTemplateCurrencyTemplate*>(source.get())) {
            const auto product = std::make_shared<ProductCurrency>();
            product->currencyTypeId = currency->currencyTypeId;
            product->givenAmount = currency->quantity;
            product->updatedCurrency = transaction.Give(currency->currencyTypeId, currency->quantity);
            // A product is listed only if the transaction returned a currency for it, so listeners
            // do not hear of something that was not given.
            if (product->updatedCurrency) add(product, *source);
        }
        const auto* const item = dynamic_cast<const core::ProductTemplateItemTemplate*>(source.get());
        // With Content::CURRENCIES items are passed over: a bundle of 50 coins and one card then
        // gives just the coins.
        if (item && content == Content::ALL) {
            const auto product = std::make_shared<ProductItem>();
            product->item = transaction.Give(item->itemTemplateId, item->quantity);
            if (!product->item) continue;
            product->containerId = product->item->containerId;
            add(product, *source);
        }
    }
    // Has to follow the loop and precede the return, as callers rely on the inventory being up to
    // date when they announce the grant or build a deck.
    Inventory().ParseInventoryChange(transaction.MakeChange());
    return grant;
}

// The server has granted these products, and so counts them itself.
void BundleManagerProject::BundleConsumed(const ProductList& products) {
    // Only currencies are put into this change; item products in the list are passed over here.
    const auto change = std::make_shared<InventoryChange>();
    for (const auto& product : products)
        if (const auto currency = std::dynamic_pointer_cast<ProductCurrency>(product))
            change->addedItems.push_back(currency->updatedCurrency);
    Inventory().ParseInventoryChange(change);
}

void BundleManagerProject::BuildStarterDeck(const BundleTemplate& definition,
                                            const EStarterPack& starterPack) {
    // The former default deck is none any more. Whoever hears of the new one marks that.
    DeckUtil::SelectType(EInstantDeckTypes::CUSTOM_DECK);
    const auto deck =
        DeckBuilderUtil::GenerateEmptyDeck(Localize(ELocalizationName::SHOP, starterPack.Name()));
    const std::int32_t inventoryId = Inventory().InventoryContainer()->id;
    // Works through the products in order and adds one card per entry, so two entries with the
    // same template put two cards into the deck.
    for (const auto& product : definition.products) {
        const auto* const source = dynamic_cast<const core::ProductTemplateItemTemplate*>(product.get());
        const auto stacks = Inventory().CacheLogic().GetItemListByItemTemplateId(
            inventoryId, source ? source->itemTemplateId : 0);
        const auto stack = stacks.empty() ? nullptr : std::dynamic_pointer_cast<Card>(stacks.front());
        // A product with no owned card stack is left out, which makes the deck smaller. This is
        // why the grant has to come before the build.
        if (!stack) continue;
        deck->amfCards->push_back(ObjectGenerator::CopyItem(*stack));
        // The copy takes over the stack's data, so its quantity is set to 1: a stack of 3 still
        // contributes a single card for this entry.
        deck->amfCards->back()->quantity = 1;
    }
    Inventory().BuildDeck(deck);
}

void BundleManagerProject::GrantSeries2StarterDeck(const BundleTemplate& definition) {
    // Registered before the deck is built, since ON_BUILD_DECK may arrive while BuildStarterDeck
    // is still running.
    Inventory().AddEventListener(InventoryManagerEventGame::ON_BUILD_DECK,
                                 {this, &BundleManagerProject::OnReceiveSeries2StarterDeck});
    BuildStarterDeck(definition, *EStarterPack::GetStarterPackById(SERIES_2_STARTER_PACK));
    VEXMData::Save();
}

void BundleManagerProject::OnReceiveSeries2StarterDeck(InventoryManagerEventGame& event) {
    // The listener serves one deck. If it stayed, each deck built later would also be selected and
    // bring up the series 2 popup.
    Inventory().RemoveEventListener(InventoryManagerEventGame::ON_BUILD_DECK,
                                    {this, &BundleManagerProject::OnReceiveSeries2StarterDeck});
    // Without a deck in the event there is nothing to select, so no popup appears either.
    if (!event.eventItem) return;
    DeckUtil::SelectOwnDeck(event.eventItem->id);
    IScreens::Current().ShowPopup(std::make_shared<Series2StarterDeckPopupData>());
}

void BundleManagerProject::OnConsumeBundle(BundleEvent& event) {
    // Held as a local copy, because the quest reports below may lead to further rewards and events
    // before this method is done with the list.
    const ProductList products = event.productsData;
    // Covers nodes without a reward, whose event carries no products; front() below needs at least
    // one.
    if (products.empty()) return;
    ReportCards(products);
    // The first product can speak for the rest, as GrantProducts stamps the same template id on
    // everything in a grant.
    const auto definition = GetBundleTemplate(products.front()->bundleTemplateId);
    if (!definition || definition->bundleTypeId == BundleTypes::GIFTING) return;
    TellOfCurrencies(products, definition->bundleTypeId == BundleTypes::SHOP_BUNDLE);
    // This bundle gets its own popup once the deck is built, so the general reward popup is
    // skipped. Its cards are in the inventory by now, as BuildStarterDeck requires.
    if (definition->id == SERIES_2_STARTER_DECK) return GrantSeries2StarterDeck(*definition);
    ShowReward(definition, products);
}

// Reports per product, not per copy: a product holding three copies of a card counts once. A shop
// bundle with two card products sends BUY_CARD twice and EARN_CARD twice.
void BundleManagerProject::ReportCards(const ProductList& products) const {
    for (const auto& product : products) {
        const auto* const item = dynamic_cast<const ProductItem*>(product.get());
        const auto definition = GetBundleTemplate(product->bundleTemplateId);
        if (!item || !definition || !std::dynamic_pointer_cast<Card>(item->item)) continue;
        switch (definition->bundleTypeId) {
            case BundleTypes::SHOP_BUNDLE:
                LocalQuestActionListener::Notify(ActionTypes::BUY_CARD, QuestTargetTypes::REPETITION);
                // A bought card counts as earned too, so a purchase advances both kinds of quests.
                [[fallthrough]];
            case BundleTypes::NODE_REWARD:
            case BundleTypes::NODE_COMPLETION:
            case BundleTypes::QUEST_REWARD:
                LocalQuestActionListener::Notify(ActionTypes::EARN_CARD, QuestTargetTypes::REPETITION);
                break;
            default:
                break;
        }
    }
}

void BundleManagerProject::ShowReward(const Definition& definition, const ProductList& products) {
    // Applies to a lone product only. A purchase of a currency together with a card still opens
    // the popup, and the list passed to it holds both.
    if (definition->bundleTypeId == BundleTypes::SHOP_BUNDLE && products.size() == 1 &&
        IsSeenElsewhere(*products.front()))
        return;
    const auto data = std::make_shared<RewardPopupData>();
    data->titleText = TitleOf(*definition);
    AddObjective(*definition, *data);
    // The story text belongs to the first completion. Repeat rewards are of type NODE_COMPLETION
    // and leave the content text unset.
    if (definition->bundleTypeId == BundleTypes::NODE_REWARD)
        if (const auto node = NodeOf(*definition)) data->contentText = StoryOf(*node);
    data->productList = products;
    data->bundleTemplate = definition;
    // REWARD_POPUP_CLOSED is sent from the callback given to the popup, so a purchase that
    // returned early above does not send it. Whoever waits for that event must allow for this.
    IScreens::Current().ShowPopup(
        data, {this, [this] { DispatchEvent(BundleManagerEvent(BundleManagerEvent::REWARD_POPUP_CLOSED)); }});
}

}  // namespace driftpeak::project
