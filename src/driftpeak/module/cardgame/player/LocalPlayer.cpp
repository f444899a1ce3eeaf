/*
 * Ties the player's hand to the HUD and to the duel's states. StartPickCard opens a round's choice
 * of cards; OnKlangButtonClicked ends it and reports the pick state as finished.
 */
#include "driftpeak/module/cardgame/player/LocalPlayer.hpp"

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::cardgame {

void LocalPlayer::OnVisualCreated() {
    const project::FBUserBO* const user = project::IFacebookManagerMobile::FindOwnUser();
    PlayerTag& tag = mSession.hud->GetPlayerTag(Side::LOCAL);
    tag.SetName(user ? user->first_name : Localize("You"));
    using utils::FacebookPictureDisplay;
    tag.SetPicture(
        FacebookPictureDisplay::GenerateOwnProfilePicture(FacebookPictureDisplay::CARD_GAME_PICTURE_SIZE));
    mHand->OnVisualCreated();
}

void LocalPlayer::StartPickCard() {
    // The cards are drawn first, as both the count and the hand show what the duel holds now.
    mSession.duel->CurrentLocalPlayer().PickMissingCards();
    mSession.hud->UpdateNbrCards(Side::LOCAL);
    mHand->OnStartCardPicking();
}

void LocalPlayer::OnKlangButtonClicked() {
    // Settles a card still held by the finger before the pick state is reported as finished.
    mHand->LaunchKlang();
    mSession.OnStateFinished(ECardGameState::PICK_CARD_STATE);
}

void LocalPlayer::Dispose() {
    mHand->Dispose();
    AbstractHandler::Dispose();
}

}  // namespace driftpeak::screen::cardgame
