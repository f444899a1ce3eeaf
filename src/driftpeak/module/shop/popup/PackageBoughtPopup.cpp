/*
 * Reveals the cards of a bought booster one after another in a grid of nine. Draw sorts the cards
 * and hands Open to the picture holder as its callback; Open builds the scene and starts the
 * reveal. RevealNextCard and ShowCard then take turns, by way of a clip's end and a timer, until
 * every card is up and EndReveal unlocks the button. The cards are sorted by rising rarity, and
 * the legend check, the final light and the preview all rely on the best one being last.
 */
#include "driftpeak/module/shop/popup/PackageBoughtPopup.hpp"

#include <algorithm>

#include "driftpeak/project/sound/SoundManagerVEX.hpp"
#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/adaptativeui/ScalableBackground.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/tween/Tween.hpp"
#include "utils/card/CardFace.hpp"
#include "utils/card/PackCovers.hpp"

namespace driftpeak::screen::shop {

using mobile::Assets;
using platform::Make;
using platform::Point;
using project::CardRarities;
using project::ESoundEffects;
using project::SoundManagerVEX;
using utils::CardFace;

namespace {

constexpr std::size_t COLUMNS = 3;
constexpr std::size_t SLOTS = 9;
constexpr double SLOT_DISTANCE = 134;
// Two steps and one card, as the last column needs no distance after it. The same value serves as
// the grid's height when it is centred.
constexpr double GRID = (COLUMNS - 1) * SLOT_DISTANCE + CardFace::CARD_WIDTH;
// The height at which the booster, the slots and the preview have their middles.
constexpr double MIDDLE = 290;
constexpr double GAP = 34;
constexpr double PAUSE = 250;  // between two cards, in milliseconds

CardRarities RarityOf(std::int32_t cardTemplateId) {
    const auto card = utils::FindCardTemplate(cardTemplateId);
    // A card without a template gets a rarity too, so that sorting works for any id.
    return card ? card->cardRarityId : CardRarities::NONE;
}

Point MiddleOfCard(Point corner) {
    return {corner.x + CardFace::CARD_WIDTH / 2, corner.y + CardFace::CARD_HEIGHT / 2};
}

// Turns a card face up. The clip before this ends with the card standing on its edge.
void TurnUp(const std::shared_ptr<CardFace>& card, Point corner) {
    namespace tween = platform::tween;
    constexpr double SECONDS = 0.18;
    constexpr double EDGE = 0.08;
    card->SetScaleX(EDGE);
    // A narrowed card shrinks towards its left edge. Moving it by half of the lost width, 0.46 of
    // a card, keeps its middle in place, so it seems to turn on its axis.
    card->SetPosition(corner.x + CardFace::CARD_WIDTH * (1 - EDGE) / 2, corner.y);
    tween::To(card, SECONDS, {{tween::X, corner.x}, {tween::SCALE_X, 1}}, {.ease = platform::Ease::BACK_OUT});
}

}  // namespace

void PackageBoughtPopup::Draw() {
    const auto& data = GetData<PackageBoughtPopupData>();
    mCards = data.newCards;
    // Equal rarities keep their given order. The best cards end up at the back, so the cut below
    // takes from the front: of 11 cards, the first two go.
    std::ranges::stable_sort(mCards, {}, RarityOf);
    // If there are more cards than places, the best ones are shown.
    if (mCards.size() > SLOTS) mCards.erase(mCards.begin(), mCards.end() - SLOTS);
    mPictures.emplace(mCards, platform::Callback<void()>{this, &PackageBoughtPopup::Open});
}

void PackageBoughtPopup::Dispose() {
    Popup::Dispose();
    mPictures.reset();
}

void PackageBoughtPopup::Open() {
    constexpr double NIGHT = 0.62;  // how dark the background is, so that the lights stand out
    UI().AddChild(Make<mobile::AdaptativeBG>("menubackground_greenbg", 0x1E3A2A));
    UI().AddChild(MakeBlocker(0x0B1230, NIGHT));
    // The order matters. DrawBooster sets the grid's corner, which DrawSlots needs, and makes the
    // preview. DrawFoot makes the gauge and the button, which must exist before the reveal starts:
    // with no cards, it goes straight to EndReveal.
    DrawBooster();
    DrawSlots();
    DrawFoot();
    RevealNextCard();
}

// Adds the booster's cover. The slots stand in the middle, between the cover and the preview.
void PackageBoughtPopup::DrawBooster() {
    const auto& pack = GetData<PackageBoughtPopupData>().boosterPackInfo;
    const auto cover = UI().AddChild(utils::GetBoosterPack(pack));
    // Cover, grid and preview with the two gaps form one row, and the rest of the stage's width is
    // split evenly on both sides.
    const double left = (StageWidth() - cover->Width() - GRID - CardPreview::WIDTH - 2 * GAP) / 2;
    const auto logo = AddPicture("shop_boosterpack_logo", left, 0);
    // Logo and cover are centred as one column. The logo is added at 0 first because its height is
    // needed here.
    const double top = MIDDLE - (cover->Height() + logo->Height()) / 2;
    logo->SetY(top);
    cover->SetPosition(left, top + logo->Height());
    cover->SetTouchable(false);
    mGrid = {left + cover->Width() + GAP, MIDDLE - GRID / 2};
    mPreview = UI().AddChild(Make<CardPreview>());
    mPreview->SetPosition(mGrid.x + GRID + GAP, MIDDLE - CardPreview::HEIGHT / 2);
}

void PackageBoughtPopup::DrawSlots() {
    for (std::size_t i = 0; i < SLOTS; ++i) {
        const Point corner = SlotPosition(i);
        AddPicture("shop_9_slot_card", corner.x, corner.y);
    }
    // The frame marks the ninth slot, where the best card lands when all nine are filled.
    const Point best = MiddleOfCard(SlotPosition(SLOTS - 1));
    const auto frame = AddPicture("shop_9_slot_promotion", 0, 0);
    frame->SetPosition(best.x - frame->Width() / 2, best.y - frame->Height() / 2);
    AddText({.x = frame->X(), .y = frame->Y() + frame->Height(), .width = frame->Width(), .height = 30},
            Localize("shop_best_card_tag"));
}

void PackageBoughtPopup::DrawFoot() {
    constexpr double GAUGE_Y = 570;
    constexpr project::ButtonLook BUTTON{
        .kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .width = 244, .height = 66};
    const auto strip = UI().AddChild(
        Make<mobile::ScalableBackground>("shop_open_pack_scroller_border", "shop_open_pack_scroller_middle"));
    strip->SetWidth(StageWidth());
    strip->SetY(StageHeight() - strip->Height());

    const auto& data = GetData<PackageBoughtPopupData>();
    mGauge = UI().AddChild(Make<PackGauge>(data.boosterPackInfo, PackGauge::LONG));
    mGauge->SetPosition((StageWidth() - mGauge->Width()) / 2, GAUGE_Y);
    // Starts with the count that came with the popup's data; EndReveal raises the gauge from there
    // to the present count.
    mGauge->Show(data.packageCardsOwned);

    // The popup closes with the answer whether the best card was a legend.
    mThanksButton = AddButton(BUTTON, (StageWidth() - BUTTON.width) / 2,
                              strip->Y() + (strip->Height() - BUTTON.height) / 2, Localize("shop_thanks_tag"),
                              {this, [this] { CloseWith(HasLegend()); }});
    // Stays disabled until EndReveal, so this button can't close the popup during the reveal.
    mThanksButton->SetEnabled(false);
}

Point PackageBoughtPopup::SlotPosition(std::size_t slot) const {
    // Slots run row by row: slot 5 is in column 2, row 1, so it lies 268 to the right of the
    // grid's corner and 134 below it.
    return {mGrid.x + static_cast<double>(slot % COLUMNS) * SLOT_DISTANCE,
            mGrid.y + static_cast<double>(slot / COLUMNS) * SLOT_DISTANCE};
}

void PackageBoughtPopup::RevealNextCard() {
    // The counter is both the number of cards shown and the index of the next one.
    if (mRevealed == mCards.size()) return EndReveal();
    Play("shop_slot_animin", MiddleOfCard(SlotPosition(mRevealed)), {this, &PackageBoughtPopup::ShowCard});
}

void PackageBoughtPopup::ShowCard() {
    const std::int32_t id = mCards[mRevealed];
    // The slot is taken from the old value and the counter moves on afterwards, so the id above
    // must be read first.
    const Point corner = SlotPosition(mRevealed++);
    const auto card = UI().AddChild(Make<CardFace>(id, utils::ECompactCard::SMALL_CARD));
    card->DisplayCardVisual();
    TurnUp(card, corner);
    mLastCard = card;
    mobile::OnTap(*card, {this, [this, id] { mPreview->Show(id); }});
    SoundManagerVEX::Play(ESoundEffects::DUEL_CARD_TO_GRAVEYARD);
    Play("shop_slot_animout", MiddleOfCard(corner));
    // The pause runs from here and doesn't wait for the closing clip, so that clip may overlap
    // with the next card.
    platform::Runtime::Current().loop.CallLater(PAUSE, {this, &PackageBoughtPopup::RevealNextCard});
}

void PackageBoughtPopup::EndReveal() {
    mThanksButton->SetEnabled(true);
    mGauge->Raise();
    Play("shop_progressbar_anim", {mGauge->X() + mGauge->Width() / 2, mGauge->Y() + mGauge->Height() / 2});
    // Without cards there is nothing to light up. This also guards the calls below that need a
    // last card.
    if (!mLastCard) return;
    constexpr std::string_view LIGHT = "shop_slot_anim_extra";
    constexpr double LARGE = 2.8;
    if (HasLegend())
        Play(LIGHT, {mPreview->X() + CardPreview::WIDTH / 2, mPreview->Y() + CardPreview::HEIGHT / 2},
             nullptr, LARGE);
    Play(LIGHT, MiddleOfCard(SlotPosition(mCards.size() - 1)));
    UI().AddChild(mLastCard);  // brings the card in front of the lights
    // Added again for the same reason as the card: the large light would otherwise cover it.
    UI().AddChild(mPreview);
    // If the player has already tapped a card, that choice stays in the preview.
    if (mPreview->IsEmpty()) mPreview->Reveal(mCards.back());
    SoundManagerVEX::Play(HasLegend() ? ESoundEffects::ACHIEVEMENT_BIG : ESoundEffects::DUEL_MONSTER_BOOSTED);
}

bool PackageBoughtPopup::HasLegend() const {
    // Looking at the last card is enough because of the sorting, as long as no rarity ranks above
    // KLANG_LEGEND.
    return !mCards.empty() && RarityOf(mCards.back()) == CardRarities::KLANG_LEGEND;
}

// Plays a clip once, in front of what was added so far, then removes it and calls `onPlayed`. The
// reveal depends on this: ShowCard is passed in here, so a card appears only when its opening clip
// has ended.
void PackageBoughtPopup::Play(std::string_view name, Point middle, platform::Callback<void()> onPlayed,
                              double scale) {
    const auto clip = UI().AddChild(Assets().GetMovieClip(name));
    clip->SetScale(scale);
    // Uses the size after scaling, so that an enlarged clip still has its middle at the given
    // point.
    clip->SetPosition(middle.x - clip->Width() / 2, middle.y - clip->Height() / 2);
    clip->SetTouchable(false);
    clip->SetLoop(false);
    clip->AddEventListener(platform::DisplayEvent::COMPLETE,
                           {this, [clip = clip.get(), onPlayed = std::move(onPlayed)] {
                                clip->RemoveFromParent(true);
                                onPlayed();
                            }});
    clip->Play();
}

}  // namespace driftpeak::screen::shop
