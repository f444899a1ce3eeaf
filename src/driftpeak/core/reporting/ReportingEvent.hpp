// Whether a report has arrived.
#pragma once

#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

// Besides these, a failure may carry the code of the server's exception.
struct EReportingCode {
    static constexpr std::int32_t SUCCESS = 0;
    static constexpr std::int32_t FAILED = 1;
    static constexpr std::int32_t UNCOMPRESS_FAILED = 2;
    static constexpr std::int32_t INVALID_AMF_RESPONSE = 3;
    static constexpr std::int32_t HTTP_ERROR = 4;
    static constexpr std::int32_t INVALID_DATA = 5;
};

class ReportingEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType SUCCEED = "succeed";
    static constexpr platform::EventType FAIL = "fail";

    using GenericEvent::GenericEvent;

    std::int32_t code = EReportingCode::SUCCESS;
};

}  // namespace driftpeak::core
