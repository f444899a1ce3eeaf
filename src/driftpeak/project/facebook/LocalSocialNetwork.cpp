/*
 * Plays the part of a social network on the device alone. The people are read once, at creation;
 * `Login` finds or makes the player's user, stores its number as the session and turns the listed
 * friends into an account. `Restore` is the same login, provided a session is there. Nothing here
 * waits: handlers are called before the method returns.
 */
#include "driftpeak/project/facebook/LocalSocialNetwork.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/crypto/ProtectedStore.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace driftpeak::project {

namespace {

// `FacebookMobile` uses the same key in the same store for its access token. Here the value is the
// player's number.
constexpr const char* SESSION = "token";
// Marks a session which the player has ended. It differs from a missing one: see `FindPlayer`.
constexpr const char* LOGGED_OUT = "";

platform::ProtectedStore Session() { return {platform::Runtime::Current().files, "settings/diskCache"}; }

// A random number for the player: higher than those of the friends, and small enough to be exact as a real.
std::string DrawNumber() { return platform::NumberToText(tovra::Random().Integer(1'000'000, 2'000'000'000)); }

std::optional<std::string> NumberInSave() {
    auto* const avatars = common::FindManager<AvatarManagerKX>();
    const auto avatar =
        avatars ? avatars->CacheLogic().GetAvatarById(avatars->GetSelectedAvatarId()) : nullptr;
    // A number of zero or less means that the save has none.
    if (!avatar || !(avatar->externalId > 0)) return std::nullopt;
    return platform::NumberToText(avatar->externalId);
}

// The player's user. Their save goes by its number, which must outlast lost settings and a lost session.
FBUserBO FindPlayer() {
    // The sources are tried in order: the settings, the session, the save, and at last a new
    // number.
    if (const auto known = FBUserBO::From(GameSettings::GetInstance().Get(EGameSettings::FACEBOOK_USER)))
        return *known;
    std::optional<std::string> number = Session().Get(SESSION);
    // The save is asked only if the session is missing. After a logout the marker is there
    // instead, so once the settings are gone too, the next login draws a new number rather than
    // taking up the old one.
    if (!number) number = NumberInSave();
    if (!number || *number == LOGGED_OUT) number = DrawNumber();
    // The number serves as identity and as part of the name: 1234567 becomes "Player 1234567".
    return {*number, "Player " + *number, "Player", *number};
}

}  // namespace

void LocalSocialNetwork::OnCreated() {
    Object::OnCreated();
    mPeople = ReadLocalPeople(platform::Runtime::Current().files);
}

bool LocalSocialNetwork::HasStoredSession() const {
    return Session().Get(SESSION).value_or(LOGGED_OUT) != LOGGED_OUT;
}

void LocalSocialNetwork::Login(AccountHandler onAccount) {
    Account account{.user = FindPlayer()};
    // Also overwrites the marker of an earlier logout, so `HasStoredSession` holds again by the
    // time the handler runs.
    Session().Set(SESSION, account.user.uid);
    for (const LocalPerson& person : mPeople) {
        if (!person.isFriend) continue;
        // The fields about duels and help keep their defaults, since this network knows nothing of
        // them.
        const auto& added = account.friends.emplace_back(std::make_shared<FriendData>());
        added->ExternalId = person.user.uid;
        added->FirstName = person.user.first_name;
        added->Name = person.user.name;
        added->IsAppUser = person.plays;
    }
    onAccount(account, false);
}

void LocalSocialNetwork::Restore(AccountHandler onAccount) {
    if (!HasStoredSession()) return onAccount(std::nullopt, true);
    Login(std::move(onAccount));
}

void LocalSocialNetwork::Logout(platform::Callback<void()> onDone) {
    // Writes the marker instead of removing the entry, because `FindPlayer` would take a missing
    // session for a lost one and go back to the number in the save.
    Session().Set(SESSION, LOGGED_OUT);
    onDone();
}

// Null if nobody has this number. The pointer leads into `mPeople`, so it holds as long as that
// list is left unchanged.
const LocalPerson* LocalSocialNetwork::FindPerson(const std::string& uid) const {
    const auto found =
        std::ranges::find(mPeople, uid, [](const LocalPerson& person) { return person.user.uid; });
    return found == mPeople.end() ? nullptr : &*found;
}

void LocalSocialNetwork::FindUser(const std::string& uid, IFacebookManagerMobile::UserHandler onUser) {
    const LocalPerson* const person = FindPerson(uid);
    onUser(person ? person->user : FBUserBO());
}

std::string LocalSocialNetwork::PictureName(const std::string& uid) const {
    const LocalPerson* const person = FindPerson(uid);
    return person ? person->picture : "";
}

}  // namespace driftpeak::project
