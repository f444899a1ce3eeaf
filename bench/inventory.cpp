// The inventory with a large collection: 800 stacks and 40 decks.
#include "support/Inventory.hpp"
#include "support/Folders.hpp"

#include <fstream>

#include "Row.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/base/Trace.hpp"

namespace {

using namespace driftpeak::project;

// Builds a collection of card stacks and decks, and times loading the templates, three ways of
// reading the collection, and the update of a deck. The ids tie the parts together: template 1000
// + i belongs to stack 10,000 + i, and each deck takes the next 15 stacks. The templates are
// therefore added first, then the stacks, then the decks.
constexpr double MICROSECONDS = 1e6;
constexpr int STACKS = 800;
// Needs 40 * 15 = 600 of the 800 stacks. Beyond 53 decks, MakeDeck would name stacks that were
// never given.
constexpr int DECKS = 40;

void AddTemplates(driftpeak::core::InventoryCacheLogic& cache) {
    for (std::int32_t i = 0; i < STACKS; ++i) {
        const auto card = std::make_shared<CardTemplate>();
        card->id = 1000 + i;
        card->itemTypeId = driftpeak::core::ItemTypes::CARD;
        cache.PutItemTemplate(card);
    }
}

// Takes one copy from each of 15 stacks in a row: a firstStack of 10,015 gives 10,015 to 10,029.
// The id of a card here is that of its stack, not of its template.
std::shared_ptr<FullDeck> MakeDeck(std::int32_t firstStack) {
    const auto deck = std::make_shared<FullDeck>();
    // Creates the list, which must exist before cards can be added to it.
    deck->amfCards.emplace();
    for (std::int32_t i = 0; i < 15; ++i) {
        const auto card = std::make_shared<Card>();
        card->id = firstStack + i;
        card->quantity = 1;
        deck->amfCards->push_back(card);
    }
    return deck;
}

void MeasureLoading() {
    std::ifstream file(test::ApplicationFolder() / "inventory/item_template.ace", std::ios::binary);
    // Read ahead of the timing, so that the figure covers decoding and caching, not the disk.
    const std::string text(std::istreambuf_iterator<char>(file), {});
    const auto content = std::make_shared<platform::ByteArray>(platform::ToBytes(text));
    const double loading = bench::Time([&] {
        // A new cache in each run, so that the templates always go into an empty one. The
        // manager's own cache stays untouched.
        const auto cache = platform::Make<driftpeak::core::InventoryCacheLogic>();
        const auto templates = common::ReadRecords<ItemTemplate>(content);
        for (const auto& card : *templates) cache->PutItemTemplate(card);
        return cache->GetItemTemplateList().size();
    });
    bench::Row("Inventory: loading the templates", loading * 1000, 15, "ms");
}

}  // namespace

int main() {
    platform::SetTraceSink([](std::string_view) {});
    test::Inventory inventory;
    auto& manager = inventory.Manager();
    MeasureLoading();
    AddTemplates(manager.CacheLogic());
    for (std::int32_t i = 0; i < STACKS; ++i) inventory.Give(10'000 + i, 1000 + i, 50);
    for (std::int32_t i = 0; i < DECKS; ++i) manager.BuildDeck(MakeDeck(10'000 + i * 15));

    // Template 1100 has the stack 10,100, from which the deck with stacks 10,090 to 10,104 takes a
    // copy.
    const double owned = bench::Time([&] { return manager.GetItemOwnedAmount(1100); });
    bench::Row("Inventory: copies of a card", owned * MICROSECONDS, 20, "us");
    const double list = bench::Time(
        [&] { return manager.CacheLogic().GetItemListByContainerId(test::Inventory::INVENTORY_ID)->size(); });
    bench::Row("Inventory: the content of the inventory", list * MICROSECONDS, 20, "us");
    const double quantity = bench::Time([&] { return manager.GetCardQuantityFromCache(1100, false); });
    bench::Row("Inventory: copies of each card of a list", quantity * MICROSECONDS, 20, "us");

    // Carries the state of the deck from one run to the next.
    const auto deck = InventoryManagerGame::ConvertDeckToFullDeck(*manager.GetCompleteDeckList().front());
    const double update = bench::Time([&] {
        // One card goes back to the inventory, and the next one comes.
        const auto changed = InventoryManagerGame::ConvertDeckToFullDeck(*deck);
        auto& cards = *changed->amfCards;
        // Brings the first card to the end, where it is replaced: 1, 2, 3 becomes 2, 3, 1, and the
        // last gives way.
        std::rotate(cards.begin(), cards.begin() + 1, cards.end());
        // Changes a clone, so that a record which `deck` may share keeps its id.
        const auto replaced = platform::CloneRecord(*cards.back());
        replaced->id = 1;
        cards.back() = replaced;
        manager.UpdateFullDeck(changed);
        // The next run goes on from here. Otherwise, each run after the first would send the same
        // update again.
        deck->amfCards = changed->amfCards;
        return 0;
    });
    bench::Row("Inventory: an update of a deck", update * MICROSECONDS, 100, "us");
}
