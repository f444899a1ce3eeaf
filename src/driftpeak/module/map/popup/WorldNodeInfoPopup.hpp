// Tells of a chapter on the world map, and asks whether the player wants to go there.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"

namespace driftpeak::screen::map {

// Answers true when the player wants to go.
struct WorldNodeInfoPopupData : project::PopupData {
    std::int32_t mapToLoad = 0;  // the template of the chapter's story map
    std::shared_ptr<const project::WorldNode> worldNode;
    std::int32_t cardSeriesLimitation = 0;
};

class WorldNodeInfoPopup : public popup::Popup {
public:
    WorldNodeInfoPopup() : Popup(project::ELocalizationName::WORLD_MAP) {}

protected:
    mobile::ExternalAssetManager::Names ExternalAssetList() const override;
    void Draw() override;

private:
    std::int32_t Chapter() const { return GetData<WorldNodeInfoPopupData>().mapToLoad - 1; }
    // How the story has led there, unless the chapter stands beside it, and what the place is like.
    std::string Description() const;
    void DrawPreview(bool isCompleted);
};

}  // namespace driftpeak::screen::map
