// Where every domain reports what the player has done, for the quests.
#pragma once

#include <cstdint>
#include <functional>

namespace driftpeak::project {

enum class ActionTypes : std::int32_t {
    OWN_CARD = 6,
    EARN_VEX_COINS = 7,
};
enum class QuestTargetTypes : std::int32_t {
    QUANTITY = 8,
    AMOUNT = 9,
};

class LocalQuestActionListener {
public:
    using Receiver = std::function<void(ActionTypes action, QuestTargetTypes target, std::int32_t value)>;

    static void Notify(ActionTypes action, QuestTargetTypes target, std::int32_t value = 1) {
        if (sReceiver) sReceiver(action, target, value);
    }
    static void SetReceiver(Receiver receiver) { sReceiver = std::move(receiver); }

private:
    inline static Receiver sReceiver;
};

}  // namespace driftpeak::project
