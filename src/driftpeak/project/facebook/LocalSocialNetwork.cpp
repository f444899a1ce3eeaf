#include "driftpeak/project/facebook/LocalSocialNetwork.hpp"

#include <algorithm>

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

FBUserBO CreateUser() {
    // Beyond the friends' numbers, and exact as a real.
    const std::string number = platform::NumberToText(tovra::Random().Integer(1'000'000, 2'000'000'000));
    return {number, "Player " + number, "Player", number};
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

bool LocalSocialNetwork::HasStoredSession() const { return Session().Get(SESSION).has_value(); }

void LocalSocialNetwork::Login(AccountHandler onAccount) {
    const auto known = FBUserBO::From(GameSettings::GetInstance().Get(EGameSettings::FACEBOOK_USER));
    Account account{.user = known ? *known : CreateUser()};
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
    Session().Remove(SESSION);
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
