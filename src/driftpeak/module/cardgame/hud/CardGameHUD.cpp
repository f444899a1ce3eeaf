/*
 * Builds the display around the cards of a duel and keeps it in step with the duel's state. Init
 * reads the settings, then OnVisualCreated builds the parts from back to front, partly in its own
 * view and partly in containers of the session's layers. From then on, the update methods copy
 * current values out of the duel when they are called. OnPickPhaseStart and OnPickPhaseEnd switch
 * the klang, forfeit and shuffle buttons, whose taps are passed on to the players, the flow and
 * the game end handler.
 */
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"

#include <algorithm>

#include "driftpeak/duel/DuelStarHandler.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/card/CardZoomingHandler.hpp"
#include "driftpeak/module/cardgame/data/EAccelerationConst.hpp"
#include "driftpeak/module/cardgame/featureaccess/FeatureAccessHandler.hpp"
#include "driftpeak/module/cardgame/flowhandling/FlowHandlerBO.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"
#include "driftpeak/module/cardgame/hud/BackgroundChooser.hpp"
#include "driftpeak/module/cardgame/player/LocalPlayer.hpp"
#include "driftpeak/module/cardgame/player/OpponentPlayer.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "driftpeak/module/cardgame/tutorial/RoundLimitTutoController.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/display/Quad.hpp"
#include "platform/display/Stage.hpp"
#include "utils/button/ButtonIcon.hpp"
#include "utils/button/ClickSound.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using platform::Make;
using platform::Quad;
using project::ECommonButton;
using utils::TextFieldFromFormat;
using enum ECardGameContainer;

namespace {

constexpr platform::Color SPELLS_LOCKED_COLOR = 0xD9E4EB;
constexpr platform::Color SHUT_LANE_COLOR = 0x24173A;
// The place of the first lane on the picture of the mat.
constexpr platform::Rectangle FIRST_LANE{8, 11, 142, 611};
// Measured from left edge to left edge: lanes 142 wide leave a gap of 18 between them.
constexpr double LANE_DISTANCE = 160;

}  // namespace

void CardGameHUD::Init() {
    // GameEndHandler stores this setting at the end of a duel. It goes through GetValidSpeed, so a
    // stored value isn't taken as it stands.
    mSpeed = EAccelerationConst::GetValidSpeed(
        project::GameSettings::GetInstance().Get(project::EGameSettings::SELECTED_ANIM_SPEED));
    // Starts out true only in a duel without a tutorial.
    mCanHandleKlangActivation = mSession.info.selectedTutorial == EFlowHandlerList::NONE;
}

void CardGameHUD::OnVisualCreated() {
    // Index 0 puts the view beneath whatever else the HUD layer holds.
    mSession.layers->GetLayer(ECGLayerList::HUD_LAYER).AddChildAt(mView, 0);
    AddBackground();
    AddBorders();
    AddSide(Side::OPPONENT);
    AddSide(Side::LOCAL);
    AddOpponentHand();
    if (mSession.info.activedStar != 0) AddStar();
    AddRoundLimit();
    AddButtons();
    if (mSession.features->HideSpells()) AddSpellsLockedTexts();
    mView->AddChild(mSideBarContainer);
    // Needs the buttons from AddButtons, and keeps them off until the first pick phase starts.
    // ShowState likewise needs the plates and counters that AddSide makes.
    OnPickPhaseEnd();
    ShowState();
}

void CardGameHUD::AddBackground() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    const DuelBackground background = ChooseBackground(mSession.info);
    // The picture comes first because its size decides whether a colour is needed. The colour is
    // then slipped in at index 0, behind it.
    const auto picture = mView->AddChild(mSession.pictures->GetImage(background.picture));
    // If the picture covers the whole stage, there is no need to paint a colour behind it.
    if (picture->Width() < stage.StageWidth() || picture->Height() < stage.StageHeight())
        mView->AddChildAt(Make<Quad>(stage.StageWidth(), stage.StageHeight(), background.color), 0);
    // Centres the picture, even one larger than the stage: 1200 wide on a stage of 1000, it starts
    // at -100 and loses 100 on each side.
    picture->SetPosition((stage.StageWidth() - picture->Width()) / 2,
                         (stage.StageHeight() - picture->Height()) / 2);
    mSession.layers->GetContainer(PLAYMAT).AddChild(Assets().GetImage(
        mSession.features->HideSpells() ? "cardgamecommon_playmat_nospell" : "cardgamecommon_playmat"));
    // Comes after the mat, as the shades and locks go into the same container and have to lie on
    // top of it.
    AddShutLanes();
}

