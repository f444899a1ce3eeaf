// Lets a list fade out where it is cut.
#pragma once

#include "driftpeak/project/ui/EScale9Definition.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace mobile {

// Lays a shade over each end of a vertical list. The picture is that of the upper end. Touches go through.
void AddListShades(platform::DisplayContainer& parent, const driftpeak::project::Scale9& picture,
                   const platform::Rectangle& list);

}  // namespace mobile
