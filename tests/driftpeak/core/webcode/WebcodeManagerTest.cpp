/*
 * Runs the webcode manager once with reporting switched on in the registry and once without. Each
 * pass validates an empty code, then validates and consumes "A1", while a recording channel, a log
 * capture and a fake reporter show what came of it.
 */
#include "driftpeak/core/webcode/WebcodeManager.hpp"

#include <gmock/gmock.h>

#include "driftpeak/core/reporting/ReportingManager.hpp"
#include "support/RegistryScope.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;

// Takes the place of the reporting manager and keeps the event type and avatar id of each analytic
// instead of sending it.
struct Reporter : ReportingManager {
    Reporter() : ReportingManager(true) {}
    void SendReport(AnalyticList analytics, common::HttpWorker*) override {
        for (const auto& analytic : analytics)
            reported.emplace_back(analytic->eventTypeId, analytic->avatarId);
    }
    std::vector<std::pair<std::int32_t, std::int32_t>> reported;
};

TEST(WebcodeManager, ReportsEachAttemptWhereThatIsSwitchedOn) {
    for (const bool isReporting : {true, false}) {
        const test::RegistryScope registry(
            isReporting ? "<c><webcode><var name='enable_reporting' value='true'/></webcode></c>" : "<c/>");
        const test::TraceLines log;
        RegisterWebcodeMessages();
        const auto reporter = platform::Make<Reporter>();
        reporter->SetAvatarId(3);
        common::ManagerA::SetManager(ReportingManager::DEFINITION, reporter);
        const auto webcodes = platform::Make<WebcodeManager>();
        webcodes->Init();
        webcodes->ValidateWebcode("");
        webcodes->ValidateWebcode("A1");
        webcodes->ConsumeWebcode("A1");
        // Three calls send two messages, because the empty code ends in the warning checked below.
        EXPECT_EQ(registry.channel->sent.size(), 2);
        EXPECT_THAT(log.lines, testing::Contains("WARNING - WebcodeManager::ValidateWebcode --> "
                                                 "Webcode is null or empty"));
        // Validating "A1" reports -7 and consuming it -6, in that order; the 3 is the avatar id
        // set above.
        if (isReporting)
            EXPECT_THAT(reporter->reported, ElementsAre(std::pair(-7, 3), std::pair(-6, 3)));
        else
            EXPECT_THAT(reporter->reported, testing::IsEmpty());
    }
}

}  // namespace
}  // namespace driftpeak::core
