/*
 * Drives the popup manager with a table that pairs each kind of data with the popup that draws it.
 * Show hands over the data, a handler for the answer and whether to wait in the queue. The tests
 * then close popups by key, tap or id, or let them fail or close by themselves. They compare the
 * titles still open with the answers recorded, which shows both the order of the popups and who
 * was told of their end.
 */
#include "driftpeak/popup/PopupManager.hpp"

#include <gmock/gmock.h>

#include "driftpeak/popup/CommonPopups.hpp"
#include "driftpeak/project/input/InputManager.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "mobile/module/Screens.hpp"
#include "platform/display/Button.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/display/Quad.hpp"
#include "support/Screen.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::popup {
namespace {

using project::IScreens;
using project::PopupAnswer;
using testing::ElementsAre;
using testing::IsEmpty;

struct HastyPopupData : project::PopupData {};
// A popup that closes while it is being drawn.
struct HastyPopup : Popup {
    // Drawing goes on after the popup has closed, so adding children to a closed popup must do no
    // harm.
    void Draw() override {
        CloseWith(std::string("hasty"));
        AddSmallBackground();
        AddTitle("Too late");
    }
};

struct BrokenPopupData : project::PopupData {};
struct BrokenPopup : Popup {
    // Stands for a popup that fails while it is drawn. Its handler must be called all the same.
    void Draw() override { throw std::runtime_error("There is no such card"); }
};
struct BrokenPortraitPopupData : project::PopupData {};
// Names an asset to load before drawing, so the failure may come only after Show has returned.
struct BrokenPortraitPopup : BrokenPopup {
    mobile::ExternalAssetManager::Names ExternalAssetList() const override { return {"portrait"}; }
};

class PopupManagerTest : public testing::Test {
protected:
    // Back key events sent to the stage reach the manager through the input manager, which has to
    // listen first.
    PopupManagerTest() { project::InputManager::GetInstance().Listen(*runtime.stage); }

    std::int32_t Show(const std::string& name, bool queueIfBusy = true) {
        return manager.Show(std::make_shared<project::InfoPopupData>(name), Record(name), queueIfBusy);
    }
    // Appends the choice as a number if there is one: "asked1" for yes, but just "first" when
    // closed by Back. It also notes how many popups are open at the moment of the answer.
    project::PopupAnswerHandler Record(const std::string& name) {
        return [this, name](const PopupAnswer& answer) {
            answers.push_back(name + (answer.choice ? std::to_string(static_cast<int>(*answer.choice)) : ""));
            openAtAnswer = manager.OpenPopups().size();
        };
    }
    std::vector<std::string> Open() {
        std::vector<std::string> titles;
        for (const auto& popup : manager.OpenPopups())
            titles.push_back(dynamic_cast<const project::InfoPopupData&>(*popup.data).titleText);
        return titles;
    }
    void PressBack() { runtime.stage->OnKey(platform::KeyEvent::KEY_UP, SDLK_ESCAPE); }

