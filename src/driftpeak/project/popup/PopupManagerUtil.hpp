// Opens the popups that the game needs again and again, with their texts.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "driftpeak/project/popup/CurrencyPopupData.hpp"
#include "driftpeak/project/popup/EnergyPopupData.hpp"

namespace driftpeak::project {

// Each shows its popup at once, on top of others, unless it may queue.
class PopupManagerUtil {
public:
    PopupManagerUtil() = delete;

    static std::int32_t ShowInfo(std::string title, std::string content, bool queue = false);
    static std::int32_t ShowWarning(std::string title, std::string content, bool queue = false);
    static std::int32_t ShowOutOfEnergy();
    // For an opener who wants to know when it is closed.
    static std::shared_ptr<PopupData> MakeOutOfEnergy();
    static std::int32_t ShowNotEnoughCurrency();
    static std::int32_t ShowMinimumCardQuantityToOwn();
    static std::int32_t ShowCurrencyPopup(ECurrencyPopupContext context, bool queue = false);
    static std::int32_t ShowEnergyPopup(EEnergyPopupContext context, bool queue = false);
    // Offers energy to who lacks it, in place of the plain text of `ShowOutOfEnergy`.
    static std::int32_t ShowOutOfEnergyPopup(bool queue = false) {
        return ShowEnergyPopup(EEnergyPopupContext::OUT_OF_ENERGY, queue);
    }
    // Stays until its opener is done: `IScreens::Current().DismissPopup(id)`.
    static std::int32_t ShowLoading(double alpha = 0.6, std::string text = {});

    // What the player wants needs the server: tells whether the connection is lost or was never there.
    static void ShowConnectionWarningPopup();
    // The server could no longer be reached. Players who aren't logged in need not know.
    static void ShowDisconnectionWarning();

    // False, and nothing shown or answered, when another popup is open. For players who were asked before,
    // the plain one isn't shown again.
    static bool ShowAdvantageLoginPopup(PopupAnswerHandler onClosed, bool autoLoadPlayerData = true);
    static bool ShowLoginRequiredPopup(PopupAnswerHandler onClosed = nullptr);
    // By the keys of its texts in the section "popup". These wait behind others.
    static std::int32_t ShowContactUsPopup(std::string_view titleKey, std::string_view contentKey,
                                           std::string_view buttonKey);
    static std::int32_t ShowInviteFriendsPopup();
    // The card templates' ids, the oldest first.
    static std::int32_t ShowGraveyard(std::vector<std::int32_t> cardTemplateIds);
    static void ShowOption(PopupAnswerHandler onClosed = nullptr);
};

}  // namespace driftpeak::project