void CardGameHUD::AddShutLanes() {
    auto& mat = mSession.layers->GetContainer(PLAYMAT);
    for (const ECardChannel lane : LANES) {
        // The list of inactive slots counts from 1, hence the step up from the slot index. A lane
        // counts as shut when its first slot is in that list.
        const int monsterSlot = FirstCardSlotIndex(lane) + 1;
        if (std::ranges::count(mSession.info.playerFieldInactive, monsterSlot) == 0) continue;
        // For a lane index of 2, this gives 8 + 160 * 2 = 328.
        const double x = FIRST_LANE.x + LANE_DISTANCE * static_cast<double>(LaneIndex(lane));
        const auto shade = mat.AddChild(Make<Quad>(FIRST_LANE.width, FIRST_LANE.height, SHUT_LANE_COLOR));
        shade->SetPosition(x, FIRST_LANE.y);
        shade->SetAlpha(0.6);
        const auto lock = mat.AddChild(Assets().GetImage("cardgamecommon_power_up_locked_icon"));
        lock->SetPosition(x + (FIRST_LANE.width - lock->Width()) / 2,
                          FIRST_LANE.y + (FIRST_LANE.height - lock->Height()) / 2);
    }
}

void CardGameHUD::AddBorders() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    const auto left = mView->AddChild(Assets().GetImage("cardgamecommon_left_background_slice"));
    left->SetHeight(stage.StageHeight());

    const auto right = mView->AddChild(Assets().GetImage("cardgamecommon_right_background_slice"));
    const auto top = mView->AddChild(Assets().GetImage("cardgamecommon_top_right_corner"));
    const auto bottom = mView->AddChild(Assets().GetImage("cardgamecommon_bottom_right_corner"));
    // Sets an image flush with the right edge of the stage, whatever its width.
    const auto toTheRight = [&](const auto& image, double y) {
        image->SetPosition(stage.StageWidth() - image->Width(), y);
    };
    toTheRight(top, 0);
    toTheRight(bottom, stage.StageHeight() - bottom->Height());
    // The right slice starts a little above the lower edge of the top corner and ends a little
    // below the upper edge of the bottom one, so that no gap shows. With a top corner 200 high, a
    // bottom corner at y 700 and overlaps of, say, 20 and 30, it starts at 180 and is 700 + 30 -
    // 180 = 550 high.
    const double middle = top->Height() - CardGamePositioner::TOP_RIGHT_CORNER_OVERLAPPABLE;
    toTheRight(right, middle);
    right->SetHeight(bottom->Y() + CardGamePositioner::BOTTOM_RIGHT_CORNER_OVERLAPPABLE - middle);

    const auto& hand = mSession.layers->GetContainer(LOCAL_PLAYER_HAND);
    // The slots belong to the view, not to the hand's container, so they stay in place when cards
    // leave the hand. Their heights come from the same positioner as the hand's card positions,
    // which keeps the two in line.
    for (std::size_t i = 0; i < NBR_CARD_IN_HAND; ++i) {
        const auto slot = mView->AddChild(Assets().GetImage("cardgamecommon_card_slot"));
        slot->SetPosition(hand.X(), hand.Y() + mSession.layers->positioner.HandCardPosition(i).y);
    }
}

void CardGameHUD::AddSide(Side side) {
    const SidePlaces places = PlacesOf(side);
    const auto at = [this](ECardGameContainer place) -> auto& {
        return mSession.layers->GetContainer(place);
    };
    // The side's number is the index into mParts, so the values of Side must stay within that
    // array.
    SideParts& parts = mParts[static_cast<std::size_t>(side)];
    parts.tag = at(places.picture).AddChild(Make<PlayerTag>(side));

    at(places.deck).AddChild(Assets().GetMovieClip("cardgamecommon_deckpile"));
    parts.deckCount =
        at(places.deck).AddChild(TextFieldFromFormat({.y = 10, .width = 48, .height = 48, .size = 25}, ""));

    constexpr platform::Point FRAME = CardGamePositioner::GRAVEYARD_CARD_OFFSET;
    const auto graveyard = at(places.graveyard).AddChild(Assets().GetImage("cardgamecommon_graveyard"));
    // Moves the frame back by the card offset, so that the container's origin lies that far inside
    // the frame.
    graveyard->SetPosition(-FRAME.x, -FRAME.y);
    const auto icon = at(places.graveyardCount).AddChild(Assets().GetImage("cardgamecommon_graveyard_icon"));
    // Centred across the container's origin and raised by a quarter of its height; the count is
    // placed relative to it. An icon of 40 by 40 lies at (-20, -10), and its text at (-15, -2).
    icon->SetPosition(-icon->Width() / 2, -icon->Height() / 4);
    // Keeps the icon from catching taps meant for the graveyard's button.
    icon->SetTouchable(false);
    parts.graveyardCount =
        at(places.graveyardCount)
            .AddChild(TextFieldFromFormat(
                {.x = icon->X() + 5, .y = icon->Y() + 8, .width = 30, .height = 22, .size = 20}, "0"));

    // An unseen area of the same size and place as the graveyard picture takes the taps. It is
    // hidden through its alpha, as it has to stay on the display to be tapped.
    const auto button =
        at(places.graveyardButton).AddChild(Make<Quad>(graveyard->Width(), graveyard->Height()));
    button->SetPosition(-FRAME.x, -FRAME.y);
    button->SetAlpha(0);
    mobile::OnTap(*button, {this, [this, side] { ShowGraveyard(side); }});
}

