// The services under everything: AMF3 against zlib, and events without allocation.
#include <cstdlib>
#include <random>

#include "Allocations.hpp"
#include "Row.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/data/Zlib.hpp"
#include "platform/event/EventDispatcher.hpp"
#include "platform/record/Describe.hpp"

namespace {

// A record like the game's card templates, which are most of what it reads.
struct Effect : platform::Record {
    RECORD(Effect)
    std::int32_t id = 0;
    std::int32_t triggerId = 0;
    std::int32_t triggerValue = 0;
    std::int32_t targetTypeId = 0;
    std::int32_t targetFamilyId = 0;
    std::int32_t targetLevel = 0;
    // This and the chance start as unset instead of 0. MakeCards fills in the modifier but leaves
    // the chance unset, so the records hold both cases.
    double modifier = platform::UNSET;
    double chance = platform::UNSET;
    bool isPermanent = false;
    std::vector<std::int32_t> targets;
};
struct Template : platform::Record {
    RECORD(Template)
    std::int32_t id = 0;
    std::int32_t typeId = 0;
    double nameId = 0;
    double descriptionId = 0;
    double sizeX = 0;
    double sizeY = 0;
    std::int32_t stackSize = 0;
    bool isMovable = false;
    bool isSellable = false;
    bool isTradable = false;
    std::int32_t layerId = 0;
    std::int32_t categoryId = 0;
};
// A card carries the fields of Template as well as its own, and a list of nested records. Reading
// one therefore covers inheritance, numbers, flags and objects within objects.
struct Card : Template {
    RECORD(Card)
    std::int32_t elementId = 0;
    std::int32_t familyId = 0;
    std::int32_t number = 0;
    std::int32_t level = 0;
    std::int32_t attack = 0;
    std::int32_t defense = 0;
    bool isOffensive = false;
    bool isDefensive = false;
    std::vector<std::shared_ptr<Effect>> effects;
    std::int32_t seriesId = 0;
    std::int32_t rarityId = 0;
    std::int32_t score = 0;
};
static platform::RecordPackage BENCH("bench");
// These lists name each field of the three structs, and Card names Template as its parent. A field
// added to a struct has to be added here too, or the description no longer matches it.
DESCRIBE_RECORD(Effect, platform::Record, BENCH, id, triggerId, triggerValue, targetTypeId, targetFamilyId,
                targetLevel, modifier, chance, isPermanent, targets)
DESCRIBE_RECORD(Template, platform::Record, BENCH, id, typeId, nameId, descriptionId, sizeX, sizeY, stackSize,
                isMovable, isSellable, isTradable, layerId, categoryId)
DESCRIBE_RECORD(Card, Template, BENCH, elementId, familyId, number, level, attack, defense, isOffensive,
                isDefensive, effects, seriesId, rarityId, score)

std::vector<std::shared_ptr<Card>> MakeCards() {
    // The fixed seed gives the same cards in each run. The standard lays down the numbers of
    // mt19937, and the plain remainder below keeps them the same with every standard library,
    // which a distribution class wouldn't.
    std::mt19937 random(1);
    // Gives a number from 0 to count - 1, so pick(6) yields 0 to 5. The count must be above 0, as
    // it is a divisor.
    const auto pick = [&](int count) {
        return static_cast<std::int32_t>(random() % static_cast<unsigned>(count));
    };
    std::vector<std::shared_ptr<Card>> cards;
    for (int i = 0; i < 800; ++i) {
        const auto card = std::make_shared<Card>();
        card->id = i;
        card->nameId = 70000 + i;
        card->descriptionId = 80000 + i;
        card->elementId = pick(6);
        card->familyId = pick(24);
        card->number = i;
        card->level = pick(12);
        card->attack = pick(900);
        card->defense = pick(1300);
        card->isOffensive = pick(2) == 0;
        card->seriesId = pick(8);
        card->rarityId = pick(6);
        card->score = pick(10'000);
        // A card gets none, one or two effects. With pick(3) == 2, j runs through 2 and 1.
        for (int j = pick(3); j > 0; --j) {
            const auto effect = std::make_shared<Effect>();
            // Unique over all cards, as j is at most 2: card 5 has the ids 16 and 17 at most, and
            // card 6 starts at 19.
            effect->id = i * 3 + j;
            effect->triggerId = pick(30);
            effect->triggerValue = pick(100);
            effect->targetTypeId = pick(40);
            // Quarters from 0 to 124.75, which a double holds exactly.
            effect->modifier = pick(500) * 0.25;
            // Within braces the calls run from left to right, so the order of the random numbers
            // is fixed here as well.
            effect->targets = {pick(10), pick(10)};
            card->effects.push_back(effect);
        }
        cards.push_back(card);
    }
    return cards;
}

void MeasureAmf() {
    using Cards = std::vector<std::shared_ptr<Card>>;
    BENCH.Register();
    const Cards cards = MakeCards();
    // Reading and inflating both start from this one encoding: the first turns the bytes into
    // records, the second only restores them from their packed form. That makes inflating a
    // yardstick that scales with the speed of the machine.
    const auto bytes = platform::WriteAmf(cards);
    const auto packed = platform::Compress(bytes);
    const auto inflate = [&] { return platform::Inflate(packed); };
    const auto read = [&] { return platform::ReadAmf<Cards>(bytes); };
    const auto write = [&] { return platform::WriteAmf(cards); };
    bench::Row("AMF3: reading 800 records, against inflating their bytes", bench::Ratio(read, inflate), 1.5,
               "x");
    bench::Row("AMF3: writing 800 records, against reading them", bench::Ratio(write, read), 2, "x");
}

void MeasureEvents() {
    platform::EventDispatcher dispatcher;
    int calls = 0;
    for (int i = 0; i < 10; ++i) dispatcher.AddEventListener("ping", [&calls] { ++calls; });
    // The event is made within the measured call, so its construction counts too. The listeners
    // were added before and don't count.
    bench::Row("Events: allocations of a dispatch to 10 listeners",
               bench::CountAllocations([&] { dispatcher.DispatchEvent(platform::Event("ping")); }), 0);
    // Without this check, a dispatch that reached nobody would pass as one without allocations. It
    // also relies on the measured call running exactly once, as a second run would bring the count
    // to 20.
    if (calls != 10) std::abort();
}

}  // namespace

int main() {
    MeasureAmf();
    MeasureEvents();
}
