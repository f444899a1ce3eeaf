/*
 * Draws the whole popup in one pass: the background picture, lines of text, a row of three
 * "done/total" counts, and the ways to close it. The counts for duels and stars are worked out
 * from the player's world map, the one for cards from the inventory. None of them is stored, so
 * they show how things stood when Draw ran.
 */
#include "driftpeak/popup/EndGamePopup.hpp"

#include <set>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

namespace driftpeak::popup {

using common::ManagerA;
using project::ETextColor;

namespace {

struct Count {
    std::int64_t done = 0;
    std::int64_t total = 0;

    std::string ToText() const { return std::to_string(done) + "/" + std::to_string(total); }
};

// Goes from each world node to its story map and counts the nodes there that are duels or boss
// fights. A world node without a map, or a story node without a template, adds to neither number.
Count CountDuels(const project::WorldmapCacheLogic& maps, const project::WorldMap& world) {
    Count duels;
    for (const auto& node : world.worldNodes) {
        // The map to which a node of the world leads has the next id.
        const auto map = maps.GetStoryMapByTemplateId(node->worldNodeTemplateId + 1);
        if (!map) continue;
        for (const auto& storyNode : map->storyNodes) {
            const auto definition = maps.GetStoryNodeTemplateById(storyNode->storyNodeTemplateId);
            if (!definition || (definition->nodeTypeId != project::NodeTypes::DUEL &&
                                definition->nodeTypeId != project::NodeTypes::BOSS))
                continue;
            ++duels.total;
            if (storyNode->completed) ++duels.done;
        }
    }
    return duels;
}

// Adds up totals that the world nodes carry themselves. It needs no story maps, so a node that
// CountDuels skips still counts here.
Count CountStars(const project::WorldMap& world) {
    Count stars;
    for (const auto& node : world.worldNodes) {
        stars.done += node->fullyCompletedTotal;
        stars.total += node->starTotal;
    }
    return stars;
}

// Counts the different cards that the player has, wherever they are.
Count CountCards() {
    auto& inventory = ManagerA::Require<project::InventoryManagerGame>();
    // A set, so that copies count once: three copies of one card and one of another give 2.
    std::set<std::int32_t> owned;
    for (const auto& card : inventory.GetCompleteCardList()) owned.insert(card->itemTemplateId);
    // std::ssize is signed. An unsigned size would be a narrowing conversion in this braced list,
    // which doesn't compile.
    return {std::ssize(owned),
            std::ssize(inventory.CacheLogic().GetItemTemplateByItemTypeId(core::ItemTypes::CARD))};
}

}  // namespace

void EndGamePopup::Draw() {
    const auto& maps = ManagerA::Require<project::WorldmapManagerVEX>().CacheLogic();
    const auto world = maps.GetPlayerWorldMap();
    AddBackground(ExternalAssets().GetImage("endgamepopup_bg"));

    constexpr double MARGIN = 60;
    const double end =
        AddLines({.x = MARGIN, .y = 30, .width = BackgroundWidth() - 2 * MARGIN, .color = ETextColor::BROWN},
                 {{Localize("popup_endgame_congrats"), 58},
                  {Localize("popup_endgame_subtitle"), 34},
                  {Localize("popup_endgame_master"), 50, 6},
                  {Localize("popup_endgame_completion"), 28, 20},
                  {Localize("popup_endgame_progression"), 28}});
    // The fields stand in the order of the list below: duels, stars, cards. Without a world map
    // the first two read "0/0", while the cards are still counted.
    std::vector<platform::DisplayPointer> counts;
    for (const Count& count :
         {world ? CountDuels(maps, *world) : Count(), world ? CountStars(*world) : Count(), CountCards()})
        counts.push_back(utils::TextFieldFromFormat(
            {.width = 170, .height = 60, .size = 42, .color = ETextColor::BROWN}, count.ToText()));
    AddRow(end + 46, counts, 10);

    constexpr project::ButtonLook BUTTON{.height = 90};
    AddBottomButton(BUTTON, Localize("popup_endgame_continuebtn"), {this, [this] { Close(); }});
    AddCloseButton();
}

}  // namespace driftpeak::popup
