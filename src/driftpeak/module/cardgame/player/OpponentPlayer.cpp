/*
 * Runs the opponent's half of a duel, from who is shown there to the moment its pick phase ends.
 * OnVisualCreated picks a chooser for the kind of duel, and StartPickCard sets it to work each
 * round. When it is done, it calls back into OnCardsChosen, which keeps the choice in mChoice and
 * plays a visual; the end of that visual leads to OnFinishedCardPicking, which lowers the number
 * of cards shown and reports the pick state as finished. The waiting sign hangs on two things, the
 * player's button press and the chooser's own state, and is worked out afresh whenever one of them
 * may have changed.
 */
#include "driftpeak/module/cardgame/player/OpponentPlayer.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/common/eventcentralizer/EventCentralizer.hpp"
#include "driftpeak/duel/TutoAwayPlayer.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/feedback/FeedbackHandler.hpp"
#include "driftpeak/module/cardgame/friendhelp/FriendHelpHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/livepvp/LivePvPManager.hpp"
#include "driftpeak/project/worldmap/Characters.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/base/Text.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;

void OpponentPlayer::OnVisualCreated() {
    // Has to come first: ShowWhetherProcessing below asks the chooser whether it is choosing, and
    // StartPickCard and ForceCards use it without a null check.
    mChooser = CreateChooser();
    ShowIdentity();
    UpdateDisplayedCardsInHand();

    const platform::Button& klang = mSession.hud->KlangButton();
    mProcessingAnimation = mSession.layers->GetContainer(ECardGameContainer::KLANG_BUTTON)
                               .AddChild(Assets().GetMovieClip("transition_idle_animation"));
    // Centres the animation on the button: a button 200 wide and an animation 80 wide give x = 60.
    // A larger animation gets a negative offset and is still centred.
    mProcessingAnimation->SetPosition((klang.Width() - mProcessingAnimation->Width()) / 2,
                                      (klang.Height() - mProcessingAnimation->Height()) / 2);
    ShowWhetherProcessing();
}

std::shared_ptr<CardChooser> OpponentPlayer::CreateChooser() {
    const platform::Callback<void()> onCardsChosen(this, &OpponentPlayer::OnCardsChosen);
    // The order of the tests matters: the second is reached in live duels alone, so TutoAwayPlayer
    // stands in where a live duel has no live player, and AwayPlayer is left for real ones.
    if (mSession.info.cardGameContext != ECardGameContext::LIVE_PVP_DUEL)
        return platform::Make<AIPlayer>(*mSession.duel, onCardsChosen);
    if (!mSession.info.IsAgainstLivePlayer())
        return platform::Make<TutoAwayPlayer>(*mSession.duel, onCardsChosen);
    const auto player = platform::Make<AwayPlayer>(*mSession.duel, onCardsChosen);
    // Holds a raw pointer, so that the listener does not keep the chooser alive; mChooser owns it
    // once it is returned.
    const auto onPlaced = [player = player.get()](const project::KlangReadyEvent& event) {
        player->OnKlangReadyNotification(event.responseObject);
    };
    common::ManagerA::Require<project::LivePvPManager>().AddEventListener(
        project::LivePvPManagerEvent::ON_KLANG_READY_NOTIFICATION, {player.get(), onPlaced});
    return player;
}

void OpponentPlayer::ShowIdentity() {
    const DuelData& info = mSession.info;
    // The first source that is present wins. A live opponent who is also a friend is therefore
    // shown from friendInfo, with no request to the network, and a computer character is the last
    // resort.
    if (info.friendInfo) return ShowPlayer(info.friendInfo->ExternalId, info.friendInfo->FirstName);
    if (const auto& player = info.arenaDuelPlayerInfo)
        return ShowPlayer(platform::NumberToText(player->arenaDuelPlayerId), player->arenaDuelPlayerName);
    if (info.IsAgainstLivePlayer()) return ShowStranger();
    PlayerTag& tag = mSession.hud->GetPlayerTag(Side::OPPONENT);
    const std::int32_t character = mSession.GetCharacterId();
    tag.SetName(project::CharacterName(character));
    tag.SetPicture(mSession.pictures->GetImage(project::PortraitPath(character)));
}

