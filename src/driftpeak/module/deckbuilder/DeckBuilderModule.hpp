// The deck builder: the player chooses and names decks on one screen, and changes a deck's cards on the
// other. Every change is stored and saved at once.
#pragma once

#include "driftpeak/module/deckbuilder/DeckBuilderScreen.hpp"
#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen::deckbuilder {

class DeckBuilderModule : public mobile::GlintModule {
public:
    DeckBuilderModule() : GlintModule(project::ELocalizationName::DECK_BUILDER) {}

    // Takes the deck to begin with, as a `std::shared_ptr<project::Deck>`. Without one, it is the deck with
    // which the player duels.
    void SetData(const project::ModuleData& data) override;
    void Back() override;

private:
    using DeckPointer = std::shared_ptr<project::Deck>;

    AssetLists CreateAssetList() const override { return {mobile::EAssetListDefinition::DECK_BUILDER}; }
    void CreateContent() override;
    void FlushContent() override;

    template <class Screen>
    void SwitchTo(const DeckPointer& deck);
    void Show(const std::shared_ptr<DeckBuilderScreen>& screen);
    void OnDeckSaved(const DeckPointer& deck);
    void ReturnToChoice(const DeckPointer& deck);

    DeckPointer mFirstDeck;
    std::shared_ptr<DeckBuilderScreen> mScreen;
};

}  // namespace driftpeak::screen::deckbuilder
