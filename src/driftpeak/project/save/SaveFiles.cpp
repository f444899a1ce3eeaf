/*
 * Keeps the save in two files that take turns, and falls back to a single older file when neither
 * gives any data. Reading picks the file with the later time stamp and points `mNext` at the other
 * one. Writing stamps the data, fills that file and moves on to the next. `ReadLatest` therefore
 * has to come before the first `Write`, which would otherwise start with the first file, even if
 * that is the newer one.
 */
#include "driftpeak/project/save/SaveFiles.hpp"

#include <algorithm>
#include <cmath>

#include "driftpeak/project/save/VEXMJSONSaveUtil.hpp"
#include "platform/Runtime.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using platform::Folder;

namespace {

constexpr const char* PATHS[] = {"Data/JSONSave_A.sav", "Data/JSONSave_B.sav"};
constexpr const char* OLDER_FORM = "Data/PlayerInfo.sav";

const platform::FileSystem& Files() { return platform::Runtime::Current().files; }
double Now() { return std::floor(platform::Runtime::Current().clock.CalendarNow()); }

}  // namespace

std::shared_ptr<VEXMJSONData> SaveFiles::ReadLatest() {
    auto data = ReadCurrentForm();
    if (!data) data = ReadOlderForm();
    // The older file is there but gave no document. It is renamed now, as the next successful
    // `Write` deletes whatever has its old name.
    if (!data && Files().Exists(Folder::STORAGE, OLDER_FORM)) SetAside(OLDER_FORM);
    return data;
}

// Reads the file of an older version of the game. It isn't packed, and has other names around the same
// document.
std::shared_ptr<VEXMJSONData> SaveFiles::ReadOlderForm() {
    const auto bytes = Files().Read(Folder::STORAGE, OLDER_FORM);
    const auto value = bytes ? platform::ReadAmf(*bytes) : std::nullopt;
    const auto* const object = value ? value->TryGet<std::shared_ptr<platform::ValueObject>>() : nullptr;
    if (!object) return nullptr;
    const platform::Value* const document = (*object)->Find("PlayerData");
    const platform::Value* const user = (*object)->Find("FBId");
    const auto data = std::make_shared<VEXMJSONData>();
    data->saveJSON = document ? VEXMJSONSaveUtil::ToSave(*document) : nullptr;
    if (user && user->HasValue()) data->FBId = user->ToText();
    return data->saveJSON ? data : nullptr;
}

std::shared_ptr<VEXMJSONData> SaveFiles::ReadCurrentForm() {
    std::shared_ptr<VEXMJSONData> latest;
    mNext = 0;
    for (int i = 0; i < COUNT; ++i) {
        const auto bytes = Files().Read(Folder::STORAGE, PATHS[i]);
        const auto data = bytes ? VEXMJSONSaveUtil::UnpackData(*bytes) : nullptr;
        // A file that is there and can't be read is set aside, too, as the next write would replace it.
        if (!data && Files().Exists(Folder::STORAGE, PATHS[i])) SetAside(PATHS[i]);
        // With equal stamps the later entry of `PATHS` wins, since only a smaller stamp is
        // skipped.
        if (!data || (latest && data->TimeStamp < latest->TimeStamp)) continue;
        latest = data;
        // With stamps 500 and 400, the first file sets this to 1 and the second is skipped, so the
        // next write replaces the 400.
        mNext = (i + 1) % COUNT;
    }
    if (latest) mLastTimeStamp = latest->TimeStamp;
    return latest;
}

bool SaveFiles::Write(const std::shared_ptr<VEXMJSONData>& data) {
    // The time must rise, even if the device's clock has been set back.
    data->TimeStamp = std::max(Now(), mLastTimeStamp + 1);
    // A failure returns before `mNext` and `mLastTimeStamp` change, so another try goes to the
    // same file.
    if (!Files().Write(PATHS[mNext], VEXMJSONSaveUtil::Pack(data))) return false;
    // If the last stamp was 900 and the clock now says 700, the data got 901 and still counts as
    // the newer.
    mLastTimeStamp = data->TimeStamp;
    mNext = (mNext + 1) % COUNT;
    // Only now does the current form hold the state, so the older file must not go any earlier.
    Files().Delete(OLDER_FORM);
    return true;
}

void SaveFiles::Delete() {
    for (const char* const path : PATHS) Files().Delete(path);
    Files().Delete(OLDER_FORM);
}

void SaveFiles::SetAside() {
    for (const char* const path : PATHS)
        if (Files().Exists(Folder::STORAGE, path)) SetAside(path);
    if (Files().Exists(Folder::STORAGE, OLDER_FORM)) SetAside(OLDER_FORM);
}

void SaveFiles::SetAside(const std::string& path) {
    const std::string newPath = path + "." + std::to_string(static_cast<std::int64_t>(Now())) + ".old";
    const bool isDone = Files().Rename(path, newPath);
    tovra::Log::Report(
        "SaveFiles::SetAside",
        isDone ? "\"" + path + "\" is kept as \"" + newPath + "\"." : "\"" + path + "\" can't be renamed.",
        tovra::Log::ERROR);
}

}  // namespace driftpeak::project
