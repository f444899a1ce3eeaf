/*
 * Sums up a save document in a few numbers: cards and currencies owned, duels and stars, league
 * and date. The amounts come from the document that is passed in, while the managers only supply
 * the templates that tell what its records are. So a document that isn't being played can be
 * summed up too, and it isn't changed.
 */
#include "driftpeak/project/save/VEXMProgressData.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::CurrencyTypes;

namespace {

// Counts copies, not kinds: two stacks of 3 cards add 6 to `CardsOwned`. Items whose template is
// gone are left out.
void CountItems(const core::ItemList& items, VEXMProgressData& progress) {
    const auto& cache = ManagerA::Require<core::InventoryManager>().CacheLogic();
    for (const auto& item : items) {
        const auto itemTemplate = cache.GetTemplateById(item->itemTemplateId);
        if (!itemTemplate) continue;
        if (itemTemplate->itemTypeId == core::ItemTypes::CARD) progress.CardsOwned += item->quantity;
        const auto* const currency = dynamic_cast<const core::CurrencyTemplate*>(itemTemplate.get());
        if (!currency) continue;
        if (currency->currencyTypeId == CurrencyTypes::RMT) progress.DuelPointsOwned += item->quantity;
        if (currency->currencyTypeId == CurrencyTypes::INGAME) progress.CoinsOwned += item->quantity;
        if (currency->currencyTypeId == CurrencyTypes::CARD_PIECE) progress.CardPiecesOwned += item->quantity;
    }
}

// A node without a known template, or of another type than duel or boss, counts neither as
// completed nor towards the total.
void CountDuels(const StoryMap& map, WorldmapManagerVEX& campaign, VEXMProgressData& progress) {
    for (const auto& node : map.storyNodes) {
        const auto nodeTemplate = campaign.CacheLogic().GetStoryNodeTemplateById(node->storyNodeTemplateId);
        if (!nodeTemplate ||
            (nodeTemplate->nodeTypeId != NodeTypes::DUEL && nodeTemplate->nodeTypeId != NodeTypes::BOSS))
            continue;
        ++progress.TotalDuels;
        progress.DuelsCompleted += node->completed;
    }
}

// Stars come from the world nodes alone, so they are counted even without the campaign's manager.
// Duels need that manager and a story map in the save: for a world node with template id 40, the
// map with template id 41 is sought.
void CountCampaign(const VEXMJSONSave& save, VEXMProgressData& progress) {
    auto* const campaign = common::FindManager<WorldmapManagerVEX>();
    for (const auto& world : save.worldMapArray)
        for (const auto& node : world->worldNodes) {
            progress.StarsCompleted += node->fullyCompletedTotal;
            progress.TotalStars += node->starTotal;
            // The story map of a world node has the template id that follows the node's own.
            const auto map = std::ranges::find(save.storyMapArray, node->worldNodeTemplateId + 1,
                                               &StoryMap::storyMapTemplateId);
            if (campaign && map != save.storyMapArray.end()) CountDuels(**map, *campaign, progress);
        }
}

}  // namespace

VEXMProgressData VEXMProgressData::FromJSONSave(const VEXMJSONSave& save) {
    VEXMProgressData progress;
    CountItems(save.items, progress);
    CountCampaign(save, progress);
    auto* const leagues = common::FindManager<LeagueManagerVEX>();
    // The league number keeps its initial value if the manager, the save's league or its template
    // is missing.
    const auto league = leagues && save.league
                            ? leagues->CacheLogic().GetLeagueTemplateById(save.league->leagueTemplateId)
                            : nullptr;
    if (league) progress.LeagueNumber = league->leagueNumber;
    const platform::Date now{platform::Runtime::Current().clock.CalendarNow()};
    // A document without a date of its last saving shows the present time.
    progress.SaveDate = save.lastSavedDate.value_or(now);
    return progress;
}

}  // namespace driftpeak::project
