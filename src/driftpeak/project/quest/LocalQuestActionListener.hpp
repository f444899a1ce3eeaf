// Where every domain reports what the player has done, for the quests.
#pragma once

#include <cstdint>
#include <functional>

namespace driftpeak::project {

// The numbers are set by hand and have gaps, so a new action needs an unused one.
enum class ActionTypes : std::int32_t {
    BUY_CARD = 4,
    EARN_CARD = 5,
    OWN_CARD = 6,
    EARN_VEX_COINS = 7,
    HAVE_CURRENCY = 10,
    SELL_CARD = 11,
    MAKE_CRAFT = 17,
    BUY_POWER_UP = 20,
    BUY_LOOT = 22,
};
enum class QuestTargetTypes : std::int32_t {
    REPETITION = 1,
    QUANTITY = 8,
    AMOUNT = 9,
};

class LocalQuestActionListener {
public:
    using Receiver = std::function<void(ActionTypes action, QuestTargetTypes target, std::int32_t value)>;

    static void Notify(ActionTypes action, QuestTargetTypes target, std::int32_t value = 1) {
        // Without a receiver the report is lost: it isn't kept for one that is set later.
        if (sReceiver) sReceiver(action, target, value);
    }
    // Replaces the receiver before it; `nullptr` ends the reports. There is one receiver for the
    // whole program.
    static void SetReceiver(Receiver receiver) { sReceiver = std::move(receiver); }

private:
    inline static Receiver sReceiver;
};

}  // namespace driftpeak::project
