// Builds the data of the shop, the boosters, the rewards and the recipes, with the texts of what the shop
// sells:
//
//     shop content/shop APPLICATION_FOLDER TEXT_FOLDER
//
// The items and the campaign must be built already, as it reads both.
#include <iostream>

#include "ShopBuilder.hpp"
#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "sources/Sources.hpp"

namespace {

namespace fs = std::filesystem;
using namespace driftpeak;

void ReadTexts(const fs::path& path, std::map<std::int64_t, std::string>& texts) {
    std::ifstream file(path);
    std::int64_t id = 0;
    std::string equals;
    for (std::string text; file >> id >> equals && std::getline(file >> std::ws, text);) texts[id] = text;
}

GameContent ReadGame(const fs::path& application, const fs::path& texts) {
    GameContent game;
    game.items = sources::ReadRecords<core::ItemTemplate>(application / "inventory/item_template.ace");
    game.prices = sources::ReadRecords<core::ItemTemplateConversion>(
        application / "inventory/item_template_conversion.ace");
    game.storyNodes = sources::ReadRecords<project::StoryNodeTemplate>(
        application / "config/ace/worldmap/storynodetemplate.ace");
    game.quests =
        sources::ReadRecords<project::QuestTemplate>(application / "config/ace/quest/quest_template.ace");
    ReadTexts(texts / "inventory.txt", game.texts);
    ReadTexts(texts / "quest.txt", game.texts);
    return game;
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 4) {
        std::cerr << "Usage: shop SOURCE_FOLDER APPLICATION_FOLDER TEXT_FOLDER\n";
        return 2;
    }
    try {
        core::RegisterGeneratedCode();
        project::RegisterGeneratedCode();
        const fs::path application = arguments[2];
        const fs::path texts = fs::path(arguments[3]) / "en";
        const GameContent game = ReadGame(application, texts);
        const ShopBuilder shop(arguments[1], game);
        sources::WriteRecords(application / "shop/shop.ace", std::vector{shop.shop});
        sources::WriteRecords(application / "shop/loot_template.ace", shop.boosters);
        sources::WriteRecords(application / "shop/bundle_template.ace", shop.bundles);
        sources::WriteRecords(application / "shop/recipe.ace", shop.recipes);
        // The names of the items already stand in this file.
        std::ofstream file(texts / "inventory.txt", std::ios::app);
        for (const auto& [key, text] : shop.texts) file << key << " = " << text << '\n';
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
