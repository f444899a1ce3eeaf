/*
 * Keeps a login in two places under the same store name: the record in a shared object, the
 * password in the protected store. The header's templates turn a login into bytes and back and
 * join the two parts again.
 */
#include "driftpeak/core/player/SavedLogin.hpp"

#include "platform/Runtime.hpp"
#include "platform/crypto/ProtectedStore.hpp"
#include "tovraToolKit/data/SharedObjectManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

namespace {

constexpr const char* KEY = "player";

platform::ProtectedStore Secrets() { return {platform::Runtime::Current().files, "settings/logins"}; }

std::shared_ptr<tovra::SharedObjectManager> Open(const std::string& storeName) {
    auto store = platform::Make<tovra::SharedObjectManager>();
    store->Init(storeName);
    return store;
}

}  // namespace

platform::ByteArray SavedLogin::ReadRecord() const {
    const platform::Value record = Open(mStoreName)->GetValue(KEY);
    // A value that is absent or of another type gives an empty array instead of an error.
    const auto* const bytes = record.TryGet<std::shared_ptr<platform::ByteArray>>();
    return bytes ? **bytes : platform::ByteArray();
}

std::string SavedLogin::ReadPassword() const { return Secrets().Get(mStoreName).value_or(""); }

void SavedLogin::Write(const platform::ByteArray& record, const std::string& password) const {
    // The password goes first: if that fails, the new record isn't written without it.
    if (!Secrets().Set(mStoreName, password))
        return tovra::Log::Report("SavedLogin::Write", "The password can't be stored.", tovra::Log::ERROR);
    Open(mStoreName)->SaveValue(KEY, std::make_shared<platform::ByteArray>(record));
}

void SavedLogin::Clear() const {
    Secrets().Remove(mStoreName);
    Open(mStoreName)->RemoveAllValue();
}

}  // namespace driftpeak::core
