/*
 * Turns the events of a duel into indented lines of text as they arrive. PlayEffectVisual gets
 * most of the work: it names the cards or sides involved through ToText and picks a sentence by
 * the kind of event. New values such as attack and life points are read from the duel at that
 * moment, while the event itself brings the change. Rounds and the whole duel close with a line on
 * life points.
 */
#include "DuelPrinter.hpp"

#include <ostream>

#include "driftpeak/duel/PlayerBO.hpp"

namespace cardgame = driftpeak::duel;
using namespace cardgame;

namespace {

// to_string writes the minus itself, so only the plus is added: 250 gives "+250", 0 gives "+0" and
// -250 stays "-250".
std::string WithSign(std::int32_t change) { return (change < 0 ? "" : "+") + std::to_string(change); }

}  // namespace

// Names a card or a side: "Cinder Pup (player)", "the opponent".
std::string DuelPrinter::ToText(Duel& duel, DuelObject object) const {
    const auto side = [](Side owner) { return owner == Side::LOCAL ? "player" : "opponent"; };
    if (object.IsPlayer()) return std::string("the ") + side(object.AsPlayer());
    const CardBO card(duel, object);
    // An object that is neither a side nor a card gives an empty text.
    return card ? mCards.GetName(card.CardTemplateId()) + " (" + side(card.OwnerSide()) + ")" : "";
}

void DuelPrinter::PrintPlacement(Duel& duel, const CardPlacements& placement) {
    // Two slots in a row make up a lane: 0 and 1 are lane 1, 4 and 5 are lane 3.
    for (const auto& [card, slot] : placement)
        mOut << "  " << ToText(duel, DuelObject::Card(card)) << " goes to lane " << slot / 2 + 1 << '\n';
}

void DuelPrinter::PlayEffectVisual(Duel& duel, const VisualFeedbackData& data) {
    using enum ECardGameVisualFeedback;
    const std::string target = ToText(duel, data.target);
    // Stays empty for an event without a source, so the sentences below can end with it in either
    // case.
    const std::string by = data.source ? ", by " + ToText(duel, data.source) : "";
    switch (data.visualFeedback) {
        case PLACE_AI_CARDS:
            PrintPlacement(duel, data.cards);
            break;
        case FUSION_ACTIVATION:
            mOut << "  " << target << " and " << ToText(duel, data.source) << " become "
                 << ToText(duel, data.result) << '\n';
            break;
        case CHANNEL_ACTIVATES:
            // The namespace is needed, since the member ToText hides the free functions of the
            // same name.
            mOut << "  " << cardgame::ToText(data.target.AsChannel()) << '\n';
            break;
        case CHANNEL_DEACTIVATES:
            // Of the closing channels, only this one prints a line. It sets what follows apart
            // from the fights in the lanes.
            if (data.target == DuelObject(ECardChannel::CHANNEL_3)) mOut << "  After the lanes\n";
            break;
        case CARD_STATS_MODIFIED:
            mOut << "    " << target << ": attack " << WithSign(data.value) << " gives "
                 << CardBO(duel, data.target).AttackPower() << by << '\n';
            break;
        case PLAYER_HEALTH_ALTERED:
            mOut << "    " << target << ": life points " << WithSign(data.value) << " gives "
                 << duel.Player(data.target.AsPlayer()).HP() << by << '\n';
            break;
        // Here the source is the one that hits, so it comes first in the sentence.
        case HIT_REACHED_PLAYER:
            mOut << "    " << ToText(duel, data.source) << " reaches " << target << '\n';
            break;
        case CARD_DESTROYED:
            mOut << "    " << target << " dies" << by << '\n';
            break;
        case CARD_DESAPEAR:
            mOut << "    " << target << " is used up\n";
            break;
        case RECEIVE_IMMUNITY:
            mOut << "    " << target << " is immune" << by << '\n';
            break;
        case BREAK_IMMUNITY:
            mOut << "    " << target << " is immune no more" << by << '\n';
            break;
        case RESURRECT_CARDS:
            mOut << "    " << target << " returns to the deck" << by << '\n';
            break;
        default:
            break;
    }
    // The base class gets each event, whether or not a line was printed for it.
    IDuelDisplay::PlayEffectVisual(duel, data);
}

void DuelPrinter::OnRoundEnd(Duel& duel) {
    mOut << "  Life points: " << duel.CurrentLocalPlayer().HP() << " to " << duel.CurrentOpponentPlayer().HP()
         << '\n';
}

void DuelPrinter::OnGameEnd(Duel& duel, EDuelEndResult result) {
    // Writes the final life points above the outcome.
    OnRoundEnd(duel);
    mOut << cardgame::ToText(result) << '\n';
}
