// Reporting what the player does, while many quests are open.
#include "Row.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "platform/base/Trace.hpp"
#include "support/Campaign.hpp"

int main() {
    using namespace driftpeak::project;
    constexpr double MICROSECONDS = 1e6;
    constexpr std::int32_t QUESTS = 60;
    constexpr std::int32_t FAR_AWAY = 1'000'000'000;

    platform::SetTraceSink([](std::string_view) {});
    test::Campaign campaign;
    // A third of the quests count the action.
    for (std::int32_t id = 1; id <= QUESTS; ++id)
        campaign.AddQuest(id, id % 3 == 0 ? ActionTypes::DUEL : ActionTypes::WIN_AMBUSH,
                          QuestTargetTypes::REPETITION, FAR_AWAY);
    campaign.OpenQuests();
    const double report = bench::Time(
        [] { return LocalQuestActionListener::Notify(ActionTypes::DUEL, QuestTargetTypes::REPETITION); });
    bench::Row("Quests: reporting an action with 60 open ones", report * MICROSECONDS, 20, "us");
}
