/*
 * Refuses both kinds of message and logs that it did, so that a subclass overrides only the check
 * for what it allows.
 */
#include "driftpeak/core/dictionary/validator/AbstractDictionary.hpp"

#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

namespace {

// Returns the answer itself, so both methods can log and refuse in one statement.
bool Refuse(const char* operation) {
    tovra::Log::Report(std::string("AbstractDictionary::") + operation,
                       "Method need to be overrided or false will be sent", tovra::Log::NORMAL);
    return false;
}

}  // namespace

bool AbstractDictionary::ValidateTextMessage(const std::string&) const {
    return Refuse("ValidateTextMessage");
}
bool AbstractDictionary::ValidateIdMessage(std::span<const std::int32_t>) const {
    return Refuse("ValidateIdMessage");
}

}  // namespace driftpeak::core
