// Cards for a player who owns them all: filtered, put into a deck, and drawn.
#include "Row.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/cardfilter/CardFiltering.hpp"
#include "driftpeak/project/deck/InstantDeck.hpp"
#include "platform/base/Trace.hpp"
#include "support/GameContent.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace {

using namespace driftpeak::project;

}  // namespace

// Makes a list of all card templates and a collection with three copies of each, then times three
// jobs on them: filtering, building an attack deck, and making a full card face. One loop fills
// both lists and also finds the card with the most effects, whose face is the one that is built.
int main() {
    platform::SetTraceSink([](std::string_view) {});
    const test::GameContent game;
    CardTemplateList cards;
    InventoryManagerGame::Cards owned;
    std::int32_t mostEffects = 0;
    std::size_t effectCount = 0;
    for (const auto& item :
         common::ManagerA::Require<InventoryManagerGame>().CacheLogic().GetItemTemplateByItemTypeId(
             driftpeak::core::ItemTypes::CARD)) {
        // The next line dereferences the result, so each item of this type must really be a
        // CardTemplate.
        cards.push_back(std::dynamic_pointer_cast<CardTemplate>(item));
        const CardTemplate& card = *cards.back();
        // Only a larger count replaces the choice: with 2, 4 and 4 effects, the second card stays.
        if (card.effects.size() > effectCount) {
            effectCount = card.effects.size();
            mostEffects = card.id;
        }
        owned.push_back(std::make_shared<Card>());
        owned.back()->itemTemplateId = card.id;
        owned.back()->atkStat = card.atkStat;
        owned.back()->defStat = card.defStat;
        owned.back()->quantity = 3;
    }

    const std::vector<Filter> filters = {CardTypeFilter(CardTypes::MONSTER_TYPE), CardPowerFilter(1, 1500),
                                         CardCurrencyTypeFilter(driftpeak::core::CurrencyTypes::INGAME)};
    const double filtering =
        bench::Time([&] { return CardFiltering::FilterCardTemplateList(cards, filters); });
    bench::Row("Cards: filtering all by three filters", filtering * 1e3, 1, "ms");
    const double building =
        bench::Time([&] { return InstantDeck::GetInstantDeck(owned, EInstantDeckTypes::ATTACK); });
    bench::Row("Cards: an automatic deck from all", building * 1e3, 10, "ms");
    // The face is returned, so TimeOnce destroys it after it has read the clock, and only the
    // building counts.
    const double drawing = bench::Time(
        [&] { return platform::Make<utils::DetailedCardFace>(mostEffects, utils::EDetailedCard::FULL); });
    bench::Row("Cards: building the full face with " + std::to_string(effectCount) + " effects",
               drawing * 1e3, 1, "ms");
}
