// The layers of the duel's screen, from the bottom to the top.
#pragma once

namespace driftpeak::screen::cardgame {

enum class ECGLayerList {
    HUD_LAYER,
    DYNAMIC_HUD_LAYER,
    PLAYED_CARDS,
    VISUAL_FEEDBACK_LAYER,  // the replay's animations, and the glow of slots; lets touches through
    POWER_UP_SOCKET_LAYER,
    TUTO_VISUAL_FEEDBACK_LAYER,  // marks and hints; lets touches through
    ZOOMED_CARD_LAYER,
    DRAGGED_CARD_LAYER,
    POWER_UP_TUTO_MARK_LAYER,
    POWER_UP_DRAG_LAYER,
    POPUP_LAYER,
    WHOLE_GAME_MASK,  // blockers, while nothing may be touched
    COUNT,
};

}  // namespace driftpeak::screen::cardgame
