// What the maps ask of the bars over them.
#pragma once

#include <cstdint>
#include <string>

#include "driftpeak/project/screen/EGlintModuleDefinition.hpp"
#include "mobile/module/GlintModuleManager.hpp"

namespace driftpeak::screen {

// A part of a map's story, as the player has found it.
struct HudStoryData {
    std::string title;
    std::string description;
};

class IHudModule {
public:
    virtual ~IHudModule() = default;

    virtual void SetBackButtonVisibility(bool isVisible) = 0;
    // Of a node, by the ids of its record and of its map's.
    virtual void AddNewStoryContent(std::int32_t nodeId, std::int32_t mapId, const HudStoryData& story) = 0;
    // Shows all stories that were added for the map that is open.
    virtual void DisplayStoryPopup() = 0;
    // Reads again what doesn't tell its changes, such as the stars.
    virtual void RefreshHud() = 0;

    // The open one; null while there is none.
    static IHudModule* Find() {
        return dynamic_cast<IHudModule*>(mobile::GlintModuleManager::GetInstance()
                                             .GetSubModule(project::EGlintModuleDefinition::HUD)
                                             .get());
    }
};

}  // namespace driftpeak::screen
