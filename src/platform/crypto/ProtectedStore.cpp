/*
 * Keeps a map of names and secrets as CBOR, sealed in one file. Each change loads the whole map,
 * alters it and saves it again, with no copy kept in memory between calls. `Load` must come before
 * `Save`: it moves a file that can't be opened out of the way before `Save` writes over its path.
 */
#include "platform/crypto/ProtectedStore.hpp"

#include <nlohmann/json.hpp>
#include <span>

#include "platform/base/Trace.hpp"
#include "platform/crypto/Random.hpp"
#include "platform/crypto/Seal.hpp"
#include "platform/files/FileSystem.hpp"

namespace platform {

namespace {

// The bytes must number at least `SEAL_KEY_SIZE`; `ReadKey` and `Save` see to that.
std::span<const std::byte, SEAL_KEY_SIZE> AsKey(const ByteArray& bytes) {
    return std::span(bytes).first<SEAL_KEY_SIZE>();
}

}  // namespace

std::optional<std::string> ProtectedStore::Get(const std::string& name) const {
    const Secrets secrets = Load();
    const auto found = secrets.find(name);
    return found == secrets.end() ? std::nullopt : std::optional(found->second);
}

bool ProtectedStore::Set(const std::string& name, std::string secret) {
    Secrets secrets = Load();
    secrets[name] = std::move(secret);
    return Save(secrets);
}

bool ProtectedStore::Remove(const std::string& name) {
    Secrets secrets = Load();
    // A name that isn't there counts as removed, and nothing is written.
    return secrets.erase(name) == 0 || Save(secrets);
}

std::optional<ByteArray> ProtectedStore::ReadKey() const {
    auto key = mFiles.Read(Folder::STORAGE, mPath + ".key");
    return key && key->size() == SEAL_KEY_SIZE ? std::move(key) : std::nullopt;
}

ProtectedStore::Secrets ProtectedStore::Load() const {
    const auto sealed = mFiles.Read(Folder::STORAGE, mPath);
    if (!sealed) return {};
    const auto key = ReadKey();
    if (const auto content = key ? Unseal(AsKey(*key), *sealed) : std::nullopt)
        return nlohmann::json::from_cbor(*content).get<Secrets>();
    Trace("ERROR - ProtectedStore --> \"" + mPath + "\" can't be opened; it is set aside as \"" + mPath +
          ".damaged\"");
    // Happens even in a mere `Get`. The next call finds no file and starts with an empty store.
    mFiles.Rename(mPath, mPath + ".damaged");
    return {};
}

bool ProtectedStore::Save(const Secrets& secrets) const {
    auto key = ReadKey();
    if (!key) {
        key = MakeSecureRandomBytes(SEAL_KEY_SIZE);
        // The key is written before anything is sealed under it: if this fails, no store is left
        // behind that nobody can open.
        if (!mFiles.Write(mPath + ".key", *key)) return false;
    }
    const std::vector<std::uint8_t> content = nlohmann::json::to_cbor(secrets);
    return mFiles.Write(mPath, Seal(AsKey(*key), std::as_bytes(std::span(content))));
}

}  // namespace platform
