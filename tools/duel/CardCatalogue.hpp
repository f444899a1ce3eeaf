// The game's cards and their names, as the game itself loads them.
#pragma once

#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

#include "driftpeak/core/resource/StringFinder.hpp"
#include "driftpeak/project/inventory/Cards.hpp"

class CardCatalogue {
public:
    // Throws if a file is missing in the folder.
    explicit CardCatalogue(const std::filesystem::path& applicationFolder);

    // Null if there is no card with this id.
    std::shared_ptr<const driftpeak::project::CardTemplate> Find(std::int32_t id) const;
    std::string GetName(std::int32_t id) const;
    // The cards from which decks can be built. Cards that only fusions make are left out.
    const std::vector<std::int32_t>& DeckCardIds() const { return mDeckCardIds; }
    // Makes a deck as a duel takes it.
    std::vector<std::shared_ptr<driftpeak::project::Card>> MakeDeck(std::span<const std::int32_t> ids) const;

private:
    std::unordered_map<std::int32_t, std::shared_ptr<const driftpeak::project::CardTemplate>> mCards;
    std::vector<std::int32_t> mDeckCardIds;
    std::unique_ptr<driftpeak::core::StringFinder> mTexts;
};
