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
    // Adds the story of a node, which is known by the ids of its record and of its map's.
    virtual void AddNewStoryContent(std::int32_t nodeId, std::int32_t mapId, const HudStoryData& story) = 0;
    // Shows all stories that were added for the map that is open.
    virtual void DisplayStoryPopup() = 0;
    // Shows the present numbers. Must be called when the player's stars have changed, as no event tells that.
    virtual void RefreshHud() = 0;

    // Finds the bars that are open; null if there are none.
    static IHudModule* Find() {
        return dynamic_cast<IHudModule*>(mobile::GlintModuleManager::GetInstance()
                                             .GetSubModule(project::EGlintModuleDefinition::HUD)
                                             .get());
    }
};

}  // namespace driftpeak::screen
