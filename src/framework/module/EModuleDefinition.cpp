/*
 * Enters each definition in one shared list as it is constructed, and finds it again by its place
 * there. That place depends on the order of construction, which C++ doesn't fix between source
 * files, so an id may differ from one build to the next.
 */
#include "framework/module/EModuleDefinition.hpp"

#include <algorithm>

namespace framework {

namespace {

// Definitions are constants of any source file, so the list must be there before them.
std::vector<const EModuleDefinition*>& Definitions() {
    static std::vector<const EModuleDefinition*> definitions;
    return definitions;
}

}  // namespace

std::string ReportingSetting::ToText() const {
    return "[object ReportingSetting] --> ModuleLoading:" + std::to_string(moduleLoading) +
           ", ModuleDisplay:" + std::to_string(moduleDisplay);
}

EModuleDefinition::EModuleDefinition(std::string name, std::string path, std::string classPath,
                                     std::optional<ReportingSetting> reporting)
    : mId(static_cast<std::int32_t>(Definitions().size())),
      mName(std::move(name)),
      mPath(std::move(path)),
      mClassPath(std::move(classPath)),
      mReporting(reporting) {
    // The id was taken from the size before this, so it equals the index: the third definition
    // gets 2. The list keeps a bare address, so a definition must stay where it was constructed.
    Definitions().push_back(this);
}

const EModuleDefinition* EModuleDefinition::GetModuleDefinitionById(std::int32_t id) {
    // With three definitions, 0 to 2 are known; -1 and 3 give null.
    const bool isKnown = id >= 0 && id < std::ssize(Definitions());
    return isKnown ? Definitions()[static_cast<std::size_t>(id)] : nullptr;
}

const std::vector<const EModuleDefinition*>& EModuleDefinition::GetDefinitionList() { return Definitions(); }

std::string EModuleDefinition::ToText() const {
    return "[object EModuleDefinition] --> mName:" + mName + ", mPath:" + mPath +
           ", mClassPath:" + mClassPath + ", mReporting:" + (mReporting ? mReporting->ToText() : "null");
}

}  // namespace framework
