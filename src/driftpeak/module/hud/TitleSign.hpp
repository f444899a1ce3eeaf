// The sign below the player's bar that says on which screen they are.
#pragma once

#include "driftpeak/module/hud/PlayerInfoBar.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"

namespace driftpeak::screen {

// Hangs the sign in the middle. `picture` is its board without the title.
inline void AddTitleSign(platform::DisplayContainer& screen, std::string_view picture, std::string title) {
    const auto sign = screen.AddChild(mobile::Assets().GetImage(picture));
    const double x = (platform::Runtime::Current().stage.StageWidth() - sign->Width()) / 2;
    const double y = PlayerInfoBar::HEIGHT + 6;
    sign->SetPosition(x, y);
    sign->SetTouchable(false);
    screen.AddChild(utils::TextFieldFromFormat(
        {.x = x, .y = y, .width = sign->Width(), .height = sign->Height(), .size = 40}, std::move(title)));
}

}  // namespace driftpeak::screen
