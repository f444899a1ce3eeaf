/*
 * Keeps the ready-made decks as one constant table and answers questions about it. The static
 * getters for a single deck share one linear search, which takes the field to compare as a pointer
 * to member. They give pointers into the table itself, so these stay valid for the whole run and
 * nobody has to free them.
 */
#include "driftpeak/project/shop/EStarterPack.hpp"

#include <algorithm>

namespace driftpeak::project {

namespace {

constexpr StarterCards DECK_1 = {433, 244, 244, 439, 439, 379, 379, 238, 238, 238, 156, 334, 349, 343, 12};
constexpr StarterCards DECK_2 = {405, 290, 290, 407, 407, 406, 404, 404, 577, 577, 101, 196, 98, 344, 18};
constexpr StarterCards DECK_3 = {396, 527, 398, 172, 173, 173, 171, 171, 176, 85, 155, 593, 199, 200, 722};
constexpr StarterCards DECK_4 = {457, 521, 521, 467, 467, 459, 459, 183, 465, 463, 155, 382, 353, 350, 201};
constexpr StarterCards DECK_5 = {399, 452, 452, 331, 455, 455, 455, 267, 267, 271, 400, 585, 19, 362, 198};
constexpr StarterCards DECK_6 = {451, 451, 451, 410, 410, 408, 408, 324, 332, 328, 326, 329, 329, 367, 545};
constexpr StarterCards DECK_7 = {4, 261, 261, 261, 369, 369, 258, 258, 209, 209, 341, 341, 341, 360, 360};
constexpr StarterCards DECK_8 = {775, 770, 771, 771, 772, 772, 773, 773, 773, 774, 774, 776, 776, 777, 778};

// The values follow the order of the fields in `EStarterPack`. The first row reads: deck 1 is
// entry 775, costs 49, shows picture 0, is offered after chapter 3 with a worth of 100 and bonus
// item 475, and needs quest 82.
constexpr EStarterPack STARTER_PACKS[] = {
    {1, 775, 49, 0, 3, 100, 475, 82, DECK_1},    {2, 776, 99, 1, 6, 165, 475, 113, DECK_2},
    {3, 777, 99, 2, 9, 145, 475, 124, DECK_3},   {4, 778, 99, 3, 12, 135, 475, 135, DECK_4},
    {5, 779, 99, 4, 15, 150, 475, 149, DECK_5},  {6, 780, 199, 5, 18, 280, 475, 166, DECK_6},
    {7, 781, 299, 6, 21, 415, 475, 185, DECK_7}, {8, -1, 0, 7, 0, 0, 0, 0, DECK_8},
};

// The unsold deck takes part in the search too, so -1 as a shop item or 0 as a chapter finds deck
// 8 instead of null.
const EStarterPack* Find(std::int32_t EStarterPack::*field, std::int32_t value) {
    const auto* const pack = std::ranges::find(STARTER_PACKS, value, field);
    return pack == std::end(STARTER_PACKS) ? nullptr : pack;
}

}  // namespace

// The zero is fixed text, so the number has two digits only for ids from 1 to 9: id 3 with "name"
// gives "shop_starterdeck_03_name".
std::string EStarterPack::TextKey(std::string_view part) const {
    return "shop_starterdeck_0" + std::to_string(id) + "_" + std::string(part);
}

std::span<const EStarterPack> EStarterPack::GetStarterDeckList() { return STARTER_PACKS; }

const EStarterPack* EStarterPack::GetStarterPackById(std::int32_t id) { return Find(&EStarterPack::id, id); }

const EStarterPack* EStarterPack::GetStarterPackByShopItemId(std::int32_t shopItemId) {
    return Find(&EStarterPack::shopItemId, shopItemId);
}

const EStarterPack* EStarterPack::GetStarterPackByChapterCompleted(std::int32_t chapter) {
    return Find(&EStarterPack::chapterCompletedToUnlock, chapter);
}

}  // namespace driftpeak::project
