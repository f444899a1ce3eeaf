/*
 * Builds the records of common popups, takes or looks up their texts, and hands them to the
 * current `IScreens`, which shows or queues them. The functions that return a number pass on the
 * id from `ShowPopup`, with which the popup can be closed later. Login popups and login warnings
 * go through the helpers in the unnamed namespace, which first look at what is open: a second
 * login warning is dropped, and login offers are closed before a lost connection is announced. No
 * state is kept here, so the open popups and one game setting decide what appears.
 */
#include "driftpeak/project/popup/PopupManagerUtil.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"

namespace driftpeak::project {

namespace {

// The ids of the open popups of a kind.
template <class Data>
std::vector<std::int32_t> FindOpen() {
    std::vector<std::int32_t> ids;
    // The cast also matches records derived from `Data`. The ids are copied out, so callers can
    // close popups while they go through the result.
    for (const auto& [id, data] : IScreens::Current().OpenPopups())
        if (dynamic_cast<const Data*>(data.get())) ids.push_back(id);
    return ids;
}

// Opens a single warning, however many notice the loss.
void ShowLoginWarning(std::string_view titleKey, std::string_view textKey) {
    if (!FindOpen<LoginWarningPopupData>().empty()) return;
    constexpr std::string_view SECTION = ELocalizationName::LOGIN;
    IScreens::Current().ShowPopup(
        std::make_shared<LoginWarningPopupData>(Localize(SECTION, titleKey), Localize(SECTION, textKey)),
        nullptr, false);
}

void ShowDisconnection() {
    // `ShowLoginWarning` checks this too, but only after the loop below. Without the check here,
    // login popups would be closed even though no new warning follows.
    if (!FindOpen<LoginWarningPopupData>().empty()) return;
    for (const std::int32_t id : FindOpen<AdvantageLoginPopupData>()) IScreens::Current().ClosePopup(id);
    ShowLoginWarning("login_disconnection_title", "login_disconnection_text");
}

bool ShowLoginPopup(const AdvantageLoginPopupData& data, PopupAnswerHandler onClosed, bool mayCoverOthers) {
    // On false, `onClosed` is dropped without a call, so callers must go on by themselves.
    if (!mayCoverOthers && IScreens::Current().IsPopupDisplayed()) return false;
    IScreens::Current().ShowPopup(std::make_shared<AdvantageLoginPopupData>(data), std::move(onClosed),
                                  false);
    return true;
}

}  // namespace

std::int32_t PopupManagerUtil::ShowInfo(std::string title, std::string content, bool queue) {
    return IScreens::Current().ShowPopup(
        std::make_shared<InfoPopupData>(std::move(title), std::move(content)), nullptr, queue);
}

std::int32_t PopupManagerUtil::ShowWarning(std::string title, std::string content, bool queue) {
    return IScreens::Current().ShowPopup(
        std::make_shared<WarningPopupData>(std::move(title), std::move(content)), nullptr, queue);
}

std::shared_ptr<PopupData> PopupManagerUtil::MakeOutOfEnergy() {
    // Only builds the record. The caller passes it to `ShowPopup` with a handler of its own.
    constexpr std::string_view SECTION = ELocalizationName::POPUP;
    return std::make_shared<InfoPopupData>(Localize(SECTION, "popup_out_of_energy_title"),
                                           Localize(SECTION, "popup_out_of_energy_desc"));
}

std::int32_t PopupManagerUtil::ShowNotEnoughCurrency() {
    // These keys are looked up in the section `ENERGY`, unlike those of the card warning below,
    // which are in `POPUP`.
    constexpr std::string_view SECTION = ELocalizationName::ENERGY;
    return ShowWarning(Localize(SECTION, "NOT_ENOUGH_CURRENCY_POPUP_TITLE"),
                       Localize(SECTION, "NOT_ENOUGH_CURRENCY_POPUP_DESCRIPTION"));
}

std::int32_t PopupManagerUtil::ShowMinimumCardQuantityToOwn() {
    constexpr std::string_view SECTION = ELocalizationName::POPUP;
    return ShowWarning(Localize(SECTION, "popup_generic_minimum_card_to_own_title"),
                       Localize(SECTION, "popup_generic_minimum_card_to_own_text"));
}

std::int32_t PopupManagerUtil::ShowCurrencyPopup(ECurrencyPopupContext context, bool queue) {
    return IScreens::Current().ShowPopup(std::make_shared<CurrencyPopupData>(context), nullptr, queue);
}

std::int32_t PopupManagerUtil::ShowEnergyPopup(EEnergyPopupContext context, bool queue) {
    return IScreens::Current().ShowPopup(std::make_shared<EnergyPopupData>(context), nullptr, queue);
}

std::int32_t PopupManagerUtil::ShowLoading(double alpha, std::string text,
                                           const std::optional<platform::TextFormat>& format, bool queue) {
    const auto data = std::make_shared<LoadingBlockerPopupData>();
    data->blockerAlpha = alpha;
    // An empty text stands for the usual one: `ShowLoading()` shows "popup_loading_text" at an
    // alpha of 0.6.
    data->loadingText =
        text.empty() ? Localize(ELocalizationName::POPUP, "popup_loading_text") : std::move(text);
    data->loadingTextFormat = format;
    return IScreens::Current().ShowPopup(data, nullptr, queue);
}

void PopupManagerUtil::ShowConnectionWarningPopup() {
    if (common::ManagerA::EngineCom->IsConnected())
        ShowDisconnection();
    else
        ShowLoginWarning("login_connection_title", "login_connection_text");
}

void PopupManagerUtil::ShowDisconnectionWarning() {
    // Checks the login, not the connection to the server, so that players who aren't logged in see
    // nothing.
    if (VEXMLogin::IsConnected()) ShowDisconnection();
}

bool PopupManagerUtil::ShowAdvantageLoginPopup(PopupAnswerHandler onClosed, bool autoLoadPlayerData,
                                               bool mayCoverOthers) {
    // The setting is only read here. False thus has two meanings, asked before or another popup in
    // the way, and `onClosed` isn't called in either case.
    if (GameSettings::GetInstance().Get(EGameSettings::ADVANTAGE_POPUP_ALREADY_DISPLAYED)) return false;
    return ShowLoginPopup({false, autoLoadPlayerData}, std::move(onClosed), mayCoverOthers);
}

bool PopupManagerUtil::ShowLoginRequiredPopup(PopupAnswerHandler onClosed, bool mayCoverOthers) {
    // Skips the setting that silences the plain offer, as the player can't go on without a login.
    // The save is loaded afterwards in any case.
    return ShowLoginPopup({true, true}, std::move(onClosed), mayCoverOthers);
}

std::int32_t PopupManagerUtil::ShowContactUsPopup(std::string_view titleKey, std::string_view contentKey,
                                                  std::string_view buttonKey) {
    constexpr std::string_view SECTION = ELocalizationName::POPUP;
    return IScreens::Current().ShowPopup(std::make_shared<ContactUsPopupData>(
        Localize(SECTION, titleKey), Localize(SECTION, contentKey), Localize(SECTION, buttonKey)));
}

std::int32_t PopupManagerUtil::ShowInviteFriendsPopup() {
    return IScreens::Current().ShowPopup(std::make_shared<InviteFriendsPopupData>());
}

std::int32_t PopupManagerUtil::ShowGraveyard(GraveyardPopupData::Read cards) {
    // `cards` runs when the popup appears, not here, so whatever it reads must still exist by
    // then.
    return IScreens::Current().ShowPopup(std::make_shared<GraveyardPopupData>(std::move(cards)));
}

std::int32_t PopupManagerUtil::ShowOption() {
    return IScreens::Current().ShowPopup(std::make_shared<OptionPopupData>());
}

}  // namespace driftpeak::project
