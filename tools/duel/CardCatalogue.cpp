/*
 * Loads the card templates and the English texts once, in the constructor, and then answers
 * lookups from memory. GetName and MakeDeck both go through Find, so an unknown id reaches them as
 * a null template.
 */
#include "CardCatalogue.hpp"

#include "driftpeak/duel/ItemInstanceCreator.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "sources/Sources.hpp"

using namespace driftpeak;

CardCatalogue::CardCatalogue(const std::filesystem::path& applicationFolder) {
    project::RegisterGeneratedCode();
    for (const auto& item :
         sources::ReadRecords<core::ItemTemplate>(applicationFolder / "inventory/item_template.ace")) {
        const auto card = std::dynamic_pointer_cast<const project::CardTemplate>(item);
        // The records hold other items, too; the cast gives null for them.
        if (!card) continue;
        mCards[card->id] = card;
        // Find still knows the results of fusions, as they are in mCards already.
        if (!card->fusionResult) mDeckCardIds.push_back(card->id);
    }
    const auto texts = applicationFolder / "localization/en/localization_section.ace";
    for (const auto& section : sources::ReadRecords<core::LocalizationSection>(texts))
        if (section->sectionName == "inventory") mTexts = std::make_unique<core::StringFinder>(section);
    // GetName uses mTexts unchecked, so construction must fail without it.
    if (!mTexts) throw std::runtime_error(texts.string() + " has no names of items");
}

std::shared_ptr<const project::CardTemplate> CardCatalogue::Find(std::int32_t id) const {
    const auto found = mCards.find(id);
    return found == mCards.end() ? nullptr : found->second;
}

std::string CardCatalogue::GetName(std::int32_t id) const {
    const auto card = Find(id);
    const auto name = card ? mTexts->GetStringByResourceId(card->resourceNameId) : std::nullopt;
    // An unknown card and a card without a text both end here, as "card 17" for the id 17.
    return name ? std::string(*name) : "card " + std::to_string(id);
}

std::vector<std::shared_ptr<project::Card>> CardCatalogue::MakeDeck(std::span<const std::int32_t> ids) const {
    return duel::ItemInstanceCreator::CreateCardDeckFromTemplateIds(
        ids, [this](std::int32_t id) { return Find(id); });
}
