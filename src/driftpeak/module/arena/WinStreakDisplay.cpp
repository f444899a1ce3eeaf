/*
 * Shows a vertical bar of gold that grows or shrinks to the height of a stage, with a sign and a
 * number of points for each node. SetToBonusType first puts the meter at the earlier stage, then
 * animates the gold's height, and UpdateNodes follows each step of the animation to switch the
 * signs. OnCreated must have run before, as it makes the pictures that the other methods move.
 */
#include "driftpeak/module/arena/WinStreakDisplay.hpp"

#include <algorithm>

#include "driftpeak/project/arena/EArenaConst.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::arena {

using mobile::Assets;

namespace {

// The upper left corner of the gold when the bar is full.
constexpr platform::Point BAR{11, 29};

struct NodeLayout {
    platform::Point position;
    double scale;
    platform::Point text;
};
// From the lowest node to the highest: y grows downwards, so it falls from 358.3 to -2 while the
// signs become larger.
constexpr NodeLayout NODE_LAYOUTS[] = {
    {{9, 358.3}, 0.76, {54, 366}}, {{4.4, 275.4}, 0.94, {56, 288}}, {{2.8, 187.35}, 1, {57, 203}},
    {{0.8, 96}, 1.08, {58, 111}},  {{-2, -2}, 1.19, {60, 16}},
};

// How high the gold reaches in the bar: first without any stage, then for each stage.
constexpr double GOLD_BAR_HEIGHTS[] = {1, 73, 151, 237, 326, 421, 421};

constexpr double ANIM_DURATION = 0.4;  // seconds for each stage
constexpr double MAX_ANIM_DURATION = 1.2;
constexpr double DELAY_OF_A_DEFEAT = 0.5;

// Lets the tween read and write the height through the methods, so that clip and positions change
// together at each step.
constexpr auto GOLD_BAR_HEIGHT =
    platform::tween::MakeProperty<&WinStreakDisplay::GoldBarHeight, &WinStreakDisplay::SetGoldBarHeight>();

}  // namespace

void WinStreakDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    const auto track = AddChild(Assets().GetImage("arena_meter_track"));
    mGold = Assets().GetImage("arena_meter");
    // Centres the track on the gold: a track 10 units wider than the gold starts 5 to the left of
    // it.
    track->SetPosition(BAR.x - (track->Width() - mGold->Width()) / 2,
                       BAR.y - (track->Height() - mGold->Height()) / 2);
    mGoldBar = AddChild(platform::Make<mobile::ClippedSprite>(mGold->Width(), 0));
    mGoldBar->AddChild(mGold);
    SetGoldBarHeight(GOLD_BAR_HEIGHTS[0]);
    for (std::size_t i = 0; i < NODES; ++i) {
        const NodeLayout& layout = NODE_LAYOUTS[i];
        mNodes[i] = AddChild(Assets().GetImage("arena_meter_node"));
        mNodes[i]->SetPosition(layout.position.x, layout.position.y);
        mNodes[i]->SetScale(layout.scale);
        mNodes[i]->SetVisible(false);
        const auto points = project::EArenaConst::GetScoreByBonusTypeId(static_cast<std::int32_t>(i));
        AddChild(utils::TextFieldFromFormat(
            {.x = layout.text.x, .y = layout.text.y, .width = 68, .height = 30, .size = 26},
            std::to_string(points)));
    }
}

// Shows the lowest part of the gold without moving the picture. The clip moves down as it gets
// shorter, and the gold moves up within it by as much. With gold 421 high and a height of 151, the
// clip stands at 29 + 421 - 151 = 299 and the gold at -270 inside it, so the gold is still at 29.
void WinStreakDisplay::SetGoldBarHeight(double height) {
    mGoldBar->SetClipHeight(height);
    mGoldBar->SetPosition(BAR.x, BAR.y + mGold->Height() - height);
    mGold->SetY(height - mGold->Height());
}

void WinStreakDisplay::SetToBonusType(std::int32_t stage, bool isLost, std::int32_t previousStage) {
    // Turns a stage into an index of GOLD_BAR_HEIGHTS, where index 0 means no stage: -1 gives 0
    // and 1 gives 2. Stages beyond the table, such as 9, end at its last index, 6.
    const auto levelOf = [](std::int32_t each) {
        return std::clamp(each + 1, 0, static_cast<std::int32_t>(std::size(GOLD_BAR_HEIGHTS)) - 1);
    };
    const std::int32_t previous = levelOf(previousStage);
    const std::int32_t next = levelOf(stage);
    // An earlier stage of 1 gives index 2, so nodes 0 and 1 start lit.
    for (std::size_t i = 0; i < NODES; ++i) mNodes[i]->SetVisible(static_cast<std::int32_t>(i) < previous);
    SetGoldBarHeight(GOLD_BAR_HEIGHTS[previous]);
    // Two stages take 0.8 seconds, and from three on it is 1.2. An unchanged stage counts as one
    // step, so its tween still lasts 0.4.
    const double duration =
        std::min(ANIM_DURATION * std::max(std::abs(next - previous), 1), MAX_ANIM_DURATION);
    platform::tween::To(this, duration, {{GOLD_BAR_HEIGHT, GOLD_BAR_HEIGHTS[next]}},
                        {.ease = isLost ? platform::Ease::EXPO_OUT : platform::Ease::EXPO_IN,
                         .delay = isLost ? DELAY_OF_A_DEFEAT : 0,
                         .onUpdate = {this, [this, isLost] { UpdateNodes(isLost); }}});
}

// Lights the signs of the stages that the gold has reached, and puts out those that it has left. The lowest
// one stays lit.
void WinStreakDisplay::UpdateNodes(bool isLost) {
    // A smaller y is a higher edge, so the gold rises as this value falls.
    const double top = mGoldBar->Y();
    for (std::size_t i = 0; i < NODES; ++i) {
        const double nodeTop = NODE_LAYOUTS[i].position.y;
        // After a defeat a sign goes out once the gold's edge is level with the sign's top or
        // below it. After a win it is lit as soon as the gold touches its lower edge.
        if (isLost && i > 0 && top >= nodeTop) mNodes[i]->SetVisible(false);
        if (!isLost && top <= nodeTop + mNodes[i]->Height()) mNodes[i]->SetVisible(true);
    }
}

}  // namespace driftpeak::screen::arena
