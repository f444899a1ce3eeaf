/*
 * Keeps the newest version and the packages' host, and compares the dates of the device's and the
 * server's saves. CheckSavedDateServer starts a timer and asks the server;
 * OnGetLastSavedDateResponse takes the still running timer as the sign that a comparison is
 * wanted. Without it, the answer only stores the date and sends SAVE_DATE_RETREIVED. The device's
 * date comes from SetLastSaveDateDevice, so it has to be set before the answer arrives to count.
 */
#include "driftpeak/project/player/PlayerManagerKX.hpp"

#include <boost/algorithm/string/split.hpp>
#include <cmath>

#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/player/PlayerManagerDalMobile.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

namespace {

constexpr const char* PLATFORM_KEY = "desktop";
constexpr double SAVE_TIME_TRESHOLD = 5000;
constexpr double CHECK_TIME_OUT = 5000;

// Finds this platform's version in a list. Nothing if the server names no version, or none for the platform.
std::optional<std::string> ParseVersion(const std::string& text) {
    if (text.empty()) return std::nullopt;
    // Without a separator, the text is one version for all platforms and is returned as it stands.
    if (text.find('~') == text.npos) return text;
    std::vector<std::string> entries;
    boost::split(entries, text, [](char character) { return character == '~'; });
    for (const std::string& entry : entries) {
        const std::size_t begin = entry.find('=');
        if (entry.find(PLATFORM_KEY) == entry.npos || begin == entry.npos) continue;
        // In "desktop=1.2.0~ios=1.3.2" the first entry has its sign at 7, and the value starts at
        // 8. With no second sign, the length becomes huge and substr cuts it at the end of the
        // entry, giving "1.2.0".
        return entry.substr(begin + 1, entry.find('=', begin + 1) - begin - 1);
    }
    return std::nullopt;
}

}  // namespace

std::shared_ptr<core::PlayerManagerDal> PlayerManagerKX::CreateDal() {
    return platform::Make<PlayerManagerDalMobile>(*this);
}

void PlayerManagerKX::OnCreated() {
    PlayerManager::OnCreated();
    // It runs once with an empty callback, as only its running state is used. Both the check and
    // the answer dereference it, so this must come before them.
    mCheck = platform::Make<platform::Timer>(CHECK_TIME_OUT, 1, platform::Callback<void()>());
}

void PlayerManagerKX::OnConnectionLost() {
    constexpr std::int32_t NO_SEED = -1;
    SetSession(std::nullopt, NO_SEED);
}

void PlayerManagerKX::OnGetVersionResponse(GetVersionResponse& response) {
    // A refused answer leaves the earlier version and host in place.
    if (!IsAccepted(response, PlayerEventKX::GET_APP_VERSION)) return;
    mAppVersion = ParseVersion(response.version);
    mPackageUrlServer = response.cdn;
    DispatchPlayerEvent(PlayerEventKX::GET_APP_VERSION);
}

// --- The dates of the saves ---

bool PlayerManagerKX::DoSaveTimesFit(platform::Date a, platform::Date b) {
    // The limit itself still fits: times of 10000 and 15000 belong together, 10000 and 15001
    // don't.
    return std::abs(a.time - b.time) <= SAVE_TIME_TRESHOLD;
}

void PlayerManagerKX::CheckSavedDateServer() {
    // A second call during a check sends no further request.
    if (mCheck->IsRunning()) return;
    // Started before the request goes out, so that even an immediate answer finds it running.
    mCheck->Restart();
    GetLastSavedDateServer();
}

void PlayerManagerKX::GetLastSavedDateServer() {
    const FBUserBO* const user = IFacebookManagerMobile::FindOwnUser();
    if (!user)
        return tovra::Log::Report(
            "com.ziruvurizor.driftpeak.project.player.PlayerManagerKX::GetLastSavedDate",
            "No facebook user selected. Something went wrong. Check your code.", tovra::Log::ERROR);
    GetLastSavedDateRequest request;
    request.externalId = platform::TextToNumber(user->uid);
    Dal().DoAmfRequest(request);
}

void PlayerManagerKX::OnGetLastSavedDateResponse(GetLastSavedDateResponse& response) {
    // Must be read before Stop, which would clear it. For an answer after the time-out it is
    // false, so the date is stored but no verdict is sent.
    const bool isChecking = mCheck->IsRunning();
    // Stopping before the validation lets a failed answer end the check too, and a new one can
    // start at once.
    mCheck->Stop();
    if (!ValidateResponse(response)) return;
    mLastSaveDateServer = response.lastSavedDate;
    DispatchEvent(platform::Event(PlayerEventKX::SAVE_DATE_RETREIVED));
    if (!isChecking) return;
    // If either side has no date, there is nothing to compare and the saves count as synced. The
    // tests also keep an empty optional from being dereferenced.
    const bool areSynced = !mLastSaveDateDevice || !mLastSaveDateServer ||
                           DoSaveTimesFit(*mLastSaveDateDevice, *mLastSaveDateServer);
    DispatchEvent(
        platform::Event(areSynced ? PlayerEventKX::SAVE_DATE_SYNCED : PlayerEventKX::SAVE_DATE_UNSYNCED));
}

}  // namespace driftpeak::project
