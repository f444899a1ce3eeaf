/*
 * Moves ElementScroller and OptimizedScroller lists with simulated fingers, mouse wheel and clock,
 * and reads the result from the contentOffset of their layout. ElementScroller moves the children
 * it holds, while OptimizedScroller keeps a few visuals and gives them the entries that are in
 * sight. Show puts a list on the stage, writes its child events into told and draws once, so that
 * the list is laid out before it is touched. Time passes only through Advance, which the glide
 * after a drag and the wheel need in order to finish.
 */
#include <gmock/gmock.h>

#include "mobile/adaptativeui/ElementScroller.hpp"
#include "mobile/adaptativeui/scroller/OptimizedScroller.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/display/Button.hpp"
#include "platform/display/Quad.hpp"
#include "support/Screen.hpp"

namespace mobile {
namespace {

using platform::Make;
using platform::Quad;
using testing::ElementsAre;

// The number tells the entries apart, so that a test can read from the visuals which part of the
// list is shown.
struct Entry : AbstractScrollerData {
    Entry(VisualClass createVisual, int entryNumber, double size)
        : AbstractScrollerData(createVisual, size), number(entryNumber) {}
    int number;
};
struct Cell : Scrollable {
    void RefreshRender() override {
        // A cell can be rendered again, so the old quad has to go first. Otherwise quads would
        // pile up, and the cell would keep the size of the larger one.
        DiscardChildren();
        AddChild(Make<Quad>(GetData<Entry>().visualSize, 50));
    }
};
// Looks like a Cell but is a type of its own, so that a dynamic_cast can tell whether an entry got
// the visual class it asked for.
struct OtherCell : Cell {};

class ScrollerTest : public testing::Test {
protected:
    template <class Scroller>
    std::shared_ptr<Scroller> Show(const std::shared_ptr<Scroller>& scroller) {
        runtime.stage->AddChild(scroller);
        for (const auto type :
             {ScrollerEvent::CHILD_TAPPED, ScrollerEvent::CHILD_DOUBLE_TAPPED, ScrollerEvent::CHILD_DRAGGED})
            scroller->AddEventListener(type, [this](ScrollerEvent& event) {
                // Keeps what follows the last colon of the type's text. These are views and not
                // copies, so the text must outlive the event.
                told.push_back(event.Type().Text().substr(event.Type().Text().rfind(':') + 1));
            });
        screen.GetWindow().Draw();
        return scroller;
    }
    // Makes entries numbered from 0. Numbers 4, 9, 14 and so on use OtherCell. Even and odd
    // entries can differ in size, which matters when an entry comes back at the front.
    std::shared_ptr<OptimizedScroller> ShowEntries(int count, double evenSize = 107, double oddSize = 107) {
        const auto list = Show(
            Make<OptimizedScroller>(ElementLayout{.width = 545, .height = 50, .align = EElementAlign::LEFT}));
        OptimizedScroller::Entries entries;
        for (int i = 0; i < count; ++i)
            entries.push_back(std::make_shared<Entry>(i % 5 == 4 ? VisualOf<OtherCell> : VisualOf<Cell>, i,
                                                      i % 2 == 0 ? evenSize : oddSize));
        list->SetDataProvider(entries);
        return list;
    }
    static std::vector<int> Shown(const OptimizedScroller& list) {
        std::vector<int> numbers;
        for (const auto& visual : list.ScrollerVisualList())
            numbers.push_back(dynamic_cast<const Entry&>(*visual->ScrollerData()).number);
        return numbers;
    }
    // Drags the list by a distance. The finger rests at the end, so that the list doesn't glide on.
    void Pull(double distance) {
        // The touches go straight to the stage with one single move, so the whole distance arrives
        // at once.
        runtime.stage->OnTouchBegan(0, {300, 25});
        runtime.stage->OnTouchMoved(0, {300 + distance, 25});
        runtime.Advance(600);
        runtime.stage->OnTouchEnded(0, {300 + distance, 25});
        runtime.Advance(100);
    }

