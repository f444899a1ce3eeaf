/*
 * Runs a duel as a guided lesson on top of the usual flow handler. In the first pick phase it asks
 * for three cards and keeps the Klang button off until they lie there; in the first replay it
 * stops at each lane with a glow and a bubble, and goes on when the player taps Next. From the
 * second round on the replay runs through, and only the number of cards on the mat is recorded,
 * for the warnings in later pick phases. The session's round count decides which of these applies,
 * so the handlers ask for it first.
 */
#include "driftpeak/module/cardgame/tutorial/MonsterTutorial.hpp"

#include <numeric>

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/feedback/animation/CardGlowAnim.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/player/LocalPlayer.hpp"
#include "driftpeak/module/cardgame/player/OpponentPlayer.hpp"
#include "driftpeak/module/cardgame/speech/SpeechHandler.hpp"
#include "driftpeak/module/cardgame/tutorial/MonsterTutorialSlowMotionHandler.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::cardgame {

using platform::Point;

namespace {

constexpr int CARDS_TO_WAIT_FOR = 3;
constexpr double MIN_NBR_CARDS_PER_ROUND = 2.5;
constexpr std::int32_t SPELL_SLOTS[] = {2, 4, 6};  // the places for spells, counted from 1

struct Lane {
    const char* text;
    double glowX;  // from the mat's corner
};
// Picked by half the index of a lane's first slot: slots 0, 2 and 4 give rows 0, 1 and 2.
constexpr Lane LANES[] = {
    {"MONSTER_FIRST_LANE_RESULT", -0.5},
    {"MONSTER_SECOND_LANE_RESULT", 160},
    {"MONSTER_THIRD_LANE_RESULT", 318.5},
};
constexpr const char* WARNINGS[] = {"MONSTER_TAKING_BEATING", "MONSTER_TAKING_BEATING2"};

constexpr utils::GlintTextFormat CAPTION{.width = 140, .height = 31, .size = 22, .color = 0x000000};
constexpr Point CAPTION_OFFSET{9, 593};  // from the corner of the lane's glow
constexpr Point PLAYER_GLOW_OFFSET{-2, -8};

}  // namespace

void MonsterTutorial::Init() {
    FlowHandlerBO::Init();
    // Counterpart of `OnPlaceCard`, which counts upwards.
    mSession.flowEvents->AddEventListener(GameFlowEvent::PLAYER_REMOVED_CARD,
                                          {this, [this] { OnCardCountChanged(-1); }});
}

void MonsterTutorial::PassData(const FlowHandlerRow& row) {
    FlowHandlerBO::PassData(row);
    // Both sides lose the same places, which leaves places 1, 3 and 5 of the first six for
    // monsters.
    mSession.info.playerFieldInactive.assign(std::begin(SPELL_SLOTS), std::end(SPELL_SLOTS));
    mSession.info.computerFieldInactive = mSession.info.playerFieldInactive;
}

void MonsterTutorial::OnVisualCreated() {
    mCardGlow = platform::Make<CardGlowAnim>(mSession);
    mSlowMotion = platform::Make<MonsterTutorialSlowMotionHandler>(mSession);
    mLaneGlow = mobile::Assets().GetMovieClip("cardgametutorials_lane_glow_anim");
    mPlayerGlow = mobile::Assets().GetMovieClip("cardgametutorials_player_slot_anim");
    mLaneCaption = utils::TextFieldFromFormat(CAPTION, "");
    mSession.hud->DeactivateShuffleButton();
    mSession.hud->LockShuffleButton(true);
}

// The count is still 0 in the first pick phase, so 0 and 1 both pass here.
bool MonsterTutorial::IsFirstRound() const { return mSession.RoundCount() <= 1; }

void MonsterTutorial::OnPickPhaseStart() {
    // Must come before the switch: `WarnOfTooFewCards` may disable the actions again until its
    // bubble is closed.
    StartPickPhase();
    switch (mSession.RoundCount()) {
        case 0:
            return AskForThreeCards();
        case 1:
            return DisplayBubble("MONSTER_CONTINUE_DUEL", nullptr, false);
        default:
            return WarnOfTooFewCards();
    }
}

void MonsterTutorial::AskForThreeCards() {
    mSession.hud->SetCanHandleKlangActivation(false);
    mSession.hud->DeactivateKlangButton();

    // One card for the first slot of each channel, so that no lane is without an opponent. The
    // row's deck must hold at least three cards.
    const std::span<const std::int32_t> deck = Row().opponentDeck;
    mSession.opponentPlayer->ForceCards(
        std::array{std::pair(deck[0], FirstCardSlotIndex(ECardChannel::CHANNEL_1)),
                   std::pair(deck[1], FirstCardSlotIndex(ECardChannel::CHANNEL_2)),
                   std::pair(deck[2], FirstCardSlotIndex(ECardChannel::CHANNEL_3))});
    mCardGlow->StartAnim();
    DisplayBubble("TUTO_PLACE_THREE_CARDS", nullptr, false);
}

