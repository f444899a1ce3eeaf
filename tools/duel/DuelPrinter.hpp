// Writes a duel's replay down: what the cards do, in the order in which they do it.
#pragma once

#include <iosfwd>

#include "CardCatalogue.hpp"
#include "driftpeak/module/cardgame/rules/IDuelDisplay.hpp"

class DuelPrinter : public driftpeak::screen::cardgame::IDuelDisplay {
public:
    DuelPrinter(const CardCatalogue& cards, std::ostream& out) : mCards(cards), mOut(out) {}

    void PrintPlacement(driftpeak::screen::cardgame::Duel& duel,
                        const driftpeak::screen::cardgame::CardPlacements& placement);

    void PlayEffectVisual(driftpeak::screen::cardgame::Duel& duel,
                          const driftpeak::screen::cardgame::VisualFeedbackData& data) override;
    void OnRoundEnd(driftpeak::screen::cardgame::Duel& duel) override;
    void OnGameEnd(driftpeak::screen::cardgame::Duel& duel,
                   driftpeak::screen::cardgame::EDuelEndResult result) override;

private:
    std::string ToText(driftpeak::screen::cardgame::Duel& duel,
                       driftpeak::screen::cardgame::DuelObject object) const;

    const CardCatalogue& mCards;
    std::ostream& mOut;
};
