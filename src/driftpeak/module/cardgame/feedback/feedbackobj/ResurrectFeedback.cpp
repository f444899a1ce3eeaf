/*
 * Shows a resurrected card in a chain of steps, each set off by the end of the one before: it
 * appears at the graveyard over a veil, waits while a text grows, moves to where it is shown,
 * stands still and shrinks away. The card's own skin is used, moved to the layer for clips. Each
 * step reads the skin's position as the last one left it and adds an offset for the owner's side,
 * so the steps depend on their order. The counters on the screen change only at the end.
 */
#include "driftpeak/module/cardgame/feedback/feedbackobj/ResurrectFeedback.hpp"

#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

using platform::Point;
namespace tween = platform::tween;

namespace {

// Seconds at a speed of 1, as tweens count them. `Wait` takes milliseconds, hence the other
// constant for a second.
constexpr double TEN_FRAMES_DURATION = 1.0 / 3;
constexpr double HALF_SECOND_DURATION = 0.5;
constexpr double ONE_SECOND_IN_MILLISECONDS = 1000;
constexpr double HIDDEN_SCALE = 0.1;
constexpr double APPEARED_SCALE = 0.7;
constexpr double SMALL_TEXT_SCALE = 0.5;
constexpr Point TEXT_SIZE{513, 45};

// Where a resurrected card of one side moves.
struct RessurectFeedbackData {
    Point cardToCenterOffset;     // from the graveyard to where it is shown
    Point cardToGraveyardOffset;  // from there to where it disappears
    // From the middle of the card to the middle of the text: before the text grows, and how much more after
    // that.
    double smallTextOffsetFromCard;
    double bigTextOffsetFromSmall;
};
// Down is positive: the text ends 113 below the middle of the card for the local side (130 - 17),
// and 31 above it for the other (-48 + 17).
constexpr RessurectFeedbackData LOCAL_PLAYER_FEEDBACK_DATA{{289, 29}, {-256, 92}, 130, -17};
constexpr RessurectFeedbackData AWAY_PLAYER_FEEDBACK_DATA{{289, 11}, {-256, -42}, -48, 17};

constexpr const RessurectFeedbackData& GetData(Side side) {
    return side == Side::LOCAL ? LOCAL_PLAYER_FEEDBACK_DATA : AWAY_PLAYER_FEEDBACK_DATA;
}

}  // namespace

// `mCard` is declared before `mSkin` and so is set first, which the look-up of the skin relies on.
ResurrectFeedback::ResurrectFeedback(DuelSession& session, const VisualFeedbackData& data)
    : FeedbackBO(session, data), mCard(Card(data.target)), mSkin(Skin(mCard.Index())) {}

void ResurrectFeedback::Play() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    mBlocker = FeedbackLayer().AddChild(
        platform::Make<utils::Blocker>(stage.StageWidth(), stage.StageHeight(), 0x000000, 0.4));
    mBlocker->SetAlpha(0);

    const Point graveyard = mSession.layers->positioner.PositionOf(PlacesOf(mCard.OwnerSide()).graveyard);
    // Half the difference between the card's size in the graveyard and its size now, which centres
    // the tiny card there. With a size of 100 and a GY_SCALE of 0.5 it would be 20.
    constexpr double MIDDLE = CARD_SIZE / 2 * (CardSkin::GY_SCALE - HIDDEN_SCALE);
    mSkin->DisplayFace();
    mSkin->SetScale(HIDDEN_SCALE);
    mSkin->SetAlpha(0);
    mSkin->SetPosition(graveyard.x + MIDDLE, graveyard.y + MIDDLE);
    // Added after the veil, so that the card lies above it.
    FeedbackLayer().AddChild(mSkin);

    const double duration = TEN_FRAMES_DURATION / Speed();
    tween::To(mBlocker, duration, {{tween::ALPHA, 1}});
    // Only this tween reports its end. The one of the veil is just as long and needs no callback.
    tween::To(mSkin, duration,
              {{tween::SCALE_X, APPEARED_SCALE},
               {tween::SCALE_Y, APPEARED_SCALE},
               {tween::ALPHA, 1},
               {tween::X, graveyard.x - 5},
               {tween::Y, graveyard.y - 5}},
              {.onComplete = {this, &ResurrectFeedback::OnCardAppeared}});
}

