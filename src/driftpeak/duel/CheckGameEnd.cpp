#include "driftpeak/duel/CheckGameEnd.hpp"

#include <algorithm>

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/duel/TargetRetreiver.hpp"

namespace driftpeak::duel {

namespace {

using enum EDuelEndResult;

bool Helps(const EffectBO& effect) {
    switch (effect.kind) {
        case EffectKind::GRANT_IMMUNITY_EFFECT:
            return true;
        case EffectKind::CARD_STAT_MODIFIER:
        case EffectKind::HEALTH_EFFECT:
            return effect.IsEffectPositive();
        default:
            return false;
    }
}

// Whether the card can still change life points. A monster can, dead or alive. A spell can if it does more
// than help, and finds someone to hit.
bool CanStillAttack(Duel& duel, CardBO card) {
    if (card.IsMonster()) return true;
    for (const TriggerBO& trigger : card.Definition().triggers)
        for (const EffectBO& effect : trigger.effectList) {
            if (effect.kind == EffectKind::NORMAL_ATTACK || Helps(effect)) continue;
            const EffectInPlay inPlay{
                .effect = &effect, .playerOwner = card.OwnerSide(), .card = card.Index()};
            if (!duel.targets->GetEffectTarget(inPlay).empty()) return true;
        }
    return false;
}

bool HasValidCard(Duel& duel, Side side) {
    const PlayerState& player = duel.state[side];
    if (!player.hand.empty() || !player.deck.empty() || !player.resurrected.empty()) return true;
    return std::ranges::any_of(duel.Player(side).GameMat().GetCardsOnMat(),
                               [&duel](CardBO card) { return CanStillAttack(duel, card); });
}

}  // namespace

std::optional<EDuelEndResult> CheckGameEnd(Duel& duel, bool withRoundLimit) {
    const std::int32_t player = duel.CurrentLocalPlayer().HP();
    const std::int32_t opponent = duel.CurrentOpponentPlayer().HP();
    const auto compare = [&](EDuelEndResult more, EDuelEndResult less, EDuelEndResult equal) {
        return player > opponent ? more : player < opponent ? less : equal;
    };
    // When both sides die at once, the player loses. But in a live duel, each device has another player:
    // there, the starting advantage decides.
    if (player <= 0 && opponent <= 0 && duel.pvp.PvpModeEnabled())
        return PlayerWin(DRAW_NO_CARD, duel.duelInfo) ? PLAYER_WIN_HP : OPPONENT_WIN_HP;
    if (player <= 0) return OPPONENT_WIN_HP;
    if (opponent <= 0) return PLAYER_WIN_HP;
    if (!HasValidCard(duel, Side::LOCAL) && !HasValidCard(duel, Side::OPPONENT))
        return compare(PLAYER_WIN_NO_CARD, OPPONENT_WIN_NO_CARD, DRAW_NO_CARD);
    if (withRoundLimit && duel.rounds->CurrentRound() <= 0)
        return compare(PLAYER_WIN_ROUND_LIMIT, PLAYER_LOSE_ROUND_LIMIT, DRAW_ROUND_LIMIT);
    return std::nullopt;
}

}  // namespace driftpeak::duel
