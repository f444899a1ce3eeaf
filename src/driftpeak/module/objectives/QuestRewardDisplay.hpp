// What a quest gives: up to three things side by side.
#pragma once

#include "driftpeak/core/bundle/Bundles.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen {

class QuestRewardDisplay : public platform::DisplayContainer {
public:
    explicit QuestRewardDisplay(std::int32_t questTemplateId) : mQuestTemplateId(questTemplateId) {}

protected:
    void OnCreated() override;

private:
    const std::int32_t mQuestTemplateId;
};

}  // namespace driftpeak::screen
