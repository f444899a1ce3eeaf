#include "robot/SampleDuels.hpp"

#include <algorithm>

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/duel/ItemInstanceCreator.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/inventory/InventoryTransaction.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"

namespace robot {

using namespace driftpeak;
using duel::DuelData;
using duel::ECardGameContext;
using screen::cardgame::DuelSession;

namespace {

// Together they set off nearly every kind of animation.
constexpr std::int32_t PLAYER_DECK[] = {92, 561, 83, 87, 336, 92, 338, 352, 83, 356, 353, 92, 366, 83, 94};
constexpr std::int32_t OPPONENT_DECK[] = {84, 102, 68, 93, 641, 84, 8, 88, 587, 68, 99, 84, 93, 94, 68};

void MakePlain(DuelData& duel) { duel.cardGameContext = ECardGameContext::DUEL_CONTEXT; }

// Makes a duel for a star, whose rule lets the player begin with 5000 life points.
void MakeStar(DuelData& duel) {
    MakePlain(duel);
    duel.nodeType = static_cast<std::int32_t>(project::NodeTypes::DUEL);
    duel.activedStar = 1;
    duel.rules = {"0", "11"};
}

// Makes a duel of the arena, and gives the player three of every power-up.
void MakeArena(DuelData& duel) {
    auto& inventory = common::ManagerA::Require<project::InventoryManagerGame>();
    project::InventoryTransaction transaction(inventory);
    for (const auto& powerUp : inventory.GetCompletePowerUpsList()) transaction.Give(powerUp->id, 3);
    inventory.ParseInventoryChange(transaction.MakeChange());
    duel.cardGameContext = ECardGameContext::DUEL_ARENA;
    duel.arenaDuelPlayerInfo = {.arenaDuelPlayerId = 7, .arenaDuelPlayerName = "Marten"};
}

// Makes a plain duel in which the player's friends can help.
void MakeFriendly(DuelData& duel) {
    common::ManagerA::Require<project::IFacebookManagerMobile>().Login();
    MakePlain(duel);
}

struct SampleDuel {
    const char* name;
    void (*make)(DuelData& duel);
};
constexpr SampleDuel DUELS[] = {
    {"plain", MakePlain}, {"star", MakeStar}, {"arena", MakeArena}, {"friends", MakeFriendly}};

}  // namespace

bool OpenSampleDuel(const std::string& name) {
    const auto* const sample = std::ranges::find(DUELS, name, &SampleDuel::name);
    if (sample == std::end(DUELS)) return false;
    DuelData duel;
    duel.characterId = {3};
    duel.stringId = {"0"};
    duel.deckId.assign(std::begin(OPPONENT_DECK), std::end(OPPONENT_DECK));
    duel.selectedDeck =
        duel::ItemInstanceCreator::CreateCardDeckFromTemplateIds(PLAYER_DECK, DuelSession::GetTemplateById);
    sample->make(duel);
    project::IScreens::Current().LeaveFor(project::EGlintModuleDefinition::CARD_GAME, duel);
    return true;
}

}  // namespace robot
