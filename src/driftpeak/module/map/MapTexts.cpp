#include "driftpeak/module/map/MapTexts.hpp"

#include <boost/algorithm/string/replace.hpp>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/worldmap/ChapterTexts.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

namespace driftpeak::screen::map {

std::int32_t ChapterOf(std::int32_t storyMapId) {
    const auto& cache = common::ManagerA::Require<project::WorldmapManagerVEX>().CacheLogic();
    const auto storyMap = cache.GetStoryMapById(storyMapId);
    return storyMap ? storyMap->storyMapTemplateId - 1 : 0;
}

std::string ChapterSection(std::int32_t storyMapId) { return project::ChapterSection(ChapterOf(storyMapId)); }

std::string AddPlayerName(std::string text) {
    const auto* const user = project::IFacebookManagerMobile::FindOwnUser();
    boost::replace_first(
        text, "[PFN]",
        user ? user->first_name : project::Localize(project::ELocalizationName::MAP, "default_player_name"));
    return text;
}

}  // namespace driftpeak::screen::map
