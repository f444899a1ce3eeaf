// Applies the challenge of a duel.
#pragma once

#include <optional>
#include <string_view>

#include "driftpeak/duel/Duel.hpp"
#include "driftpeak/duel/EDuelNodeRulesId.hpp"

namespace driftpeak::duel {

class DuelStarHandler : public IDuelStarHandler {
public:
    explicit DuelStarHandler(const DuelData& data);

    const DuelNodeRule& Rule() const { return mRule; }
    // The path of a background that fits the rule. The duel's screen doesn't use it: it chooses its own.
    std::string_view GetBackgroundPath() const {
        return mRule.id == 0 ? "cardgamebackground/duel.jpg" : "cardgamebackground/duelstar.jpg";
    }

    std::vector<std::int32_t> ModifyDeck(std::vector<std::int32_t> cardIds) const override;
    std::int32_t NumberCardsInHand() const override;
    std::vector<TriggerBO> CreatedEffectByRule() const override;
    void HandleRoundStart(Duel& duel) override;

    // Call this once, when the duel begins.
    void ChangeStarHP(Duel& duel) const;
    // Call this after each round that has not ended the duel otherwise.
    std::optional<EDuelEndResult> CheckEndGame(const Duel& duel) const;

private:
    static const DuelNodeRule& FindRule(const DuelData& data);

    const DuelNodeRule& mRule;
    std::vector<EffectBO> mRoundStartEffects;
};

}  // namespace driftpeak::duel