    test::TestRuntime runtime;
    test::Screen screen{runtime};
    std::vector<std::string_view> told;
};

TEST_F(ScrollerTest, FollowsTheFingerToItsLimits) {
    const auto bar = runtime.stage->AddChild(Make<Quad>(20, 5));
    const auto list = Show(Make<ElementScroller>(
        ElementLayout{.width = 500, .height = 50, .align = EElementAlign::LEFT, .gap = 10},
        ScrollBar{bar, 100, 200}));
    EXPECT_FALSE(bar->Visible());
    list->AddHitZoneQuad();
    for (int i = 0; i < 10; ++i) list->AddChild(Make<Quad>(100, 50));
    // This is 500 - 1090 - 10 = -600. The last 10 is free room behind the last child, as much as
    // the list may show before the first one.
    const double end = 500 - (10 * 100 + 9 * 10) - 10;

    // A move of 14 is too short to count as a drag. One of 20 does count, and then the list moves
    // by the full 20, with nothing taken off for the threshold.
    Pull(-14);
    EXPECT_EQ(list->Layout().contentOffset, 0);
    Pull(-20);
    EXPECT_EQ(list->Layout().contentOffset, -20);
    EXPECT_TRUE(bar->Visible());
    // The finger would bring the list to -20 + 80 = 60, but it stops at 10.
    Pull(80);
    EXPECT_EQ(list->Layout().contentOffset, 10);
    list->PutScrollerAtEnd();
    runtime.Advance(30);
    EXPECT_EQ(list->Layout().contentOffset, end);
    EXPECT_EQ(bar->X(), 200);

    // When the list becomes shorter, the children that are left come back into sight.
    for (int i = 0; i < 6; ++i) list->GetChildAt(1)->Discard();
    // The four children that are left take 4 * 100 + 3 * 10 = 430 of 500. They fit, so the offset
    // goes back to 0 and the bar hides again.
    runtime.Advance(30);
    EXPECT_EQ(list->Layout().contentOffset, 0);
    EXPECT_FALSE(bar->Visible());
    // Drags along a list that scrolls are not reported as drags of a child.
    EXPECT_THAT(told, ElementsAre());
}

TEST_F(ScrollerTest, GlidesOnAndComesToRest) {
    const auto list =
        Show(Make<ElementScroller>(ElementLayout{.width = 500, .height = 50, .align = EElementAlign::LEFT}));
    // The content is 10000 long, so the glide ends by slowing down and not by meeting the end of
    // the list.
    for (int i = 0; i < 100; ++i) list->AddChild(Make<Quad>(100, 50));
    screen.GetWindow().Draw();
    screen.Drag({400, 25}, {300, 25});
    // The finger moved by 100, and the list is already further than that when the drag returns.
    EXPECT_LT(list->Layout().contentOffset, -100);
    runtime.Advance(5000);
    const double rest = list->Layout().contentOffset;
    EXPECT_LT(rest, -150);
    // More time changes nothing, so the list has really stopped and isn't just slow.
    runtime.Advance(100);
    EXPECT_EQ(list->Layout().contentOffset, rest);
}

TEST_F(ScrollerTest, FollowsTheMouseWheel) {
    const auto column =
        Show(Make<ElementScroller>(ElementLayout{.width = 500, .height = 200, .align = EElementAlign::TOP}));
    const auto row = column->AddChild(
        Make<ElementScroller>(ElementLayout{.width = 500, .height = 100, .align = EElementAlign::LEFT}));
    row->AddChild(Make<Quad>(100, 100));
    // With the row, the column holds 10 * 100 = 1000 in a height of 200, so it can scroll.
    for (int i = 0; i < 9; ++i) column->AddChild(Make<Quad>(500, 100));
    screen.GetWindow().Draw();
    const auto turn = [&](double notches) {
        runtime.stage->OnWheel({50, 50}, notches);
        runtime.Advance(3000);
    };
    // The row is too short to scroll, so the wheel moves the column around it.
    turn(-1);
    const double once = column->Layout().contentOffset;
    EXPECT_LT(once, -80);
    turn(0.5);
    EXPECT_GT(column->Layout().contentOffset, once);
    // Nine notches up would go far beyond the start, and the offset stops at exactly 0.
    turn(9);
    EXPECT_EQ(column->Layout().contentOffset, 0);

    // Now the row holds 1000 in a width of 500 and can scroll. The inner list takes the wheel, and
    // the column around it stays where it is.
    for (int i = 0; i < 9; ++i) row->AddChild(Make<Quad>(100, 100));
    screen.GetWindow().Draw();
    turn(-1);
    EXPECT_LT(row->Layout().contentOffset, -80);
    EXPECT_EQ(column->Layout().contentOffset, 0);
}

TEST_F(ScrollerTest, TellsWhatIsDoneToItsChildren) {
    const auto list =
        Show(Make<ElementScroller>(ElementLayout{.width = 500, .height = 50, .align = EElementAlign::LEFT}));
    list->AddHitZoneQuad();
    list->AddChild(Make<Quad>(100, 50));
    // The second tap is told as a double tap in place of a plain one, and the third starts a new
    // count.
    for (int i = 0; i < 3; ++i) screen.Tap({50, 25});
    screen.Tap({300, 25});  // beside the only child
    EXPECT_THAT(told, ElementsAre("CHILD_TAPPED", "CHILD_DOUBLE_TAPPED", "CHILD_TAPPED"));
    // A list that is too short to scroll needs no updates.
    EXPECT_FALSE(list->HasEventListener(platform::DisplayEvent::ENTER_FRAME));
    told.clear();
    // This goes across the list, which can't scroll that way, so it counts as dragging the child
    // out.
    screen.Drag({50, 10}, {50, 300});
    EXPECT_THAT(told, ElementsAre("CHILD_DRAGGED"));
    // If nothing can scroll, a child can also be dragged out along the list. Otherwise the list follows the
    // finger.
    screen.Drag({50, 10}, {300, 20});
    EXPECT_THAT(told, ElementsAre("CHILD_DRAGGED", "CHILD_DRAGGED"));
    // Six children take 600 of 500, so from here on the same drag scrolls the list and tells
    // nothing.
    for (int i = 0; i < 5; ++i) list->AddChild(Make<Quad>(100, 50));
    screen.Drag({50, 10}, {300, 20});
    EXPECT_EQ(told.size(), 2u);
}

TEST_F(ScrollerTest, LetsNothingInsideHearADrag) {
    const auto list = runtime.stage->AddChild(
        Make<ElementScroller>(ElementLayout{.width = 500, .height = 50, .align = EElementAlign::LEFT}));
    std::vector<std::string> taps;
    // Both kinds of child are checked, because a button handles touches itself while a plain quad
    // gets its tap through OnTap alone.
    const auto add = [&](const platform::DisplayPointer& child, const char* name) {
        OnTap(*list->AddChild(child), [&taps, name] { taps.push_back(name); });
    };
    add(Make<platform::Button>(Make<Quad>(240, 50)), "button");
    add(Make<Quad>(240, 50), "picture");
    screen.GetWindow().Draw();
    // Moves by 30, which is enough for a drag, and waits before the release so that no glide
    // follows. Going right at the start of the list leaves the children in place, so 60 stays on
    // the button and 400 on the picture.
    const auto dragSlowly = [&](double x) {
        screen.Hold({x, 25}, {x + 30, 25});
        runtime.Advance(600);
        screen.Release({x + 30, 25});
        runtime.Advance(2000);
    };
    // The list is too short to be dragged, so this still counts as a tap.
    dragSlowly(60);
    EXPECT_THAT(taps, ElementsAre("button"));
    // Three children take 720 of 500, so the list can scroll and the same movement no longer taps.
    list->AddChild(Make<Quad>(240, 50));
    screen.GetWindow().Draw();
    taps.clear();
    dragSlowly(60);
    dragSlowly(400);
    EXPECT_THAT(taps, ElementsAre());
    // A finger that moves by a few points still taps.
    screen.Drag({60, 25}, {65, 25});
    screen.Drag({400, 25}, {405, 25});
    EXPECT_THAT(taps, ElementsAre("button", "picture"));
}

TEST_F(ScrollerTest, ShowsALongListWithFewVisuals) {
    const auto list = ShowEntries(20);
    // Five cells of 107 cover 535 of 545, so a sixth is in sight. The list holds seven.
    EXPECT_THAT(Shown(*list), ElementsAre(0, 1, 2, 3, 4, 5, 6));
    // The list moves exactly as far as the finger.
    Pull(-50);
    Pull(-150);
    EXPECT_THAT(Shown(*list), ElementsAre(1, 2, 3, 4, 5, 6, 7));
    // After 200 the first cell, 107 wide, is out of sight and leaves the front. The offset grows
    // by its width to -93, so the cells that stay don't jump.
    EXPECT_EQ(list->Layout().contentOffset, -200 + 107);
    Pull(100);
    EXPECT_THAT(Shown(*list), ElementsAre(0, 1, 2, 3, 4, 5, 6));
    // Going back, -93 + 100 = 7 would leave a hole at the front. Entry 0 returns there, and 7 -
    // 107 = -100.
    EXPECT_EQ(list->Layout().contentOffset, -100);

    list->ShowEntry(10);
    EXPECT_THAT(Shown(*list), ElementsAre(7, 8, 9, 10, 11, 12, 13));
    // Entry 10 is the fourth of the seven visuals. Its left edge belongs at (545 - 107) / 2 = 219,
    // and three cells lie before it, so the offset is 219 - 321 = -102.
    EXPECT_EQ(list->Layout().contentOffset, (545 - 107) / 2 - 3 * 107) << "in the middle";
    list->ShowEntry(19);
    // The last entry can't be in the middle without a hole behind it. The seven cells, 749 wide,
    // end at the right edge instead.
    EXPECT_EQ(list->Layout().contentOffset, 545 - 749);
    list->ShowEntry(0);
    EXPECT_EQ(list->Layout().contentOffset, 0);

    int taps = 0;
    // This counts touch events and not taps. One tap can cause several, hence the check for more
    // than 0.
    list->AddEvent(platform::TouchEvent::TOUCH, [&] { ++taps; });
    list->PutScrollerAtEnd();
    EXPECT_THAT(Shown(*list), ElementsAre(13, 14, 15, 16, 17, 18, 19));
    EXPECT_EQ(list->Layout().contentOffset, 545 - 749);
    screen.Tap({20, 25});
    EXPECT_GT(taps, 0);
    // After all the moves, entries 14 and 19 and no others may be shown by an OtherCell.
    for (const auto& visual : list->ScrollerVisualList())
        EXPECT_EQ(dynamic_cast<OtherCell*>(visual.get()) != nullptr,
                  dynamic_cast<const Entry&>(*visual->ScrollerData()).number % 5 == 4);

    // Five entries take 535 of 545, so they fit and the list no longer follows the finger.
    list->SetDataProvider({list->DataProvider().begin(), list->DataProvider().begin() + 5});
    EXPECT_THAT(Shown(*list), ElementsAre(0, 1, 2, 3, 4));
    Pull(-50);
    EXPECT_EQ(list->Layout().contentOffset, 0);
    list->SetDataProvider({});
    EXPECT_TRUE(list->ScrollerVisualList().empty());
}

TEST_F(ScrollerTest, GoesBackWithoutAJumpOverCellsOfOtherSizes) {
    const auto list = ShowEntries(20, 100, 200);
    // Entry 0 is 100 wide and leaves the front, so the offset becomes -110 + 100 = -10. Pulling
    // back by 20 gives 10, and entry 0 returns with its own width: 10 - 100 = -90. Using the 200
    // of the cell now in front would give -190, a visible jump.
    Pull(-110);
    EXPECT_EQ(Shown(*list).front(), 1);
    Pull(20);
    EXPECT_EQ(Shown(*list).front(), 0);
    EXPECT_EQ(list->Layout().contentOffset, -110 + 20);
}

}  // namespace
}  // namespace mobile
