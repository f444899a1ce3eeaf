// Puts an object into the middle of the stage.
#pragma once

#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"

namespace mobile {

inline void CenterOnScreen(platform::DisplayObject& object) {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    object.SetPosition((stage.StageWidth() - object.Width()) / 2,
                       (stage.StageHeight() - object.Height()) / 2);
}

}  // namespace mobile
