/*
 * Checks a list of newly unlocked node templates for chapter 33 and, the first time it is in
 * there, shows a popup whose answer can move the marker on the current map or switch to the map
 * module.
 */
#include "driftpeak/module/map/Series2Offer.hpp"

#include <algorithm>

#include "driftpeak/module/map/MapModule.hpp"
#include "driftpeak/project/popup/Series2PopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"

namespace driftpeak::screen::map {

using project::EGameSettings;
using project::GameSettings;
using project::IScreens;

namespace {

constexpr std::int32_t SERIES_2_UNLOCK_CHAPTER = 33;

void OnAnswer(const project::PopupAnswer& answer) {
    if (answer.choice != project::EPopupCloseData::LETS_SEE) return;
    if (const auto map = MapModule::CurrentMap())
        map->ChangePointerPositionByNodeTemplateId(SERIES_2_UNLOCK_CHAPTER);
    else
        IScreens::Current().ChangeModule(project::EGlintModuleDefinition::MAP);
}

}  // namespace

void OfferSeries2(const std::vector<std::int32_t>& unlocked) {
    auto& settings = GameSettings::GetInstance();
    if (std::ranges::find(unlocked, SERIES_2_UNLOCK_CHAPTER) == unlocked.end() ||
        settings.Get(EGameSettings::SERIES_2_UNLOCK))
        return;
    // The flag is set before the popup shows, so the offer counts as made whatever the player
    // answers, and a later list with 33 in it returns early.
    settings.Set(EGameSettings::SERIES_2_UNLOCK, true);
    IScreens::Current().ShowPopup(std::make_shared<project::Series2UnlockedPopupData>(),
                                  {platform::UNOWNED, OnAnswer});
}

}  // namespace driftpeak::screen::map
