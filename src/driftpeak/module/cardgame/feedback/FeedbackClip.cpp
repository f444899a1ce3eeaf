#include "driftpeak/module/cardgame/feedback/FeedbackClip.hpp"

#include <algorithm>

#include "common/core/client/UpdateManager.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::cardgame {

using common::UpdateManager;

FeedbackClip::FeedbackClip(std::string textureName)
    : MovieClip(mobile::Assets().GetFrames(textureName)), mTextureName(std::move(textureName)) {
    SetVisible(GetTexture() != platform::PlaceholderTexture());
}

void FeedbackClip::PlayOnce(const FrameDataList& labels, int speed, LabelHandler onLabel,
                            platform::Callback<void()> onEnd) {
    mLabels = labels;
    mFrameSkipping = speed;
    mOnLabel = std::move(onLabel);
    mOnEnd = std::move(onEnd);
    PlayFrom(1);
}

void FeedbackClip::Hold() { UpdateManager::GetInstance().UnregisterForUpdate({this, &FeedbackClip::Update}); }

void FeedbackClip::Resume(std::string_view label) {
    const auto found = std::ranges::find(mLabels, label, &FrameData::frameName);
    PlayFrom(found == mLabels.end() ? 0 : found->frame);
}

void FeedbackClip::PlayFrom(int frame) {
    mFrame = frame;
    SetCurrentFrame(static_cast<std::size_t>(frame));
    UpdateManager::GetInstance().RegisterForUpdate({this, &FeedbackClip::Update});
}

void FeedbackClip::Update() {
    const double before = mFrame;
    mFrame += mFrameSkipping;
    SetCurrentFrame(static_cast<std::size_t>(mFrame));
    for (const FrameData& label : mLabels)
        if (label.frame > before && label.frame <= mFrame) mOnLabel(label.frameName);
    if (mFrame < static_cast<double>(NumFrames())) return;
    Hold();
    RemoveFromParent();
    mOnEnd();
}

}  // namespace driftpeak::screen::cardgame
