/*
 * Drives a combo box with taps, typed text and a stage event, and compares the lines it causes
 * with an exact list. The fixture links the application's files into the test's own folder, loads
 * the pictures, and puts a box with three entries on a layer. Both kinds of box event and the
 * saving of the game write to the same list, so their order is checked too.
 */
#include "mobile/display/combobox/ComboBox.hpp"

#include <gmock/gmock.h>

#include "mobile/module/Screens.hpp"
#include "support/Folders.hpp"
#include "support/Screen.hpp"

namespace mobile {
namespace {

using testing::ElementsAre;

class ComboBoxTest : public testing::Test {
protected:
    ComboBoxTest() {
        for (const auto& entry : std::filesystem::directory_iterator(test::ApplicationFolder()))
            std::filesystem::create_directory_symlink(entry.path(),
                                                      runtime.ApplicationFolder() / entry.path().filename());
        // The game is saved when the player leaves it.
        runtime.stage->AddEventListener(platform::DisplayEvent::DEACTIVATE,
                                        [this] { events.push_back("saved"); });
        bool isLoaded = false;
        Assets().LoadList({EAssetListDefinition::DECK_BUILDER}, [&](bool) { isLoaded = true; });
        // ASSERT_TRUE can't be used in a constructor, as it returns a value. The wait must stay in
        // this scope, because the callback writes to a local variable.
        EXPECT_TRUE(runtime.RunUntil([&] { return isLoaded; }));
        box = LayerElementManager::GetLayer(driftpeak::project::EElementLayerList::WORLD)
                  .AddChild(
                      platform::Make<ComboBox>(ComboBoxSettings{.width = 565,
                                                                .button = "deckbuilder_combobox_button",
                                                                .buttonPosition = {499, 0},
                                                                .list = "deckbuilder_combobox_skin",
                                                                .slider = "deckbuilder_combobox_slider",
                                                                .gradient = "deckbuilder_combobox_gradient",
                                                                .mainTextIsEditable = true}));
        box->SetPosition(100, 100);
        // Both events leave the same kind of line, the index and the text, such as "1 Sheep".
        for (const platform::EventType type :
             {ComboBoxEvent::SELECTION_CHANGED, ComboBoxEvent::MAIN_TEXT_EDIT_END})
            box->AddEventListener(type, [this](const ComboBoxEvent& event) {
                events.push_back(std::to_string(event.index) + " " + event.text);
            });
        // The listeners are already there, yet the tests expect no line from this call: filling
        // the box is not a choice by the player.
        box->PassData({"Storm", "Sheep", "Kettle"}, 0);
        screen.Step(20);
    }
    // Return ends the input. The text typed takes the place of the old one: after "Sheep" the test
    // expects "Wolf", not both together.
    void Type(const std::string& text) {
        box->SetFocusToMainText();
        runtime.stage->OnText(text);
        runtime.stage->OnKey(platform::KeyEvent::KEY_DOWN, SDLK_RETURN);
        screen.Step(20);
    }

    test::TestRuntime runtime;
    test::Screen screen{runtime};
    Screens screens{{}, {}};
    std::shared_ptr<ComboBox> box;
    std::vector<std::string> events;
};

TEST_F(ComboBoxTest, ChoosesFromItsList) {
    EXPECT_FALSE(screen.Shows("Sheep"));
    screen.TapOn("deckbuilder_combobox_button");
    screen.Step(20);
    screen.TakePicture("combo-box");
    screen.TapOn("Sheep");
    screen.Step(20);
    EXPECT_TRUE(screen.Shows("Sheep"));  // it is now the main text
    EXPECT_FALSE(screen.Shows("Kettle"));
    EXPECT_THAT(events, ElementsAre("1 Sheep"));

    // Sorting leaves "Sheep" in the middle of the three, so the index stays 1.
    box->SortText(std::less());
    Type("Wolf");  // gives the chosen entry another name
    EXPECT_THAT(events, ElementsAre("1 Sheep", "1 Wolf"));
}

TEST_F(ComboBoxTest, TakesOverOnlyGoodNames) {
    // The case of the letters doesn't matter. "Storm" is in the list as well, but it is the entry
    // chosen at the moment.
    EXPECT_TRUE(box->IsStringExistent("sheep"));
    EXPECT_FALSE(box->IsStringExistent("Storm"));
    box->SetInputVerification([](const std::string& text) { return text != "no"; });
    Type("no");
    EXPECT_TRUE(events.empty());
    // The question mark is dropped, while the hyphen and the digit stay.
    Type("a?b-1");
    EXPECT_THAT(events, ElementsAre("0 ab-1"));

    // There is no Return this time. The box has to hand over its text when the player leaves, and
    // before the game is saved, although the listener that saves was added before the box was
    // made.
    box->SetFocusToMainText();
    runtime.stage->OnText("left");
    runtime.stage->DispatchEvent(platform::DisplayEvent(platform::DisplayEvent::DEACTIVATE));
    EXPECT_THAT(events, ElementsAre("0 ab-1", "0 left", "saved"));

    // An index beyond the list is ignored.
    box->PassData({}, 7);
    Type("late");
    EXPECT_EQ(events.size(), 3);
}

}  // namespace
}  // namespace mobile
