// The services under everything: AMF3 against zlib, and events without allocation.
#include <cstdlib>
#include <new>

#include "Row.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/data/Zlib.hpp"
#include "platform/event/EventDispatcher.hpp"
#include "platform/record/Describe.hpp"

namespace {

int allocationCount = 0;

struct Effect : platform::Record {
    RECORD(Effect)
    std::int32_t id = 0;
    std::int32_t typeId = 0;
    double modifier = platform::UNSET;
    std::vector<std::int32_t> targets;
};
struct Card : platform::Record {
    RECORD(Card)
    std::int32_t id = 0;
    double nameId = 0;
    std::int32_t attack = 0;
    std::int32_t defense = 0;
    std::int32_t level = 0;
    bool isUnique = false;
    std::string picture;
    std::vector<std::shared_ptr<Effect>> effects;
};
DESCRIBE_RECORD(Effect, platform::Record, "bench.Effect", id, typeId, modifier, targets)
DESCRIBE_RECORD(Card, platform::Record, "bench.Card", id, nameId, attack, defense, level, isUnique, picture, effects)

std::vector<std::shared_ptr<Card>> MakeCards() {
    std::vector<std::shared_ptr<Card>> cards;
    for (int i = 0; i < 800; ++i) {
        const auto card = std::make_shared<Card>();
        card->id = i;
        card->nameId = 70000 + i;
        card->attack = i * 37 % 900;
        card->defense = i * 91 % 1300;
        card->level = i % 12;
        card->picture = "asset/card/" + std::to_string(i * 7919 % 100000);
        for (int j = 0; j < i % 3; ++j) {
            card->effects.push_back(std::make_shared<Effect>());
            card->effects.back()->id = i * 3 + j;
            card->effects.back()->modifier = i * 0.25;
            card->effects.back()->targets = {j, i % 7};
        }
        cards.push_back(card);
    }
    return cards;
}

void MeasureAmf() {
    using Cards = std::vector<std::shared_ptr<Card>>;
    platform::RecordRegistry::Add({&Effect::StaticRecordType(), &Card::StaticRecordType()});
    const Cards cards = MakeCards();
    const auto bytes = platform::WriteAmf(cards);
    const auto packed = platform::Compress(bytes);
    const double inflating = bench::Time([&] { return platform::Inflate(packed); });
    const double reading = bench::Time([&] { return platform::ReadAmf<Cards>(bytes); });
    const double writing = bench::Time([&] { return platform::WriteAmf(cards); });
    bench::Row("AMF3: reading 800 records, against inflating their bytes", reading / inflating, 1.5, "x");
    bench::Row("AMF3: writing 800 records, against reading them", writing / reading, 2, "x");
}

void MeasureEvents() {
    platform::EventDispatcher dispatcher;
    int calls = 0;
    for (int i = 0; i < 10; ++i) dispatcher.AddEventListener("ping", [&calls] { ++calls; });
    const int before = allocationCount;
    dispatcher.DispatchEvent(platform::Event("ping"));
    bench::Row("Events: allocations of a dispatch to 10 listeners", allocationCount - before, 0);
    if (calls != 10) std::abort();
}

}  // namespace

void* operator new(std::size_t size) {
    ++allocationCount;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

int main() {
    MeasureAmf();
    MeasureEvents();
}
