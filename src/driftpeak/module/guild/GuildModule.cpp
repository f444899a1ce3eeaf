/*
 * Builds the guild's screen in a queue of init steps. The HUD opens first, then the two server
 * requests run one after the other, and the last step hands the result to the view as one
 * GuildData. Each request holds the queue until its success or failure event arrives, so the steps
 * share their results through the GuildManager and not through fields here. A refused request
 * doesn't stop the queue: the panel is then filled with whatever team info the manager has.
 */
#include "driftpeak/module/guild/GuildModule.hpp"

#include <boost/algorithm/string/replace.hpp>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/guild/GuildFeedback.hpp"
#include "driftpeak/module/guild/GuildInformationPopups.hpp"
#include "driftpeak/project/guild/GuildPopupData.hpp"
#include "driftpeak/project/guild/MonthlyScore.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "driftpeak/project/worldmap/Characters.hpp"
#include "mobile/display/OnTap.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::screen::guild {

using project::EGlintModuleDefinition;
using project::IScreens;
using project::guild::GuildManager;
using project::guild::GuildManagerEvent;

namespace {

GuildManager& Guilds() { return common::ManagerA::Require<GuildManager>(); }

template <class Data>
void ShowPopup() {
    // Data is made without arguments, so it needs a default constructor. Each instance of the
    // template is a plain function that can serve as a tap handler.
    IScreens::Current().ShowPopup(std::make_shared<Data>());
}

}  // namespace

mobile::GlintModule::AssetLists GuildModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {GUILD, HUD, GUILD_TEAMINFO_POPUP, GUILD_TEAMFEEDBACK_POPUP, GUILD_TEAMREWARD_POPUP, MAP_POPUP};
}

// UpdateUiData stays last because it uses mView and reads the team info that the guild step asked
// for.
void GuildModule::InitQueue() {
    AddInitStep("Load hud",
                [this] { OpenPanel(EGlintModuleDefinition::HUD, EGlintModuleDefinition::GUILD); });
    GlintModule::InitQueue();
    AddInitStep("Load user information", [this] { LoadUserInformation(); });
    AddInitStep("Load user guild information", [this] { LoadGuildInformation(); });
    AddInitStep("Update ui data", [this] { UpdateUiData(); });
}

void GuildModule::CreateContent() {
    mView = AddChild(platform::Make<GuildView>());
    // The buttons are dereferenced here, so AddChild must already have made the view create its
    // content.
    mobile::OnTap(*mView->infoButton, {this, ShowPopup<GuildInformationPopupData>});
    mobile::OnTap(*mView->rewardButton, {this, ShowPopup<GuildRewardInformationPopupData>});
    if (project::GameSettings::GetInstance().Get(project::EGameSettings::GUILD_DISPLAY_GUILD_WELCOME))
        ShowPopup<project::guild::GuildWelcomePopupData>();
}

// --- What the server knows ---

void GuildModule::HoldInitUntilAnswered(platform::EventType success, platform::EventType failure,
                                        const char* operation, const char* refusal) {
    // The release runs after a refusal too, otherwise the queue would stay held. The two texts are
    // kept as bare pointers until the answer, so they must be literals or live as long.
    const auto onAnswer = [release = HoldInit(), operation, refusal](const GuildManagerEvent& event) {
        if (!event.Success())
            tovra::Log::Report(std::string("GuildModule::") + operation, refusal, tovra::Log::ERROR);
        release();
    };
    Guilds().AwaitEvent({success, failure}, {this, onAnswer});
}

void GuildModule::LoadUserInformation() {
    HoldInitUntilAnswered(GuildManagerEvent::GET_PLAYER_INFO_SUCCESS,
                          GuildManagerEvent::GET_PLAYER_INFO_ERROR, "OnGetUserInformation",
                          "Error while getting the user information");
    Guilds().GetPlayerInformation();
}

void GuildModule::LoadGuildInformation() {
    HoldInitUntilAnswered(GuildManagerEvent::GET_GUILD_INFO_SUCCESS, GuildManagerEvent::GET_GUILD_INFO_ERROR,
                          "OnGetGuildInformation", "Error while getting the guild information");
    // The id is read when this step runs, after the player information was answered.
    Guilds().GetGuildInformation(Guilds().UserGuildTemplateId());
}

// The time that is left as a text: in days and hours, and on the last day in hours and minutes.
std::string GuildModule::TimeLeft() const {
    using namespace std::chrono;
    // With 2 days, 5 hours and 30 minutes left, the divisions give 2, 5 and 30. A text without one
    // of the marks is left as it is by that replacement, so both texts can go through all three.
    const auto left = floor<minutes>(project::guild::TimeLeftInMonth());
    const bool isLastDay = left < days(1);
    std::string text = Localize(isLastDay ? "TEAM_MENU_HOURS_LEFT" : "TEAM_MENU_DAYS_LEFT");
    boost::replace_first(text, "{D}", std::to_string(left / days(1)));
    boost::replace_first(text, "{H}", std::to_string(left % days(1) / hours(1)));
    boost::replace_first(text, "{M}", std::to_string(left % hours(1) / minutes(1)));
    return text;
}

void GuildModule::UpdateUiData() {
    // The server doesn't tell yet who the team is.
    GuildData guild{.avatarTextureId = project::PortraitName(GuildFeedback::HERALD),
                    .name = Localize("TEAM_NAME"),
                    .rewardIconTextureName = "guild_CashIconSm3",
                    .timeLeft = TimeLeft()};
    if (const auto& team = Guilds().TeamInfo()) {
        guild.score = team->teamScore;
        guild.position = team->teamRank;
        guild.topFiftyGuildMember = team->top50;
        // Place 7 falls in the row that ends at 10 and gives 10000 energy. Below place 1 or beyond
        // 20 there is no row, and the coin icon stays.
        if (const TeamReward* const reward = FindTeamReward(team->teamRank)) {
            guild.rewardQuantity = reward->amount;
            if (reward->isEnergy) guild.rewardIconTextureName = "guild_EnergyIcon";
        }
    }
    mView->UpdateData(guild);
}

}  // namespace driftpeak::screen::guild
