// The save of a player who owns every card of the game, in three stacks each, and 40 decks.
#include "Row.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/save/VEXMCacheUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSaveUtil.hpp"
#include "platform/base/Trace.hpp"
#include "support/SavedPlayer.hpp"

namespace {

using namespace driftpeak::project;

constexpr int CARDS = 800;
constexpr int STACKS_EACH = 3;
constexpr int DECKS = 40;
constexpr int DECK_SIZE = 15;

// Fills the inventory with 800 * 3 = 2400 stacks, then 40 decks with 15 cards each, which adds 40
// + 600 items. That makes 3040 in all.
void GiveEverything(test::SavedPlayer& player) {
    // A containerId of 0 leaves the item's own container as it is. The item is returned so that a
    // deck can take it up in the same expression.
    const auto give = [&player](const driftpeak::core::ItemPointer& item, std::int32_t containerId = 0) {
        if (containerId != 0) item->containerId = containerId;
        player.Items().PutItem(item);
        return item;
    };
    for (std::int32_t id = 1000; id < 1000 + CARDS; ++id) {
        const auto card = std::make_shared<CardTemplate>();
        card->id = id;
        card->itemTypeId = driftpeak::core::ItemTypes::CARD;
        // The template has to be in place before items are created from its id below.
        player.Items().PutItemTemplate(card);
        for (int i = 0; i < STACKS_EACH; ++i)
            give(ObjectGenerator::CreateItemFromTemplateId(id, VEXMData::GetNextId()));
    }
    for (int i = 0; i < DECKS; ++i) {
        const auto deck = ObjectGenerator::CreateDeck(VEXMData::GetNextId());
        deck->itemTemplateId = test::DECK;
        // The cards of the deck are items of their own, not the stacks from above. Each is in the
        // inventory with the deck's id as its container, and the same object is also in the deck's
        // list. All decks use the ids 1000 to 1014.
        give(deck);
        for (std::int32_t id = 1000; id < 1000 + DECK_SIZE; ++id)
            deck->amfCards->push_back(std::static_pointer_cast<Card>(
                give(ObjectGenerator::CreateItemFromTemplateId(id, VEXMData::GetNextId()), deck->id)));
    }
}

}  // namespace

int main() {
    platform::SetTraceSink([](std::string_view) {});
    test::SavedPlayer player;
    player.Start();
    GiveEverything(player);

    const auto data = std::make_shared<VEXMJSONData>();
    data->TimeStamp = 1;
    data->saveJSON = std::make_shared<VEXMJSONSave>(VEXMData::CurrentSave());
    // Each run gathers the state anew into the same save object and then packs it, so both steps
    // are in the time.
    const double saving = bench::Time([&] {
        VEXMCacheUtil::SaveJSONCache(*data->saveJSON);
        return VEXMJSONSaveUtil::Pack(data);
    });
    bench::Row("Save: gathering, encoding and packing everything", saving * 1000, 10, "ms");
    // Packed once more outside the measurement, as the runs above keep their result to themselves.
    // Loading then starts from the same bytes each time.
    const auto bytes = VEXMJSONSaveUtil::Pack(data);
    const double loading = bench::Time([&] {
        const auto loaded = VEXMJSONSaveUtil::UnpackData(bytes);
        // Part of what is measured: unpacking alone wouldn't bring the loaded state back into the
        // game's caches.
        VEXMCacheUtil::SetJSONCache(*loaded->saveJSON);
        return loaded;
    });
    bench::Row("Save: loading it", loading * 1000, 20, "ms");
}
