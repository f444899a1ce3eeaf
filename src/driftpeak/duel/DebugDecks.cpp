/*
 * Reads two fixed decks from an XML file, one per side, but only if the environment and the
 * setting both allow it. With either one missing, the file is never opened.
 */
#include "driftpeak/duel/DebugDecks.hpp"

#include <boost/algorithm/string/split.hpp>
#include <pugixml.hpp>

#include "common/core/client/Util.hpp"
#include "common/core/engine/EGameEnvironments.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/files/FileSystem.hpp"

namespace driftpeak::duel {

namespace {

bool AreSwitchedOn() {
    return common::IsForDevelopers() && common::ManagerA::Util->GetVar("client", "debug_decks") == "true";
}

DebugDecks::Deck ReadDeck(const pugi::xml_node& side) {
    // pugixml gives empty text for a missing node or attribute, so a side without "shuffle" keeps
    // its cards in the written order.
    DebugDecks::Deck deck{.isShuffled = side.attribute("shuffle").value() == std::string_view("true")};
    std::vector<std::string> ids;
    // Neighbouring commas are not merged: "3,,5" gives three entries, the middle one empty, and
    // each entry becomes a card.
    boost::split(ids, side.attribute("cards").value(), [](char letter) { return letter == ','; });
    for (const std::string& id : ids) deck.cards.push_back(platform::LeadingInteger(id));
    return deck;
}

}  // namespace

std::optional<DebugDecks> DebugDecks::Load() {
    if (!AreSwitchedOn()) return std::nullopt;
    const auto content =
        platform::Runtime::Current().files.Read(platform::Folder::APPLICATION, "config/debugcards.xml");
    pugi::xml_document document;
    if (!content || !document.load_buffer(content->data(), content->size())) return std::nullopt;
    const pugi::xml_node root = document.document_element();
    return DebugDecks{.player = ReadDeck(root.child("player")), .opponent = ReadDeck(root.child("ai"))};
}

}  // namespace driftpeak::duel
