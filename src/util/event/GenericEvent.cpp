/*
 * Derives an event's success from its return code and writes both into a text for logs.
 */
#include "util/event/GenericEvent.hpp"

#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace util {

void GenericEvent::SetReturnCode(std::int32_t code) {
    mReturnCode = code;
    // The call is virtual, so a derived event with its own codes decides here. `SetSuccess` leaves
    // the code alone, so success can be true while the code is still -1.
    mSuccess = IsSuccess(code);
}

bool GenericEvent::IsSuccess(std::int32_t code) const {
    // An unknown code is logged and then counts as no success.
    if (code != CODE_SUCCESS && code != CODE_FAILURE)
        tovra::Log::Report(
            tovra::ClassName(*this) + "::SetSuccess",
            "Unhandled return code:" + std::to_string(code) +
                ". Override the SetSuccess method add your return code. type: " + std::string(Type().Text()),
            tovra::Log::ERROR);
    return code == CODE_SUCCESS;
}

std::string GenericEvent::ToText() const {
    return "[" + tovra::ClassName(*this) + " type=\"" + std::string(Type().Text()) +
           "\" Success=" + (mSuccess ? "true" : "false") + " ReturnCode=" + std::to_string(mReturnCode) + "]";
}

}  // namespace util
