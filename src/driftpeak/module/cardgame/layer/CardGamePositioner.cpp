/*
 * Works out layers and positions from one table. PositionOf turns a place's anchor into a point on
 * the stage and adds the offset, so the content is centred between the borders while the buttons
 * and the hand keep to their corners. The hand's container is an exception: it is also moved down
 * by the gap that PlayerHandGap derives from the stage's height.
 */
#include "driftpeak/module/cardgame/layer/CardGamePositioner.hpp"

#include <cmath>

namespace driftpeak::screen::cardgame {

using platform::Point;
using enum ECardGameContainer;

namespace {

constexpr Point MAT_CONTENT_SIZE{620, 632};  // the mat, and what stands to the left of it
constexpr double LEFT_BORDER_WIDTH = 143;
constexpr double RIGHT_BORDER_WIDTH = 182;
constexpr double TOP_RIGHT_CORNER_HEIGHT = 119;
constexpr double BOTTOM_RIGHT_CORNER_HEIGHT = 147;
constexpr int CARDS_IN_HAND = 3;

// From where a place is measured: the content's corner, or one of the stage's.
enum class Anchor { MAT, TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT };

using Layer = ECGLayerList;
struct Place {
    ECardGameContainer container;
    ECGLayerList layer;
    Anchor anchor;
    Point offset;
};
// Indexed by the enum's value, so the rows must keep its order. Offsets are negative where they
// lead back onto the stage from its right or bottom edge.
constexpr Place PLACES[] = {
    {PLAYMAT, Layer::HUD_LAYER, Anchor::MAT, {145, 0}},
    {AI_PLAYER_PLAYMAT_SLOT_0, Layer::PLAYED_CARDS, Anchor::MAT, {161, 160}},
    {AI_PLAYER_PLAYMAT_SLOT_1, Layer::PLAYED_CARDS, Anchor::MAT, {161, 15}},
    {AI_PLAYER_PLAYMAT_SLOT_2, Layer::PLAYED_CARDS, Anchor::MAT, {321, 160}},
    {AI_PLAYER_PLAYMAT_SLOT_3, Layer::PLAYED_CARDS, Anchor::MAT, {321, 15}},
    {AI_PLAYER_PLAYMAT_SLOT_4, Layer::PLAYED_CARDS, Anchor::MAT, {481, 160}},
    {AI_PLAYER_PLAYMAT_SLOT_5, Layer::PLAYED_CARDS, Anchor::MAT, {481, 15}},
    {LOCAL_PLAYER_PLAYMAT_SLOT_0, Layer::PLAYED_CARDS, Anchor::MAT, {161, 347}},
    {LOCAL_PLAYER_PLAYMAT_SLOT_1, Layer::PLAYED_CARDS, Anchor::MAT, {161, 492}},
    {LOCAL_PLAYER_PLAYMAT_SLOT_2, Layer::PLAYED_CARDS, Anchor::MAT, {321, 347}},
    {LOCAL_PLAYER_PLAYMAT_SLOT_3, Layer::PLAYED_CARDS, Anchor::MAT, {321, 492}},
    {LOCAL_PLAYER_PLAYMAT_SLOT_4, Layer::PLAYED_CARDS, Anchor::MAT, {481, 347}},
    {LOCAL_PLAYER_PLAYMAT_SLOT_5, Layer::PLAYED_CARDS, Anchor::MAT, {481, 492}},
    {AI_PLAYER_HAND, Layer::PLAYED_CARDS, Anchor::MAT, {0, 0}},
    // Leaves a gap below the corner's button.
    {LOCAL_PLAYER_HAND, Layer::PLAYED_CARDS, Anchor::TOP_RIGHT, {-145, 96}},
    {AI_PLAYER_DECK, Layer::HUD_LAYER, Anchor::MAT, {56, 129}},
    {LOCAL_PLAYER_DECK, Layer::HUD_LAYER, Anchor::MAT, {56, 446}},
    {AI_PLAYER_GRAVEYARD, Layer::PLAYED_CARDS, Anchor::MAT, {43, 198}},
    {LOCAL_PLAYER_GRAVEYARD, Layer::PLAYED_CARDS, Anchor::MAT, {43, 349}},
    {AI_PLAYER_GRAVEYARD_COUNT, Layer::PLAYED_CARDS, Anchor::MAT, {43, 198}},
    {LOCAL_PLAYER_GRAVEYARD_COUNT, Layer::PLAYED_CARDS, Anchor::MAT, {43, 349}},
    {AI_PLAYER_GRAVEYARD_BUTTON, Layer::PLAYED_CARDS, Anchor::MAT, {43, 198}},
    {LOCAL_PLAYER_GRAVEYARD_BUTTON, Layer::PLAYED_CARDS, Anchor::MAT, {43, 349}},
    {AI_PLAYER_PICTURE, Layer::DYNAMIC_HUD_LAYER, Anchor::MAT, {27, 0}},
    {LOCAL_PLAYER_PICTURE, Layer::DYNAMIC_HUD_LAYER, Anchor::MAT, {31, 508}},
    {LOCAL_PLAYER_PREVIEW_CARD, Layer::ZOOMED_CARD_LAYER, Anchor::MAT, {145, 292}},
    {AI_PLAYER_PREVIEW_CARD, Layer::ZOOMED_CARD_LAYER, Anchor::MAT, {145, 0}},
    {DUEL_STAR_STAR, Layer::HUD_LAYER, Anchor::MAT, {81, 289}},
    {KLANG_BUTTON, Layer::DYNAMIC_HUD_LAYER, Anchor::BOTTOM_RIGHT, {-178, -118}},
    {FORFEIT_BUTTON, Layer::DYNAMIC_HUD_LAYER, Anchor::TOP_LEFT, {9, 11}},
    {SHUFFLE_BUTTON, Layer::DYNAMIC_HUD_LAYER, Anchor::TOP_RIGHT, {-174, 20}},
    {SPELL_TEXT_AI, Layer::HUD_LAYER, Anchor::MAT, {310, 40}},
    {SPELL_TEXT_LOCAL_PLAYER, Layer::HUD_LAYER, Anchor::MAT, {310, 506}},
    {DUEL_STAR_ANIMATION, Layer::POPUP_LAYER, Anchor::MAT, {81, 289}},
    {BOTTOM_TRAY, Layer::POPUP_LAYER, Anchor::BOTTOM_LEFT, {-3, -42}},
    {SPEECH_BUBBLE, Layer::POPUP_LAYER, Anchor::MAT, {100, 24}},
    {ROUND_LIMIT, Layer::HUD_LAYER, Anchor::MAT, {295, 275}},
    {ROUND_LIMIT_TUTORIAL, Layer::POWER_UP_TUTO_MARK_LAYER, Anchor::TOP_LEFT, {0, 0}},
};
static_assert(std::size(PLACES) == static_cast<std::size_t>(ECardGameContainer::COUNT));
// Stops the build if a row stands in the wrong place; the check above catches a missing one.
static_assert([] {
    for (std::size_t i = 0; i < std::size(PLACES); ++i)
        if (PLACES[i].container != static_cast<ECardGameContainer>(i)) return false;
    return true;
}());

constexpr const Place& GetPlace(ECardGameContainer container) {
    return PLACES[static_cast<std::size_t>(container)];
}

Point CornerOf(Anchor anchor, Point stage) {
    // Centres the content between the borders. A stage of 1024 by 768 leaves 1024 - 143 - 182 -
    // 620 = 79 to spare, so the content starts at x = 39.5 + 143 = 182.5 and y = (768 - 632) / 2 =
    // 68. On a stage narrower than 945 the spare room is negative and the content runs into the
    // room of the borders.
    const double contentX =
        (stage.x - LEFT_BORDER_WIDTH - RIGHT_BORDER_WIDTH - MAT_CONTENT_SIZE.x) / 2 + LEFT_BORDER_WIDTH;
    switch (anchor) {
        case Anchor::MAT:
            return {contentX, (stage.y - MAT_CONTENT_SIZE.y) / 2};
        case Anchor::TOP_LEFT:
            return {0, 0};
        case Anchor::TOP_RIGHT:
            return {stage.x, 0};
        case Anchor::BOTTOM_LEFT:
            return {0, stage.y};
        case Anchor::BOTTOM_RIGHT:
            return stage;
    }
    return {};
}

}  // namespace

ECGLayerList CardGamePositioner::LayerOf(ECardGameContainer container) { return GetPlace(container).layer; }

Point CardGamePositioner::PositionOf(ECardGameContainer container) const {
    const Place& place = GetPlace(container);
    const Point corner = CornerOf(place.anchor, mStageSize);
    // Moves the whole container, so the first card stands at y = 0 inside it and HandCardPosition
    // adds no gap above it.
    const double gap = container == LOCAL_PLAYER_HAND ? PlayerHandGap() : 0;
    return {corner.x + place.offset.x, corner.y + place.offset.y + gap};
}

// The zones of neighbouring slots do not overlap: slots are 160 apart across and at least 145
// down, and a zone is 138 each way.
platform::Rectangle CardGamePositioner::SlotHitZone(Side side, int slot) const {
    const Point position = PositionOf(PlaymatContainer(side, slot));
    return {position.x - 4, position.y + 1, 138, 138};
}

// The room starts at 119 - 23 = 96, which is also the hand's offset in the table, so the two must
// change together. Three cards leave four gaps: at a height of 768 the room is 525, and (525 -
// 378) / 4 = 36.75 becomes 36. On a stage too low for three cards the gap turns negative and they
// overlap.
double CardGamePositioner::PlayerHandGap() const {
    const double room = std::trunc(mStageSize.y - BOTTOM_RIGHT_CORNER_HEIGHT - TOP_RIGHT_CORNER_HEIGHT +
                                   TOP_RIGHT_CORNER_OVERLAPPABLE);
    return std::trunc((room - CARDS_IN_HAND * CARD_CONTAINER_HEIGHT) / (CARDS_IN_HAND + 1));
}

}  // namespace driftpeak::screen::cardgame
