// Builds the data of all items, cards among them, and the texts that players read of them:
//
//     items content/items APPLICATION_FOLDER TEXT_FOLDER
//
// With the first folder alone, it checks the items and prints how many cards there are of each kind.
#include <iomanip>
#include <iostream>

#include "ItemBuilder.hpp"
#include "sources/Sources.hpp"

namespace {

namespace fs = std::filesystem;
using namespace driftpeak::project;

// Counts the cards and their effects in named groups. All counting happens in the constructor, and
// `Print` lists the groups and the names in them alphabetically, as the maps keep them.
class Report {
public:
    explicit Report(const ItemBuilder& items) {
        for (const auto& itemTemplate : items.templates)
            if (const auto* const card = dynamic_cast<const CardTemplate*>(itemTemplate.get())) Count(*card);
    }

    void Print() const {
        for (const auto& [group, counts] : mCounts) {
            std::cout << group << '\n';
            // The width holds for one output only, so it is set again for each count.
            for (const auto& [name, count] : counts)
                std::cout << std::setw(6) << count << "  " << name << '\n';
        }
    }

private:
    template <class Enum>
    void Add(const char* group, Enum id) {
        // An id without a row is counted under "?" and still shows up in the report.
        const auto* const row = common::GetById(id);
        ++mCounts[group][std::string(row ? row->enumName : "?")];
    }

    void Count(const CardTemplate& card) {
        Add("Cards by kind", card.cardTypeId);
        Add("Cards by rarity", card.cardRarityId);
        if (card.cardTypeId == CardTypes::MONSTER_TYPE) Add("Monsters by family", card.cardFamilyId);
        if (card.fusionData) Add("Monsters that fuse, by rarity", card.cardRarityId);
        // Effects are counted once per card that uses them, and their parts count too: an effect
        // with two parts on three cards adds nine to each of these groups, six of them under the
        // kind `NONE`.
        for (const auto& effect : card.effects) {
            Add("Effects by kind", effect->effect->cardEffectTypeId);
            Add("Effects by trigger", effect->triggerId);
            Add("Effects by target", effect->targetTypeId);
        }
    }

    std::map<std::string, std::map<std::string, int>> mCounts;
};

}  // namespace

int main(int count, char** arguments) {
    if (count != 2 && count != 4) {
        std::cerr << "Usage: items SOURCE_FOLDER [APPLICATION_FOLDER TEXT_FOLDER]\n";
        return 2;
    }
    try {
        // All sources are read and checked here, before anything is written, so a mistake in them
        // leaves the files of the last build untouched.
        const ItemBuilder items(arguments[1]);
        if (count == 2) {
            Report(items).Print();
            return 0;
        }
        const fs::path inventory = fs::path(arguments[2]) / "inventory";
        sources::WriteRecords(inventory / "item_template.ace", items.templates);
        sources::WriteRecords(inventory / "item_template_conversion.ace", items.prices);
        // The texts go into the folder "en", since the sources hold the English ones.
        sources::WriteTexts(fs::path(arguments[3]) / "en" / "inventory.txt", items.texts);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
