#include "driftpeak/project/popup/PopupManagerUtil.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::project {

namespace {

template <class Data>
bool IsOpen() {
    return std::ranges::any_of(IScreens::Current().OpenPopups(), [](const IScreens::OpenPopup& popup) {
        return dynamic_cast<const Data*>(popup.data.get()) != nullptr;
    });
}

// Once is enough, however many notice it.
void ShowLoginWarning(std::string_view titleKey, std::string_view textKey) {
    if (IsOpen<LoginWarningPopupData>()) return;
    constexpr std::string_view SECTION = ELocalizationName::LOGIN;
    IScreens::Current().ShowPopup(
        std::make_shared<LoginWarningPopupData>(Localize(SECTION, titleKey), Localize(SECTION, textKey)),
        nullptr, false);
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

std::int32_t PopupManagerUtil::ShowLoading(double alpha, std::string text) {
    const auto data = std::make_shared<LoadingBlockerPopupData>();
    data->blockerAlpha = alpha;
    data->loadingText =
        text.empty() ? Localize(ELocalizationName::POPUP, "popup_loading_text") : std::move(text);
    return IScreens::Current().ShowPopup(data, nullptr, false);
}

void PopupManagerUtil::ShowConnectionWarningPopup() {
    if (common::ManagerA::EngineCom->IsConnected())
        ShowDisconnectionWarning();
    else
        ShowLoginWarning("login_connection_title", "login_connection_text");
}

void PopupManagerUtil::ShowDisconnectionWarning() {
    ShowLoginWarning("login_disconnection_title", "login_disconnection_text");
}

}  // namespace driftpeak::project
