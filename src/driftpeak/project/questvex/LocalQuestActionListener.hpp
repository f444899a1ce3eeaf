// Where every domain reports what the player has done, for the quests.
#pragma once

#include <functional>

#include "driftpeak/project/questvex/Quests.hpp"

namespace driftpeak::project {

class LocalQuestActionListener {
public:
    using Receiver = std::function<QuestList(ActionTypes action, QuestTargetTypes target, std::int32_t value,
                                             bool notifyManager)>;

    // Counts the action, and grants what this completes before it returns: the player's quests, level and
    // possessions may all be others afterwards. Answers with the quests completed. With `notifyManager`, the
    // quest manager also tells its server, and whoever listens to it for a `QuestActionEvent`.
    static QuestList Notify(ActionTypes action, QuestTargetTypes target, std::int32_t value = 1,
                            bool notifyManager = false) {
        return sReceiver ? sReceiver(action, target, value, notifyManager) : QuestList();
    }
    static void SetReceiver(Receiver receiver) { sReceiver = std::move(receiver); }

private:
    inline static Receiver sReceiver;
};

}  // namespace driftpeak::project
