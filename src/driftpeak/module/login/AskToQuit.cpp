/*
 * Shows a popup with two choices and stops the main loop if the answer is YES. The answer arrives
 * in a callback, so callers must not take the return of AskToQuit for a decision.
 */
#include "driftpeak/module/login/AskToQuit.hpp"

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/MainLoop.hpp"

namespace driftpeak::screen {

using project::ELocalizationName;
using project::EPopupCloseData;
using project::Localize;

void AskToQuit() {
    using Choice = project::TwoChoicePopupData::Choice;
    // The question comes from the popup texts, but the two labels are borrowed from those of the
    // card game.
    const auto question = std::make_shared<project::TwoChoicePopupData>(
        "", Localize(ELocalizationName::POPUP, "popup_quit_confirmation_desc"),
        Choice{Localize(ELocalizationName::CARD_GAME, "YES_BUTTON"), EPopupCloseData::YES},
        Choice{Localize(ELocalizationName::CARD_GAME, "NO_BUTTON"), EPopupCloseData::NO});
    project::IScreens::Current().ShowPopup(question,
                                           {platform::UNOWNED,
                                            [](const project::PopupAnswer& given) {
                                                // NO, like an answer without a choice, changes
                                                // nothing and the game goes on.
                                                if (given.choice == EPopupCloseData::YES)
                                                    platform::Runtime::Current().loop.Quit();
                                            }},
                                           false);
}

}  // namespace driftpeak::screen
