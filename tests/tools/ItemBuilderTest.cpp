#include "ItemBuilder.hpp"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <sstream>

namespace {

using namespace driftpeak::project;
namespace fs = std::filesystem;

const fs::path CONTENT = fs::path(DRIFTPEAK_SOURCE_DIR) / "content" / "items";

TEST(ItemBuilder, BuildsTheGamesCards) {
    const ItemBuilder items(CONTENT);
    const auto find = [&items](std::int32_t id) {
        const auto found =
            std::ranges::find(items.templates, id, [](const auto& itemTemplate) { return itemTemplate->id; });
        return found == items.templates.end() ? nullptr : dynamic_cast<const CardTemplate*>(found->get());
    };
    // The cards of every new player, their backups, and two that lessons need.
    for (const std::int32_t id : {82, 88, 89, 91, 93, 1456, 1457, 1458, 1459, 1460}) {
        ASSERT_TRUE(find(id)) << id;
        EXPECT_EQ(find(id)->cardTypeId, CardTypes::MONSTER_TYPE) << id;
    }
    for (const std::int32_t id : {94, 102}) {
        EXPECT_EQ(find(id)->cardTypeId, CardTypes::SPELL_TYPE) << id;
        EXPECT_EQ(find(id)->effects.size(), 1u) << id;
    }
}

// A copy of the game's items with one text replaced.
class BrokenItems {
public:
    BrokenItems(const std::string& file, const std::string& text, const std::string& replacement)
        : mFolder(fs::temp_directory_path() / "broken_items") {
        fs::remove_all(mFolder);
        fs::copy(CONTENT, mFolder);
        std::ostringstream content;
        content << std::ifstream(mFolder / file).rdbuf();
        std::string broken = content.str();
        const std::size_t place = broken.find(text);
        if (place == std::string::npos) throw std::invalid_argument("Not in " + file + ": " + text);
        std::ofstream(mFolder / file) << broken.replace(place, text.size(), replacement);
    }
    ~BrokenItems() { fs::remove_all(mFolder); }

    std::string Build() const {
        try {
            ItemBuilder builder(mFolder);
            return "no failure";
        } catch (const std::exception& error) {
            return error.what();
        }
    }

private:
    fs::path mFolder;
};

TEST(ItemBuilder, SaysWhatTheGameCouldNotUse) {
    struct {
        const char* file;
        const char* text;
        const char* replacement;
        const char* message;
    } const CASES[] = {
        {"cards.json", "\"EARTH\"", "\"MUD\"", "\"cardElementId\" can't be \"MUD\""},
        {"cards.json", "\"atkStat\"", "\"attack\"", "there is no \"attack\""},
        {"cards.json", "\"id\": 5,", "\"id\": 4,", "another item has this id"},
        {"cards.json", "\"cardLevel\": 3, ", "", "a monster needs a level"},
        {"cards.json", "\"resultCardTemplateId\": ", "\"resultCardTemplateId\": 9", "it fuses into nothing"},
        {"cards.json", "[\"necro\"]", "[\"heel\"]", "no such effect: heel"},
        {"cards.json", "[\n", "[\n,", "this is no JSON"},
        {"effects.json", "{POWER}", "{MIGHT}", "nothing replaces {MIGHT}"},
        {"effects.json", "\"Clean Sweep\"", "\"\"", "the name is empty"},
        {"items.json", "\"RARE\"", "\"RARER\"", "\"cardRarityId\" can't be \"RARER\""},
    };
    for (const auto& [file, text, replacement, message] : CASES) {
        const std::string failure = BrokenItems(file, text, replacement).Build();
        EXPECT_THAT(failure, testing::AllOf(testing::StartsWith(file), testing::HasSubstr(message)));
    }
}

}  // namespace
