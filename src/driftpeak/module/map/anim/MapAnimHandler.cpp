/*
 * Plays one movie clip at a time and advances it by hand from the update manager. Both public play
 * methods build what is shown and pass it to Play, which ends any earlier animation and registers
 * Update. Update moves the clip and the cost text on until the last frame has been reached, then
 * cleans up and calls the handler.
 */
#include "driftpeak/module/map/anim/MapAnimHandler.hpp"

#include <algorithm>

#include "common/core/client/UpdateManager.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"

namespace driftpeak::screen::map {

using common::UpdateManager;
using mobile::Assets;

namespace {

constexpr std::size_t COST_RISES_UNTIL = 15;
constexpr std::size_t COST_HIDDEN_FROM = 26;

}  // namespace

void MapAnimHandler::PlayEnergyCostAnim(const scrolling::WorldObject& marker, std::int32_t cost,
                                        DoneHandler onDone) {
    const auto group =
        marker.Visual()->VisualContainer().AddChild(platform::Make<platform::DisplayContainer>());
    group->SetPosition(marker.X(), marker.Y());
    Play(group, group->AddChild(Assets().GetMovieClip("map_energycostanim")), std::move(onDone));
    // Set only after Play, since Play begins with Dispose, which would clear the text again.
    mCost = group->AddChild(utils::TextFieldFromFormat(
        {.x = 11, .y = 92, .width = 43, .height = 27, .size = 19}, "-" + std::to_string(cost)));
}

void MapAnimHandler::PlayAmbushAnim(DoneHandler onDone) {
    platform::Stage& stage = platform::Runtime::Current().stage;
    const auto clip = stage.AddChild(Assets().GetMovieClip("map_ambushanim"));
    clip->SetPosition((stage.StageWidth() - clip->Width()) / 2, (stage.StageHeight() - clip->Height()) / 2);
    Play(clip, clip, std::move(onDone));
}

void MapAnimHandler::Play(platform::DisplayPointer shown, std::shared_ptr<platform::MovieClip> clip,
                          DoneHandler onDone) {
    Dispose();
    mShown = std::move(shown);
    mClip = std::move(clip);
    mOnDone = std::move(onDone);
    UpdateManager::GetInstance().RegisterForUpdate({this, &MapAnimHandler::Update});
}

void MapAnimHandler::Update(std::uint32_t frames) {
    const std::size_t last = mClip->NumFrames() - 1;
    if (mClip->CurrentFrame() == last) {
        // Taken out first because Dispose clears mOnDone. Calling it after the cleanup lets the
        // handler start another animation, which Dispose would otherwise end.
        const DoneHandler onDone = std::exchange(mOnDone, nullptr);
        Dispose();
        return onDone();
    }
    // Several frames can pass in one update, so the step stops at the last one: in a clip of 30,
    // frame 28 plus 3 gives 29, and the next update finishes.
    const std::size_t frame = std::min(mClip->CurrentFrame() + frames, last);
    mClip->SetCurrentFrame(frame);
    if (!mCost) return;
    if (frame <= COST_RISES_UNTIL) mCost->SetY(mCost->Y() - frames);
    if (frame >= COST_HIDDEN_FROM) mCost->SetVisible(false);
}

void MapAnimHandler::Dispose() {
    UpdateManager::GetInstance().UnregisterForUpdate({this, &MapAnimHandler::Update});
    if (const auto shown = std::exchange(mShown, nullptr)) shown->Discard();
    mClip.reset();
    mCost.reset();
    mOnDone = nullptr;
}

}  // namespace driftpeak::screen::map
