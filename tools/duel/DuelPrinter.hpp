// Writes a duel's replay down: what the cards do, in the order in which they do it.
#pragma once

#include <iosfwd>

#include "CardCatalogue.hpp"
#include "driftpeak/duel/IDuelDisplay.hpp"

class DuelPrinter : public driftpeak::duel::IDuelDisplay {
public:
    DuelPrinter(const CardCatalogue& cards, std::ostream& out) : mCards(cards), mOut(out) {}

    void PrintPlacement(driftpeak::duel::Duel& duel, const driftpeak::duel::CardPlacements& placement);

    void PlayEffectVisual(driftpeak::duel::Duel& duel,
                          const driftpeak::duel::VisualFeedbackData& data) override;
    void OnRoundEnd(driftpeak::duel::Duel& duel) override;
    void OnGameEnd(driftpeak::duel::Duel& duel, driftpeak::duel::EDuelEndResult result) override;

private:
    std::string ToText(driftpeak::duel::Duel& duel, driftpeak::duel::DuelObject object) const;

    const CardCatalogue& mCards;
    std::ostream& mOut;
};
