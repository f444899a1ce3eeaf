/*
 * Runs the screen on which the player challenges a friend. A tap on a friend's button leads
 * through the version check to FetchDeck, and the deck that arrives leads to StartDuel. StartDuel
 * records the duel as lost and saves before it leaves for the card game. Until then, a timer
 * refreshes the list of friends once a second, which keeps the countdowns going.
 */
#include "driftpeak/module/duelground/DuelGroundModule.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/duel/DuelData.hpp"
#include "driftpeak/module/hud/MapActionBar.hpp"
#include "driftpeak/project/arena/ArenaManagerVEX.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/Runtime.hpp"
#include "util/time/TimeSpan.hpp"

namespace driftpeak::screen::duelground {

using common::ManagerA;
using platform::Make;
using project::EGlintModuleDefinition;

mobile::GlintModule::AssetLists DuelGroundModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {DUEL_GROUND, HUD, INVITE_FRIENDS_POPUP, MAP_POPUP};
}

void DuelGroundModule::CreateContent() {
    // The opponent is captured as a shared pointer by value, here and in FetchDeck, so the friend
    // still exists when the answer comes later.
    const auto onFight = [this](const FriendPointer& opponent) {
        CheckVersion({this, [this, opponent] { FetchDeck(opponent); }});
    };
    const auto view = AddChild(Make<DuelGroundView>(DuelFriendData::FightHandler{this, onFight}));
    mobile::OnTap(*view->inviteButton, {this, [] { project::PopupManagerUtil::ShowInviteFriendsPopup(); }});
    mPlayerBar = AddChild(Make<PlayerInfoBar>());
    AddChild(Make<MapActionBar>(EGlintModuleDefinition::DUEL_GROUND));
    // The lambda holds a plain pointer to the list, which is good only as long as the view keeps
    // the list. The callback is therefore bound to the view and not to the module.
    mTimer = Make<platform::Timer>(
        1000, 0,
        platform::Callback<void()>(view.get(), [list = view->friends.get()] { list->SoftRefresh(); }));
    mTimer->Start();
}

void DuelGroundModule::InitComplete() {
    // The manager may be absent, and then there is no level-up to show.
    if (auto* const leagues = ManagerA::GetManager<project::LeagueManagerVEX>())
        leagues->ShowPendingLevelUp();
}

void DuelGroundModule::FetchDeck(const FriendPointer& opponent) {
    // The loading display stays until StartDuel hides it.
    DisplayLoading();
    ManagerA::Require<project::ArenaManagerVEX>().GetFriendDeckByExternalId(
        opponent->ExternalId,
        {this, [this, opponent](const std::string& deck) { StartDuel(opponent, deck); }});
}

void DuelGroundModule::StartDuel(const FriendPointer& opponent, const std::string& deck) {
    HideLoading();
    duel::DuelData data;
    data.deckId = project::DeckUtil::ReadDeck(deck);
    data.selectedDeck = project::DeckUtil::GetSelectedDeck();
    data.cardGameContext = duel::ECardGameContext::DUEL_FRIEND_BAR_CONTEXT;
    data.friendInfo = opponent;
    const auto powerUps = ManagerA::Require<project::InventoryManagerGame>().GetCompletePowerUpsList();
    data.playerPowerUpList.assign(powerUps.begin(), powerUps.end());

    // Whoever leaves the duel has lost it.
    opponent->FightResult = project::FriendDuelStates::DUEL_RESULT_LOST;
    // One day is 86,400,000 milliseconds. The friend's row counts down to this moment and offers
    // the next duel after it.
    opponent->CountDownEnd = platform::Date{platform::Runtime::Current().clock.CalendarNow() +
                                            util::TimeSpan::MILLISECONDS_IN_DAY};
    ++opponent->DueledCount;
    // Has to come before Save, so that the defeat is already stored if the game is closed during
    // the duel.
    project::VEXMData::CurrentSave().duelGroundFriendData[opponent->ExternalId] = opponent;
    project::VEXMData::Save();
    // Comes last, as it gives the duel's data away and leaves this screen.
    project::IScreens::Current().LeaveFor(EGlintModuleDefinition::CARD_GAME, std::move(data));
}

}  // namespace driftpeak::screen::duelground
