#include "driftpeak/module/cardgame/player/OpponentPlayer.hpp"

#include "driftpeak/common/eventcentralizer/EventCentralizer.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/feedback/FeedbackHandler.hpp"
#include "driftpeak/module/cardgame/friendhelp/FriendHelpHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/base/Text.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;

void OpponentPlayer::OnVisualCreated() {
    mAI = platform::Make<AIPlayer>(*mSession.duel,
                                   platform::Callback<void()>(this, &OpponentPlayer::OnCardsChosen));
    ShowIdentity();
    UpdateDisplayedCardsInHand();

    const platform::Button& klang = mSession.hud->KlangButton();
    mProcessingAnimation = mSession.layers->GetContainer(ECardGameContainer::KLANG_BUTTON)
                               .AddChild(Assets().GetMovieClip("transition_idle_animation"));
    mProcessingAnimation->SetPosition((klang.Width() - mProcessingAnimation->Width()) / 2,
                                      (klang.Height() - mProcessingAnimation->Height()) / 2);
    ShowWhetherProcessing();
}

void OpponentPlayer::ShowIdentity() {
    PlayerTag& tag = mSession.hud->GetPlayerTag(Side::OPPONENT);
    const DuelData& info = mSession.info;
    if (info.friendInfo || info.arenaDuelPlayerInfo) {
        tag.SetName(info.friendInfo ? info.friendInfo->FirstName
                                    : info.arenaDuelPlayerInfo->arenaDuelPlayerName);
        return tag.SetPicture(platform::Make<utils::FacebookPictureDisplay>(
            info.friendInfo ? info.friendInfo->ExternalId
                            : platform::NumberToText(info.arenaDuelPlayerInfo->arenaDuelPlayerId),
            utils::FacebookPictureDisplay::CARD_GAME_PICTURE_SIZE));
    }
    const std::string character = std::to_string(mSession.GetCharacterId());
    tag.SetName(Localize("AI_NAME_" + character));
    tag.SetPicture(mSession.pictures->GetImage("mapcharacter_duelcharacter" + character));
}

void OpponentPlayer::StartPickCard() {
    mIsKlangPressed = false;
    mAI->StartPickCard();
    mSession.hud->UpdateNbrCards(Side::OPPONENT);
    UpdateDisplayedCardsInHand();
    ShowWhetherProcessing();
}

void OpponentPlayer::OnKlangButtonClicked() {
    mIsKlangPressed = true;
    ShowWhetherProcessing();
}

void OpponentPlayer::ShowWhetherProcessing() {
    const bool isShown = mIsKlangPressed && mAI->IsSearching();
    mProcessingAnimation->SetVisible(isShown);
    isShown ? mProcessingAnimation->Play() : mProcessingAnimation->Stop();
}

void OpponentPlayer::OnCardsChosen() {
    ShowWhetherProcessing();
    mChoice = {.visualFeedback = ECardGameVisualFeedback::AI_CHOSE_CARDS,
               .cards = mSession.duel->CurrentOpponentPlayer().chosenCards};
    mSession.feedback->PlayEffectVisual(mChoice, {this, &OpponentPlayer::OnFinishedCardPicking});
    mSession.friendHelp->OnAiChoseCards();
    shared::EventCentralizer::GetInstance().DispatchEvent(
        shared::AIPlayerEvent(shared::AIPlayerEvent::SET_FINAL_CHOICE));
}

void OpponentPlayer::OnFinishedCardPicking() {
    UpdateDisplayedCardsInHand(mChoice.cards.size());
    mSession.OnStateFinished(ECardGameState::PICK_CARD_STATE);
}

void OpponentPlayer::UpdateDisplayedCardsInHand(std::size_t count) {
    const std::size_t held = mSession.duel->state[Side::OPPONENT].hand.size();
    mSession.hud->ShowCardsInOpponentHand(held - std::min(count, held));
}

void OpponentPlayer::Dispose() {
    if (mAI) mAI->Dispose();
    AbstractHandler::Dispose();
}

}  // namespace driftpeak::screen::cardgame
