// Offers a guild to players who have none. The search ends on the guild's screen.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "platform/display/MovieClip.hpp"

namespace driftpeak::screen::guild {

class JoinGuild : public popup::Popup {
public:
    JoinGuild() : Popup(project::ELocalizationName::GUILD) {}

private:
    void Draw() override;
    void AddInvitation();

    void FindTeam();
    void OnJoinAnswered(const platform::Event& event);
    void OnCloseTapped();
    void ShowFeedback(std::string_view text, platform::Color color);

    bool mFindGuildSent = false;
    std::shared_ptr<platform::Button> mFindButton;
    std::shared_ptr<platform::MovieClip> mProcessing;  // turns while a team is looked for
    std::shared_ptr<platform::TextField> mFeedback;
};

}  // namespace driftpeak::screen::guild