// Adds a column of small card backs beside the opponent's plate, one for each card in the opponent's hand.
void CardGameHUD::AddOpponentHand() {
    constexpr double SCALE = 0.25;
    constexpr double STEP = 33;
    // All the card backs are made once, and ShowCardsInOpponentHand only shows or hides them. They
    // lie 33 apart, so the fourth is at y 99.
    for (std::size_t i = 0; i < mOpponentHand.size(); ++i) {
        mOpponentHand[i] = mSession.layers->GetContainer(AI_PLAYER_HAND)
                               .AddChild(Assets().GetImage("cardgamecommon_flipped_card"));
        mOpponentHand[i]->SetScale(SCALE);
        mOpponentHand[i]->SetPosition(-6, static_cast<double>(i) * STEP);
    }
}

// Called only in a duel for a star, so without one mStarDisplay isn't set here.
void CardGameHUD::AddStar() {
    mStarDisplay = mSession.layers->GetContainer(DUEL_STAR_STAR)
                       .AddChild(Assets().GetImage("cardgamestar_star_display"));
    mobile::OnTap(*mStarDisplay, {this, &CardGameHUD::ShowStarRule});
}

void CardGameHUD::AddRoundLimit() {
    // Has to be made before the display, whose callback holds a plain pointer to it. The member
    // keeps it alive, and must do so for as long as the display can call.
    mRoundLimitTutorial = Make<RoundLimitTutoController>(mSession);
    mRoundLimit = mSession.layers->GetContainer(ROUND_LIMIT)
                      .AddChild(Make<RoundLimitDisplay>(platform::Callback<void()>(
                          mRoundLimitTutorial.get(), &RoundLimitTutoController::DisplayIfNew)));
}

void CardGameHUD::AddButtons() {
    // Makes a button, puts it in its place and ties the tap to a method of this class. Buttons
    // that name no sound get the roll-over one.
    const auto add = [this](ECardGameContainer place, const project::ButtonLook& look,
                            const platform::DisplayPointer& icon, void (CardGameHUD::*onTap)(),
                            ESoundEffects sound = ESoundEffects::BUTTON_ROLL_OVER) {
        const auto button = mSession.layers->GetContainer(place).AddChild(Assets().GetButton(look));
        utils::AddIcon(*button, icon, look.width);
        utils::SetClickSound(*button, sound);
        mobile::OnTap(*button, {this, onTap});
        return button;
    };
    mKlangButton = add(KLANG_BUTTON, {ECommonButton::ORANGE_BUTTON, 170, 106},
                       Assets().GetImage("cardgamecommon_klang_btn_ico"), &CardGameHUD::OnTouchKlangButton,
                       ESoundEffects::DUEL_KLANG_BUTTON);
    mKlangButton->SetName("klang_button");
    mShuffleButton =
        add(SHUFFLE_BUTTON, {ECommonButton::LIGHT_BLUE_BUTTON, 167, 64},
            Assets().GetImage("cardgamecommon_shuffle_btn_ico"), &CardGameHUD::OnTouchShuffleButton);
    mShuffleButton->SetName("shuffle_button");

    const auto flag = Assets().GetImage("cardgamecommon_surrender_btn_ico");
    mForfeitButton =
        add(FORFEIT_BUTTON, {ECommonButton::LIGHT_BLUE_BUTTON, 124, 71}, flag, &CardGameHUD::Back);
    // The icon and the label are placed after the button is complete, so these values are the last
    // ones set. The icon moves up to make room for the label, which spans y 37 to 60 on a button
    // 71 high.
    flag->SetY(4);
    platform::TextField& text = mForfeitButton->Label();
    text.SetPosition(8, 37);
    text.SetWidth(107);
    text.SetHeight(23);
    text.SetText(Localize("forfeit_button_text"));
}

void CardGameHUD::AddSpellsLockedTexts() {
    for (const auto place : {SPELL_TEXT_AI, SPELL_TEXT_LOCAL_PLAYER})
        mSession.layers->GetContainer(place).AddChild(
            TextFieldFromFormat({.width = 220, .height = 84, .size = 32, .color = SPELLS_LOCKED_COLOR},
                                Localize("spells_locked_text")));
}

