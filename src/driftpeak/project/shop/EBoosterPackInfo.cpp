/*
 * Holds the fixed table of boosters and answers lookups in it. Each row of PACKS refers to one of
 * the card arrays above it, and the lookups share one search that returns the first matching row
 * or null. Nothing here changes at run time, so the pointers and spans handed out stay valid for
 * the whole run and callers must not free them.
 */
#include "driftpeak/project/shop/EBoosterPackInfo.hpp"

#include <algorithm>

namespace driftpeak::project {

using enum core::CurrencyTypes;
using enum CardSeries;

namespace {

// The length of each array follows from its values, and the span in PACKS takes it over, so a card
// can be added or removed without changing a count. The order matters, because
// GetCardTemplateIdList passes it on.
constexpr std::int32_t SET_1[] = {
    471, 68,  84,  197, 13,  91,  7,   194, 69,  432, 378, 437, 240, 431, 243, 301, 247, 433, 379,
    434, 235, 242, 436, 244, 249, 248, 435, 239, 252, 250, 438, 439, 251, 238, 302, 241, 234, 246,
    440, 441, 236, 168, 237, 396, 171, 277, 274, 279, 172, 11,  275, 397, 176, 276, 282, 278, 177,
    175, 398, 174, 273, 173, 85,  281, 280, 404, 83,  300, 290, 135, 164, 137, 405, 406, 186, 407,
    288, 245, 165, 289, 292, 403, 286, 88,  167, 285, 136, 10,  283, 284, 89,  287, 166, 23,  291,
    334, 198, 101, 100, 200, 202, 199, 94,  203, 342, 97,  102, 335, 96,  18,  382, 151,
};
constexpr std::int32_t SET_2[] = {
    472, 230, 372, 20,  452, 268, 453, 377, 399, 400, 93,  269, 265, 266, 206, 187, 455, 212, 454,
    380, 182, 270, 71,  87,  374, 331, 264, 267, 401, 375, 271, 263, 373, 272, 15,  381, 456, 402,
    178, 180, 181, 295, 294, 293, 297, 90,  296, 298, 231, 214, 193, 319, 318, 314, 322, 376, 82,
    86,  320, 313, 78,  315, 321, 92,  317, 316, 408, 329, 409, 179, 328, 324, 330, 410, 326, 411,
    81,  412, 327, 413, 323, 70,  16,  415, 332, 416, 161, 325, 17,  417, 354, 356, 344, 345, 160,
    357, 352, 162, 367, 12,  355, 348, 343, 99,  95,  155, 337, 19,  353, 366, 362, 8,
};
constexpr std::int32_t SET_3[] = {
    4,   443, 210, 213, 442, 205, 444, 445, 446, 447, 448, 449, 450, 371, 5,   209, 256, 255, 184,
    253, 370, 260, 169, 6,   369, 262, 259, 261, 254, 207, 258, 257, 163, 467, 457, 460, 461, 188,
    462, 463, 195, 464, 465, 459, 466, 458, 190, 189, 183, 468, 469, 192, 414, 418, 419, 420, 421,
    422, 423, 424, 425, 426, 428, 208, 427, 429, 430, 305, 185, 73,  311, 303, 211, 312, 309, 299,
    307, 308, 204, 310, 191, 304, 150, 306, 451, 349, 157, 338, 340, 336, 333, 196, 365, 98,  351,
    9,   361, 364, 341, 358, 170, 14,  350, 201, 156, 346, 360, 359, 21,  339, 363, 368,
};
constexpr std::int32_t SET_4[] = {
    549, 522, 519, 520, 521, 544, 533, 539, 527, 518, 517, 542, 526, 523, 516, 525, 543,
    530, 541, 528, 535, 540, 534, 538, 529, 531, 501, 483, 486, 498, 497, 484, 536, 491,
    480, 499, 488, 489, 495, 504, 485, 503, 500, 482, 492, 496, 490, 494, 493, 481, 487,
    570, 573, 565, 572, 567, 571, 568, 566, 569, 564, 537, 553, 554, 555, 559, 548, 547,
    556, 551, 552, 546, 558, 557, 550, 560, 524, 532, 562, 561, 586, 545, 563, 585, 473,
};
constexpr std::int32_t SET_5[] = {
    614, 574, 652, 655, 648, 650, 651, 667, 653, 647, 649, 654, 646, 580, 679, 681, 680,
    678, 682, 684, 683, 685, 686, 677, 577, 578, 575, 576, 617, 613, 611, 622, 619, 616,
    615, 612, 620, 623, 618, 621, 599, 607, 605, 601, 598, 600, 604, 608, 579, 606, 602,
    603, 609, 634, 635, 628, 632, 633, 627, 631, 630, 629, 581, 582, 583, 626, 625, 637,
    592, 591, 588, 593, 594, 587, 624, 590, 589, 636, 643, 641, 644, 639, 642, 638, 640,
};
constexpr std::int32_t SET_6[] = {
    754, 702, 705, 701, 706, 699, 700, 698, 703, 709, 708, 704, 707, 710, 711, 715, 714,
    716, 717, 718, 719, 712, 713, 694, 695, 693, 696, 688, 687, 691, 689, 690, 692, 720,
    722, 721, 727, 735, 728, 736, 733, 725, 738, 739, 730, 740, 741, 731, 724, 732, 726,
    734, 737, 729, 753, 742, 747, 750, 744, 746, 745, 752, 751, 743, 748, 749,
};
// This array and the next belong to the second series. The list for SERIE_2 therefore starts with
// 831, the first card here, and goes on with 830, the first of SET_8, after the last card here.
constexpr std::int32_t SET_7[] = {
    831, 772, 773, 774, 775, 778, 776, 777, 771, 770, 779, 780, 781, 782, 783, 785, 784, 786, 787,
    796, 788, 789, 791, 792, 793, 794, 798, 799, 800, 801, 797, 790, 795, 864, 845, 847, 848, 865,
    844, 853, 850, 851, 870, 846, 866, 867, 868, 869, 841, 852, 839, 838, 840, 842, 849, 877, 886,
    878, 884, 880, 891, 888, 873, 874, 876, 875, 885, 872, 881, 883, 890, 887, 879, 889, 871, 882,
    908, 901, 894, 893, 892, 897, 902, 896, 895, 906, 903, 900, 898, 899, 907, 905, 904, 918, 915,
    916, 910, 911, 919, 912, 917, 909, 913, 914, 920, 860, 859, 858, 857,
};
constexpr std::int32_t SET_8[] = {
    830, 818, 824, 819, 823, 821, 820, 802, 803, 806, 804, 805, 808, 807,  809,  921, 922, 923, 924, 925, 926,
    927, 936, 928, 929, 930, 931, 932, 933, 934, 935, 976, 977, 978, 979,  980,  981, 982, 983, 994, 995, 996,
    997, 984, 985, 986, 987, 988, 989, 990, 991, 992, 993, 998, 999, 1000, 1001, 937, 938, 939, 940, 941, 942,
    943, 944, 945, 951, 950, 946, 947, 948, 949, 952, 953, 954, 955, 956,  957,  958, 959, 960,
};

// The values match the struct's fields by position, so a field inserted there shifts every row.
// The cost counts in the row's own currency: 40000 INGAME and 3 RMT can't be compared. The
// guaranteed count covers the first rarity texts, and in each row these add up to nine cards: 7 +
// 2 with a count of 2, or 5 + 3 + 1 with a count of 3. The frame is the id less one, but the
// number in the name starts again with each series: booster 7 is "PACK_1_SERIES_2".
constexpr EBoosterPackInfo PACKS[] = {
    {BOOSTER_PACK_1, 657, INGAME, 40000, "PACK_1_SERIES_1", {"7", "2", "1:8", "1:24"}, 2, SET_1, 0, SERIE_1},
    {BOOSTER_PACK_2, 658, CARD_PIECE, 90, "PACK_2_SERIES_1", {"7", "2", "1:8", "1:24"}, 2, SET_2, 1, SERIE_1},
    {BOOSTER_PACK_3, 659, RMT, 3, "PACK_3_SERIES_1", {"6", "3", "1:6", "1:16"}, 2, SET_3, 2, SERIE_1},
    {BOOSTER_PACK_4, 660, RMT, 10, "PACK_4_SERIES_1", {"5", "3", "1", "1:10"}, 3, SET_4, 3, SERIE_1},
    {BOOSTER_PACK_5, 661, RMT, 10, "PACK_5_SERIES_1", {"5", "3", "1", "1:10"}, 3, SET_5, 4, SERIE_1},
    {BOOSTER_PACK_6, 662, RMT, 20, "PACK_6_SERIES_1", {"4", "3", "2", "1:2"}, 3, SET_6, 5, SERIE_1},
    {BOOSTER_PACK_7, 872, RMT, 15, "PACK_1_SERIES_2", {"5", "3", "1", "1:6"}, 3, SET_7, 6, SERIE_2},
    {BOOSTER_PACK_8, 1056, RMT, 15, "PACK_2_SERIES_2", {"5", "3", "1", "1:4"}, 3, SET_8, 7, SERIE_2},
};

// Goes through the rows in table order, so if several match, the lowest id wins.
template <class Condition>
const EBoosterPackInfo* Find(Condition condition) {
    const auto* const pack = std::ranges::find_if(PACKS, condition);
    return pack == std::end(PACKS) ? nullptr : pack;
}

}  // namespace

std::span<const EBoosterPackInfo> EBoosterPackInfo::GetList() { return PACKS; }

// Returns a copy that the caller may change. It is empty for a series that no row names, such as
// NONE.
std::vector<std::int32_t> EBoosterPackInfo::GetCardTemplateIdList(CardSeries series) {
    std::vector<std::int32_t> ids;
    for (const EBoosterPackInfo& pack : PACKS)
        if (pack.seriesId == series)
            ids.insert(ids.end(), pack.cardTemplateIds.begin(), pack.cardTemplateIds.end());
    return ids;
}

// Takes a plain number, so any value may be asked for. The ids 9 to 11 exist in the enum but have
// no row, and give null.
const EBoosterPackInfo* EBoosterPackInfo::GetBoosterById(std::int32_t id) {
    return Find([&](const auto& pack) { return pack.id == id; });
}

// Compares the text key exactly, such as "PACK_3_SERIES_1", not the title that a player reads.
const EBoosterPackInfo* EBoosterPackInfo::GetBoosterByName(std::string_view name) {
    return Find([&](const auto& pack) { return pack.name == name; });
}

// Shop items and cards are numbered separately, and the numbers overlap: 872 is the shop item of
// booster 7 and also a card in SET_7. Passing a card's id here can thus find a booster by
// accident. Nor can the item be worked out from the booster's id, as the numbers jump from 662 to
// 872 and 1056.
const EBoosterPackInfo* EBoosterPackInfo::GetBoosterByShopItemId(std::int32_t shopItemId) {
    return Find([&](const auto& pack) { return pack.shopItemId == shopItemId; });
}

// Searches the card arrays one after the other. A card that is in none of them gives null.
const EBoosterPackInfo* EBoosterPackInfo::GetBoosterByCardTemplateId(std::int32_t cardTemplateId) {
    return Find(
        [&](const auto& pack) { return std::ranges::count(pack.cardTemplateIds, cardTemplateId) > 0; });
}

// Counts how many entries of the list a booster can hold, so repeated cards count each time, and
// cards from elsewhere do no harm as long as nine others fit. Fewer than nine entries always give
// null. A list with nine cards from SET_2 and nine from SET_5 gives booster 2, which comes first
// in the table.
const EBoosterPackInfo* EBoosterPackInfo::GetBoosterByCardTemplateIdList(
    std::span<const std::int32_t> cardTemplateIds) {
    // Equals the sum of the guaranteed cards in each row of PACKS. If those texts change, this
    // number has to follow.
    constexpr std::ptrdiff_t CARDS_IN_A_PACK = 9;
    return Find([&](const auto& pack) {
        return std::ranges::count_if(cardTemplateIds, [&](std::int32_t cardId) {
                   return std::ranges::count(pack.cardTemplateIds, cardId) > 0;
               }) >= CARDS_IN_A_PACK;
    });
}

}  // namespace driftpeak::project
