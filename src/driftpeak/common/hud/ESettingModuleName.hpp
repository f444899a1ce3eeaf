// The two kinds of map, by the names that settings use for them.
#pragma once

#include <algorithm>
#include <cstdint>
#include <iterator>
#include <string_view>

namespace driftpeak::shared {

struct ESettingModuleName {
    std::string_view name;
    std::int32_t backgroundButtonOffsetX;  // where the settings' button begins, in pixels

    // Null if no map has the name.
    static constexpr const ESettingModuleName* GetSettingModuleNameByName(std::string_view name);
};
inline constexpr ESettingModuleName SETTING_MODULE_NAMES[] = {{"Story", 167}, {"World", 167}};
inline constexpr const ESettingModuleName& STORY_MAP = SETTING_MODULE_NAMES[0];
inline constexpr const ESettingModuleName& WORLD_MAP = SETTING_MODULE_NAMES[1];

constexpr const ESettingModuleName* ESettingModuleName::GetSettingModuleNameByName(std::string_view name) {
    const auto* const found = std::ranges::find(SETTING_MODULE_NAMES, name, &ESettingModuleName::name);
    return found == std::end(SETTING_MODULE_NAMES) ? nullptr : found;
}

}  // namespace driftpeak::shared
