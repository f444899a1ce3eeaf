// The popups in which a herald tells players of their team: a golden frame with the herald on a wide band, a
// paper with what there is to say, and one large button.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "mobile/display/CheckBox.hpp"

namespace driftpeak::screen::guild {

class GuildFeedback : public popup::Popup {
public:
    static constexpr std::int32_t HERALD = 10;  // the character who speaks for the guild

protected:
    enum class Place { LEFT, MIDDLE };
    GuildFeedback(Place herald, double paperHeight)
        : Popup(project::ELocalizationName::GUILD), mHerald(herald), mPaperHeight(paperHeight) {}

    virtual std::string_view TitleId() const = 0;
    virtual std::string_view ButtonId() const = 0;
    virtual void DrawMessage() = 0;
    // Called when the player closes the popup by one of its buttons, but not for the Back key.
    virtual void OnButton() {}

    // A large line on the paper's upper half, and a small one on its lower half.
    void AddLinesOnPaper(std::string first, std::string second);

private:
    mobile::ExternalAssetManager::Names ExternalAssetList() const override;
    void Draw() final;
    void DrawBand();
    void CloseByButton();

    const Place mHerald;
    const double mPaperHeight;
};

// Greets those who see their guild's screen for the first time.
class GuildFeedbackWelcome : public GuildFeedback {
public:
    GuildFeedbackWelcome();

private:
    std::string_view TitleId() const override { return "WELCOME_POPUP_TITLE"; }
    std::string_view ButtonId() const override { return "WELCOME_POPUP_BTN"; }
    void DrawMessage() override;
    void OnButton() override;
};

// Tells after a won duel in the arena what it brings the guild. Players can put that off for a month.
class GuildFeedbackMonthlyScore : public GuildFeedback {
public:
    GuildFeedbackMonthlyScore();

private:
    std::string_view TitleId() const override { return "TEAM_ARENA_POPUP_TITLE"; }
    std::string_view ButtonId() const override { return "TEAM_ARENA_POPUP_BTN"; }
    void DrawMessage() override;
    void AddDoNotDisplayBox();
    void OnButton() override;

    std::shared_ptr<mobile::CheckBox> mDoNotDisplay;
};

// Shows what the guild has won.
class GuildFeedbackReward : public GuildFeedback {
public:
    GuildFeedbackReward();

private:
    std::string_view TitleId() const override { return "TREWARD_POPUP_TITLE"; }
    std::string_view ButtonId() const override { return "TREWARD_POPUP_BTN"; }
    void DrawMessage() override;
    std::string TeamName() const;
};

}  // namespace driftpeak::screen::guild
