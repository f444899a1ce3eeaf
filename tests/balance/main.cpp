// Plays a new player's first 200 days on paper, with the game's own content, and prints what they have each
// evening:
//
//     build/check/tests/balance [SEED [--thrifty]]
//
// They fight ten duels a day and win three of four: first all nodes, chapter by chapter as each opens the
// next, then for their stars. Whatever they can pay, they buy, and what they can craft, they craft; a thrifty
// player does neither. In the end come the cards with which they entered the chapters, for `duel --chapter`,
// and those that they had on a few evenings, for `duel --arena`.
#include <algorithm>
#include <boost/algorithm/string.hpp>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <pugixml.hpp>
#include <ranges>
#include <set>
#include <string>
#include <vector>

#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/deck/InstantDeck.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "platform/base/Trace.hpp"
#include "support/Folders.hpp"
#include "support/OfflineEngine.hpp"
#include "support/TestRuntime.hpp"

namespace {

using namespace driftpeak::project;
using common::ManagerA;
using driftpeak::core::CurrencyTypes;

constexpr int DAYS = 200;
constexpr int DAYS_TO_REMEMBER[] = {1, 30, DAYS};
constexpr int DUELS_A_DAY = 10;
// With fewer pieces than this, Spend() buys no booster that is priced in pieces.
constexpr int MANY_CARD_PIECES = 450;
constexpr double CHANCE_TO_WIN = 0.75;
constexpr double MINUTES = 60'000;
// All duels of a day must fit into it, as PlayDay() passes the rest of the day in one step: 10
// duels of 5 minutes leave 1,390 of 1,440 minutes.
constexpr double DUEL_TIME = 5 * MINUTES;
constexpr double DAY = 24 * 60 * MINUTES;

// Used only after the engine has started: the constructor waits for that before it first asks for
// a manager.
template <class Manager>
Manager& Get() {
    return ManagerA::Require<Manager>();
}

// Lists a chapter, and after it those that its end opens: a side chapter before the next main one.
void AddChapters(std::int32_t chapter, std::vector<std::int32_t>& chapters) {
    const std::string scene = "installed/asset/world/map" + std::to_string(chapter) + "_level1.xml";
    pugi::xml_document map;
    // A chapter that is already listed is skipped, which also ends the recursion if chapters open
    // each other in a circle. One without a scene ends its branch.
    if (std::ranges::count(chapters, chapter) || !map.load_file((test::ApplicationFolder() / scene).c_str()))
        return;
    chapters.push_back(chapter);
    const std::string opened =
        map.select_node("//property[@name='worldId']").node().attribute("value").value();
    std::vector<std::string> next;
    boost::split(next, opened, boost::is_any_of(","));
    // Goes through the ids from last to first, and deep before wide. With "2,60", chapter 60 and
    // all that it leads to are listed before chapter 2.
    for (const std::string& each : next | std::views::reverse) AddChapters(std::stoi(each), chapters);
}

// Holds the runtime, the engine and the tallies of one run. What the player owns lies with the
// game's managers, which are asked anew each time, so the lists of cards have to be copied as
// texts on the day itself.
class PaperPlayer {
public:
    PaperPlayer(std::uint64_t seed, bool isThrifty);
    // The engine is disposed of here, while the runtime still exists: members are destroyed only
    // after this body.
    ~PaperPlayer() { mEngine->Dispose(); }

    void PlayDay();
    void PrintEvening(int day) const;
    void RememberEvening(int day) { mEvenings[day] = ListUsableCards(); }
    void PrintCards() const {
        for (const auto& [chapter, cards] : mCards) std::printf("Chapter %d: %s\n", chapter, cards.c_str());
        for (const auto& [day, cards] : mEvenings) std::printf("Day %d: %s\n", day, cards.c_str());
    }
    void PrintFirsts() const {
        std::printf("First booster after duel %d, first craft after duel %d.\n", mFirstBooster, mFirstCraft);
    }

private:
    // What the next duel is for. A star id of 0 means that the duel is fought for the node alone,
    // or for nothing new.
    struct Goal {
        std::shared_ptr<StoryNode> node;
        std::int32_t starId = 0;
    };
    void BeginCampaign();
    // The next node that isn't completed, or the next star, or any duel.
    Goal FindGoal();
    static std::string ListUsableCards();
    void RememberCards(const Goal& goal);
    bool Fight(const Goal& goal);
    void Spend();

