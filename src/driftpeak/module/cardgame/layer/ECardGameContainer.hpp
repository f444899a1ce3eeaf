// The places on the duel's screen: every part of it stands in one of them, at its origin.
#pragma once

#include "driftpeak/duel/DuelObject.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

// The values are indexes: the positioner's table and the layer manager's array rely on this order.
// It is also the order in which the layer manager adds the containers, so of two in the same layer
// the later one lies on top, as a graveyard's button does over its count.
enum class ECardGameContainer {
    PLAYMAT,
    AI_PLAYER_PLAYMAT_SLOT_0,
    AI_PLAYER_PLAYMAT_SLOT_1,
    AI_PLAYER_PLAYMAT_SLOT_2,
    AI_PLAYER_PLAYMAT_SLOT_3,
    AI_PLAYER_PLAYMAT_SLOT_4,
    AI_PLAYER_PLAYMAT_SLOT_5,
    LOCAL_PLAYER_PLAYMAT_SLOT_0,
    LOCAL_PLAYER_PLAYMAT_SLOT_1,
    LOCAL_PLAYER_PLAYMAT_SLOT_2,
    LOCAL_PLAYER_PLAYMAT_SLOT_3,
    LOCAL_PLAYER_PLAYMAT_SLOT_4,
    LOCAL_PLAYER_PLAYMAT_SLOT_5,
    AI_PLAYER_HAND,
    LOCAL_PLAYER_HAND,
    AI_PLAYER_DECK,
    LOCAL_PLAYER_DECK,
    AI_PLAYER_GRAVEYARD,
    LOCAL_PLAYER_GRAVEYARD,
    AI_PLAYER_GRAVEYARD_COUNT,
    LOCAL_PLAYER_GRAVEYARD_COUNT,
    AI_PLAYER_GRAVEYARD_BUTTON,
    LOCAL_PLAYER_GRAVEYARD_BUTTON,
    AI_PLAYER_PICTURE,
    LOCAL_PLAYER_PICTURE,
    // Here the player's place comes before the opponent's, unlike in the pairs above.
    LOCAL_PLAYER_PREVIEW_CARD,
    AI_PLAYER_PREVIEW_CARD,
    DUEL_STAR_STAR,
    KLANG_BUTTON,
    FORFEIT_BUTTON,
    SHUFFLE_BUTTON,
    SPELL_TEXT_AI,
    SPELL_TEXT_LOCAL_PLAYER,
    DUEL_STAR_ANIMATION,
    BOTTOM_TRAY,
    SPEECH_BUBBLE,
    ROUND_LIMIT,
    ROUND_LIMIT_TUTORIAL,
    COUNT,
};

// Counts on from the side's slot 0, so the six slots of a side must stay in sequence. The caller
// must keep the slot within 0 to 5, as 6 on the AI's side already names the player's slot 0.
constexpr ECardGameContainer PlaymatContainer(Side side, int slot) {
    const auto first = side == Side::LOCAL ? ECardGameContainer::LOCAL_PLAYER_PLAYMAT_SLOT_0
                                           : ECardGameContainer::AI_PLAYER_PLAYMAT_SLOT_0;
    return static_cast<ECardGameContainer>(static_cast<int>(first) + slot);
}

// What each side has one of.
struct SidePlaces {
    ECardGameContainer picture;
    ECardGameContainer deck;
    ECardGameContainer graveyard;
    ECardGameContainer graveyardCount;
    ECardGameContainer graveyardButton;
    ECardGameContainer preview;
};
// The values fill SidePlaces by position and share one type, so a swapped pair would still
// compile.
constexpr SidePlaces PlacesOf(Side side) {
    using enum ECardGameContainer;
    if (side == Side::LOCAL)
        return {LOCAL_PLAYER_PICTURE,          LOCAL_PLAYER_DECK,
                LOCAL_PLAYER_GRAVEYARD,        LOCAL_PLAYER_GRAVEYARD_COUNT,
                LOCAL_PLAYER_GRAVEYARD_BUTTON, LOCAL_PLAYER_PREVIEW_CARD};
    return {AI_PLAYER_PICTURE,          AI_PLAYER_DECK,        AI_PLAYER_GRAVEYARD, AI_PLAYER_GRAVEYARD_COUNT,
            AI_PLAYER_GRAVEYARD_BUTTON, AI_PLAYER_PREVIEW_CARD};
}

}  // namespace driftpeak::screen::cardgame
