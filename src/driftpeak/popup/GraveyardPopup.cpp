/*
 * Draws a fixed grid of slots, puts the cards from the popup's data on it, and shows one of them
 * in large at the left. Slots and cards get their places from the same SlotPosition, which keeps
 * them aligned. The large view starts with the first card and is replaced at each tap on another.
 */
#include "driftpeak/popup/GraveyardPopup.hpp"

#include "driftpeak/project/popup/GraveyardPopupData.hpp"
#include "mobile/display/OnTap.hpp"

namespace driftpeak::popup {

namespace {

// With CARD_SLOT_AMOUNT at 15 this makes five columns.
constexpr std::size_t ROWS = 3;
constexpr double CARD_SCALE = 0.7;
constexpr double CARD_VIEW_SCALE = 0.6;
constexpr platform::Point CARD_VIEW{40, 108};
constexpr double SLOT_DISTANCE = 114;

// The cards fill column by column.
platform::Point SlotPosition(std::size_t slot) {
    // Whole-number division gives the column and the remainder the row. Slot 7 is in column 2, row
    // 1, at x = 306 + 2 * 114 = 534 and y = 122 + 114 = 236.
    constexpr platform::Point FIRST{306, 122};
    return {FIRST.x + static_cast<double>(slot / ROWS) * SLOT_DISTANCE,
            FIRST.y + static_cast<double>(slot % ROWS) * SLOT_DISTANCE};
}

}  // namespace

void GraveyardPopup::Draw() {
    constexpr project::ButtonLook BUTTON{.height = 80};
    AddBigBackground();
    AddTitle("GRAVEYARD");
    DrawSlots();
    DrawCards();
    AddBottomButton(BUTTON, "Ok", {this, [this] { Close(); }});
    AddCloseButton();
}

void GraveyardPopup::DrawSlots() {
    // The side of the square that a scaled card is taken to fill. Each slot picture is centred on
    // it, whatever its own size.
    constexpr double CARD = utils::CardFace::CARD_WIDTH * CARD_SCALE;
    for (std::size_t slot = 0; slot < CARD_SLOT_AMOUNT; ++slot) {
        const platform::Point position = SlotPosition(slot);
        const auto picture = AddPicture("duelpopup_graveyard_slot", 0, 0);
        picture->SetPosition(position.x + (CARD - picture->Width()) / 2,
                             position.y + (CARD - picture->Height()) / 2);
    }
}

void GraveyardPopup::DrawCards() {
    std::vector<std::int32_t> ids;
    GetData<project::GraveyardPopupData>().read(ids);
    // There are no slots for more, so cards after the fifteenth are left out.
    if (ids.size() > CARD_SLOT_AMOUNT) ids.resize(CARD_SLOT_AMOUNT);
    std::vector<std::shared_ptr<utils::CardFace>> cards;
    for (const std::int32_t id : ids) {
        const auto card = UI().AddChild(platform::Make<utils::CardFace>(id, utils::ECompactCard::DUEL_CARD));
        card->SetScale(CARD_SCALE);
        // The card is added to the list only at the end of the loop, so the size is still its own
        // index.
        const platform::Point position = SlotPosition(cards.size());
        card->SetPosition(position.x, position.y);
        mobile::OnTap(*card, {this, [this, id] { DisplayCardView(id); }});
        cards.push_back(card);
    }
    // Most of these pictures are there already, as the duel shows them.
    utils::CardPictures().LoadCards(ids, {this, [cards] {
                                              for (const auto& card : cards) card->DisplayCardVisual();
                                          }});
    // An empty graveyard shows just the slots.
    if (!ids.empty()) DisplayCardView(ids.front());
}

void GraveyardPopup::DisplayCardView(std::int32_t cardTemplateId) {
    // There is one large view at a time. The old one has to go before its pointer is overwritten,
    // and at first there is none.
    if (mCardView) mCardView->Discard();
    mCardView = UI().AddChild(
        platform::Make<utils::DetailedCardFace>(cardTemplateId, utils::EDetailedCard::FULL, CARD_VIEW_SCALE));
    mCardView->SetPosition(CARD_VIEW.x, CARD_VIEW.y);
    mCardView->LoadCardVisual();
}

}  // namespace driftpeak::popup
