// The picture of what a quest asks for.
#pragma once

#include "platform/display/Image.hpp"

namespace driftpeak::shared {

// Null, with a log line, for a quest without one.
std::shared_ptr<platform::Image> CreateQuestIconVisual(std::int32_t questTemplateId);

}  // namespace driftpeak::shared
