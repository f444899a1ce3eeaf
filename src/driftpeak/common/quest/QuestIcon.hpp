// The picture of what a quest asks for.
#pragma once

#include "platform/display/Image.hpp"

namespace driftpeak::shared {

// Null, with a log line, if the quest has no picture.
std::shared_ptr<platform::Image> CreateQuestIconVisual(std::int32_t questTemplateId);

}  // namespace driftpeak::shared
