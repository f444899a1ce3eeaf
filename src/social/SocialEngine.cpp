/*
 * Keeps one connection for each kind of network and reports the library's errors. An error goes
 * two ways from `LogError`: as a text to the log, and as a `SocialErrorEvent` to the listeners.
 * Both take their wording from the table in SocialEvents.hpp.
 */
#include "social/SocialEngine.hpp"

#include "platform/base/StackText.hpp"
#include "platform/base/Trace.hpp"
#include "social/FacebookNetwork.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/StringUtil.hpp"

namespace social {

namespace {

constexpr const char* BEFORE_STACK = "\n\t\t Stack Trace -> ";
// Stands in for the stack in the event only; the log leaves that part out.
constexpr const char* NO_STACK = "[RELEASE ZEPHYR PLAYER USED, NO STACK AVAILABLE!]";

std::string Describe(const char* source, ESocialEngineError error, const std::string& message) {
    const SocialErrorRow& row = GetErrorById(error);
    return tovra::StringUtil::Format(
        "[{0} : ERROR CODE : \"{1}\" : \"{2}\"] -> {3}, \n\t\tError message -> \"{4}\"", source,
        static_cast<std::int32_t>(error), row.name, row.description, message);
}

}  // namespace

// The error picks the event's type from the table, so a listener for one type hears of that error
// alone.
SocialErrorEvent::SocialErrorEvent(ESocialEngineError error, std::string message, std::string stack)
    : Event(GetErrorById(error).event),
      socialError(error),
      errorMessage(std::move(message)),
      stackTrace(std::move(stack)) {}

std::string SocialErrorEvent::ToText() const {
    return Describe("SocialErrorEvent", socialError, errorMessage) + BEFORE_STACK + stackTrace;
}

void SocialEngine::LogError(ESocialEngineError error, const std::string& message) {
    // Empty outside debug runtimes, which both uses below test for.
    const std::string stack = platform::IsDebugRuntime() ? platform::StackText() : "";
    tovra::Log::Report("com.ziruvurizor.social.main.enum.ESocialEngineError::ThrowError",
                       Describe("SocialEngine", error, message) + (stack.empty() ? "" : BEFORE_STACK + stack),
                       tovra::Log::ERROR);
    DispatchEvent(SocialErrorEvent(error, message, stack.empty() ? NO_STACK : stack));
}

std::shared_ptr<FacebookNetwork> SocialEngine::RegisterSocialNetwork(ESocialNetwork kind) {
    // For a new kind, this adds an empty entry, which is filled through the reference below.
    auto& network = mNetworks[kind];
    if (network)
        LogError(ESocialEngineError::ALREADY_INSTANCIATED,
                 "Trying to instanciate the same social network twice, returning already created instance");
    else
        network = platform::Make<FacebookNetwork>(*this);
    return network;
}

std::shared_ptr<FacebookNetwork> SocialEngine::GetRegisteredNetwork(ESocialNetwork kind) const {
    // Searches instead of using the index operator, which would add an entry for an unknown kind.
    const auto found = mNetworks.find(kind);
    return found == mNetworks.end() ? nullptr : found->second;
}

}  // namespace social