void OpponentPlayer::ShowPlayer(const std::string& externalId, const std::string& name) {
    PlayerTag& tag = mSession.hud->GetPlayerTag(Side::OPPONENT);
    tag.SetName(name);
    tag.SetPicture(platform::Make<utils::FacebookPictureDisplay>(
        externalId, utils::FacebookPictureDisplay::CARD_GAME_PICTURE_SIZE));
}

// Shows an opponent who is none of the player's friends: only their number is known, so the network is asked
// for the name.
void OpponentPlayer::ShowStranger() {
    const std::string& externalId = mSession.info.opponentExternalId;
    // Shows the picture at once with an empty name, which the network's answer replaces later.
    // Without a network manager the name stays empty.
    ShowPlayer(externalId, "");
    if (auto* const network = common::FindManager<project::IFacebookManagerMobile>())
        network->GetPlayerName(externalId,
                               {this, [this](const project::FBUserBO& user) {
                                    mSession.hud->GetPlayerTag(Side::OPPONENT).SetName(user.first_name);
                                }});
}

void OpponentPlayer::StartPickCard() {
    // Must be cleared before ShowWhetherProcessing runs, or last round's press would bring up the
    // waiting sign while the player is still picking.
    mIsKlangPressed = false;
    mChooser->StartPickCard();
    mSession.hud->UpdateNbrCards(Side::OPPONENT);
    UpdateDisplayedCardsInHand();
    ShowWhetherProcessing();
}

void OpponentPlayer::OnKlangButtonClicked() {
    mIsKlangPressed = true;
    ShowWhetherProcessing();
}

// Needs both halves: a chooser at work is no reason to wait before the player has pressed, and a
// press needs no sign if the opponent has already chosen.
void OpponentPlayer::ShowWhetherProcessing() { ShowProcessing(mIsKlangPressed && mChooser->IsChoosing()); }

void OpponentPlayer::ShowProcessing(bool isShown) {
    mProcessingAnimation->SetVisible(isShown);
    isShown ? mProcessingAnimation->Play() : mProcessingAnimation->Stop();
}

void OpponentPlayer::OnCardsChosen() {
    ShowWhetherProcessing();
    // Filled before the visual starts, because OnFinishedCardPicking reads the number of cards
    // from it when the visual ends.
    mChoice = {.visualFeedback = ECardGameVisualFeedback::AI_CHOSE_CARDS,
               .cards = mSession.duel->CurrentOpponentPlayer().chosenCards};
    mSession.feedback->PlayEffectVisual(mChoice, {this, &OpponentPlayer::OnFinishedCardPicking});
    // Friends can't help in live duels: the other device would not know.
    if (mSession.info.cardGameContext != ECardGameContext::LIVE_PVP_DUEL)
        mSession.friendHelp->OnAiChoseCards();
    shared::EventCentralizer::GetInstance().DispatchEvent(
        shared::AIPlayerEvent(shared::AIPlayerEvent::SET_FINAL_CHOICE));
}

void OpponentPlayer::OnFinishedCardPicking() {
    UpdateDisplayedCardsInHand(mChoice.cards.size());
    mSession.OnStateFinished(ECardGameState::PICK_CARD_STATE);
}

// The hand shown is the listed cards plus those known by number alone. With 3 listed, 2 unseen and
// 2 just chosen, 3 are shown. Both counts are unsigned, so std::min keeps a count above the held
// cards from wrapping round to a huge number: 1 held less 2 gives 0.
void OpponentPlayer::UpdateDisplayedCardsInHand(std::size_t count) {
    const PlayerState& state = mSession.duel->state[Side::OPPONENT];
    const std::size_t held = state.hand.size() + static_cast<std::size_t>(state.nbrUnseenCards);
    mSession.hud->ShowCardsInOpponentHand(held - std::min(count, held));
}

void OpponentPlayer::Dispose() {
    // The chooser is null until OnVisualCreated has run, and Dispose may come before that.
    if (mChooser) mChooser->Dispose();
    AbstractHandler::Dispose();
}

}  // namespace driftpeak::screen::cardgame
