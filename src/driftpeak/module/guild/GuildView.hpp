// What the guild's screen draws: the team, its best players, and two buttons that tell more.
#pragma once

#include "driftpeak/module/guild/GuildHeaderInformation.hpp"
#include "mobile/adaptativeui/scroller/OptimizedScroller.hpp"
#include "mobile/display/AbstractView.hpp"
#include "platform/display/Button.hpp"

namespace driftpeak::screen::guild {

class GuildView : public mobile::AbstractView {
public:
    GuildView() : AbstractView(project::ELocalizationName::GUILD) {}

    std::shared_ptr<platform::Button> rewardButton;
    std::shared_ptr<platform::Button> infoButton;

    // Fills the panel, once.
    void UpdateData(const GuildData& guild);

private:
    void CreateContent() override;
    void AddPanel();
    void AddButtons();
    std::shared_ptr<mobile::OptimizedScroller> AddMemberList();

    std::shared_ptr<platform::DisplayContainer> mPanel;
};

}  // namespace driftpeak::screen::guild
