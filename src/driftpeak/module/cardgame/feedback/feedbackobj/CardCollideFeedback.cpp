/*
 * Moves the target, and the monster opposite if there is one, towards each other or back to their
 * slots, depending on the kind of entry. A clash then goes on with `PlayClash`; the way back ends
 * the feedback when the move is over. Both steps find the opponent anew through `GetCardTwo`.
 */
#include "driftpeak/module/cardgame/feedback/feedbackobj/CardCollideFeedback.hpp"

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

using platform::Ease;
using platform::Point;
namespace tween = platform::tween;

namespace {

constexpr double CARD_MOVE_DISTANCE = 33;
// In seconds, as the tweens take it.
constexpr double CLASH_ANIM_DURATION = 0.1;
// Where the cards of each lane clash, from the mat's corner.
constexpr Point CLASH_POSITIONS[] = {{-41, 201}, {117, 201}, {267, 201}};

}  // namespace

void CardCollideFeedback::Play() {
    const bool isClash = mData.visualFeedback == ECardGameVisualFeedback::CARD_COLLIDE;
    const Ease ease = isClash ? Ease::EXPO_BOTH : Ease::EXPO_OUT;
    Move(Card(mData.target), ease);
    if (const CardBO opponent = GetCardTwo()) Move(opponent, ease);

    // `Wait` takes milliseconds: at speed 2, 0.1 seconds become 50, just as long as the tweens in
    // `Move` last.
    const double duration = CLASH_ANIM_DURATION * 1000 / Speed();
    if (isClash)
        Wait(duration, &CardCollideFeedback::PlayClash);
    else
        Wait(duration, &CardCollideFeedback::OnFeedbackComplete);
}

CardBO CardCollideFeedback::GetCardTwo() const {
    const CardBO card = Card(mData.target);
    const CardList opponents =
        mSession.duel->Player(Opposing(card.OwnerSide())).GameMat().GetCardsInChannel(card.Channel());
    // Only the first card in the lane counts, and only if it is a monster. Otherwise the empty
    // card makes the callers' tests fail.
    return !opponents.empty() && opponents.front().IsMonster() ? opponents.front() : CardBO();
}

void CardCollideFeedback::Move(CardBO card, Ease ease) const {
    const bool isClash = mData.visualFeedback == ECardGameVisualFeedback::CARD_COLLIDE;
    // The local player's cards move up and the opponent's down. The value is a position, not a
    // step: -33 or 33 for the clash, and 0 for the slot.
    const double towardsMiddle = card.OwnerSide() == Side::LOCAL ? -CARD_MOVE_DISTANCE : CARD_MOVE_DISTANCE;
    tween::To(Skin(card.Index()), CLASH_ANIM_DURATION / Speed(), {{tween::Y, isClash ? towardsMiddle : 0}},
              {.ease = ease});
}

void CardCollideFeedback::PlayClash() {
    const Point mat = mSession.layers->positioner.PositionOf(ECardGameContainer::PLAYMAT);
    // The lane's index must be 0, 1 or 2, one for each entry of the table.
    const Point clash = CLASH_POSITIONS[LaneIndex(Card(mData.target).Channel())];
    PlayClip(platform::Make<FeedbackClip>("cardbattleanim_cardclash"), {mat.x + clash.x, mat.y + clash.y});
    mSession.sounds->PlaySFX(ESoundEffects::DUEL_CARD_CLASH);
    // A target that met no monster still gets the clip and the sound, but nothing shakes.
    if (GetCardTwo()) Shake(mSession.layers->GetLayer(ECGLayerList::PLAYED_CARDS));
}

}  // namespace driftpeak::screen::cardgame
