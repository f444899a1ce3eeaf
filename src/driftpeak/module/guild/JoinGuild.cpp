/*
 * Shows the invitation and runs the search for a team. A tap on the button locks it, starts the
 * animation and sends the request; the answer either closes the popup and leaves for the guild's
 * screen, or unlocks the button for another try. The feedback line and the animation are made once
 * in Draw and then only changed. Closing the popup by hand also cancels the request if one was
 * sent.
 */
#include "driftpeak/module/guild/JoinGuild.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/guild/GuildManager.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::guild {

using project::guild::GuildManager;
using project::guild::GuildManagerEvent;

namespace {

constexpr platform::Color SEARCHING_FOR_GUILD_COLOR = 0x8391A1;
constexpr platform::Color FIND_GUILD_ERROR_COLOR = 0xB12020;

constexpr double FEEDBACK_Y = 350;
constexpr double FEEDBACK_HEIGHT = 40;

GuildManager& Guilds() { return common::ManagerA::Require<GuildManager>(); }

}  // namespace

void JoinGuild::Draw() {
    constexpr project::ButtonLook BUTTON{.width = 300, .height = 84};
    AddBigBackground();
    AddTitle(Localize("JOIN_TEAM_TITLE"));
    AddInvitation();
    mProcessing = UI().AddChild(mobile::Assets().GetMovieClip("transition_idle_animation"));
    // Sits right below the feedback line, at 350 + 40 = 390, and stays hidden until a search
    // starts.
    mProcessing->SetPosition((BackgroundWidth() - mProcessing->Width()) / 2, FEEDBACK_Y + FEEDBACK_HEIGHT);
    mProcessing->SetTouchable(false);
    mProcessing->SetVisible(false);
    mFeedback = UI().AddChild(utils::TextFieldFromFormat({.y = FEEDBACK_Y,
                                                          .width = BackgroundWidth(),
                                                          .height = FEEDBACK_HEIGHT,
                                                          .size = 28,
                                                          .color = project::ETextColor::BROWN},
                                                         ""));
    mFindButton = AddBottomButton(BUTTON, Localize("JOIN_TEAM_BTN"), {this, &JoinGuild::FindTeam});
    AddCloseButton({this, &JoinGuild::OnCloseTapped});
}

void JoinGuild::AddInvitation() {
    constexpr platform::Rectangle PAPER{280, 100, 580, 236};
    constexpr double MARGIN = 24;
    const auto team = AddPicture("popup_jointeam_Ico_Team02", 0, 0);
    // The picture's size is known only once it is added, so it is placed afterwards. It is centred
    // in the 280 left of the paper: a picture 200 wide and 180 high goes to 40, 128.
    team->SetPosition((PAPER.x - team->Width()) / 2, PAPER.y + (PAPER.height - team->Height()) / 2);
    UI().AddChild(mobile::Assets().GetScale9Image(project::EScale9Definition::POPUP_JOINTEAM_32, PAPER.width,
                                                  PAPER.height))
        ->SetPosition(PAPER.x, PAPER.y);
    AddText({.x = PAPER.x + MARGIN,
             .y = PAPER.y + MARGIN,
             .width = PAPER.width - 2 * MARGIN,
             .height = PAPER.height - 2 * MARGIN,
             .size = 32,
             .color = project::ETextColor::BROWN,
             .horizontal = platform::HorizontalAlign::LEFT},
            Localize("JOIN_TEAM_DESC"));
}

void JoinGuild::FindTeam() {
    mFindGuildSent = true;
    // Keeps a second request from being sent while one is open.
    mFindButton->SetEnabled(false);
    mProcessing->SetVisible(true);
    mProcessing->Play();
    ShowFeedback("JOIN_TEAM_SEARCH", SEARCHING_FOR_GUILD_COLOR);
    // Listening starts before the request goes out, so even an immediate answer is heard. The
    // waiting state is set earlier for the same reason: the answer must be able to undo it.
    Guilds().AwaitEvent({GuildManagerEvent::JOIN_GUILD_SUCCESS, GuildManagerEvent::JOIN_GUILD_ERROR},
                        {this, &JoinGuild::OnJoinAnswered});
    Guilds().JoinGuild();
}

void JoinGuild::OnJoinAnswered(const platform::Event& event) {
    // The popup closes before the screen changes. Only the error event is left for the lines
    // below, as no other type is awaited.
    if (event.Type() == GuildManagerEvent::JOIN_GUILD_SUCCESS) {
        Close(popup::EPopupCloseData::CLOSE);
        return project::IScreens::Current().LeaveFor(project::EGlintModuleDefinition::GUILD);
    }
    mFindButton->SetEnabled(true);
    mProcessing->SetVisible(false);
    mProcessing->Stop();
    ShowFeedback("JOIN_TEAM_ERROR", FIND_GUILD_ERROR_COLOR);
}

void JoinGuild::OnCloseTapped() {
    // The flag is set by the first search and never cleared, so this also runs after a search that
    // failed. A successful one closes the popup without passing here.
    if (mFindGuildSent) Guilds().CancelJoinGuild();
    Close(popup::EPopupCloseData::CLOSE);
}

void JoinGuild::ShowFeedback(std::string_view text, platform::Color color) {
    // Changes the color alone; size and place stay as Draw set them.
    mFeedback->ChangeFormat([color](auto& format) { format.color = color; });
    mFeedback->SetText(Localize(text));
}

}  // namespace driftpeak::screen::guild
