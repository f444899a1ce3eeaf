#include "ChapterReport.hpp"

#include <iomanip>
#include <ostream>
#include <pugixml.hpp>
#include <sstream>

#include "ComputerDuel.hpp"
#include "FittingDeck.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"

using namespace driftpeak::duel;

namespace {

constexpr int DUELS = 200;
constexpr std::int32_t DUEL_NODE = 1;

std::vector<std::string> Split(const std::string& list) {
    std::vector<std::string> parts;
    std::istringstream stream(list);
    for (std::string part; std::getline(stream, part, ',');) parts.push_back(part);
    return parts;
}

std::vector<std::int32_t> SplitNumbers(const std::string& list) {
    std::vector<std::int32_t> numbers;
    for (const std::string& part : Split(list)) numbers.push_back(std::stoi(part));
    return numbers;
}

std::string ReadProperty(pugi::xml_node node, const char* name) {
    return node.find_child_by_attribute("property", "name", name).attribute("value").value();
}

int PercentWon(const CardCatalogue& cards, const DuelData& data) {
    int won = 0;
    for (int seed = 1; seed <= DUELS; ++seed) {
        ComputerDuel match(cards, data, seed);
        auto end = match.PlayRound();
        while (!end) end = match.PlayRound();
        won += PlayerWin(*end, data);
    }
    return 100 * won / DUELS;
}

}  // namespace

void PrintChapterReport(const CardCatalogue& cards, const std::filesystem::path& applicationFolder,
                        const std::string& chapter, const std::string& owned, std::ostream& out) {
    const auto file = applicationFolder / "installed/asset/world" / ("map" + chapter + "_level1.xml");
    pugi::xml_document map;
    if (!map.load_file(file.c_str())) throw std::runtime_error("There is no chapter " + chapter);
    const auto playerCards = owned.empty()
                                 ? cards.MakeDeck(driftpeak::project::VEXMDefaultDataUtil::DEFAULT_DECK)
                                 : cards.MakeDeck(SplitNumbers(owned));
    out << "Node  Duels won, and with the rule of each star, in per cent\n";
    for (const pugi::xml_node node : map.child("map")
                                         .child("layers")
                                         .find_child_by_attribute("layer", "name", "node")
                                         .children("object")) {
        DuelData data;
        data.deckId = SplitNumbers(ReadProperty(node, "deckid"));
        if (data.deckId.empty()) continue;
        data.playerFieldInactive = SplitNumbers(ReadProperty(node, "playerfieldenactive"));
        data.computerFieldInactive = SplitNumbers(ReadProperty(node, "computerfieldenactive"));
        data.nodeType = DUEL_NODE;
        const std::string rules = ReadProperty(node, "Rules");
        out << std::setw(4) << node.attribute("name").value() << "  ";
        for (const std::string& rule : Split(rules.empty() ? "0" : rules)) {
            data.rules = {rule};
            data.selectedDeck = MakeFittingDeck(cards, playerCards, DuelStarHandler(data).Rule());
            out << std::setw(4) << PercentWon(cards, data);
        }
        out << "  " << node.attribute("classname").value() << '\n';
    }
}
