// Whoever chooses the cards of the opponent's side: the computer, or the other player of a live duel.
#pragma once

#include <span>
#include <utility>

#include "platform/base/Callback.hpp"

namespace driftpeak::duel {

class CardChooser : public platform::Object, public platform::IDisposable {
public:
    // Called in each pick phase. Some time later, the cards are in the side's `chosenCards`.
    virtual void StartPickCard() = 0;
    // Whether the player has to wait.
    virtual bool IsChoosing() const = 0;
    // For lessons: lays these cards, given by template and slot, in place of those that the computer finds.
    virtual void ForceCards(std::span<const std::pair<std::int32_t, int>>) {}
    void Dispose() override {}
};

}  // namespace driftpeak::duel
