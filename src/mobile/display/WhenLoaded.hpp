// Waits for the pictures of all that is loading in a part of the screen; see `ILoading`.
//
//     WhenLoaded(*nextView, {this, &ShopModule::ShowNextView});
#pragma once

#include "platform/base/Callback.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace mobile {

// May answer within the call. What has begun to load meanwhile counts, too.
void WhenLoaded(platform::DisplayContainer& parent, platform::Callback<void()> onLoaded);

}  // namespace mobile
