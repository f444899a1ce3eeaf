/*
 * Holds the settings as named values in memory and stores them together as one object on the
 * device. Setters change the memory at once and ask for a delayed write. Getters read the memory
 * and fall back to the setting's own default, so they work even before loading. Loading replaces
 * everything in memory, and a change still waiting to be written is dropped.
 */
#include "driftpeak/project/settings/GameSettings.hpp"

#include "common/core/engine/EGameEnvironments.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/MainLoop.hpp"
#include "tovraToolKit/data/SharedObjectManager.hpp"

namespace driftpeak::project {

using platform::Value;
using platform::ValueObject;

namespace {

constexpr const char* OPTION_OBJECT_NAME = "vex_settings_object";
constexpr const char* SHARED_OBJECT_DATE_NAME = "vex_settings_date";
constexpr double SAVE_DELAY = 500;

// Each environment has a store of its own. Without an environment, the name becomes
// "vex_settings_so__".
std::shared_ptr<tovra::SharedObjectManager> OpenStore() {
    const auto environment = common::GetGameEnvironment();
    const auto store = platform::Make<tovra::SharedObjectManager>();
    store->Init("vex_settings_so_" + std::string(environment ? common::NameOf(*environment) : "") + "_");
    return store;
}

// Makes a new object or list at each call, so that no two settings share one.
Value MakeUnset(EUnset kind) {
    if (kind == EUnset::EMPTY_OBJECT) return std::make_shared<ValueObject>();
    if (kind == EUnset::EMPTY_LIST) return std::make_shared<platform::ValueArray>();
    return nullptr;
}

template <class T>
Value DefaultOf(const Setting<T>& setting) {
    if constexpr (std::same_as<T, std::string_view>)
        return std::string(setting.defaultValue);
    else if constexpr (std::same_as<T, EUnset>)
        return MakeUnset(setting.defaultValue);
    else
        return setting.defaultValue;
}

// False for settings that came from another device, with a backup. Settings that name no installation stay.
bool IsOfThisInstallation(tovra::SharedObjectManager& store) {
    const std::string& current = platform::Runtime::Current().installation;
    const Value known = store.GetValue(SHARED_OBJECT_DATE_NAME);
    if (current.empty() || known.ToText() == current) return true;
    // Noted before the answer is given, so that the next start passes the check above. A store
    // without a note is adopted with its settings; one that named another installation gives
    // false, and the caller resets it.
    store.SaveValue(SHARED_OBJECT_DATE_NAME, current);
    return !known.HasValue();
}

}  // namespace

GameSettings& GameSettings::GetInstance() {
    static const auto instance = platform::Make<GameSettings>();
    return *instance;
}

void GameSettings::LoadFromSharedObject() {
    mValues.clear();
    // A Save that is still scheduled finds this flag down and does nothing.
    mIsSavePending = false;
    const auto store = OpenStore();
    if (!IsOfThisInstallation(*store)) return LoadDefaults();
    const Value stored = store->GetValue(OPTION_OBJECT_NAME);
    const auto* const object = stored.TryGet<std::shared_ptr<ValueObject>>();
    if (!object) return LoadDefaults();
    // Goes by the settings in ALL, not by what is stored. Other stored names aren't loaded, and
    // the next Save drops them, as it writes a new object.
    const auto load = [&](const auto& setting) {
        const Value* const value = (*object)->Find(setting.name);
        mValues.emplace(setting.name, value ? *value : DefaultOf(setting));
    };
    std::apply([&](const auto&... settings) { (load(settings), ...); }, EGameSettings::ALL);
}

void GameSettings::LoadDefaults() {
    mValues.clear();
    std::apply(
        [this](const auto&... settings) { (mValues.emplace(settings.name, DefaultOf(settings)), ...); },
        EGameSettings::ALL);
    // Without this flag, Save would return before writing the defaults.
    mIsSavePending = true;
    Save();
}

void GameSettings::Save() {
    if (!std::exchange(mIsSavePending, false)) return;
    const auto object = std::make_shared<ValueObject>();
    for (const auto& [name, value] : mValues) object->Set(name, value);
    OpenStore()->SaveValue(OPTION_OBJECT_NAME, object);
}

void GameSettings::SetValue(std::string_view name, Value value) {
    mValues.insert_or_assign(std::string(name), std::move(value));
    // Only the first change schedules a write: changes at 0, 200 and 400 ms are written together
    // at 500. A direct Save doesn't cancel the scheduled call, which may then write a newer change
    // after less than the full delay.
    if (std::exchange(mIsSavePending, true)) return;
    platform::Runtime::Current().loop.CallLater(SAVE_DELAY, {this, &GameSettings::Save});
}

const Value* GameSettings::Find(std::string_view name) const {
    const auto found = mValues.find(name);
    return found == mValues.end() ? nullptr : &found->second;
}

bool GameSettings::Get(const Setting<bool>& setting) const {
    const Value* const value = Find(setting.name);
    return value ? value->ToBool() : setting.defaultValue;
}
std::int32_t GameSettings::Get(const Setting<std::int32_t>& setting) const {
    const Value* const value = Find(setting.name);
    return value ? value->ToInt() : setting.defaultValue;
}
double GameSettings::Get(const Setting<double>& setting) const {
    const Value* const value = Find(setting.name);
    return value ? value->ToNumber() : setting.defaultValue;
}
std::string GameSettings::Get(const Setting<std::string_view>& setting) const {
    const Value* const value = Find(setting.name);
    return value ? value->ToText() : std::string(setting.defaultValue);
}
// If the name is missing from mValues, an object or list returned here is a fresh one that the
// settings don't hold. Changes to it are kept only if it is passed to Set.
Value GameSettings::Get(const Setting<EUnset>& setting) const {
    const Value* const value = Find(setting.name);
    return value ? *value : DefaultOf(setting);
}

}  // namespace driftpeak::project
