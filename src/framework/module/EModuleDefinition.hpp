// The modules of a game that is built on this framework: screens and panels, each with code, pictures and
// texts of its own. A game defines each of them once, as a constant:
//
//     const EModuleDefinition YARD("Yard", "module/yard.qmv", "com.example.yard::YardModule");
#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <vector>

#include "common/core/enumeration/EnumRow.hpp"

namespace framework {

// The types of the analytic events under which a module's times are reported.
struct ReportingSetting {
    static constexpr std::int32_t NONE = std::numeric_limits<std::int32_t>::min();

    std::int32_t moduleLoading = NONE;  // how long it took to load and start
    std::int32_t moduleDisplay = NONE;  // how long it was shown

    std::string ToText() const;
};

class EModuleDefinition {
public:
    EModuleDefinition(std::string name, std::string path, std::string classPath,
                      std::optional<ReportingSetting> reporting = std::nullopt);
    EModuleDefinition(const EModuleDefinition&) = delete;
    EModuleDefinition& operator=(const EModuleDefinition&) = delete;

    // Null if there is none.
    static const EModuleDefinition* GetModuleDefinitionById(std::int32_t id);
    // All definitions, in the order in which they were made.
    static const std::vector<const EModuleDefinition*>& GetDefinitionList();

    std::int32_t Id() const { return mId; }
    // Also names the configuration's switch, in section "moduleManager", for the report of its loading time.
    const std::string& Name() const { return mName; }
    const std::string& Path() const { return mPath; }
    // The name of the module's class, by which the module manager makes it.
    const std::string& ClassPath() const { return mClassPath; }
    const std::optional<ReportingSetting>& Reporting() const { return mReporting; }

    std::string ToText() const;

private:
    std::int32_t mId;
    std::string mName;
    std::string mPath;
    std::string mClassPath;
    std::optional<ReportingSetting> mReporting;
};

// Where a module stands between its creation and its end.
enum class EModuleState {
    MODULE_STATE_CONSTRUCTED,  // also after its end
    MODULE_STATE_INITIALIZED,  // not active yet, or not any more
    MODULE_STATE_ACTIVATED,    // shown, and updated with every frame
    MODULE_STATE_INITIALIZING,
    MODULE_STATE_ACTIVATING,
    MODULE_STATE_DEACTIVATING,
    MODULE_STATE_DISPOSING,
    MODULE_STATE_INITIALIZATION_FAILED,
    MODULE_STATE_ACTIVATION_FAILED,
};
inline constexpr common::EnumRow<EModuleState> MODULE_STATES[] = {
    ENUM_ROW(EModuleState, MODULE_STATE_CONSTRUCTED),
    ENUM_ROW(EModuleState, MODULE_STATE_INITIALIZED),
    ENUM_ROW(EModuleState, MODULE_STATE_ACTIVATED),
    ENUM_ROW(EModuleState, MODULE_STATE_INITIALIZING),
    ENUM_ROW(EModuleState, MODULE_STATE_ACTIVATING),
    ENUM_ROW(EModuleState, MODULE_STATE_DEACTIVATING),
    ENUM_ROW(EModuleState, MODULE_STATE_DISPOSING),
    ENUM_ROW(EModuleState, MODULE_STATE_INITIALIZATION_FAILED),
    ENUM_ROW(EModuleState, MODULE_STATE_ACTIVATION_FAILED),
};
constexpr auto EnumRows(EModuleState) { return std::span(MODULE_STATES); }
inline std::string NameOf(EModuleState state) { return std::string(common::GetById(state)->enumName); }

}  // namespace framework
