// A strip of any width: a cap at each end, and a picture between them that stretches. Also the frame of bars
// that show progress.
#pragma once

#include "mobile/asset/AssetManagerWrapper.hpp"

namespace mobile {

class ScalableBackground : public platform::DisplayContainer {
public:
    // If the right cap has no picture of its own, it is the left one mirrored.
    ScalableBackground(std::string_view cap, std::string_view middle, std::string_view rightCap = {})
        : mLeft(Assets().GetImage(cap)),
          mMiddle(Assets().GetImage(middle)),
          mRight(Assets().GetImage(rightCap.empty() ? cap : rightCap)),
          mIsMirrored(rightCap.empty()) {}

    void SetWidth(double width) override {
        // The caps lie over the ends of the middle, so that no gap shines through.
        constexpr double OVERLAP = 1;
        mMiddle->SetX(mLeft->Width() - OVERLAP);
        mMiddle->SetWidth(width - mLeft->Width() - mRight->Width() + 2 * OVERLAP);
        mRight->SetX(mIsMirrored ? width : width - mRight->Width());
    }

protected:
    void OnCreated() override {
        DisplayContainer::OnCreated();
        AddChild(mMiddle);
        AddChild(mLeft);
        AddChild(mRight);
        if (mIsMirrored) mRight->SetScaleX(-1);
        SetWidth(mLeft->Width() + mMiddle->Width() + mRight->Width());
    }

private:
    const std::shared_ptr<platform::Image> mLeft;
    const std::shared_ptr<platform::Image> mMiddle;
    const std::shared_ptr<platform::Image> mRight;
    const bool mIsMirrored;
};

}  // namespace mobile