// Acts only when the count crosses the limit. Going from 1 to 2 cards changes nothing, from 2 to 3
// turns the Klang button on, and taking one back turns it off and repeats the request. Once the
// first round is over, any change just closes the bubble.
void MonsterTutorial::OnCardCountChanged(int change) {
    if (mSession.RoundCount() > 0) return HideBubble();
    mPlacedCards += change;
    const bool areAllPlaced = mPlacedCards >= CARDS_TO_WAIT_FOR;
    if (areAllPlaced == mAreAllPlaced) return;
    mAreAllPlaced = areAllPlaced;
    if (areAllPlaced) {
        DisplayBubble("TUTO_GREAT_CLICK_KLANG", nullptr, false);
        mSession.hud->ActivateKlangButton();
        mCardGlow->StopAnim();
    } else {
        DisplayBubble("TUTO_PLACE_THREE_CARDS", nullptr, false);
        mSession.hud->DeactivateKlangButton();
    }
}

// Needs at least one recorded round, as it reads the last entry and divides by their number.
// Counts of 3 and 2 have a mean of 2.5, which isn't above the limit, so a warning follows. Counts
// of 2 and 3 have the same mean, but the last round was full, so none does. Each warning is shown
// once.
void MonsterTutorial::WarnOfTooFewCards() {
    const double sum = std::accumulate(mRoundCounts.begin(), mRoundCounts.end(), 0.0);
    const double mean = sum / static_cast<double>(mRoundCounts.size());
    if (mean > MIN_NBR_CARDS_PER_ROUND || mRoundCounts.back() == CARDS_TO_WAIT_FOR ||
        mWarningsShown == std::size(WARNINGS))
        return;
    // The player can't lay cards until Next gives the actions back.
    DisablePickPhaseActions();
    DisplayBubble(WARNINGS[mWarningsShown++], {this, &MonsterTutorial::EnablePickingPhaseActions});
}

// The replay begins with the duel as it was before the round: nobody has died yet.
void MonsterTutorial::OnRoundStart() {
    if (IsFirstRound()) HideBubble();
    StartRound();
    if (!IsFirstRound())
        mRoundCounts.push_back(mSession.duel->CurrentLocalPlayer().GameMat().GetCardsOnMat().size());
}

void MonsterTutorial::OnChannelCollide(ECardChannel channel) {
    // Without this call the replay stands still; in the first round `ContinueReplay` makes it
    // after the tap on Next.
    if (!IsFirstRound()) return ContinueToNextRoundState();
    // Switched on before the halt, so that it already listens when the replay goes on to this
    // lane's blows.
    if (channel == ECardChannel::CHANNEL_3) mSlowMotion->Activate();
    ShowLaneGlow(channel);
    Comment(LANES[FirstCardSlotIndex(channel) / 2].text);
}

void MonsterTutorial::OnMonsterFightDone(ECardChannel channel) {
    // Only the third lane gets a second halt, after its fight; the other two go on at once.
    if (!IsFirstRound() || channel != ECardChannel::CHANNEL_3) return ContinueToNextRoundState();
    ShowPlayerGlow();
    Comment("MONSTER_THIRD_LANE_RESULT2");
}

// Shows a bubble without its veil, as the player must see what the text is about.
void MonsterTutorial::Comment(std::string_view textId) {
    DisplayBubble(textId, {this, &MonsterTutorial::ContinueReplay});
    mSession.speech->HideNextButtonMask();
}

void MonsterTutorial::OnRoundEnd() {
    // Its listeners would otherwise slow down blows in later rounds too.
    if (IsFirstRound()) mSlowMotion->Deactivate();
    EndRound();
}

void MonsterTutorial::ShowLaneGlow(ECardChannel channel) {
    const Point mat = mSession.layers->positioner.PositionOf(ECardGameContainer::PLAYMAT);
    // For the second lane the glow lies 160 to the right of the mat's corner, and the caption at
    // 160 + 9 = 169 and 593 below it.
    const Point glow{mat.x + LANES[FirstCardSlotIndex(channel) / 2].glowX, mat.y};
    auto& layer = mSession.layers->GetLayer(ECGLayerList::TUTO_VISUAL_FEEDBACK_LAYER);
    layer.AddChild(mLaneGlow)->SetPosition(glow.x, glow.y);
    mLaneGlow->Play();
    layer.AddChild(mLaneCaption)->SetPosition(glow.x + CAPTION_OFFSET.x, glow.y + CAPTION_OFFSET.y);
    mLaneCaption->SetText(std::string(ToText(channel)));
}

void MonsterTutorial::ShowPlayerGlow() {
    mSession.layers->GetContainer(ECardGameContainer::LOCAL_PLAYER_PICTURE)
        .AddChild(mPlayerGlow)
        ->SetPosition(PLAYER_GLOW_OFFSET.x, PLAYER_GLOW_OFFSET.y);
    mPlayerGlow->Play();
}

void MonsterTutorial::ContinueReplay() {
    HideGlows();
    ContinueToNextRoundState();
}

// Clears both glows, whichever was shown, as the same clips serve the next halt.
void MonsterTutorial::HideGlows() {
    for (const auto& glow : {mLaneGlow, mPlayerGlow}) {
        glow->Stop();
        glow->RemoveFromParent();
    }
    mLaneCaption->RemoveFromParent();
}

void MonsterTutorial::Dispose() {
    // The glows and the caption are created together, so one test is enough.
    if (mLaneGlow) HideGlows();
    mCardGlow.reset();
    mSlowMotion.reset();
    FlowHandlerBO::Dispose();
}

}  // namespace driftpeak::screen::cardgame
