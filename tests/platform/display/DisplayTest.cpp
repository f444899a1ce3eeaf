/*
 * Exercises the tree of display objects as a whole: geometry, events, touches, drawing, and the
 * clips and buttons built on them. Tests put objects on the runtime's stage, feed it touches or
 * time, and compare what listeners were told with what the screen shows. Touch moves and hovering
 * are gathered and told with a frame, so a test must let a frame pass before it looks at their
 * effect. Several listeners and layouts throw or change the tree while it is being walked, and the
 * rest of the tree has to carry on.
 */
#include <gmock/gmock.h>

#include "platform/display/Button.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/display/Quad.hpp"
#include "platform/display/SlicedImage.hpp"
#include "support/Picture.hpp"
#include "support/Screen.hpp"
#include "support/TraceLines.hpp"

namespace platform {
namespace {

using test::BLUE, test::GREEN, test::RED;
using testing::Contains;
using testing::ElementsAre;

class DisplayTest : public testing::Test {
protected:
    test::TestRuntime runtime;
    // Refers into runtime and so must be declared after it.
    Stage& stage = *runtime.stage;
};

TEST_F(DisplayTest, MeasuresPlacesAndSizes) {
    const auto group = stage.AddChild(Make<DisplayContainer>());
    const auto quad = group->AddChild(Make<Quad>(10, 20));
    group->SetPosition(100, 50);
    group->SetScale(2);
    quad->SetX(5);
    // The group doubles and then shifts: x is 100 + 5 * 2 = 110, and 10 by 20 becomes 20 by 40.
    EXPECT_EQ(quad->GetBounds(&stage), (Rectangle{110, 50, 20, 40}));
    EXPECT_EQ(group->Width(), 20);
    EXPECT_EQ(quad->GlobalToLocal({110, 50}), (Point{0, 0}));
    quad->SetWidth(30);
    // The width is reached through the scale, 30 over the quad's own 10.
    EXPECT_EQ(quad->ScaleX(), 3);
    quad->SetScaleX(-1);
    EXPECT_EQ(quad->GetBounds(group.get()), (Rectangle{-5, 0, 10, 20}));
    quad->SetWidth(20);
    // Setting a width keeps the mirroring: the size is 20, and the scale stays negative.
    EXPECT_EQ(quad->ScaleX(), -2);
    quad->SetScaleX(1);
    quad->SetRotation(std::acos(-1) / 2);
    // A quarter turn puts the quad's height of 20 across, so Width measures the turned box and not
    // the quad's own side.
    EXPECT_NEAR(quad->Width(), 20, 1e-9);
    // Bounds can also be asked for in the space of an object in another branch.
    const auto other = stage.AddChild(Make<DisplayContainer>());
    other->SetX(10);
    EXPECT_EQ(group->GetBounds(other.get()).x, group->GetBounds(&stage).x - 10);
}

TEST_F(DisplayTest, TellsWhatHappensInTheTree) {
    std::vector<std::string> told;
    const auto group = Make<DisplayContainer>();
    const auto quad = group->AddChild(Make<Quad>(1, 1));
    for (const EventType type :
         {DisplayEvent::ADDED_TO_STAGE, DisplayEvent::REMOVED_FROM_STAGE, DisplayEvent::ENTER_FRAME})
        quad->AddEventListener(type, [&](Event& event) { told.emplace_back(event.Type().Text()); });
    // The stage hears this because the event rises from the removed group. It must come while the
    // group still has its parent, hence leaves and not left.
    stage.AddEventListener(DisplayEvent::REMOVED,
                           [&] { told.push_back(group->Parent() ? "leaves" : "left"); });
    runtime.Advance(10);
    stage.AddChild(group);
    runtime.Advance(10);
    group->Discard();
    runtime.Advance(10);
    // There is one enterFrame for three advances: the quad is on the stage during the second one
    // only.
    EXPECT_THAT(told, ElementsAre("addedToStage", "enterFrame", "leaves", "removedFromStage"));
    // A container can't be its own child, and an object made with std::make_shared instead of Make
    // is refused as well.
    EXPECT_THROW(group->AddChild(group), std::invalid_argument);
    EXPECT_THROW(group->AddChild(std::make_shared<Quad>(1, 1)), std::invalid_argument);
}

TEST_F(DisplayTest, LetsListenersTakeObjectsAway) {
    const test::TraceLines trace;
    std::vector<std::string> told;
    const auto group = Make<DisplayContainer>();
    const auto quad = group->AddChild(Make<Quad>(1, 1));
    // The group goes while its arrival is still being told, so the quad below it must not hear of
    // a stage it has already left.
    group->AddEventListener(DisplayEvent::ADDED_TO_STAGE, [&] { group->RemoveFromParent(); });
    for (const EventType type : {DisplayEvent::REMOVED, DisplayEvent::REMOVED_FROM_STAGE})
        group->AddEventListener(type, [&](Event& event) {
            told.emplace_back(event.Type().Text());
            // Removing the group again from within its own removal must neither repeat the events
            // nor go on without end, and the throw that follows must not stop the removal.
            group->RemoveFromParent();
            throw std::runtime_error("broken");
        });
    quad->AddEventListener(DisplayEvent::ADDED_TO_STAGE, [&] { told.emplace_back("too late"); });
    stage.AddChild(group);
    EXPECT_THAT(told, ElementsAre("removed", "removedFromStage"));
    EXPECT_FALSE(group->Parent());
}

TEST_F(DisplayTest, KeepsWhatAListenerThrowsFromTheOthers) {
    const test::TraceLines trace;
    const auto fail = [] { throw std::runtime_error("broken"); };
    const auto broken = Make<DisplayContainer>();
    const auto sound = broken->AddChild(Make<Quad>(50, 50));
    int frames = 0;
    for (const EventType type :
         {DisplayEvent::ADDED, DisplayEvent::ADDED_TO_STAGE, DisplayEvent::ENTER_FRAME})
        broken->AddEventListener(type, fail);
    sound->AddEventListener(DisplayEvent::ENTER_FRAME, [&] { ++frames; });
    std::string phases;
    sound->AddEventListener(TouchEvent::TOUCH, [&](TouchEvent& event) {
        // The phase's number picks its letter, so the string's order must match the enumeration's.
        phases += "HBMSE"[static_cast<int>(event.TouchedPhase())];
        fail();
    });
    std::string phasesOnStage;
    stage.AddEventListener(TouchEvent::TOUCH, [&](TouchEvent& event) {
        phasesOnStage += "HBMSE"[static_cast<int>(event.TouchedPhase())];
    });
    stage.AddChild(broken);
    stage.OnTouchBegan(1, {10, 10});
    runtime.Advance(1);
    stage.OnTouchEnded(1, {20, 10});
    EXPECT_EQ(frames, 1);
    // The touch ends at another point than it began, and that is told as a move before the end.
    EXPECT_EQ(phases, "BME");
    // The quad's listener throws at each phase, and the stage still hears them all.
    EXPECT_EQ(phasesOnStage, "BME");
    EXPECT_THAT(trace.lines, Contains("ERROR - Stage --> broken"));
}

TEST_F(DisplayTest, KeepsChildrenInOrder) {
    const auto order = [](const DisplayContainer& container) {
        std::string names;
        for (std::size_t i = 0; i < container.NumChildren(); ++i) names += container.GetChildAt(i)->Name();
        return names;
    };
    for (const char* const name : {"a", "b", "c"}) stage.AddChild(Make<Quad>(1, 1))->SetName(name);
    const DisplayPointer a = stage.GetChildByName("a");
    const DisplayPointer c = stage.GetChildByName("c");
    const auto d = Make<Quad>(1, 1);
    d->SetName("d");
    stage.AddChildAt(d, 1);
    EXPECT_EQ(order(stage), "adbc");
    stage.SwapChildren(a.get(), c.get());
    EXPECT_EQ(order(stage), "cdba");
    stage.SetChildIndex(a.get(), 1);
    EXPECT_EQ(order(stage), "cadb");
    // Adding a child that is already there moves it to the end and doesn't list it twice.
    stage.AddChild(c);
    EXPECT_EQ(order(stage), "adbc");

    const auto group = stage.AddChild(Make<DisplayContainer>());
    // Adding to another parent takes the object out of its old one. Contains still finds it, since
    // it looks below the direct children.
    group->AddChild(a);
    EXPECT_EQ(order(stage), "dbc");
    EXPECT_TRUE(stage.Contains(a.get()));
    // A container that is disposed lets its children go, even if somebody still holds them.
    group->Dispose();
    EXPECT_EQ(group->NumChildren(), 0u);
    EXPECT_FALSE(a->Parent());
}

TEST_F(DisplayTest, TouchesWhatIsDrawn) {
    test::Screen screen(runtime);
    stage.SetBackground(BLUE);
    const auto group = stage.AddChild(Make<DisplayContainer>());
    group->SetPosition(200, 200);
    group->SetScaleX(-2);
    group->SetRotation(0.5);
    // Clip rectangles are in stage coordinates, so the group's turning and mirroring don't affect
    // them. The two clips together leave x from 150 to 250 and y from 100 to 250.
    group->SetClipRect(Rectangle{100, 100, 150, 150});
    const auto inner = group->AddChild(Make<DisplayContainer>());
    inner->SetClipRect(Rectangle{150, 0, 500, 500});
    inner->AddChild(Make<Quad>(60, 60, RED))->SetPosition(-30, -30);
    int seen = 0;
    // Half points fall on pixel centres. Each sample compares the hit test with the colour on the
    // screen, so both must handle transforms and clips alike.
    for (double x = 101.5; x < 300; x += 7)
        for (double y = 101.5; y < 300; y += 7) {
            const bool isHit = stage.HitTest({x, y}) != nullptr;
            seen += isHit;
            ASSERT_EQ(isHit, screen.ColorAt({x, y}) == RED) << x << " " << y;
        }
    // Without this the loop would also pass if nothing were drawn and nothing hit.
    EXPECT_GT(seen, 50);
    inner->SetTouchable(false);
    EXPECT_FALSE(stage.HitTest({200, 200}));
    inner->SetTouchable(true);
    inner->SetAlpha(0);
    // An invisible object can still be touched; only SetTouchable takes it out of the hit test.
    EXPECT_TRUE(stage.HitTest({200, 200}));
    EXPECT_EQ(screen.ColorAt({200, 200}), BLUE);
    // Beside the stage nothing can be touched: the window has its bars there.
    stage.AddChild(Make<Quad>(50, 50))->SetX(-40);
    EXPECT_TRUE(stage.HitTest({5, 5}));
    EXPECT_FALSE(stage.HitTest({-5, 5}));
    // An object that is squeezed into a line can't be touched.
    inner->SetScaleX(0);
    EXPECT_FALSE(stage.HitTest({200, 200}));
}

TEST_F(DisplayTest, FollowsATouchWhoseTargetIsGone) {
    test::Screen screen(runtime);
    std::string phases;
    Point last;
    const auto quad = stage.AddChild(Make<Quad>(50, 50));
    quad->AddEventListener(TouchEvent::TOUCH, [&](TouchEvent& event) {
        // The target leaves during the first event. The stage must still get that event and the
        // rest of the touch.
        if (event.TouchedPhase() == TouchPhase::BEGAN) quad->Discard();
    });
    stage.AddEventListener(TouchEvent::TOUCH, [&](TouchEvent& event) {
        phases += "HBMSE"[static_cast<int>(event.TouchedPhase())];
        last = event.GetTouch().StagePoint();
    });
    screen.Drag({10, 10}, {110, 10});
    EXPECT_EQ(phases, "BMMMMMMMMMME");
    EXPECT_EQ(last, (Point{110, 10}));
    screen.Tap({300, 300});
    // Nothing lies at this point, yet the stage hears the touch itself.
    EXPECT_EQ(phases, "BMMMMMMMMMMEBE");
}

TEST_F(DisplayTest, TellsATouchOnceAFrame) {
    std::string phases;
    std::vector<double> steps;
    stage.AddEventListener(TouchEvent::TOUCH, [&](TouchEvent& event) {
        const Touch& touch = event.GetTouch();
        phases += "HBMSE"[static_cast<int>(touch.Phase())];
        if (touch.Phase() == TouchPhase::MOVED)
            steps.push_back(touch.GetLocation(stage).x - touch.GetPreviousLocation(stage).x);
    });
    for (const double x : {1, 2}) stage.OnHover({x, 0});
    runtime.Advance(1);
    stage.OnTouchBegan(1, {0, 0});
    runtime.Advance(1);
    // Three moves within one frame are told as one, from 0 to 30. The frame after it brings no
    // movement and gives the S.
    for (const double x : {10, 20, 30}) stage.OnTouchMoved(1, {x, 0});
    runtime.Advance(1);
    runtime.Advance(1);
    stage.OnTouchMoved(1, {50, 0});
    // The end carries a new point, so the waiting move is told up to 60 before the end: 60 - 30 is
    // the second step of 30.
    stage.OnTouchEnded(1, {60, 0});
    runtime.Advance(1);
    EXPECT_EQ(phases, "HBMSME");
    EXPECT_THAT(steps, ElementsAre(30, 30));
}

TEST_F(DisplayTest, KeepsTheBordersOfSlicedImages) {
    test::Screen screen(runtime);
    const auto texture =
        MakeTexture(test::Paint({{RED, GREEN, RED}, {GREEN, BLUE, GREEN}, {RED, GREEN, RED}}, 10));
    const auto image = stage.AddChild(SlicedImage::MakeNineSlice(texture, {10, 10, 10, 10}));
    image->SetWidth(300);
    image->SetHeight(100);
    EXPECT_EQ(image->Width(), 300);
    EXPECT_EQ(screen.ColorAt({5, 5}), RED);
    EXPECT_EQ(screen.ColorAt({15, 5}), GREEN);
    // The corners stay 10 wide, so the middle stretches from 10 to 290. If the whole picture were
    // stretched tenfold, 15 would still be red and 285 too.
    EXPECT_EQ(screen.ColorAt({285, 5}), GREEN);
    EXPECT_EQ(screen.ColorAt({295, 95}), RED);
    EXPECT_EQ(screen.ColorAt({150, 50}), BLUE);
}

TEST_F(DisplayTest, PlaysClipsByTheClockOrByHand) {
    const auto frame = PlaceholderTexture();
    const auto clip = stage.AddChild(Make<MovieClip>(std::vector(30, frame)));
    int ends = 0;
    clip->AddEventListener(DisplayEvent::COMPLETE, [&] { ++ends; });
    runtime.Advance(500);
    EXPECT_EQ(clip->CurrentFrame(), 0u);
    clip->Play();
    runtime.Advance(500);
    // Half of a one-second round of 30 frames lies on the border between two frames, hence the
    // tolerance.
    EXPECT_NEAR(static_cast<double>(clip->CurrentFrame()), 14, 1);
    runtime.Advance(1600);
    EXPECT_EQ(ends, 2);
    clip->Pause();
    clip->SetLoop(false);
    clip->SetCurrentFrame(28);
    // Advance counts frames, not seconds, and works on a paused clip: half a frame after 28 is
    // still 28. The 5 that follow run past the end, where a clip without a loop stays on its last
    // frame, 29, and completes.
    clip->Advance(0.5);
    EXPECT_EQ(clip->CurrentFrame(), 28u);
    clip->Advance(5);
    EXPECT_EQ(clip->CurrentFrame(), 29u);
    EXPECT_EQ(ends, 3);
    EXPECT_FALSE(clip->IsPlaying());
}

TEST_F(DisplayTest, PressesButtons) {
    test::Screen screen(runtime);
    const auto button = stage.AddChild(Make<Button>(Make<Quad>(40, 40, RED), "", Make<Quad>(40, 40, GREEN)));
    button->SetPosition(100, 100);
    int pressed = 0;
    // The button's event rises to the stage, where it is counted.
    stage.AddEventListener(DisplayEvent::TRIGGERED, [&] { ++pressed; });
    screen.Tap({120, 120});
    EXPECT_EQ(pressed, 1);
    stage.OnTouchBegan(1, {120, 120});
    EXPECT_EQ(screen.ColorAt({120, 120}), GREEN);
    // A finger may slip off by 50 points. One that goes further does not come back.
    stage.OnTouchMoved(1, {190, 120});
    // The move reaches the button with the next frame; without this step the colour would say
    // nothing about it.
    screen.Step(1);
    EXPECT_EQ(screen.ColorAt({120, 120}), GREEN);
    stage.OnTouchMoved(1, {191, 120});
    screen.Step(1);
    EXPECT_EQ(screen.ColorAt({120, 120}), RED);
    stage.OnTouchMoved(1, {120, 120});
    // The finger is lifted on the button but had slipped too far before, so it doesn't count as a
    // press.
    stage.OnTouchEnded(1, {120, 120});
    EXPECT_EQ(pressed, 1);
    button->SetEnabled(false);
    screen.Tap({120, 120});
    EXPECT_EQ(pressed, 1);
}

TEST_F(DisplayTest, LetsButtonsBeTabs) {
    test::Screen screen(runtime);
    const auto tab = stage.AddChild(Make<Button>(Make<Quad>(40, 40, RED), "", Make<Quad>(40, 40, GREEN)));
    // Full opacity while disabled keeps the green pure; a faded button would mix with the
    // background.
    tab->SetAlphaWhenDisabled(1);
    tab->SetDownWhenDisabled(true);
    tab->SetEnabled(false);
    EXPECT_EQ(screen.ColorAt({20, 20}), GREEN);
    tab->SetEnabled(true);
    // Locked in its up state, the button stays red even while a finger holds it.
    tab->SetLockInUp(true);
    stage.OnTouchBegan(1, {20, 20});
    EXPECT_EQ(screen.ColorAt({20, 20}), RED);
    stage.OnTouchEnded(1, {20, 20});
    // A new state shows at once, without another touch, and a null one takes the old picture away.
    tab->SetUpState(Make<Quad>(40, 40, BLUE));
    EXPECT_EQ(screen.ColorAt({20, 20}), BLUE);
    tab->SetUpState(nullptr);
    EXPECT_NE(screen.ColorAt({20, 20}), BLUE);
}

TEST_F(DisplayTest, ShowsAHandOverButtonsThatCanBePressed) {
    const auto button = stage.AddChild(Make<Button>(Make<Quad>(40, 40)));
    const auto showsHandAt = [&](Point point) {
        stage.OnHover(point);
        // Hovering is told once a frame, so the cursor is only known after one has passed.
        runtime.Advance(1);
        return stage.ShowsHandCursor();
    };
    EXPECT_TRUE(showsHandAt({20, 20}));
    EXPECT_FALSE(showsHandAt({60, 20}));
    button->SetEnabled(false);
    EXPECT_FALSE(showsHandAt({20, 20}));
}

// A container that takes its place just before it is drawn, and clips itself, as the elements of screens do.
class Layout : public DisplayContainer {
public:
    // Worked out from the current place at each call, so it is right only once BeforeDraw has set
    // x.
    std::optional<Rectangle> ClipRect() const override {
        const Point corner = LocalToGlobal({0, 0});
        return Rectangle{corner.x, corner.y, 20, 20};
    }

protected:
    void BeforeDraw() override {
        SetX(100);
        // This runs before each drawing, so the child is added the first time only.
        if (NumChildren() == 0) AddChild(Make<Quad>(50, 50, RED));
        // An object may be removed even after it was drawn in this frame.
        if (Parent()->NumChildren() > 1) Parent()->RemoveChildAt(0)->Dispose();
    }
};

class BrokenLayout : public DisplayContainer {
    void BeforeDraw() override { throw std::runtime_error("no layout"); }
};

TEST_F(DisplayTest, ShowsTheRestWhenALayoutFails) {
    const test::TraceLines trace;
    test::Screen screen(runtime);
    // Added first, so its failure comes before the quad's turn to be drawn.
    stage.AddChild(Make<BrokenLayout>());
    stage.AddChild(Make<Quad>(10, 10, RED));
    EXPECT_EQ(screen.ColorAt({5, 5}), RED);
    // ElementsAre wants exactly this one line, so the failure may be reported only once here.
    EXPECT_THAT(trace.lines, ElementsAre("ERROR - DisplayObject --> no layout"));
}

TEST_F(DisplayTest, LaysOutBeforeItDraws) {
    test::Screen screen(runtime);
    stage.AddChild(Make<Image>(MakeTexture(test::Paint({{BLUE}}, 10))));
    stage.AddChild(Make<Layout>());
    runtime.Advance(1);
    EXPECT_EQ(screen.ColorAt({110, 10}), RED);
    // The quad reaches to 150, but the clip, taken from the new place, ends at 120. The hit test
    // below has to agree with it.
    EXPECT_EQ(screen.ColorAt({130, 10}), 0u);
    // The blue image was drawn before the layout removed it, and it must be gone from the screen.
    EXPECT_EQ(screen.ColorAt({5, 5}), 0u);
    EXPECT_TRUE(stage.HitTest({110, 10}));
    EXPECT_FALSE(stage.HitTest({130, 10}));
}

}  // namespace
}  // namespace platform
