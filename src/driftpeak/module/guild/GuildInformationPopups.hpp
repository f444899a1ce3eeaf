// What the two buttons of the guild's screen tell: how teams work, and what they can win.
#pragma once

#include "driftpeak/module/guild/TeamRewards.hpp"
#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::screen::guild {

struct GuildInformationPopupData : project::PopupData {};

class GuildInformation : public popup::Popup {
public:
    GuildInformation() : Popup(project::ELocalizationName::GUILD) {}

private:
    void Draw() override;
    void AddSection(int number, double y);
};

struct GuildRewardInformationPopupData : project::PopupData {};

class GuildRewardInformation : public popup::Popup {
public:
    GuildRewardInformation() : Popup(project::ELocalizationName::GUILD) {}

private:
    void Draw() override;
    void AddRow(const TeamReward& reward, double y);
};

}  // namespace driftpeak::screen::guild
