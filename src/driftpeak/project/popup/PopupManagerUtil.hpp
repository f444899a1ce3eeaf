// Opens the popups that the game needs again and again, with their texts.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "driftpeak/project/popup/CurrencyPopupData.hpp"
#include "driftpeak/project/popup/EnergyPopupData.hpp"
#include "driftpeak/project/popup/GraveyardPopupData.hpp"
#include "platform/text/TextLayout.hpp"

namespace driftpeak::project {

// Each function shows its popup at once, on top of others, unless it may queue.
class PopupManagerUtil {
public:
    PopupManagerUtil() = delete;

    static std::int32_t ShowInfo(std::string title, std::string content, bool queue = false);
    static std::int32_t ShowWarning(std::string title, std::string content, bool queue = false);
    // Makes the record of a popup that tells players of their lack of energy, for openers who want to know
    // when it is closed. `ShowOutOfEnergyPopup` offers them some.
    static std::shared_ptr<PopupData> MakeOutOfEnergy();
    static std::int32_t ShowNotEnoughCurrency();
    static std::int32_t ShowMinimumCardQuantityToOwn();
    static std::int32_t ShowCurrencyPopup(ECurrencyPopupContext context, bool queue = false);
    static std::int32_t ShowEnergyPopup(EEnergyPopupContext context, bool queue = false);
    static std::int32_t ShowOutOfEnergyPopup(bool queue = false) {
        return ShowEnergyPopup(EEnergyPopupContext::OUT_OF_ENERGY, queue);
    }
    // The popup stays until its opener closes it: `IScreens::Current().DismissPopup(id)`.
    static std::int32_t ShowLoading(double alpha = 0.6, std::string text = {},
                                    const std::optional<platform::TextFormat>& format = {},
                                    bool queue = false);

    // Tells that what the player wants needs the server, and whether the connection is lost or was never
    // there.
    static void ShowConnectionWarningPopup();
    // Tells that the server can no longer be reached. Players who aren't logged in need not know.
    static void ShowDisconnectionWarning();

    // Offers the login. False if another popup is open that this one may not cover: then nothing is shown or
    // answered. Players who were asked before don't see the plain form again.
    static bool ShowAdvantageLoginPopup(PopupAnswerHandler onClosed, bool autoLoadPlayerData = true,
                                        bool mayCoverOthers = false);
    static bool ShowLoginRequiredPopup(PopupAnswerHandler onClosed = nullptr, bool mayCoverOthers = false);

    // These wait behind other popups. The first one takes the keys of its texts in the section "popup".
    static std::int32_t ShowContactUsPopup(std::string_view titleKey, std::string_view contentKey,
                                           std::string_view buttonKey);
    static std::int32_t ShowInviteFriendsPopup();
    static std::int32_t ShowGraveyard(GraveyardPopupData::Read cards);
    static std::int32_t ShowOption();
};

}  // namespace driftpeak::project
