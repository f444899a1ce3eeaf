/*
 * Offers other domains a static front to the login: a test of the connection, the popup that
 * compares two saves, and access to the VEXMLoginImpl that does the connecting. It holds no state
 * itself, but reads the channel, the social network's number and the saves afresh at each call.
 */
#include "driftpeak/project/login/VEXMLogin.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/save/SyncPopupData.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::project {

using common::ManagerA;

VEXMLoginImpl& VEXMLogin::Flow() { return ManagerA::Provide<VEXMLoginImpl>(); }

bool VEXMLogin::IsConnected() {
    const auto& channel = ManagerA::EngineCom;
    // Needs both a known user and a live channel. The channel is tested for null first, so the
    // question may be asked before there is one.
    return IFacebookManagerMobile::OwnNumber() > 0 && channel && channel->IsConnected();
}

std::int32_t VEXMLogin::DisplaySyncPopup(PopupAnswerHandler onClosed) {
    const auto text = [](std::string_view key) { return Localize(ELocalizationName::LOGIN, key); };
    const auto data = std::make_shared<SyncPopupData>();
    data->Title = text("login_sync_title");
    data->Text = text("login_sync_text");
    data->TextSaveServer = text("login_sync_save_server");
    data->TextSaveDevice = text("login_sync_save_device");
    data->TextDateServer = text("login_sync_date_server");
    data->TextDateDevice = text("login_sync_date_device");
    data->TextNoDateFound = text("login_sync_no_date_found");
    // Without a save from the server, DataServer is left untouched, while DataDevice is filled in
    // any case.
    if (const auto& serverSave = VEXMData::Store().ServerJSONSave())
        data->DataServer = VEXMProgressData::FromJSONSave(*serverSave);
    data->DataDevice = VEXMProgressData::FromJSONSave(VEXMData::CurrentSave());
    return IScreens::Current().ShowPopup(data, std::move(onClosed), false);
}

}  // namespace driftpeak::project
