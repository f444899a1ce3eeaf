// What scrolls in a popup goes under shadows at both ends of its list.
#pragma once

#include <string>

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/Image.hpp"

namespace driftpeak::screen::map {

// Adds the shadows. The names of their pictures begin with `list`.
inline void AddListShadows(platform::DisplayContainer& popup, const std::string& list,
                           const platform::Rectangle& area) {
    const auto add = [&](const char* end) {
        const auto shadow = popup.AddChild(mobile::Assets().GetImage(list + end));
        shadow->SetWidth(area.width);
        shadow->SetPosition(area.x, area.y);
        shadow->SetTouchable(false);
        return shadow;
    };
    add("topshadow");
    const auto bottom = add("bottomshadow");
    bottom->SetY(area.Bottom() - bottom->Height());
}

}  // namespace driftpeak::screen::map
