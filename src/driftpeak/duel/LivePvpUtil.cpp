/*
 * Starts live duels between two players, and the tutorial for them. AwaitDuels registers a
 * listener, which passes each notification to LaunchLivePvpCombat unless a card game is already
 * on. That method gathers the player's id and the template lookup, lets MakeDuel build the data
 * from this player's point of view, and then switches to the card game with it.
 */
#include "driftpeak/duel/LivePvpUtil.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/livepvp/LivePvPManager.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::duel {

using project::EGlintModuleDefinition;
using project::IFacebookManagerMobile;
using project::IScreens;

void LivePvpUtil::AwaitDuels() {
    auto* const manager = common::FindManager<project::LivePvPManager>();
    if (!manager) return;
    const auto launch = [](const project::StartDuelEvent& event) {
        if (IScreens::Current().MainModule() != EGlintModuleDefinition::CARD_GAME)
            LaunchLivePvpCombat(event.responseObject);
    };
    manager->AddEventListener(project::LivePvPManagerEvent::ON_START_DUEL_NOTIFICATION,
                              {platform::UNOWNED, launch});
}

void LivePvpUtil::LaunchLivePvpCombat(const project::StartDuelNotification& notification) {
    const project::FBUserBO* const user = IFacebookManagerMobile::FindOwnUser();
    auto* const inventory = common::FindManager<project::InventoryManagerGame>();
    // Without the user's id the two players can't be told apart, and without the inventory no
    // cards can be made, so the notification is dropped.
    if (!user || !inventory) return;
    DuelData duel = MakeDuel(notification, platform::TextToNumber(user->uid), [inventory](std::int32_t id) {
        return inventory->GameCacheLogic().GetTemplateById(id);
    });
    // Needs the opponent's id that MakeDuel has just filled in.
    duel.friendInfo = IFacebookManagerMobile::GetFriendDataByExternalId(duel.opponentExternalId);
    // The other player waits: what is still asked of this one must not cover the duel.
    for (const auto& popup : IScreens::Current().OpenPopups()) IScreens::Current().DismissPopup(popup.id);
    IScreens::Current().LeaveFor(EGlintModuleDefinition::CARD_GAME, duel);
}

DuelData LivePvpUtil::MakeDuel(const project::StartDuelNotification& notification, double ownId,
                               const TemplateLookup& getTemplateById) {
    // The decks are references into the notification, so these two views must not outlive it.
    struct Player {
        double id;
        const std::vector<std::int32_t>& deck;
        double nbrFriend;
    };
    const Player own{notification.player1Id, notification.player1Deck, notification.player1NbrFriend};
    const Player other{notification.player2Id, notification.player2Deck, notification.player2NbrFriend};
    // If the own id is not that of player 1, this player is taken to be player 2, without a
    // further check.
    const bool isFirst = own.id == ownId;
    const Player& player = isFirst ? own : other;
    const Player& opponent = isFirst ? other : own;

    DuelData duel;
    duel.cardGameContext = ECardGameContext::LIVE_PVP_DUEL;
    duel.selectedTutorial = EFlowHandlerList::LIVE_PVP;
    // Both devices agree on who begins: player 1 finds the advantage on the local side, player 2
    // on the away side.
    duel.startingAdvantage = isFirst ? EStartingAdvantage::LOCAL_PLAYER : EStartingAdvantage::AWAY_PLAYER;
    // Only the own deck becomes cards here, while the opponent's is handed on as template ids.
    duel.selectedDeck = ItemInstanceCreator::CreateCardDeckFromTemplateIds(player.deck, getTemplateById);
    duel.deckId = opponent.deck;
    duel.aiFriendQuantity = platform::ToInt32(player.nbrFriend);
    duel.friendQuantity = platform::ToInt32(opponent.nbrFriend);
    duel.opponentExternalId = platform::NumberToText(opponent.id);
    return duel;
}

// No notification is involved, so decks and opponent keep their default values, and the local
// player begins.
void LivePvpUtil::LaunchPvpTuto() {
    DuelData duel;
    duel.cardGameContext = ECardGameContext::LIVE_PVP_DUEL;
    duel.selectedTutorial = EFlowHandlerList::LIVE_PVP_TUTO;
    duel.startingAdvantage = EStartingAdvantage::LOCAL_PLAYER;
    IScreens::Current().LeaveFor(EGlintModuleDefinition::CARD_GAME, duel);
}

bool LivePvpUtil::IsLivePvpTutoNeeded() {
    using namespace project;
    return !GameSettings::GetInstance().Get(EGameSettings::LIVE_PVP_TUTO_COMPLETED);
}

}  // namespace driftpeak::duel
