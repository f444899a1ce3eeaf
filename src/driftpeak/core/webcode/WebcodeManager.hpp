// Has the server validate and consume the codes that players enter. Each answer is told by a `WebcodeEvent`,
// in the order in which the answers come. Without a connection, none comes.
//
// With `webcode/enable_reporting` "true", every attempt is also reported to the `ReportingManager`.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/analytic/AnalyticTypes.hpp"
#include "driftpeak/core/webcode/WebcodeEvent.hpp"
#include "driftpeak/core/webcode/WebcodeManagerDal.hpp"
#include "driftpeak/core/webcode/WebcodeMessages.hpp"

namespace driftpeak::core {

class WebcodeManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.webcode::WebcodeManager";

    void Init() override;
    void Dispose() override;

    // An empty code is passed over, with a warning.
    void ValidateWebcode(const std::string& code);
    void ConsumeWebcode(const std::string& code);

    // Called by the data access when the server answers.
    void OnIsConsumableResponse(IsConsumableResponse& response);
    void OnConsumeWebcodeResponse(ConsumeWebcodeResponse& response);

protected:
    virtual std::shared_ptr<WebcodeManagerDal> CreateDal() {
        return platform::Make<WebcodeManagerDal>(*this);
    }
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<WebcodeEvent>(type);
    }

private:
    template <class Request>
    void Ask(const std::string& code, AnalyticEventTypes attempt, const char* operation);
    void Report(AnalyticEventTypes attempt) const;
    void Tell(platform::EventType type, std::int32_t webcodeId, bool isConsumed);

    std::shared_ptr<WebcodeManagerDal> mDal;
    bool mIsReportingEnable = false;
};

}  // namespace driftpeak::core
