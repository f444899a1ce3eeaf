// The buttons in the lower left corner: the map's story, objectives, decks, and the main menu.
#pragma once

#include "driftpeak/module/hud/HudStory.hpp"
#include "platform/display/Button.hpp"

namespace driftpeak::screen {

class MapActionBar : public platform::DisplayContainer {
public:
    // Over screens without a story, there is no button for it.
    explicit MapActionBar(project::EGlintModuleDefinition openingModule) : mOpeningModule(openingModule) {}

    void AddNewStoryContent(std::int32_t nodeId, std::int32_t mapId, const HudStoryData& story);
    void DisplayStoryPopup();

protected:
    void OnCreated() override;

private:
    using ButtonPointer = std::shared_ptr<platform::Button>;

    bool IsOverMap() const;
    // Adds a button to the column. `y` counts from the column's top.
    ButtonPointer AddButton(std::string_view name, double y, void (MapActionBar::*action)());
    platform::DisplayPointer AddNewContentMark(const ButtonPointer& button);

    void ShowObjectives();
    void RefreshObjectivesMark();
    void ChooseDeck();
    void OpenMenu();

    const project::EGlintModuleDefinition mOpeningModule;
    HudStory mStories;
    platform::DisplayPointer mStoryMark;
    platform::DisplayPointer mObjectivesMark;
};

}  // namespace driftpeak::screen