    // Declared before the screens, which are built from it.
    const std::vector<PopupRow> table = {
        MakePopupRow<project::InfoPopupData, InfoPopup>(),
        MakePopupRow<project::TwoChoicePopupData, TwoChoicePopup>(),
        MakePopupRow<project::WarningPopupData, WarningPopup>(),
        MakePopupRow<project::LoadingBlockerPopupData, LoadingBlockerPopup>(),
        MakePopupRow<HastyPopupData, HastyPopup>(),
        MakePopupRow<BrokenPopupData, BrokenPopup>(),
        MakePopupRow<BrokenPortraitPopupData, BrokenPortraitPopup>(),
    };
    test::TestRuntime runtime;
    test::TraceLines trace;
    test::Screen screen{runtime};
    mobile::Screens screens{{}, table};
    PopupManager& manager = PopupManager::GetInstance();
    std::vector<std::string> answers;
    std::size_t openAtAnswer = 0;
};

TEST_F(PopupManagerTest, ShowsOneAfterTheOther) {
    // Ids count up from the lowest 32-bit number.
    EXPECT_EQ(Show("first"), INT32_MIN);
    Show("second");
    Show("third");
    // Without queueing it opens at once over "first", while "second" and "third" go on waiting.
    Show("urgent", false);
    EXPECT_THAT(Open(), ElementsAre("first", "urgent"));

    // Back closes the popup on top, not one that waits.
    PressBack();
    EXPECT_THAT(answers, ElementsAre("urgent"));
    EXPECT_THAT(Open(), ElementsAre("first"));
    PressBack();
    EXPECT_THAT(Open(), ElementsAre("second"));
    EXPECT_EQ(openAtAnswer, 1u);  // the next popup was open already when this one's answer came
    PressBack();
    EXPECT_EQ(openAtAnswer, 1u);  // only the popup itself was open
    EXPECT_THAT(Open(), ElementsAre("third"));

    Show("fourth");
    // Unlike Back, ClosePopup calls no handler and doesn't bring up the next popup: "third" gives
    // no answer and "fourth" keeps waiting, so the queue is cleared by hand.
    manager.ClosePopup(manager.OpenPopups().front().id);
    EXPECT_THAT(Open(), IsEmpty());
    EXPECT_THAT(answers, ElementsAre("urgent", "first", "second"));
    manager.ClearPopupQueue();
}

TEST_F(PopupManagerTest, LetsWhatItCoversRest) {
    auto& below = mobile::LayerElementManager::GetLayer(project::EElementLayerList::WORLD);
    const auto addClip = [&] {
        const std::vector frames(30, platform::PlaceholderTexture());
        const auto clip = below.AddChild(platform::Make<platform::MovieClip>(frames));
        clip->Play();
        return clip;
    };
    const auto forShow = addClip();
    const auto awaited = addClip();
    // The handler does nothing; its presence marks the clip as one whose end is awaited, so it
    // must play on under a popup.
    awaited->AddEventListener(platform::DisplayEvent::COMPLETE, [] {});
    Show("over it");
    runtime.Advance(500);
    EXPECT_EQ(forShow->CurrentFrame(), 0u);
    EXPECT_GT(awaited->CurrentFrame(), 10u);
    PressBack();
    runtime.Advance(500);
    // The clip was held at frame 0 and starts from there once the popup has gone. 500 ms bring it
    // to about the middle of its 30 frames.
    EXPECT_NEAR(static_cast<double>(forShow->CurrentFrame()), 14, 2);
}

TEST_F(PopupManagerTest, TellsOfAllPopups) {
    std::vector<std::string> told;
    const auto note = [&](const std::string& what) {
        return [&told, what](const PopupManagerEvent& event) {
            // Takes off the start of the ids, so the first popup is 0, the second 1 and so on.
            told.push_back(what + std::to_string(event.popup.popupId - INT32_MIN));
        };
    };
    manager.AddEventListener(PopupManagerEvent::POPUP_OPENED, note("open "));
    manager.AddEventListener(PopupManagerEvent::POPUP_CLOSED, note("closed "));
    Show("first");
    Show("second");
    Show("third");
    PressBack();
    IScreens::Current().ClearPopupQueue();
    PressBack();
    manager.Show(std::make_shared<HastyPopupData>());  // it has closed before it was drawn
    // "third" took id 2 when it was queued, but was cleared before it opened, so no event tells of
    // it. The hasty popup is 3 and reports only its closing.
    EXPECT_THAT(told, ElementsAre("open 0", "closed 0", "open 1", "closed 1", "closed 3"));
    EXPECT_THAT(Open(), IsEmpty());
}

TEST_F(PopupManagerTest, WaitsForTheGameToBeInFront) {
    manager.OnDeactivate();
    Show("first");
    Show("second");
    EXPECT_THAT(Open(), ElementsAre("first"));
    // The popup has opened, but while the game is in the background Back has no effect on it. The
    // same key works after OnActivate.
    PressBack();
    EXPECT_THAT(answers, IsEmpty());
    manager.OnActivate();
    PressBack();
    EXPECT_THAT(answers, ElementsAre("first"));
    EXPECT_THAT(Open(), ElementsAre("second"));
    PressBack();
}

TEST_F(PopupManagerTest, WaitsForWhatThePlayerShallSee) {
    manager.HoldFor(300);
    // Holds don't add up; the longest counts. At 400 the one of 300 is over but that of 600 still
    // blocks. At 700 both are over, which a sum of 900 would not allow.
    manager.HoldFor(600);
    Show("first");
    screen.Step(400);
    PressBack();
    EXPECT_THAT(answers, IsEmpty());
    screen.Step(300);
    PressBack();
    EXPECT_THAT(answers, ElementsAre("first"));
}

TEST_F(PopupManagerTest, SurvivesPopupsThatCloseAtOnceOrCantBeShown) {
    std::optional<std::string> answer;
    manager.Show(std::make_shared<HastyPopupData>(),
                 [&](const PopupAnswer& told) { answer = told.Get<std::string>(); });
    // No time passes between Show and this check, so the answer must come within the call.
    EXPECT_EQ(answer, "hasty");
    EXPECT_THAT(manager.OpenPopups(), IsEmpty());
    // Has no row in the table, so no popup can be made for it. Its handler is still called, and
    // the caller isn't left waiting.
    struct UnknownData : project::PopupData {};
    manager.Show(std::make_shared<UnknownData>(), Record("unknown"));
    manager.Show(std::make_shared<BrokenPopupData>(), Record("broken"));
    manager.Show(std::make_shared<BrokenPortraitPopupData>(), Record("broken with its portrait"));
    // The popup with the portrait may need its asset before it fails, so the runtime has to go on
    // until nothing is open.
    EXPECT_TRUE(runtime.RunUntil([this] { return manager.OpenPopups().empty(); }));
    EXPECT_THAT(answers, ElementsAre("unknown", "broken", "broken with its portrait"));
}

TEST_F(PopupManagerTest, AnswersWithTheButtonThatIsTapped) {
    using project::TwoChoicePopupData;
    const auto ask = [&] {
        manager.Show(std::make_shared<TwoChoicePopupData>(
                         "", "Leave the mountain?", TwoChoicePopupData::Choice{"Yes", EPopupCloseData::YES},
                         TwoChoicePopupData::Choice{"No", EPopupCloseData::NO}),
                     Record("asked"));
    };
    ask();
    screen.TakePicture("popup-two-choice");
    screen.Tap({712, 575});
    ask();
    screen.Tap({312, 575});
    ask();
    screen.Tap({50, 50});  // beside the popup
    // The right button answers 1 for yes and the left one 0 for no. The tap beside the third popup
    // gives no answer.
    EXPECT_THAT(answers, ElementsAre("asked1", "asked0"));
}

TEST_F(PopupManagerTest, BlocksWhileSomethingLoads) {
    int taps = 0;
    // Lies in the layer under the popups, with the point of the later taps inside its 50 by 50
    // area.
    const auto below =
        mobile::LayerElementManager::GetLayer(project::EElementLayerList::WORLD)
            .AddChild(platform::Make<platform::Button>(platform::Make<platform::Quad>(50, 50)));
    below->AddEventListener(platform::DisplayEvent::TRIGGERED, [&] { ++taps; });
    const std::int32_t loading = project::PopupManagerUtil::ShowLoading();
    Show("next");
    screen.Tap({20, 20});
    PressBack();
    // The loading popup ignores Back and keeps "next" in the queue. Only dismissing it by its id
    // lets "next" open.
    EXPECT_EQ(manager.OpenPopups().size(), 1u);
    IScreens::Current().DismissPopup(loading);
    EXPECT_THAT(Open(), ElementsAre("next"));
    PressBack();
    // The tap made during loading was dropped, not kept for later. The last tap at the same point
    // shows that the button itself does work.
    EXPECT_EQ(taps, 0);
    screen.Tap({20, 20});
    EXPECT_EQ(taps, 1);
}

}  // namespace
}  // namespace driftpeak::popup
