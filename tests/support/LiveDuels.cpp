/*
 * Keeps the open duels and finds the one that a request belongs to by the token of its sender.
 * What one side sends is stored in its Side, and the duel moves on only when the other side has
 * sent the same kind of request. Messages to the players are queued by token until
 * TakeNotifications collects them. A duel leaves the list when somebody gives up, when the two
 * states differ, or when both have reported the end.
 */
#include "support/LiveDuels.hpp"

#include <algorithm>

namespace test {

using namespace driftpeak::project;

namespace {

// Works for a flag as well as for an optional, as both can be tested as a condition.
template <class Duel>
bool Both(const Duel& duel, auto member) {
    return duel[0].*member && duel[1].*member;
}

}  // namespace

void LiveDuels::Start(const Player& first, const Player& second) {
    // The result of an earlier duel must not be taken for that of this one.
    mWinner.reset();
    mDuels.push_back({Side{.player = first}, Side{.player = second}});
    const auto start = std::make_shared<StartDuelNotification>();
    start->player1Id = first.externalId;
    start->player2Id = second.externalId;
    start->player1Deck = first.deck;
    start->player2Deck = second.deck;
    start->player1NbrFriend = first.friends;
    start->player2NbrFriend = second.friends;
    for (const Side& side : mDuels.back()) Notify(side, start);
}

void LiveDuels::Hear(const std::string& token, const common::AbstractRequest& request) {
    const auto isTheirs = [&token](const Side& side) { return side.player.token == token; };
    for (Duel& duel : mDuels) {
        const auto side = std::ranges::find_if(duel, isTheirs);
        if (side == duel.end()) continue;
        // Each of these calls may remove the duel from the list, so nothing may use the duel after it.
        if (dynamic_cast<const StartRoundRequest*>(&request)) return OnStartRound(duel, *side);
        if (const auto* const ready = dynamic_cast<const KlangReadyRequest*>(&request))
            return OnKlangReady(duel, *side, *ready);
        if (const auto* const end = dynamic_cast<const KlangEndRequest*>(&request))
            return OnKlangEnd(duel, *side, *end);
    }
}

std::vector<std::shared_ptr<common::ServerMessage>> LiveDuels::TakeNotifications(const std::string& token) {
    // Leaves an empty list behind, so a message is delivered only once. A token without messages
    // gets an empty list.
    return std::exchange(mNotifications[token], {});
}

void LiveDuels::OnStartRound(Duel& duel, Side& side) {
    // Asking again before the other side has asked changes nothing. The flags are cleared below,
    // so the next round needs both requests anew.
    side.isReadyForRound = true;
    if (!Both(duel, &Side::isReadyForRound)) return;
    for (Side& each : duel) {
        each.isReadyForRound = false;
        Notify(each, std::make_shared<StartRoundNotification>());
    }
}

void LiveDuels::OnKlangReady(Duel& duel, Side& side, const KlangReadyRequest& request) {
    // The sides are told apart by address, so side must be a reference into this duel and not a
    // copy.
    Side& other = duel[&side == &duel[0] ? 1 : 0];
    // Giving up counts at once, without waiting for the other side, and only the other side is
    // told.
    if (request.forfeit) {
        const auto notification = std::make_shared<OpponentSurrenderedNotification>();
        notification->winnerExternalId = other.player.externalId;
        notification->loserExternalId = side.player.externalId;
        Notify(other, notification);
        // Both sides live inside the duel, so the winner's id is copied before the duel is erased.
        mWinner = other.player.externalId;
        std::erase_if(mDuels, [&duel](const Duel& each) { return &each == &duel; });
        return;
    }
    side.placed = request;
    if (!Both(duel, &Side::placed)) return;
    // Both must have started the round from the same state, or the duel ends without a winner.
    if (side.placed->checksumBefore != other.placed->checksumBefore ||
        side.placed->roundNumber != other.placed->roundNumber)
        return Close(duel, std::nullopt);
    for (Side* const each : {&side, &other}) {
        const auto notification = std::make_shared<KlangReadyNotification>();
        notification->slotCard = each->placed->slotCard;
        // Crosswise: what side has laid goes to other, and the reverse.
        Notify(each == &side ? other : side, notification);
    }
    // Otherwise the next round would begin with the cards of this one and not wait for both
    // players.
    side.placed.reset();
    other.placed.reset();
}

void LiveDuels::OnKlangEnd(Duel& duel, Side& side, const KlangEndRequest& request) {
    side.end = request;
    if (!Both(duel, &Side::end)) return;
    // The winner counts only if both report the same final checksum and the same id.
    const bool isAgreed = duel[0].end->checksum == duel[1].end->checksum &&
                          duel[0].end->externalIdWinner == duel[1].end->externalIdWinner;
    Close(duel, isAgreed ? std::optional(request.externalIdWinner) : std::nullopt);
}

void LiveDuels::Close(Duel& duel, std::optional<double> winner) {
    mWinner = winner;
    const auto notification = std::make_shared<KlangEndNotification>();
    // In the message 0 stands for nobody, while mWinner stays empty.
    notification->winnerExternalId = winner.value_or(0);
    for (const Side& side : duel) Notify(side, notification);
    std::erase_if(mDuels, [&duel](const Duel& each) { return &each == &duel; });
}

}  // namespace test
