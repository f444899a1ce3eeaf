/*
 * Both overloads fetch the LocalizerManager anew on each call, and still give a string when there
 * is none.
 */
#include "driftpeak/project/localization/Localize.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/resource/LocalizerManager.hpp"

namespace driftpeak::project {

std::string Localize(std::string_view section, std::string_view key) {
    auto* const localizer = common::ManagerA::GetManager<core::LocalizerManager>();
    return localizer ? localizer->GetString(section, key) : std::string(key);
}

std::string Localize(std::string_view section, double resourceId) {
    auto* const localizer = common::ManagerA::GetManager<core::LocalizerManager>();
    // There is no key to fall back on here, so without a localizer the text is empty.
    return localizer ? localizer->GetStringByResourceId(section, resourceId) : std::string();
}

}  // namespace driftpeak::project
