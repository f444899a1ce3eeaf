/*
 * Draws the cover of a starter deck on a decorated dark panel, with thanks and a description to
 * its right. It is all built once in Draw from the deck in the popup's data, and both buttons only
 * close the popup.
 */
#include "driftpeak/popup/StarterDeckBoughtPopup.hpp"

#include <boost/algorithm/string/replace.hpp>

#include "driftpeak/popup/MotifPanel.hpp"
#include "utils/card/PackCovers.hpp"

namespace driftpeak::popup {

void StarterDeckBoughtPopup::Draw() {
    constexpr platform::Rectangle PANEL{24, 84, 752, 336};
    constexpr platform::Point COVER{60, 116};
    constexpr double TEXT_X = 290;
    constexpr double TEXT_WIDTH = 460;
    constexpr project::ButtonLook BUTTON{.kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .height = 80};

    // The data holds a reference and no copy, so the deck must outlive the popup's data.
    const project::EStarterPack& deck = GetData<StarterDeckBoughtPopupData>().starterPackInfo;
    AddSmallBackground();
    AddTitle(Localize("shop_new_starter_deck"));
    AddMotifPanel(UI(),
                  mobile::Assets().GetScale9Image(project::EScale9Definition::POPUP_BG_BLACK, PANEL.width,
                                                  PANEL.height),
                  {PANEL.x, PANEL.y});
    const auto cover = UI().AddChild(utils::GetStarterDeck(deck));
    cover->SetPosition(COVER.x, COVER.y);
    cover->SetTouchable(false);

    AddText({.x = TEXT_X, .y = 112, .width = TEXT_WIDTH, .height = 60, .size = 44},
            Localize("shop_starterdeck_popup_text1"));
    std::string text = Localize("shop_starterdeck_popup_text2");
    // Only the first placeholder is replaced, by the deck's translated name.
    boost::replace_first(text, "[DECKNAME]", Localize(deck.Name()));
    // Both texts share one field, so the second moves down when the first takes more lines.
    AddText({.x = TEXT_X, .y = 180, .width = TEXT_WIDTH, .height = 210, .size = 30},
            text + "\n\n" + Localize("shop_starterdeck_popup_text3"));
    AddBottomButton(BUTTON, Localize("shop_thanks_tag"), {this, [this] { Close(); }});
    AddCloseButton();
}

}  // namespace driftpeak::popup
