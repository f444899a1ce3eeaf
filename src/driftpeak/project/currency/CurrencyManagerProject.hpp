// Pays and earns the player's currencies. Rewards, sales and crafts change them too, within a change of the
// inventory; whoever shows an amount listens to `UPDATE_CURRENCY`, which follows every change.
#pragma once

#include "driftpeak/core/currency/CurrencyManager.hpp"

namespace driftpeak::project {

class CurrencyManagerEvent : public platform::Event {
public:
    static constexpr platform::EventType UPDATE_CURRENCY = "currencymanagerevent_update_currency";
    using Event::Event;
};

enum class MoneyTypes { MONEY_SELL, MONEY_BUY };  // the player gets money, or pays it

class CurrencyManagerProject : public core::CurrencyManager {
public:
    void Init() override;

    // How much of a currency the selected avatar has.
    std::int32_t GetAmount(core::CurrencyTypes currency) const;
    CurrencyList GetItems(core::CurrencyTypes currency) const;
    // Pays or earns. A player who has less than the price pays all they have, so look before. If asked,
    // earnings are saved at once, and duel points also on the server. Payments are saved with the next save
    // of the game.
    void UpdateCurrency(core::CurrencyTypes currency, std::int32_t amount, MoneyTypes direction,
                        bool save = true);
    // Tells the quests and the screens that some amount has changed.
    void NotifyChange();
};

}  // namespace driftpeak::project
