#include "driftpeak/project/facebook/LocalSocialNetwork.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/crypto/ProtectedStore.hpp"
#include "platform/data/Json.hpp"
#include "platform/files/FileSystem.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::project {

using platform::Value;
using platform::ValueArray;
using platform::ValueObject;

namespace {

constexpr const char* FRIENDS_PATH = "config/friends.json";
constexpr const char* SESSION = "token";

platform::ProtectedStore Session() { return {platform::Runtime::Current().files, "settings/diskCache"}; }

std::string GetText(const ValueObject& object, std::string_view name) {
    const Value* const value = object.Find(name);
    return value ? value->ToText() : "";
}

std::optional<FBUserBO> ReadUser() {
    const Value setting = GameSettings::GetInstance().Get(EGameSettings::FACEBOOK_USER);
    const auto* const user = setting.TryGet<std::shared_ptr<ValueObject>>();
    if (!user) return std::nullopt;
    return FBUserBO{GetText(**user, "uid"), GetText(**user, "name"), GetText(**user, "first_name"),
                    GetText(**user, "last_name")};
}

void WriteUser(const FBUserBO& user) {
    const auto object = std::make_shared<ValueObject>();
    object->Set("uid", user.uid);
    object->Set("name", user.name);
    object->Set("first_name", user.first_name);
    object->Set("last_name", user.last_name);
    GameSettings::GetInstance().Set(EGameSettings::FACEBOOK_USER, object);
}

FBUserBO CreateUser() {
    // Beyond the friends' numbers, and exact as a real.
    const double number = tovra::Random().Integer(1'000'000, 2'000'000'000);
    return {platform::NumberToText(number), "Player " + platform::NumberToText(number), "Player",
            platform::NumberToText(number)};
}

std::vector<std::shared_ptr<FriendData>> ReadFriends() {
    const auto content = platform::Runtime::Current().files.Read(platform::Folder::APPLICATION, FRIENDS_PATH);
    const auto json =
        content ? platform::ParseJson({reinterpret_cast<const char*>(content->data()), content->size()})
                : std::nullopt;
    const auto* const list = json ? json->TryGet<std::shared_ptr<ValueArray>>() : nullptr;
    std::vector<std::shared_ptr<FriendData>> friends;
    if (!list) {
        tovra::Log::Report("LocalSocialNetwork/ReadFriends", std::string(FRIENDS_PATH) + " can't be read.",
                           tovra::Log::ERROR);
        return friends;
    }
    for (const Value& value : (*list)->elements) {
        const auto* const source = value.TryGet<std::shared_ptr<ValueObject>>();
        if (!source) continue;
        const auto& added = friends.emplace_back(std::make_shared<FriendData>());
        added->ExternalId = GetText(**source, "uid");
        added->FirstName = GetText(**source, "first_name");
        added->Name = added->FirstName + ' ' + GetText(**source, "last_name");
        added->IsAppUser = true;
    }
    return friends;
}

void NameAvatar(const FBUserBO& user) {
    const auto* const avatars = common::FindManager<AvatarManagerKX>();
    const auto avatar = avatars ? avatars->GetSelectedAvatarAMF() : nullptr;
    if (!avatar) return;
    avatar->name = avatar->avatarPlayerName = user.name;
    avatar->externalId = platform::TextToNumber(user.uid);
    avatar->externalTypeId = core::ExternalTypes::FACEBOOK;
}

}  // namespace

bool LocalSocialNetwork::HasStoredSession() const { return Session().Get(SESSION).has_value(); }

void LocalSocialNetwork::Login() {
    if (!mIsLoggedIn) StartSession();
    Tell(FacebookManagerEvent::LOGIN_COMPLETE);
}

void LocalSocialNetwork::InitFacebook() {
    if (!HasStoredSession()) return Tell(FacebookManagerEvent::LOGIN_FAILED);
    Login();
}

void LocalSocialNetwork::StartSession() {
    mOwnUser = ReadUser();
    if (!mOwnUser) mOwnUser = CreateUser();
    WriteUser(*mOwnUser);
    Session().Set(SESSION, mOwnUser->uid);
    mIsLoggedIn = true;
    NameAvatar(*mOwnUser);
    mFriends = ReadFriends();
}

void LocalSocialNetwork::Logout() {
    Session().Remove(SESSION);
    mIsLoggedIn = false;
    Tell(FacebookManagerEvent::LOGOUT_COMPLETE);
}

void LocalSocialNetwork::LoadSettings() {
    mOwnUser = ReadUser();
    auto& saved = VEXMData::CurrentSave().duelGroundFriendData;
    if (mFriends.empty())
        for (const auto& [id, known] : saved)
            if (known && known->IsAppUser) mFriends.push_back(known);
    for (const auto& player : mFriends) {
        auto& record = saved[player->ExternalId];
        if (record) {
            player->DueledCount = record->DueledCount;
            player->FightResult = record->FightResult;
            player->CountDownEnd = record->CountDownEnd;
            player->LastHelpUsed = record->LastHelpUsed;
        }
        record = player;
    }
}

}  // namespace driftpeak::project
