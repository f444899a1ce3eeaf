#include "driftpeak/project/facebook/LocalSocialNetwork.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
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
constexpr const char* LOGGED_OUT = "";

platform::ProtectedStore Session() { return {platform::Runtime::Current().files, "settings/diskCache"}; }

// A random number for the player: higher than those of the friends, and small enough to be exact as a real.
std::string DrawNumber() { return platform::NumberToText(tovra::Random().Integer(1'000'000, 2'000'000'000)); }

std::optional<std::string> NumberInSave() {
    auto* const avatars = common::FindManager<AvatarManagerKX>();
    const auto avatar =
        avatars ? avatars->CacheLogic().GetAvatarById(avatars->GetSelectedAvatarId()) : nullptr;
    if (!avatar || !(avatar->externalId > 0)) return std::nullopt;
    return platform::NumberToText(avatar->externalId);
}

// The player's user. Their save goes by its number, which must outlast lost settings and a lost session.
FBUserBO FindPlayer() {
    if (const auto known = FBUserBO::From(GameSettings::GetInstance().Get(EGameSettings::FACEBOOK_USER)))
        return *known;
    std::optional<std::string> number = Session().Get(SESSION);
    if (!number) number = NumberInSave();
    if (!number || *number == LOGGED_OUT) number = DrawNumber();
    return {*number, "Player " + *number, "Player", *number};
}

std::vector<Value> ReadPeople() {
    const auto content = platform::Runtime::Current().files.Read(platform::Folder::APPLICATION, FRIENDS_PATH);
    const auto json =
        content ? platform::ParseJson({reinterpret_cast<const char*>(content->data()), content->size()})
                : std::nullopt;
    if (const auto* const list = json ? json->TryGet<std::shared_ptr<ValueArray>>() : nullptr)
        return (*list)->elements;
    tovra::Log::Report("LocalSocialNetwork/ReadPeople", std::string(FRIENDS_PATH) + " can't be read.",
                       tovra::Log::ERROR);
    return {};
}

}  // namespace

void LocalSocialNetwork::OnCreated() {
    Object::OnCreated();
    for (const Value& value : ReadPeople()) {
        const auto user = FBUserBO::From(value);
        if (!user) continue;
        const auto text = [&](std::string_view name) {
            const Value* const member = (*value.TryGet<std::shared_ptr<ValueObject>>())->Find(name);
            return member ? member->ToText() : "";
        };
        mPeople.push_back({*user, text("picture"), text("deck")});
    }
}

bool LocalSocialNetwork::HasStoredSession() const {
    return Session().Get(SESSION).value_or(LOGGED_OUT) != LOGGED_OUT;
}

void LocalSocialNetwork::Login(AccountHandler onAccount) {
    Account account{.user = FindPlayer()};
    Session().Set(SESSION, account.user.uid);
    for (const Person& person : mPeople) {
        const auto& added = account.friends.emplace_back(std::make_shared<FriendData>());
        added->ExternalId = person.user.uid;
        added->FirstName = person.user.first_name;
        added->Name = person.user.name;
        added->IsAppUser = !person.deck.empty();
    }
    onAccount(account);
}

void LocalSocialNetwork::Restore(AccountHandler onAccount) {
    if (!HasStoredSession()) return onAccount(std::nullopt);
    Login(std::move(onAccount));
}

void LocalSocialNetwork::Logout(platform::Callback<void()> onDone) {
    Session().Set(SESSION, LOGGED_OUT);
    onDone();
}

const LocalSocialNetwork::Person* LocalSocialNetwork::FindPerson(const std::string& uid) const {
    const auto found = std::ranges::find(mPeople, uid, [](const Person& person) { return person.user.uid; });
    return found == mPeople.end() ? nullptr : &*found;
}

void LocalSocialNetwork::FindUser(const std::string& uid, IFacebookManagerMobile::UserHandler onUser) {
    const Person* const person = FindPerson(uid);
    onUser(person ? person->user : FBUserBO());
}

std::string LocalSocialNetwork::PictureName(const std::string& uid) const {
    const Person* const person = FindPerson(uid);
    return person ? person->picture : "";
}

std::string LocalSocialNetwork::DeckOf(const std::string& uid) const {
    const Person* const person = FindPerson(uid);
    return person ? person->deck : "";
}

}  // namespace driftpeak::project
