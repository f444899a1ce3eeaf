// A plate with an ornament along its upper and its lower edge, on which popups show what is for sale.
#pragma once

#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::popup {

inline void AddMotifPanel(platform::DisplayContainer& popup,
                          const std::shared_ptr<platform::SlicedImage>& plate, platform::Point corner) {
    constexpr double BORDER = 8;
    popup.AddChild(plate)->SetPosition(corner.x, corner.y);
    for (const bool isMirrored : {false, true}) {
        const auto motif = popup.AddChild(mobile::Assets().GetImage("popup_bg_motif"));
        motif->SetWidth(plate->Width() - 2 * BORDER);
        if (isMirrored) motif->SetScaleY(-1);
        motif->SetPosition(corner.x + BORDER, corner.y + (isMirrored ? plate->Height() - BORDER : BORDER));
        motif->SetTouchable(false);
    }
}

}  // namespace driftpeak::popup
