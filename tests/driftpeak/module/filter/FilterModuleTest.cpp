// The filter screen with the game's own cards. The pictures "filter…" are there to be looked at.
#include "driftpeak/module/filter/FilterModule.hpp"

#include <gtest/gtest.h>

#include <filesystem>

#include "driftpeak/common/filterdisplay/SelectedFilterDisplay.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "support/GameContent.hpp"

namespace driftpeak::screen {
namespace {

using project::EGlintModuleDefinition;
using project::FilterChoice;
using project::IScreens;
using shared::SelectedFilterDisplay;

// The tests open the filter screen, tap its entries by their text, and compare the choice with
// what a separate display on the stage shows. FilterChoice is shared by the whole program and
// keeps the choice between two visits.
class FilterModuleTest : public testing::Test {
protected:
    void Open(const project::FilterModuleData& data) {
        IScreens::Current().OpenSubModule(EGlintModuleDefinition::FILTER, data);
        // The text alone isn't enough: a popup that still lies above the screen would take the
        // taps.
        ASSERT_TRUE(mGame.runtime.RunUntil(
            [this] { return mScreen.Shows("Done") && !IScreens::Current().IsPopupDisplayed(); }));
    }
    void Choose(std::initializer_list<std::string_view> taps) {
        for (const std::string_view tap : taps) {
            mScreen.TapOn(tap);
            // Gives a list time to open before the next tap, and keeps two taps from counting as a
            // double tap.
            mScreen.Step(600);
        }
    }
    // The ids come in the order in which the filters were chosen, and the tests below rely on
    // that.
    static std::vector<std::string_view> Chosen() {
        std::vector<std::string_view> chosen;
        for (const auto* const item : FilterChoice::GetInstance().currentFilterList)
            chosen.push_back(item->textId);
        return chosen;
    }

    test::GameContent mGame{ModuleTable(), PopupTable()};
    test::Screen& mScreen = mGame.screen;
};

TEST_F(FilterModuleTest, KeepsUpToThreeFilters) {
    using Texts = std::vector<std::string_view>;
    const auto display = mGame.runtime.stage->AddChild(platform::Make<SelectedFilterDisplay>());
    int changes = 0;
    display->AddEventListener(SelectedFilterDisplay::FILTERS_CHANGED, [&] { ++changes; });

    Open({.showsMyCardOnly = true, .ignoresBackorder = true});
    EXPECT_TRUE(mScreen.Shows("5 cards"));
    mScreen.TakePicture("filter");
    Choose({"Only my cards"});
    // The tap switches the limit off, so the count goes from the player's own 5 cards to all 772.
    EXPECT_TRUE(mScreen.Shows("772 cards"));
    Choose({"Element", "Fire", "Family", "Dragon", "Element", "Water"});
    // There is only one filter for each group here: Water took the place of Fire. It was added at
    // the end, so Dragon is now the first.
    EXPECT_EQ(Chosen(), (Texts{"DRAGON_FAMILY", "WATER_ATTRIBUTE"}));
    Choose({"Effects", "Hurting"});
    mScreen.TakePicture("filter-effects");
    // The whole group of effects counts as a single filter, which makes three.
    Choose({"All of These"});
    EXPECT_EQ(Chosen().size(), 3u);

    // A fourth filter is refused, even if it would replace another one.
    Choose({"Element", "Fire"});
    EXPECT_TRUE(mScreen.Shows("Three Are Enough"));
    mScreen.TakePicture("filter-refused");
    Choose({"popup_close_btn"});
    EXPECT_EQ(Chosen(), (Texts{"DRAGON_FAMILY", "WATER_ATTRIBUTE", "HURT_EFFECT_ALL"}));
    // A tap on a chosen filter takes it out again, so two are left when the screen closes.
    Choose({"Dragon", "Done"});
    EXPECT_FALSE(mScreen.Shows("Done"));
    EXPECT_EQ(Chosen(), (Texts{"WATER_ATTRIBUTE", "HURT_EFFECT_ALL"}));

    // The display was told once, on closing, and not for each of the taps.
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(display->ActiveFilterList().size(), 2u);
    // A tap on the display itself removes one of its filters and is told at once.
    mScreen.Tap({30, 30});
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(display->ActiveFilterList().size(), 1u);

    Open({.showsMyCardOnly = true, .ignoresBackorder = true});
    // The caller asked for the player's own cards again, but the choice made on the first visit
    // wins.
    EXPECT_FALSE(FilterChoice::GetInstance().myCardOnly);
    EXPECT_TRUE(mScreen.Shows("Water"));
    Choose({"Done"});
    // The display is back at two filters. The tap on it had removed one only there, not from the
    // choice with which the screen opens.
    EXPECT_EQ(display->ActiveFilterList().size(), 2u);
    // The choice would otherwise still be there for the next test.
    FilterChoice::GetInstance().Clear();
}

TEST_F(FilterModuleTest, ClosesWithoutItsPictures) {
    // This removes a single entry and throws if that is a folder with files in it. If it is a
    // link, the files behind it stay.
    std::filesystem::remove(mGame.runtime.ApplicationFolder() / "asset");
    const auto display = mGame.runtime.stage->AddChild(platform::Make<SelectedFilterDisplay>());
    bool isClosed = false;
    display->AddEventListener(SelectedFilterDisplay::FILTERS_CHANGED, [&] { isClosed = true; });
    // Open isn't used because it waits for the button of a working screen. Here the only sign to
    // wait for is the event on closing.
    IScreens::Current().OpenSubModule(EGlintModuleDefinition::FILTER, project::FilterModuleData());
    EXPECT_TRUE(mGame.runtime.RunUntil([&] { return isClosed; }));
    EXPECT_FALSE(IScreens::Current().IsPopupDisplayed());
}

}  // namespace
}  // namespace driftpeak::screen
