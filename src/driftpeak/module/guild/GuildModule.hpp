// The guild's screen. No server knows guilds yet, so nothing in the game leads here.
#pragma once

#include "driftpeak/module/guild/GuildView.hpp"
#include "driftpeak/project/guild/GuildManager.hpp"
#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen::guild {

class GuildModule : public mobile::GlintModule {
public:
    GuildModule() : GlintModule(project::ELocalizationName::GUILD) {}

private:
    AssetLists CreateAssetList() const override;
    void InitQueue() override;
    void CreateContent() override;

    void LoadUserInformation();
    void LoadGuildInformation();
    // Goes on with the next step when the server has answered. A refusal is logged.
    void HoldInitUntilAnswered(platform::EventType success, platform::EventType failure,
                               const char* operation, const char* refusal);
    std::string TimeLeft() const;
    void UpdateUiData();

    std::shared_ptr<GuildView> mView;
};

}  // namespace driftpeak::screen::guild
