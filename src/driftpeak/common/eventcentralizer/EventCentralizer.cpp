#include "driftpeak/common/eventcentralizer/EventCentralizer.hpp"

namespace driftpeak::core {

platform::EventDispatcher& EventCentralizer::GetInstance() {
    static const auto hub = platform::Make<platform::EventDispatcher>();
    return *hub;
}

}  // namespace driftpeak::core
