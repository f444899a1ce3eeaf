// An objective in the list.
#pragma once

#include "driftpeak/project/questvex/Quests.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen {

class QuestDisplay : public platform::DisplayContainer {
public:
    // Public because the popup sizes its list by it.
    static constexpr double WIDTH = 852;

    explicit QuestDisplay(std::shared_ptr<project::Quest> quest) : mQuest(std::move(quest)) {}

    const std::shared_ptr<project::Quest>& DisplayedQuest() const { return mQuest; }

protected:
    void OnCreated() override;

private:
    void AddText(const utils::GlintTextFormat& format, std::string text);
    void AddProgress(const project::QuestTemplate& questTemplate);

    // Shared with whoever made the row: when the popup marks the tapped quest as completed, it
    // changes this same object.
    const std::shared_ptr<project::Quest> mQuest;
};

}  // namespace driftpeak::screen
