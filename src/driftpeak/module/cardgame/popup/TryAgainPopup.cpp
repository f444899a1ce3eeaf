/*
 * Offers a way back to the map or another try at an energy cost. Both choices just close the
 * popup, and the close data, CLOSE or OK, tells the opener which one was taken.
 */
#include "driftpeak/module/cardgame/popup/TryAgainPopup.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::cardgame {

using project::ECommonButton;
using project::EPopupCloseData;

void TryAgainPopup::AddButtons() {
    const auto& data = GetData<TryAgainPopupData>();
    AddCloseButton();
    AddButton({.kind = ECommonButton::LIGHT_BLUE_BUTTON}, 68, 420, data.backToMapText,
              {this, [this] { Close(EPopupCloseData::CLOSE); }});

    const auto tryAgain = AddButton({.width = 355}, 400, 420, data.tryAgainText,
                                    {this, [this] { Close(EPopupCloseData::OK); }});
    platform::TextField& label = tryAgain->Label();
    // Moves the label right to make room for the energy icon and the cost, which ends at 76 + 56 =
    // 132. The label then runs from 140 to 344, inside the button's 355.
    label.SetPosition(140, 22);
    label.SetWidth(204);
    label.SetHeight(52);
    const auto energy = tryAgain->Content().AddChild(mobile::Assets().GetImage("popup_energy_buton"));
    energy->SetPosition(14, 13);
    tryAgain->Content().AddChild(utils::TextFieldFromFormat(
        {.x = 76, .y = 22, .width = 56, .height = 52, .size = 36}, std::to_string(data.energyCost)));
}

}  // namespace driftpeak::screen::cardgame
