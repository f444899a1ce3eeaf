// Where the player chooses the deck for their next duels. What they tap holds at once.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "driftpeak/project/deck/EInstantDeckTypes.hpp"
#include "driftpeak/project/screen/EGlintModuleDefinition.hpp"
#include "mobile/adaptativeui/ElementScroller.hpp"

namespace driftpeak::screen::map {

// Answers with the screen where the player wants to go from here, an `EGlintModuleDefinition`, or with
// nothing.
struct DeckSelectorPopupData : project::PopupData {};

class DeckSelectorPopup : public popup::Popup {
public:
    DeckSelectorPopup() : Popup(project::ELocalizationName::MAP) {}

protected:
    void Draw() override;

private:
    // An automatic deck, or one that the player has saved.
    struct Entry {
        project::EInstantDeckTypes type;
        std::string name;
        std::int32_t deckId = 0;
        bool isValid = true;
        bool isSelected = false;
        platform::DisplayPointer visual = nullptr;
        platform::DisplayPointer mark = nullptr;
    };

    static std::vector<Entry> ListDecks();
    void DrawEntry(Entry& entry);
    void AddIconButton(std::string_view icon, double y, project::EGlintModuleDefinition screen);
    void OnTapped(const mobile::ScrollerEvent& event);
    static void Select(const Entry& entry);

    std::vector<Entry> mEntries;
    std::shared_ptr<mobile::ElementScroller> mList;
};

}  // namespace driftpeak::screen::map
