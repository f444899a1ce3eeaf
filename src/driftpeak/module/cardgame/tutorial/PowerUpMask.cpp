/*
 * Covers the stage with two blockers side by side, each with an opening of its own: a left strip
 * for the tray, and the rest for the current step's target. `GoToStep` rebuilds both, while alpha
 * and touch belong to the container and outlast the change, so a fade can run on across steps.
 */
#include "driftpeak/module/cardgame/tutorial/PowerUpMask.hpp"

#include "driftpeak/module/cardgame/hud/PlayerTag.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "utils/blocker/Blocker.hpp"

namespace driftpeak::screen::cardgame {

using platform::Point;
using platform::Rectangle;

namespace {

constexpr platform::Color MASK_COLOR = 0x000033;
constexpr double POWER_UP_MASK_WIDTH = 130;
constexpr Rectangle MASK_ON_POWER_UPS{1, 186, 113, 220};
constexpr Point MONSTER_MASK_SIZE{469, 146};

}  // namespace

void PowerUpMask::GoToStep(Step step) {
    DiscardChildren();
    const platform::Stage& stage = platform::Runtime::Current().stage;
    const auto cover = [&](double x, double width, Rectangle opening) {
        // Openings are given in the mask's coordinates, but a blocker counts from its own edge: x
        // 400 becomes 270 in the right one.
        opening.x -= x;
        AddChild(platform::Make<utils::BlockerWithViewport>(width, stage.StageHeight(), opening, MASK_COLOR))
            ->SetX(x);
    };
    cover(0, POWER_UP_MASK_WIDTH, MASK_ON_POWER_UPS);
    cover(POWER_UP_MASK_WIDTH, stage.StageWidth() - POWER_UP_MASK_WIDTH, FindOpening(step));
}

Rectangle PowerUpMask::FindOpening(Step step) const {
    const auto rowAt = [this](ECardGameContainer slot) {
        // The opening begins 10 above the row's first slot and spans the row from the mat's left
        // edge.
        return Rectangle{mPositioner.PositionOf(ECardGameContainer::PLAYMAT).x,
                         mPositioner.PositionOf(slot).y - 10, MONSTER_MASK_SIZE.x, MONSTER_MASK_SIZE.y};
    };
    switch (step) {
        case Step::TRAY:
            break;
        case Step::OPPONENT: {
            const Point tag = mPositioner.PositionOf(ECardGameContainer::AI_PLAYER_PICTURE);
            return {tag.x, tag.y, PlayerTag::SIZE.x, PlayerTag::SIZE.y};
        }
        case Step::PLAYER_MONSTERS:
            return rowAt(ECardGameContainer::LOCAL_PLAYER_PLAYMAT_SLOT_0);
        case Step::OPPONENT_MONSTERS:
            return rowAt(ECardGameContainer::AI_PLAYER_PLAYMAT_SLOT_0);
    }
    // An empty opening at the right blocker's edge: only the tray stays free.
    return {POWER_UP_MASK_WIDTH, 0, 0, 0};
}

}  // namespace driftpeak::screen::cardgame
