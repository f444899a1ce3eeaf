// Leads through a duel: hears how far it is, and lets it go on. A lesson derives from it, and holds the duel
// where it has something to say.
//
//     void OnRoundEnd() override {
//         DisplayBubble("SPELL_ROUND_1_END_1", {this, &SpellTutorial::EndRound});
//     }
//
// Each hook must let the duel go on exactly once, now or later, as its last act: the next hook may be called
// before that call returns. Nothing times out.
#pragma once

#include <vector>

#include "driftpeak/duel/DuelObject.hpp"
#include "driftpeak/duel/GameFlowEvent.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "driftpeak/module/cardgame/flowhandling/FlowHandlerTable.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class FlowHandlerBO : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    void Init() override;
    // Called before the duel is made from its record. Gives both sides the decks of the lesson, if the row
    // has any.
    virtual void PassData(const FlowHandlerRow& row);
    // Called when the player has chosen their cards, or gives the duel up.
    virtual void OnKlangButtonClicked() {}
    virtual void OnForfeit() {}

protected:
    // The director's row in the table, with the decks of the lesson.
    const FlowHandlerRow& Row() const { return *mRow; }
    // Replaces the decks with which the duel was to be played. Call it from `PassData`.
    void SetDecks(std::span<const std::int32_t> player, std::span<const std::int32_t> opponent);
    // Puts both decks into the order of their lists, so that the first cards are drawn first.
    virtual void OrderDecks();

    // Called when the decks are there, and nobody has drawn a card yet.
    virtual void OnGameStart() { OrderDecks(); }
    virtual void OnPickPhaseStart() { StartPickPhase(); }
    virtual void OnPlaceCard() {}
    virtual void OnRoundStart() { StartRound(); }
    // Called in the replay when the cards of a lane are fused.
    virtual void OnFusionStep() { ContinueToNextRoundState(); }
    virtual void OnChannelCollide(ECardChannel) { ContinueToNextRoundState(); }
    virtual void OnMonsterFightDone(ECardChannel) { ContinueToNextRoundState(); }
    virtual void OnChannelResolved(ECardChannel) { ContinueToNextRoundState(); }
    virtual void OnRoundEnd() { EndRound(); }
    virtual void OnGameEnd() { EndGame(); }

    // For lessons that begin with a monster in every lane: each side lays the first three cards of its deck.
    void LayOpeningCards();
    void StartPickPhase();
    // Lets the player choose cards and press the klang button, or stops both.
    void EnablePickingPhaseActions();
    void DisablePickPhaseActions();
    void StartRound();
    void ContinueToNextRoundState();
    void EndRound();
    void EndGame();

    // Shows a text in the opponent's bubble. The continuation is called when the player has pressed Next. It
    // is dropped when the bubble is hidden, or shows another text.
    virtual void DisplayBubble(std::string_view textId, platform::Callback<void()> continuation = nullptr,
                               bool showNext = true,
                               std::string_view section = project::ELocalizationName::CARD_GAME);
    // Shows several texts one after the other. Each stays until the player has pressed Next.
    void DisplayBubbles(std::vector<std::string_view> textIds, platform::Callback<void()> continuation);
    // Hides the bubble, if it still shows the text of this director.
    virtual void HideBubble(double fadeSeconds = 0);

private:
    const FlowHandlerRow* mRow = nullptr;
    std::uint32_t mBubble = 0;
};

}  // namespace driftpeak::screen::cardgame