void CardGameHUD::UpdatePlayerHP(Side side) {
    Parts(side).tag->SetCurrentHP(mSession.duel->Player(side).HP());
}

void CardGameHUD::UpdateNbrCards(Side side) {
    Parts(side).deckCount->SetText(std::to_string(mSession.duel->Player(side).GameMat().NbrCardsInDeck()));
}

void CardGameHUD::UpdateGraveyardCount(Side side) {
    Parts(side).graveyardCount->SetText(std::to_string(mSession.duel->state[side].graveyard.size()));
}

// Each update reads the full value from the duel rather than adding a change, so this may be
// called again at any time to bring both sides up to date.
void CardGameHUD::ShowState() {
    for (const Side side : {Side::LOCAL, Side::OPPONENT}) {
        UpdatePlayerHP(side);
        UpdateNbrCards(side);
        UpdateGraveyardCount(side);
    }
}

void CardGameHUD::ShowCardsInOpponentHand(std::size_t count) {
    // Shows the first cards and hides the rest: a count of 2 leaves the first two, 0 hides them
    // all, and a count above the size of the column shows it whole.
    for (std::size_t i = 0; i < mOpponentHand.size(); ++i) mOpponentHand[i]->SetVisible(i < count);
}

void CardGameHUD::OnPickPhaseStart() {
    // Cleared for the new round; OnTouchKlangButton sets it again.
    mIsKlangPressed = false;
    ActivateKlangButton();
    mForfeitButton->SetEnabled(true);
    ActivateShuffleButton();
    mRoundLimit->OnChangeRound(mSession.duel->rounds->CurrentRound());
}

void CardGameHUD::OnPickPhaseEnd() {
    DeactivateKlangButton();
    mForfeitButton->SetEnabled(false);
    DeactivateShuffleButton();
}

// While the shuffle is locked, neither this method nor its counterpart touches the button, which
// keeps the state it had. Once the player has shuffled, mIsShuffleDone keeps the button off when a
// later pick phase starts.
void CardGameHUD::ActivateShuffleButton() {
    if (!mIsShuffleLocked) mShuffleButton->SetEnabled(!mIsShuffleDone);
}

void CardGameHUD::DeactivateShuffleButton() {
    if (!mIsShuffleLocked) mShuffleButton->SetEnabled(false);
}

void CardGameHUD::OnTouchKlangButton() {
    mIsKlangPressed = true;
    mSession.zoom->HideZommedCard();
    mSession.opponentPlayer->OnKlangButtonClicked();
    mSession.localPlayer->OnKlangButtonClicked();
    // The buttons go off before the flow is told, so no further tap on them can get in while it
    // moves on. Both players have heard of the klang by then.
    OnPickPhaseEnd();
    mSession.flow->OnKlangButtonClicked();
}

void CardGameHUD::OnTouchShuffleButton() {
    mSession.zoom->HideZommedCard();  // it may go back into the deck
    // Set first, so that the button stays off from now on, then the hand is shuffled with the
    // button already disabled.
    mIsShuffleDone = true;
    DeactivateShuffleButton();
    mSession.localPlayer->Hand().ShuffleCards();
}

void CardGameHUD::ShowGraveyard(Side side) {
    // An empty graveyard opens no popup.
    if (mSession.duel->Player(side).GameMat().Graveyard().empty()) return;
    // Reads the graveyard when it is called, not when the player taps, and appends to the list it
    // is given without clearing it.
    const auto readCards = [this, side](std::vector<std::int32_t>& cards) {
        for (const CardBO card : mSession.duel->Player(side).GameMat().Graveyard())
            cards.push_back(card.CardTemplateId());
    };
    project::PopupManagerUtil::ShowGraveyard({this, readCards});
}

void CardGameHUD::ShowStarRule() {
    if (mSession.star->Rule().id == 0) return;  // the duel names no challenge that the game knows
    project::PopupManagerUtil::ShowInfo(
        Localize("duel_star_info_title"),
        project::Localize(project::ELocalizationName::DUELSTAR, mSession.star->Rule().Description()));
}

// Uses the container's position but the tag's fixed size, so the zone doesn't grow with anything
// else that is put into that container.
platform::Rectangle CardGameHUD::GetTagHitZone(Side side) const {
    const platform::DisplayContainer& place = mSession.layers->GetContainer(PlacesOf(side).picture);
    return {place.X(), place.Y(), PlayerTag::SIZE.x, PlayerTag::SIZE.y};
}

void CardGameHUD::Back() {
    // Also guards calls that don't come from the button itself: before the button exists, or while
    // it is disabled outside the pick phase, nothing happens.
    if (mForfeitButton && mForfeitButton->IsEnabled()) mSession.gameEnd->OnForfeitClicked();
}

}  // namespace driftpeak::screen::cardgame
