/*
 * Reads the game's cards from JSON files and finds the order for each card's picture. ReadCards
 * gathers monsters, spells and lasting spells, with names in the simple form that the order lists
 * use. OrderCards looks each name up in the list of its card and falls back on that list's
 * `default`, which it adapts to the card.
 */
#include "CardList.hpp"

#include <algorithm>
#include <cctype>
#include <fstream>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace painter {

namespace {

using Json = nlohmann::json;

// Writes words in lower case with hyphens between them, and leaves out all other signs.
std::string Simplify(const std::string& text) {
    // "Sea - Serpent's Eye" becomes `sea-serpents-eye`: several separators in a row give one
    // hyphen, and the apostrophe vanishes.
    std::string simple;
    for (const char c : text)
        if (std::isalnum(static_cast<unsigned char>(c)))
            simple += static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
        else if ((c == ' ' || c == '-' || c == '_') && !simple.ends_with('-'))
            simple += '-';
    return simple;
}

// A template without an id, a name or a rarity throws; only the element may be missing and is then
// empty.
void Add(std::vector<Card>& cards, const Json& templates, const std::string& list) {
    for (const Json& card : templates)
        cards.push_back({card.at("id"), Simplify(card.at("name")), list, card.value("cardElementId", ""),
                         card.at("cardRarityId")});
}

}  // namespace

std::vector<Card> ReadCards(const std::filesystem::path& folder) {
    std::vector<Card> cards;
    for (const std::filesystem::directory_entry& entry : std::filesystem::directory_iterator(folder)) {
        const Json file = Json::parse(std::ifstream(entry.path()));
        // The monsters are grouped by family, and the family's simplified name is also the name of
        // their list.
        for (const auto& [family, monsters] : file.at("monsters").items())
            Add(cards, monsters, Simplify(family));
        Add(cards, file.at("spells"), "spells");
        Add(cards, file.at("lastingSpells"), "lasting");
    }
    // A directory is read in no particular order, so sorting makes the result independent of it.
    std::ranges::sort(cards, {}, &Card::name);
    return cards;
}

std::vector<CardPicture> OrderCards(std::vector<Card> cards, const Studio& studio) {
    std::map<std::string, Orders> lists;
    std::vector<CardPicture> pictures;
    for (Card& card : cards) {
        // Each list is read once, when its first card comes up.
        if (!lists.contains(card.list)) lists[card.list] = studio.Read("cards/" + card.list);
        const Orders& orders = lists[card.list];
        const auto own = orders.find(card.name), found = own == orders.end() ? orders.find("default") : own;
        if (found == orders.end())
            throw std::runtime_error("cards/" + card.list + ".txt has no picture for " + card.name);
        // A copy, as many cards may share the default order and each changes it for itself.
        Order order = found->second;
        if (own == orders.end()) {
            // The id as seed gives each card that uses the default a recipe of its own.
            order.recipe.seed = static_cast<std::uint64_t>(card.id);
            if (!card.element.empty()) order.recipe.element = card.element;
        }
        pictures.push_back({std::move(card), std::move(order), own != orders.end()});
    }
    return pictures;
}

}  // namespace painter
