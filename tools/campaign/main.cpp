// Builds the data of the campaign, the quests, the levels and the teams, the texts of the quests, and the
// tables that say which picture stands for which item or quest:
//
//     campaign content APPLICATION_FOLDER TEXT_FOLDER
//
// The items must be built already. With the first folder alone, it checks the sources and prints the chapters
// and the lines of quests.
#include <iomanip>
#include <iostream>

#include "CampaignBuilder.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "driftpeak/project/guild/GuildMessages.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/base/Text.hpp"
#include "sources/Sources.hpp"
#include "sources/Texts.hpp"

namespace {

namespace fs = std::filesystem;
using namespace driftpeak;
using namespace driftpeak::project;

// Says which picture shows which item: cards have a picture and consumables an icon, each named after the id
// of the item's template.
struct PictureTables {
    std::vector<std::shared_ptr<core::Asset>> assets;
    std::vector<std::shared_ptr<core::ItemTemplateToAsset>> links;

    void Add(const core::ItemTemplate& itemTemplate) {
        const bool isCard = itemTemplate.itemTypeId == core::ItemTypes::CARD;
        if (!isCard && itemTemplate.itemTypeId != core::ItemTypes::CONSUMABLE) return;
        const auto& asset = assets.emplace_back(std::make_shared<core::Asset>());
        asset->id = itemTemplate.id;
        asset->representationId = isCard ? core::Representations::CARD : core::Representations::ICON;
        asset->contextId = core::Contexts::CARD_GAME;
        asset->path = std::to_string(itemTemplate.id) + (isCard ? ".png" : ".qmv");
        const auto& link = links.emplace_back(std::make_shared<core::ItemTemplateToAsset>());
        link->id = link->itemTemplateId = link->assetId = itemTemplate.id;
    }
};

void WritePictureTables(const CampaignBuilder& campaign, const fs::path& application) {
    PictureTables tables;
    for (const auto& itemTemplate :
         sources::ReadRecords<core::ItemTemplate>(application / "inventory/item_template.ace"))
        tables.Add(*itemTemplate);
    tables.assets.insert(tables.assets.end(), campaign.questPictures.begin(), campaign.questPictures.end());

    const fs::path folder = application / "config/ace/representation";
    sources::WriteRecords(folder / "asset.ace", tables.assets);
    sources::WriteRecords(folder / "item_template_to_asset.ace", tables.links);
    // This table stays empty, as the card game shows no avatars.
    sources::WriteRecords(folder / "avatar_template_to_asset.ace",
                          std::vector<std::shared_ptr<core::AvatarTemplateToAsset>>());
}

// Each text of the file that has a number is the name of the team with this number.
std::vector<std::shared_ptr<guild::GuildTeamTemplate>> ReadTeams(const fs::path& texts) {
    sources::Sections sections;
    sources::ReadTexts(texts, sections);
    std::vector<std::shared_ptr<guild::GuildTeamTemplate>> teams;
    for (const auto& [key, name] : sections["teams"]) {
        const std::int32_t number = platform::ToInt32(platform::TextToNumber(key));
        if (number == 0) continue;
        const auto& team = teams.emplace_back(std::make_shared<guild::GuildTeamTemplate>());
        team->id = number;
        team->teamNameResourceId = number;
    }
    return teams;
}

void Print(const CampaignBuilder& campaign) {
    std::cout << "Nodes: energy, stars\n";
    for (const auto& node : campaign.storyNodes)
        std::cout << std::setw(6) << node->id << std::setw(4) << node->energyCost << std::setw(3)
                  << node->storyNodeStarTemplates.size() << "  "
                  << common::GetById(node->nodeTypeId)->enumName << '\n';
    std::cout << "Quests: the one before\n";
    for (const auto& quest : campaign.quests)
        std::cout << std::setw(6) << quest->id << std::setw(6) << quest->requiredQuestId << "  "
                  << campaign.texts.at(static_cast<std::int64_t>(quest->resourceNameId))
                  << (quest->unlockLevel == QuestTemplate::NEVER_OFFERED ? " (later)" : "") << '\n';
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 2 && count != 4) {
        std::cerr << "Usage: campaign CONTENT_FOLDER [APPLICATION_FOLDER TEXT_FOLDER]\n";
        return 2;
    }
    try {
        const CampaignBuilder campaign(arguments[1]);
        if (count == 2) {
            Print(campaign);
            return 0;
        }
        RegisterGeneratedCode();
        const fs::path application = arguments[2];
        const fs::path maps = application / "config/ace/worldmap";
        sources::WriteRecords(maps / "storynodetemplate.ace", campaign.storyNodes);
        sources::WriteRecords(maps / "storymaptemplate.ace", campaign.storyMaps);
        sources::WriteRecords(maps / "worldnodetemplate.ace", campaign.worldNodes);
        sources::WriteRecords(application / "config/ace/league/league_template.ace", campaign.leagues);
        sources::WriteRecords(application / "config/ace/quest/quest_template.ace", campaign.quests);
        sources::WriteRecords(application / "config/ace/guild/team_template.ace",
                              ReadTeams(fs::path(arguments[1]) / "text/en/teams.txt"));
        sources::WriteTexts(fs::path(arguments[3]) / "en" / "quest.txt", campaign.texts);
        WritePictureTables(campaign, application);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