void ResurrectFeedback::OnCardAppeared() {
    // The text grows during the first third of the wait that follows, and stands still for the
    // rest of it.
    ShowText();
    Wait(ONE_SECOND_IN_MILLISECONDS / Speed(), &ResurrectFeedback::MoveToCenter);
}

void ResurrectFeedback::ShowText() {
    const RessurectFeedbackData& data = GetData(mCard.OwnerSide());
    mDisplayedText = FeedbackLayer().AddChild(utils::TextFieldFromFormat(
        {.width = TEXT_SIZE.x, .height = TEXT_SIZE.y, .size = 34},
        project::Localize(project::ELocalizationName::CARD_GAME, "RESURRECTED_ANIM")));
    // With the pivot in its middle the text grows evenly to all sides, and its position is that of
    // its middle.
    mDisplayedText->SetPivot(TEXT_SIZE.x / 2, TEXT_SIZE.y / 2);
    // The text is placed where the card is going, not where it is now: `MoveToCenter` adds the
    // same offset to the skin. The card has its full size there, hence half of `CARD_SIZE`.
    mDisplayedText->SetPosition(
        mSkin->X() + data.cardToCenterOffset.x + CARD_SIZE / 2,
        mSkin->Y() + data.cardToCenterOffset.y + CARD_SIZE / 2 + data.smallTextOffsetFromCard);
    mDisplayedText->SetScale(SMALL_TEXT_SCALE);
    mDisplayedText->SetAlpha(0);
    tween::To(mDisplayedText, TEN_FRAMES_DURATION / Speed(),
              {{tween::SCALE_X, 1},
               {tween::SCALE_Y, 1},
               {tween::ALPHA, 1},
               {tween::Y, mDisplayedText->Y() + data.bigTextOffsetFromSmall}});
}

void ResurrectFeedback::MoveToCenter() {
    const Point offset = GetData(mCard.OwnerSide()).cardToCenterOffset;
    tween::To(mSkin, HALF_SECOND_DURATION / Speed(),
              {{tween::SCALE_X, 1},
               {tween::SCALE_Y, 1},
               {tween::X, mSkin->X() + offset.x},
               {tween::Y, mSkin->Y() + offset.y}},
              {.onComplete = {this, &ResurrectFeedback::OnCardShown}});
}

// The pause is the same at every speed of the game, so that there is time to see which card it is.
void ResurrectFeedback::OnCardShown() { Wait(ONE_SECOND_IN_MILLISECONDS, &ResurrectFeedback::Leave); }

void ResurrectFeedback::Leave() {
    const RessurectFeedbackData& data = GetData(mCard.OwnerSide());
    const double duration = TEN_FRAMES_DURATION / Speed();
    // Takes away what `ShowText` added to y, so the text shrinks back to where it first appeared.
    tween::To(mDisplayedText, duration,
              {{tween::SCALE_X, SMALL_TEXT_SCALE},
               {tween::SCALE_Y, SMALL_TEXT_SCALE},
               {tween::ALPHA, 0},
               {tween::Y, mDisplayedText->Y() - data.bigTextOffsetFromSmall}});
    tween::To(mBlocker, duration, {{tween::ALPHA, 0}});
    tween::To(mSkin, duration,
              {{tween::SCALE_X, HIDDEN_SCALE},
               {tween::SCALE_Y, HIDDEN_SCALE},
               {tween::ALPHA, 0},
               {tween::X, mSkin->X() + data.cardToGraveyardOffset.x},
               {tween::Y, mSkin->Y() + data.cardToGraveyardOffset.y}},
              {.onComplete = {this, &ResurrectFeedback::OnFeedbackComplete}});
}

void ResurrectFeedback::OnFeedbackComplete() {
    mDisplayedText->RemoveFromParent();
    mBlocker->RemoveFromParent();
    // The skin belongs to the card and not to this animation, so the changes to its alpha, scale
    // and face are undone before it leaves the layer.
    mSkin->SetAlpha(1);
    mSkin->SetScale(1);
    mSkin->DisplayFace(false);
    mSkin->RemoveFromParent();

    const Side side = mCard.OwnerSide();
    mSession.hud->UpdateNbrCards(side);
    mSession.hud->UpdateGraveyardCount(side);
    if (side == Side::LOCAL) TellNecroUpdate(side);
    FeedbackBO::OnFeedbackComplete();
}

}  // namespace driftpeak::screen::cardgame
