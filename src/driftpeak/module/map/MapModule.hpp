// The screen of the campaign: the world map, or the map of the chapter in which the player's marker stands.
//
// Wherever a map leads, this screen is left, and opens anew with what the campaign knows by then.
#pragma once

#include "driftpeak/module/map/map/AbstractMap.hpp"
#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen::map {

class MapModule : public mobile::GlintModule {
public:
    MapModule() : GlintModule(project::ELocalizationName::MAP) {}

    // The map that is open; null while this screen isn't. The bars over the map ask for it.
    static std::shared_ptr<AbstractMap> CurrentMap();

private:
    AssetLists CreateAssetList() const override;
    void InitQueue() override;
    void CreateContent() override {}
    void InitComplete() override;
    void FlushContent() override;
    void Update(std::uint32_t) override { mMap->Update(); }

    void CreateMap();
    // Called when a map can't be shown: takes the player to a screen that works, and sees to it that they
    // don't come back to the broken map.
    void LeaveBrokenMap();

    std::shared_ptr<AbstractMap> mMap;
};

}  // namespace driftpeak::screen::map
