/*
 * Sends the codes to the server and turns its answers into events. Both public calls go through
 * `Ask`, which drops an empty code, reports the attempt and sends the request. The answer comes
 * later to a handler of its own, which checks it and passes it to `Tell`. `Init` has to run first,
 * since it creates the data access through which `Ask` sends.
 */
#include "driftpeak/core/webcode/WebcodeManager.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/reporting/ReportingManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using tovra::Log;

void WebcodeManager::Init() {
    // Read once, so a later change of the setting counts only after another `Init`.
    mIsReportingEnable = common::ManagerA::Util->GetVar("webcode", "enable_reporting") == "true";
    mDal = CreateDal();
    InitComplete();
}

void WebcodeManager::Dispose() {
    if (mDal) mDal->Dispose();
}

void WebcodeManager::ValidateWebcode(const std::string& code) {
    Ask<IsConsumableRequest>(code, AnalyticEventTypes::WEBCODE_VALIDATE, "ValidateWebcode");
}

void WebcodeManager::ConsumeWebcode(const std::string& code) {
    Ask<ConsumeWebcodeRequest>(code, AnalyticEventTypes::WEBCODE_CONSUME, "ConsumeWebcode");
}

template <class Request>
void WebcodeManager::Ask(const std::string& code, AnalyticEventTypes attempt, const char* operation) {
    if (code.empty())
        return Log::Report(std::string("WebcodeManager::") + operation, "Webcode is null or empty",
                           Log::WARNING);
    // Comes before the request, so a code that the server turns down is reported as an attempt,
    // too.
    Report(attempt);
    Request request;
    request.code = code;
    mDal->DoAmfRequest(request);
}

void WebcodeManager::Report(AnalyticEventTypes attempt) const {
    auto* const reporting = mIsReportingEnable ? common::FindManager<ReportingManager>() : nullptr;
    if (reporting) reporting->QuickReport(attempt);
}

void WebcodeManager::OnIsConsumableResponse(IsConsumableResponse& response) {
    if (ValidateResponse(response, WebcodeEvent::WEBCODE_VALIDATED))
        Tell(WebcodeEvent::WEBCODE_VALIDATED, response.webcodeId, response.isConsumable);
}

void WebcodeManager::OnConsumeWebcodeResponse(ConsumeWebcodeResponse& response) {
    // This answer carries no id, so the event gets -1, the same as its default.
    if (ValidateResponse(response, WebcodeEvent::WEBCODE_CONSUMED))
        Tell(WebcodeEvent::WEBCODE_CONSUMED, -1, response.isConsumed);
}

void WebcodeManager::Tell(platform::EventType type, std::int32_t webcodeId, bool isConsumed) {
    // Success means only that the answer passed its check: a code that can't be used comes with
    // `CODE_SUCCESS` as well, and with `isConsumed` false.
    const auto event = MakeEvent<WebcodeEvent>(type, WebcodeEvent::CODE_SUCCESS);
    event->webcodeId = webcodeId;
    event->isConsumed = isConsumed;
    DispatchEvent(*event);
}

}  // namespace driftpeak::core
