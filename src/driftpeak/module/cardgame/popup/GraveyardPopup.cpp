/*
 * Draws a fixed grid of slots, puts the cards into the first of them, and shows one card enlarged
 * at the left. Draw opens with the first card enlarged; from then on a touch on a card in the grid
 * goes through DisplayCardView, which swaps the large card for the one touched.
 */
#include "driftpeak/module/cardgame/popup/GraveyardPopup.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/device/MobileUtils.hpp"

namespace driftpeak::screen::cardgame {

using platform::Make;

namespace {

// Must be a multiple of ROWS for the last column to be full: 15 slots in 3 rows make 5 columns.
constexpr std::size_t CARD_SLOT_AMOUNT = 15;
constexpr std::size_t ROWS = 3;
constexpr double CARD_SCALE = 0.7;
constexpr double CARD_VIEW_SCALE = 0.6;
constexpr platform::Point CARD_VIEW_POSITION{38, 100};
constexpr platform::Point FIRST_CARD{312, 112};
constexpr platform::Point CARD_STEP{112, 118};

// Column by column.
constexpr platform::Point PositionOf(std::size_t place) {
    // Place 4 is column 4 / 3 = 1 and row 4 % 3 = 1, so it lies at (424, 230).
    return {FIRST_CARD.x + CARD_STEP.x * static_cast<double>(place / ROWS),
            FIRST_CARD.y + CARD_STEP.y * static_cast<double>(place % ROWS)};
}

}  // namespace

void GraveyardPopup::Draw() {
    const auto& cards = GetData<GraveyardPopupData>().cardTemplateIds;
    AddBigBackground();
    AddTitle(project::Localize(project::ELocalizationName::CARD_GAME, "graveyard_title"));
    for (std::size_t place = 0; place < CARD_SLOT_AMOUNT; ++place) {
        const auto slot = UI().AddChild(mobile::Assets().GetImage("duelpopup_graveyard_slot"));
        slot->SetScale(CARD_SCALE);
        slot->SetPosition(PositionOf(place).x, PositionOf(place).y);
        // Slots beyond the last card stay empty, and cards beyond the fifteenth are not shown.
        if (place < cards.size()) AddCard(place, cards[place]);
    }
    // Relies on the list holding at least one card, as front() of an empty vector is undefined.
    DisplayCardView(cards.front());
    AddCloseButton();
    AddButton({}, (BackgroundWidth() - project::ButtonLook().width) / 2, 480, Localize("popup_ok_button"),
              {this, [this] { Close(); }});
}

void GraveyardPopup::AddCard(std::size_t place, std::int32_t cardTemplateId) {
    const auto card = UI().AddChild(Make<utils::CardFace>(cardTemplateId, utils::ECompactCard::DUEL_CARD));
    card->DisplayCardVisual();
    card->SetScale(CARD_SCALE);
    card->SetPosition(PositionOf(place).x, PositionOf(place).y);
    // The id is captured by value, since the listener runs long after this call has returned.
    card->AddEventListener(platform::TouchEvent::TOUCH,
                           {this, [this, cardTemplateId](const platform::TouchEvent& event) {
                                if (mobile::TouchIsValid(event)) DisplayCardView(cardTemplateId);
                            }});
}

void GraveyardPopup::DisplayCardView(std::int32_t cardTemplateId) {
    // Takes away the previous large card, which would otherwise stay beneath the new one. There is
    // none on the first call, from Draw.
    if (mCardView) mCardView->RemoveFromParent(true);
    mCardView = UI().AddChild(
        Make<utils::DetailedCardFace>(cardTemplateId, utils::EDetailedCard::FULL, CARD_VIEW_SCALE));
    mCardView->DisplayCardVisual();
    mCardView->SetPosition(CARD_VIEW_POSITION.x, CARD_VIEW_POSITION.y);
}

}  // namespace driftpeak::screen::cardgame
