/*
 * Holds a dictionary in memory that is loaded from an AMF file and written back as a whole after a
 * change. An absent dictionary means that the store is closed: reading, saving or removing a
 * single value then only reports an error. So `Init` has to come first, and `Dispose` closes the
 * store again.
 */
#include "tovraToolKit/data/SharedObjectManager.hpp"

#include "platform/Runtime.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/files/FileSystem.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace tovra {

using platform::Value;

void SharedObjectManager::Init(const std::string& name) {
    const auto& files = platform::Runtime::Current().files;
    mPath = "settings/" + name + ".amf";
    // Set before reading, so that a missing file leaves an open, empty store.
    mValues = Dictionary();
    const auto content = files.Read(platform::Folder::STORAGE, mPath);
    if (!content) return;

    // The content is first read as a value of any kind, and only if that proves to be a dictionary
    // is it read as one.
    const auto stored = platform::ReadAmf(*content);
    if (stored && stored->TryGet<std::shared_ptr<platform::ValueDictionary>>()) {
        mValues = platform::ReadAmf<Dictionary>(*content);
        return;
    }
    Log::Report("SharedObjectManager/Init", "Unabled to read the SharedObject file", Log::ERROR, mPath);
    // Moves the unreadable file out of the way, as the next save writes to the same path.
    files.Rename(mPath, mPath + ".broken");
}

Value SharedObjectManager::GetValue(const std::string& key) const {
    if (!ReportUnlessOpen("SharedObjectManager/GetValue")) return nullptr;
    const auto found = mValues->find(key);
    // A stored null looks the same as a missing key.
    return found == mValues->end() ? nullptr : found->second;
}

// The copy is made by encoding the value and decoding it again. If that can't be decoded, null is
// stored under the key.
void SharedObjectManager::SaveValue(const std::string& key, const Value& value) {
    constexpr const char* OWNER = "SharedObjectManager/SaveValue";
    if (!ReportUnlessOpen(OWNER)) return;
    (*mValues)[key] = platform::ReadAmf(platform::WriteAmf(value)).value_or(nullptr);
    Save(OWNER);
}

void SharedObjectManager::RemoveValue(const std::string& key) {
    constexpr const char* OWNER = "SharedObjectManager/RemoveValue";
    if (!ReportUnlessOpen(OWNER)) return;
    mValues->erase(key);
    Save(OWNER);
}

void SharedObjectManager::RemoveAllValue() {
    mValues = Dictionary();
    Save("SharedObjectManager/RemoveAllValue");
}

void SharedObjectManager::Dispose() {
    mValues.reset();
    mPath.clear();
}

void SharedObjectManager::Save(const char* owner) {
    // There is no path before `Init` or after `Dispose`, and so nowhere to write.
    if (mPath.empty()) return;
    // The result arrives later, and `owner` is kept as a bare pointer, so callers must pass text
    // that lasts, such as a literal.
    const auto onWritten = [this, owner](bool isWritten) {
        if (isWritten)
            DispatchEvent(platform::Event(COMPLETE));
        else
            Log::Report(owner, "Unabled to write in the SharedObject file", Log::ERROR);
    };
    platform::Runtime::Current().files.WriteLater(mPath, platform::WriteAmf(*mValues), {this, onWritten});
}

bool SharedObjectManager::ReportUnlessOpen(const char* owner) const {
    if (!mValues) Log::Report(owner, "Unabled to read the SharedObject file", Log::ERROR);
    return mValues.has_value();
}

}  // namespace tovra
