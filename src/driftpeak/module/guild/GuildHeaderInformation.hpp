// The head of the guild's screen: who the team is, where it stands, and what it can win.
#pragma once

#include <string>
#include <vector>

#include "driftpeak/project/guild/GuildMessages.hpp"
#include "mobile/asset/ExternalAssetUser.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::guild {

// What the guild's screen shows.
struct GuildData {
    std::string avatarTextureId;  // the team's picture, which is loaded for the screen alone
    std::string name;
    std::int32_t score = 0;
    std::int32_t position = 0;
    std::int32_t rewardQuantity = 0;
    std::string rewardIconTextureName;
    std::vector<std::shared_ptr<project::guild::PlayerGuildInfo>> topFiftyGuildMember;
    std::string timeLeft;
};

class GuildHeaderInformation : public platform::DisplayContainer, protected mobile::ExternalAssetUser {
public:
    static constexpr double HEIGHT = 158;

    explicit GuildHeaderInformation(const GuildData& guild) : mGuild(guild) {}

protected:
    void OnCreated() override;

private:
    mobile::ExternalAssetManager::Names ExternalAssetList() const override;
    // Lays the team's picture over the one that stands for nobody. That stays visible if the team's can't be
    // loaded.
    void ShowTeamPicture();
    void AddName();
    void AddTimeLeft();
    void AddTags();

    const GuildData mGuild;
};

}  // namespace driftpeak::screen::guild
