/*
 * Keeps one constant table that ties each kind of duel to the function that makes its director, to
 * a story map and to the decks and power-ups of its lesson. Both lookups search it from the top
 * and take the first match, so the order of the rows matters. The rows only point at the card
 * lists, which are constants too, so a reference to a row stays valid for the whole program.
 */
#include "driftpeak/module/cardgame/flowhandling/FlowHandlerTable.hpp"

#include <algorithm>

#include "driftpeak/module/cardgame/flowhandling/DebugTutorial.hpp"
#include "driftpeak/module/cardgame/flowhandling/LivePvpFlow.hpp"
#include "driftpeak/module/cardgame/flowhandling/LivePvpTutoFlow.hpp"
#include "driftpeak/module/cardgame/tutorial/MonsterTutorial.hpp"
#include "driftpeak/module/cardgame/tutorial/PowerUpTutorial.hpp"
#include "driftpeak/module/cardgame/tutorial/SpellTutorial.hpp"

namespace driftpeak::screen::cardgame {

namespace {

// Gives all directors one function signature, so that a constant row can hold a plain pointer to
// it.
template <class Flow>
std::shared_ptr<FlowHandlerBO> Create(DuelSession& session) {
    return platform::Make<Flow>(session);
}

using Ids = const std::int32_t[];
// Each deck lists fifteen template ids, and their order is part of the lesson: here the player
// draws 82 three times before 89 comes.
constexpr Ids MONSTER_PLAYER = {82, 82, 82, 89, 93, 93, 91, 88, 93, 91, 88, 91, 89, 88, 89};
constexpr Ids MONSTER_OPPONENT = {84, 68, 92, 374, 88, 68, 374, 88, 84, 87, 68, 84, 88, 374, 87};
constexpr Ids SPELL_PLAYER = {91, 88, 82, 102, 94, 94, 91, 93, 97, 99, 93, 95, 99, 96, 89};
constexpr Ids SPELL_OPPONENT = {83, 69, 83, 94, 69, 84, 83, 84, 94, 93, 94, 84, 101, 101, 98};
constexpr Ids POWER_UP_PLAYER = {91, 82, 88, 84, 88, 84, 84, 84, 84, 84, 84, 88, 84, 88, 84};
constexpr Ids POWER_UP_OPPONENT = {249, 249, 249, 235, 235, 235, 95, 95, 95, 84, 84, 84, 84, 84, 84};
constexpr Ids POWER_UP_POWER_UPS = {227, 220, 217};
constexpr Ids FUSION_PLAYER = {1354, 1237, 897,  241,  251,  18,   1354, 237,
                               439,  1139, 1139, 1139, 1151, 1138, 1138};
constexpr Ids FUSION_OPPONENT = {982,  982,  593,  859,  859,  1088, 918, 593,
                                 1088, 1139, 1139, 1139, 1138, 1138, 1138};
constexpr Ids LIVE_PVP_PLAYER = {915, 928, 1205, 879, 350, 909, 939, 727, 401, 598, 598, 598, 598, 598, 598};
constexpr Ids LIVE_PVP_OPPONENT = {1171, 1171, 1171, 439, 1260, 1073, 598, 598,
                                   598,  598,  598,  598, 598,  598,  598};

// The row for NONE must stay first, as GetFlowHandlerRow falls back on it.
constexpr FlowHandlerRow ROWS[] = {
    {EFlowHandlerList::NONE, -1, Create<DefaultFlow>},
    {EFlowHandlerList::MONSTER_TUTO, 2, Create<MonsterTutorial>, MONSTER_PLAYER, MONSTER_OPPONENT},
    {EFlowHandlerList::SPELL_TUTO, 3, Create<SpellTutorial>, SPELL_PLAYER, SPELL_OPPONENT},
    {EFlowHandlerList::POWER_UPS_TUTO, 4, Create<PowerUpTutorial>, POWER_UP_PLAYER, POWER_UP_OPPONENT,
     POWER_UP_POWER_UPS},
    {EFlowHandlerList::FUSION_TUTO, -2, Create<DefaultFlow>, FUSION_PLAYER, FUSION_OPPONENT},
    {EFlowHandlerList::SAVE_GAME, -2, Create<DefaultFlow>},
    {EFlowHandlerList::LIVE_PVP, -3, Create<LivePvpFlow>},
    {EFlowHandlerList::LIVE_PVP_TUTO, -3, Create<LivePvpTutoFlow>, LIVE_PVP_PLAYER, LIVE_PVP_OPPONENT},
    {EFlowHandlerList::DEBUG_TUTO, -4, Create<DebugTutorial>},
};

}  // namespace

// An id without a row gets the DefaultFlow of the first row, so the caller need not check for a
// missing one.
const FlowHandlerRow& GetFlowHandlerRow(EFlowHandlerList id) {
    const auto found = std::ranges::find(ROWS, id, &FlowHandlerRow::id);
    return found == std::end(ROWS) ? ROWS[0] : *found;
}

// World 3 gives SPELL_TUTO, and a world that no row names gives nothing. The negative numbers are
// compared like the others: -2 stands in two rows and finds the upper one, FUSION_TUTO.
std::optional<EFlowHandlerList> GetTutorialByWorldId(std::int32_t worldId) {
    const auto found = std::ranges::find(ROWS, worldId, &FlowHandlerRow::worldId);
    return found == std::end(ROWS) ? std::nullopt : std::optional(found->id);
}

}  // namespace driftpeak::screen::cardgame
