/*
 * Makes the dispatcher on the first call and returns the same one afterwards.
 */
#include "driftpeak/common/eventcentralizer/EventCentralizer.hpp"

namespace driftpeak::shared {

platform::EventDispatcher& EventCentralizer::GetInstance() {
    static const auto hub = platform::Make<platform::EventDispatcher>();
    return *hub;
}

}  // namespace driftpeak::shared