    test::TestRuntime mRuntime;
    std::shared_ptr<test::OfflineEngine> mEngine = platform::Make<test::OfflineEngine>();
    // Decides the duels. It is apart from the runtime's random source, so the draws for winning
    // take nothing from the game's own, though both begin with the same seed.
    platform::RandomSource mChance;
    std::vector<std::int32_t> mChapters;  // in the order in which the player comes to them
    bool mIsThrifty;
    int mDuels = 0;
    // Also sets the booster with which Spend() begins.
    int mBoosters = 0;
    int mCrafts = 0;
    // This and the first craft are given as the number of duels fought by then, and stay 0 if it
    // never happens.
    int mFirstBooster = 0;
    int mFirstCraft = 0;
    std::map<int, std::string> mCards;     // the cards with which the player entered each chapter
    std::map<int, std::string> mEvenings;  // the cards that the player had on some evenings, by day
};

PaperPlayer::PaperPlayer(std::uint64_t seed, bool isThrifty) : mChance(seed), mIsThrifty(isThrifty) {
    mRuntime.random = platform::RandomSource(seed);
    // The runtime's own folder gets a full copy of the application's files before the engine
    // starts.
    std::filesystem::copy(
        test::ApplicationFolder(), mRuntime.ApplicationFolder(),
        std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
    bool isStarted = false;
    // Listens before Init(), so that the event isn't missed even if it comes during that call.
    mEngine->AddEventListener(common::EngineEvent::INITIALIZATION_SUCCESS, [&] { isStarted = true; });
    mEngine->Init(common::ZephyrVarData());
    if (!mRuntime.RunUntil([&] { return isStarted; })) throw std::runtime_error("The game doesn't start");
    VEXMData::Store().Load();
    constexpr std::int32_t CHAPTER_AFTER_THE_STORY = 57;
    // The list has two starting points. If the way from chapter 1 already led to 57, that chapter
    // keeps its earlier place.
    for (const std::int32_t chapter : {1, CHAPTER_AFTER_THE_STORY}) AddChapters(chapter, mChapters);
    // A save that has story maps is left as it is, or the campaign would be there twice.
    if (Get<WorldmapManagerVEX>().CacheLogic().GetStoryMapList().empty()) BeginCampaign();
}

// Gives the player the maps of the campaign, which a bare save lacks.
void PaperPlayer::BeginCampaign() {
    const std::int32_t avatarId = driftpeak::core::SelectedAvatarId();
    auto& maps = Get<WorldmapManagerVEX>().CacheLogic();
    const auto world = std::make_shared<WorldMap>();
    world->id = VEXMData::GetNextId();
    world->worldMapTemplateId = WorldMap::CAMPAIGN_TEMPLATE_ID;
    // Builds one record for each template, from maps down to stars. Every record takes an id of
    // its own, and nodes and stars also carry the id of what they belong to, so the parent's id
    // must be set first.
    for (const auto& mapTemplate : maps.GetStoryMapTemplateList()) {
        const auto map = std::make_shared<StoryMap>();
        map->id = VEXMData::GetNextId();
        map->storyMapTemplateId = mapTemplate->id;
        for (const auto& nodeTemplate : maps.GetStoryNodeTemplateListByStoryMapTemplateId(mapTemplate->id)) {
            // This refers to the entry in the vector, and holds only until the next node is added.
            // The stars go into another vector, so it stays good while they are made.
            const auto& node = map->storyNodes.emplace_back(std::make_shared<StoryNode>());
            node->id = VEXMData::GetNextId();
            node->storyNodeTemplateId = nodeTemplate->id;
            node->storyMapId = map->id;
            for (const auto& starTemplate : nodeTemplate->storyNodeStarTemplates) {
                const auto& star = node->storyStars.emplace_back(std::make_shared<StoryNodeStar>());
                star->id = VEXMData::GetNextId();
                star->storyNodeStarTemplateId = starTemplate->id;
                star->storyNodeId = node->id;
            }
        }
        maps.PutStoryMap(map);
    }
    for (const auto& nodeTemplate :
         maps.GetWorldNodeTemplateListByWorldMapTemplateId(WorldMap::CAMPAIGN_TEMPLATE_ID)) {
        const auto& node = world->worldNodes.emplace_back(std::make_shared<WorldNode>());
        node->id = VEXMData::GetNextId();
        node->worldMapId = world->id;
        node->worldNodeTemplateId = nodeTemplate->id;
    }
    maps.PutWorldMap(world);

    auto& quests = Get<QuestManagerVEX>().CacheLogic();
    for (const auto& quest : quests.GetQuestTemplateList())
        if (quest->requiredQuestId == 0 && quest->unlockLevel != QuestTemplate::NEVER_OFFERED)
            quests.PutQuest(CreateQuest(*quest, avatarId));
    Get<LeagueManagerVEX>().CacheLogic().PutLeague(CreateLeague(avatarId));
    const auto energy = std::make_shared<driftpeak::core::Energy>();
    // Starts with full energy: what there is and the most there can be are both 200.
    energy->energy = energy->maximumEnergy = 200;
    energy->lastUpdateDate = platform::Date{mRuntime.clock.CalendarNow()};
    Get<EnergyManager>().SetCurrentEnergy(energy);
}

// Finds the goal in the order of the chapters, and changes the save on its way: nodes without a
// duel are completed in passing. The first duel node that isn't completed wins at once, even if
// earlier nodes have open stars. Only when all are completed does the first open star count, and
// without one, the last duel of the last chapter that has any.
PaperPlayer::Goal PaperPlayer::FindGoal() {
    auto& campaign = Get<WorldmapManagerVEX>();
    const auto isDuel = [&](const StoryNode& node) {
        const auto type =
            campaign.CacheLogic().GetStoryNodeTemplateById(node.storyNodeTemplateId)->nodeTypeId;
        return type == NodeTypes::DUEL || type == NodeTypes::BOSS || type == NodeTypes::TUTORIAL;
    };
    Goal star;
    Goal lastDuel;
    for (const std::int32_t chapter : mChapters) {
        // A map's template id is one more than its chapter: chapter 1 has template 2.
        const auto map = campaign.CacheLogic().GetStoryMapByTemplateId(chapter + 1);
        for (const auto& node : map->storyNodes) {
            if (!isDuel(*node) && !node->completed) {
                // These nodes cost the player no duel of the day and can't be lost.
                Get<EnergyManager>().DoConsumeEneryRequest(node->storyNodeTemplateId, true);
                campaign.CompleteStoryNode(node->id, map->id);
            }
            if (!isDuel(*node)) continue;
            if (!node->completed) return {node};
            lastDuel = {node};
            const auto open = std::ranges::find(node->storyStars, StarCompletionTypes::NOT_COMPLETED,
                                                &StoryNodeStar::completionType);
            // Keeps the first star found, as the loop goes on looking for nodes that aren't
            // completed.
            if (!star.node && open != node->storyStars.end()) star = {node, (*open)->id};
        }
    }
    return star.node ? star : lastDuel;
}

// The cards from which the player can make decks, as a text.
std::string PaperPlayer::ListUsableCards() {
    std::string cards;
    for (const auto& card :
         InstantDeck::CreateUsableCardList(Get<InventoryManagerGame>().GetCompleteCardList()))
        cards += (cards.empty() ? "" : ",") + std::to_string(card->itemTemplateId);
    return cards;
}

// Notes the player's cards when they enter a chapter. Lessons don't count, as they bring their own cards.
void PaperPlayer::RememberCards(const Goal& goal) {
    const auto& nodes = Get<WorldmapManagerVEX>().CacheLogic();
    if (nodes.GetStoryNodeTemplateById(goal.node->storyNodeTemplateId)->nodeTypeId == NodeTypes::TUTORIAL)
        return;
    // The chapter is the node's template id without its last two digits: 5703 gives 57.
    std::string& cards = mCards[goal.node->storyNodeTemplateId / 100];
    // Only the first duel in a chapter fills the entry. Later ones, also those for stars, find it
    // filled and leave it. PlayDay() calls this before the fight, so nothing won there is in the
    // list.
    if (cards.empty()) cards = ListUsableCards();
}

// False only if the energy doesn't suffice, which ends the day. A lost duel gives true as well: it
// costs energy and counts as a duel.
bool PaperPlayer::Fight(const Goal& goal) {
    auto& campaign = Get<WorldmapManagerVEX>();
    const std::int32_t nodeTemplateId = goal.node->storyNodeTemplateId;
    auto& energy = Get<EnergyManager>();
    if (energy.CurrentEnergy()->energy <
        campaign.CacheLogic().GetStoryNodeTemplateById(nodeTemplateId)->energyCost)
        return false;
    energy.DoConsumeEneryRequest(nodeTemplateId);
    ++mDuels;
    // A draw of 0.75 or more is a loss and completes nothing, so the same goal is likely to come
    // up again. A win with star id 0 completes the node but claims no star.
    if (mChance.Next() < CHANCE_TO_WIN)
        campaign.CompleteStoryNode(
            goal.node->id, goal.node->storyMapId, EDuelResult::WIN_RESULT, goal.starId,
            goal.starId ? StarCompletionTypes::FULLY_COMPLETED : StarCompletionTypes::NOT_COMPLETED);
    return true;
}

// Crafts first and buys afterwards, so recipes have the first call on the card pieces.
void PaperPlayer::Spend() {
    auto& shop = Get<ShopManagerProject>();
    auto& crafting = Get<CraftingManagerKX>();
    for (const auto& recipe : crafting.CacheLogic().GetRecipeList()) {
        const std::int32_t product = recipe->products.front()->itemTemplateId;
        // A recipe is judged by its first product. If the player has one already, it isn't crafted
        // again.
        if (Get<InventoryManagerGame>().GetItemOwnedAmount(product) > 0 ||
            !crafting.ValidateCraftForRecipe(*recipe, true))
            continue;
        crafting.CraftRecipe(recipe->id);
        // The count goes up with each craft, but only the first one notes the number of duels.
        if (mCrafts++ == 0) mFirstCraft = mDuels;
    }
    // Buys all kinds of boosters by turns. Card pieces are kept for crafting, unless there are many.
    auto boosters = shop.GetShopItemListByShopGroup(ShopItemGroupEnum::LOOT);
    // The start moves on with the number bought so far: after 4 boosters, a list of 3 begins with
    // its second. Each booster is tried once a call, so the order decides who gets the money when
    // it is short.
    std::ranges::rotate(boosters, boosters.begin() + mBoosters % static_cast<int>(boosters.size()));
    for (const auto& booster : boosters) {
        // Looks at the booster's first price. The pieces are counted again for each booster, as
        // the one before may have used some up.
        const bool isForCrafting =
            booster->shopItemConversions.front()->currencyTypeId == CurrencyTypes::CARD_PIECE &&
            Get<CurrencyManagerProject>().GetAmount(CurrencyTypes::CARD_PIECE) < MANY_CARD_PIECES;
        // A booster that can't be bought doesn't end the loop, since a later one may be cheaper or
        // cost another currency.
        if (isForCrafting || shop.BuyShopItem(booster) != ShopManagerProject::Purchase::SUCCESS) continue;
        if (mBoosters++ == 0) mFirstBooster = mDuels;
    }
}

// Each duel's goal is looked for anew, as the duel before may have completed a node or a star.
// Spending comes right after the duel, so new cards and lower funds show in the same evening's
// line.
void PaperPlayer::PlayDay() {
    for (int i = 0; i < DUELS_A_DAY; ++i) {
        const Goal goal = FindGoal();
        RememberCards(goal);
        // Without enough energy, the remaining duels of the day are dropped.
        if (!Fight(goal)) break;
        if (!mIsThrifty) Spend();
        mRuntime.Advance(DUEL_TIME);
    }
    // The clock alone passes the rest of the day in one step, and then the runtime goes on for one
    // more minute.
    mRuntime.clock.Advance(DAY - DUELS_A_DAY * DUEL_TIME);
    mRuntime.Advance(MINUTES);
    // Overnight, all energy comes back.
    const auto energy = Get<EnergyManager>().CurrentEnergy();
    // Comes last, so the next day starts with the full amount, whatever the duels have used.
    energy->energy = energy->maximumEnergy;
}

void PaperPlayer::PrintEvening(int day) const {
    const auto& currencies = Get<CurrencyManagerProject>();
    const auto cards = Get<InventoryManagerGame>().GetCompleteCardList();
    std::set<std::int32_t> kinds;
    // Each template id is kept once: cards 7, 7 and 9 are two kinds.
    for (const auto& card : cards) kinds.insert(card->itemTemplateId);
    const auto league =
        Get<LeagueManagerVEX>().CacheLogic().GetLeagueByAvatarId(driftpeak::core::SelectedAvatarId());
    // The values must stay in the order of the heading that main() prints, and the widths in line
    // with it. The level is the league's template id, or 0 without a league.
    std::printf("%4d %8d %7d %7d %6d %6zu %6d %6d %7d %6d\n", day,
                currencies.GetAmount(CurrencyTypes::INGAME), currencies.GetAmount(CurrencyTypes::CARD_PIECE),
                currencies.GetAmount(CurrencyTypes::RMT), InventoryManagerGame::GetCardCount(cards),
                kinds.size(), league ? league->leagueTemplateId : 0,
                Get<WorldmapManagerVEX>().CacheLogic().GetPlayerNumberStarCompleted(), mBoosters, mCrafts);
}

}  // namespace

int main(int count, char** arguments) {
    // Set before the player is made, as the engine starts in the constructor and its traces would
    // otherwise go to the usual sink.
    platform::SetTraceSink([](std::string_view) {});
    // Without a seed, it is 1. The flag is looked for only in second place, so a thrifty run needs
    // a seed before it.
    PaperPlayer player(count > 1 ? std::strtoull(arguments[1], nullptr, 10) : 1,
                       count > 2 && std::string_view(arguments[2]) == "--thrifty");
    std::printf(" day    coins  pieces  points  cards  kinds  level  stars  packs  crafts\n");
    for (int day = 1; day <= DAYS; ++day) {
        player.PlayDay();
        player.PrintEvening(day);
        // Notes the cards after the day's duels and purchases. They are printed only at the end,
        // below the whole table.
        if (std::ranges::find(DAYS_TO_REMEMBER, day) != std::end(DAYS_TO_REMEMBER))
            player.RememberEvening(day);
    }
    player.PrintFirsts();
    player.PrintCards();
}
