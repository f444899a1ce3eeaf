// The player's quests as servers send them when all of a player travels at once: known by their templates
// alone.
#pragma once

#include "driftpeak/project/questvex/Quests.hpp"

namespace driftpeak::project {

struct TargetMobile : platform::Record {
    RECORD(TargetMobile)
    std::int32_t targetTemplateId = 0;
    std::int32_t currentValue = 0;
};

struct StepMobile : platform::Record {
    RECORD(StepMobile)
    std::int32_t stepTemplateId = 0;
    bool completed = false;
    std::vector<std::shared_ptr<TargetMobile>> targetMobiles;
};

struct QuestMobile : platform::Record {
    RECORD(QuestMobile)
    std::int32_t questTemplateId = 0;
    bool completed = false;
    bool dialogDisplayed = false;
    std::vector<std::shared_ptr<StepMobile>> stepMobiles;
};

}  // namespace driftpeak::project
