/*
 * Darkens the duel except for a window at the round limit's banner, and has a speech explain the
 * banner, once per save. DisplayIfNew decides whether it is time and records that it was, Display
 * fills the tutorial container and starts the speech, and the speech's button calls Hide, which
 * empties the container.
 */
#include "driftpeak/module/cardgame/tutorial/RoundLimitTutoController.hpp"

#include "driftpeak/module/cardgame/speech/SpeechHandler.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "utils/blocker/Blocker.hpp"

namespace driftpeak::screen::cardgame {

using platform::Make;

namespace {

// The window in the shadow, from the corner of the banner's place.
constexpr platform::Rectangle CUT_AREA{1, 9, 174, 81};
constexpr double SHADOW_ALPHA = 0.7;

std::string Text(std::string_view key) {
    return project::Localize(project::ELocalizationName::CARD_GAME, key);
}

}  // namespace

void RoundLimitTutoController::DisplayIfNew() {
    const auto& context = mSession.info.cardGameContext;
    // A reference into the current save, so that setting it below changes the save itself before
    // Save writes it.
    bool& isSeen = project::VEXMData::CurrentSave().roundLimitTutorialSeen;
    if (!context || context == ECardGameContext::LIVE_PVP_DUEL || isSeen) return;
    // While a lesson waits for the player to read something, nothing else is explained: that is left for
    // another duel. A taunt is replaced.
    const bool isLesson = mSession.info.selectedTutorial != EFlowHandlerList::NONE;
    if (isLesson && mSession.speech->CurrentlyDisplayed()) return;
    Display();
    isSeen = true;
    project::VEXMData::Save();
}

void RoundLimitTutoController::Display() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    // The window moves with the banner: for a banner at (300, 20) it starts at (301, 29) and is
    // 174 by 81 in size.
    const platform::Point banner = mSession.layers->positioner.PositionOf(ECardGameContainer::ROUND_LIMIT);
    auto& place = mSession.layers->GetContainer(ECardGameContainer::ROUND_LIMIT_TUTORIAL);
    // This layer has no window, so it covers the banner as well; the second one adds the shadow
    // and leaves the banner in view.
    place.AddChild(Make<utils::Blocker>(stage.StageWidth(), stage.StageHeight()));
    place.AddChild(Make<utils::BlockerWithViewport>(
        stage.StageWidth(), stage.StageHeight(),
        platform::Rectangle{banner.x + CUT_AREA.x, banner.y + CUT_AREA.y, CUT_AREA.width, CUT_AREA.height},
        0x000000, SHADOW_ALPHA));
    mSession.speech->DisplayText(Text("TUTO_ROUNDLIMIT_SPEECH"),
                                 {.nextLabel = Text("OK_BUTTON"),
                                  .showMask = false,
                                  .onNext = {this, &RoundLimitTutoController::Hide}});
}

void RoundLimitTutoController::Hide() {
    mSession.layers->GetContainer(ECardGameContainer::ROUND_LIMIT_TUTORIAL).DiscardChildren();
}

}  // namespace driftpeak::screen::cardgame
