/*
 * Builds trees of Element objects in the layers of LayerElementManager and compares places, sizes,
 * colours and events with numbers worked out by hand. An element gets its place and size from its
 * ElementLayout, its parent and its children when the window is drawn, so the tests call Draw
 * between a change and the reading of a number. ChangeLayout tells its listeners without waiting
 * for a Draw. The fixture makes the layer manager after the runtime and the screen, and the static
 * GetLayer calls need it to be there.
 */
#include "mobile/adaptativeui/Element.hpp"

#include <gmock/gmock.h>

#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "platform/display/Quad.hpp"
#include "support/Screen.hpp"

namespace mobile {
namespace {

using driftpeak::project::EElementLayerList;
using platform::Make;
using platform::Quad;
using testing::ElementsAre;

class ElementTest : public testing::Test {
protected:
    std::shared_ptr<Element> Add(const ElementLayout& layout) {
        return LayerElementManager::GetLayer(EElementLayerList::WORLD).AddChild(Make<Element>(layout));
    }
    void Draw() { screen.GetWindow().Draw(); }

    // Takes X or Y as a member function pointer, so that one table of cases serves both rows and
    // columns.
    static std::vector<double> Places(const Element& element,
                                      double (platform::DisplayObject::*place)() const) {
        std::vector<double> places;
        for (std::size_t i = 0; i < element.NumChildren(); ++i)
            places.push_back((*element.GetChildAt(i).*place)());
        return places;
    }

    test::TestRuntime runtime;
    test::Screen screen{runtime};
    std::shared_ptr<LayerElementManager> layers = Make<LayerElementManager>();
};

TEST_F(ElementTest, StacksItsChildren) {
    using platform::DisplayObject;
    struct Case {
        ElementLayout layout;
        std::vector<double> sizes;
        std::vector<double> expected;
    };
    // In the first case the children and gaps take 3 * 100 + 2 * 10 = 320 of 500, so the row
    // starts at (500 - 320) / 2 = 90. A contentOffset of -20 moves all of it to 70. With RIGHT the
    // first child lies at the far end, 500 - 100 = 400, and the next ones follow to its left: 400
    // - 10 - 50 = 340. BOTTOM stacks upwards in the same way. LEFT and TOP start at 0 and need no
    // size.
    const Case cases[] = {
        {{.width = 500, .align = EElementAlign::HORIZONTAL_CENTER, .gap = 10},
         {100, 100, 100},
         {90, 200, 310}},
        {{.width = 500, .align = EElementAlign::HORIZONTAL_CENTER, .gap = 10, .contentOffset = -20},
         {100, 100, 100},
         {70, 180, 290}},
        {{.width = 500, .align = EElementAlign::RIGHT, .gap = 10}, {100, 50, 80}, {400, 340, 250}},
        {{.align = EElementAlign::LEFT, .gap = 5}, {40, 60, 10}, {0, 45, 110}},
        {{.height = 300, .align = EElementAlign::BOTTOM}, {100, 50}, {200, 150}},
        {{.align = EElementAlign::TOP, .gap = 5}, {40, 60}, {0, 45}},
    };
    for (const Case& each : cases) {
        const auto element = Add(each.layout);
        const bool isRow = IsHorizontal(each.layout.align);
        for (const double size : each.sizes)
            element->AddChild(isRow ? Make<Quad>(size, 20) : Make<Quad>(20, size));
        Draw();
        EXPECT_EQ(Places(*element, isRow ? &DisplayObject::X : &DisplayObject::Y), each.expected);
    }
}

TEST_F(ElementTest, TakesItsSizeAndPlaceFromItsLayout) {
    const auto parent = Add({.width = 400, .height = 640});
    const auto place = [&](const ElementLayout& layout) {
        const auto element = parent->AddChild(Make<Element>(layout));
        Draw();
        return platform::Rectangle{element->X(), element->Y(), element->Width(), element->Height()};
    };
    using platform::Rectangle;
    EXPECT_EQ(place({}), (Rectangle{0, 0, 0, 0}));
    // The fixed width of 300 wins over 50 percent of 400. The bottom edge keeps 20 free: 640 - 100
    // - 20 = 520.
    EXPECT_EQ(place({.width = 300, .height = 100, .percentWidth = 50, .bottom = 20}),
              (Rectangle{0, 520, 300, 100}));
    // Here the percentage gives the width, 200, so x is 400 - 200 - 10 = 190. The top edge lies 25
    // percent of 640 above the parent's bottom: 640 - 160 = 480.
    EXPECT_EQ(place({.height = 100, .percentWidth = 50, .right = 10, .bottomPercent = 25}),
              (Rectangle{190, 480, 200, 100}));
    // topPercent wins over top: 25 percent of 640 is 160, and the 5 isn't added.
    EXPECT_EQ(place({.width = 1, .height = 1, .left = 7, .top = 5, .topPercent = 25}),
              (Rectangle{7, 160, 1, 1}));
}

// A column in a row in a screen. All are built before they are shown, and their sizes depend on one another.
TEST_F(ElementTest, LaysOutWhatWasBuiltBefore) {
    const auto row = Make<Element>(
        ElementLayout{.percentWidth = 100, .percentHeight = 100, .align = EElementAlign::LEFT, .gap = 4});
    const auto side = row->AddChild(Make<Element>(ElementLayout{.percentWidth = 25, .percentHeight = 100}));
    const auto column =
        row->AddChild(Make<Element>(ElementLayout{.bottom = 8, .align = EElementAlign::TOP, .gap = 5}));
    // The background is wider than both children and taller than the two together, so the results
    // below show which of its sides counts.
    const auto background = Make<Quad>(100, 90);
    column->SetBackground(background);
    column->AddChild(Make<Quad>(50, 40));
    const auto last = column->AddChild(Make<Quad>(60, 30));
    LayerElementManager::GetLayer(EElementLayerList::HUD).AddChild(row);
    Draw();
    // The screen is 1024 wide, and a quarter of it is 256. The column follows after the gap of 4,
    // at 260.
    EXPECT_EQ(side->Width(), 256);
    EXPECT_EQ(column->X(), 260);
    EXPECT_EQ(column->Y(), 768 - 75 - 8);
    // The width comes from the background, as the children are at most 60 wide. The height comes
    // from the children alone, 40 + 5 + 30 = 75, and not from the background's 90.
    EXPECT_EQ(column->Width(), 100);
    EXPECT_EQ(column->Height(), 75);
    EXPECT_EQ(last->Y(), 45);
    // The background isn't stacked with the children, so it takes no place before the first of
    // them.
    EXPECT_EQ(background->Y(), 0);

    last->Discard();
    EXPECT_EQ(column->Height(), 75);  // the old height holds until the column is laid out again
    Draw();
    // With one child left there is no gap to count.
    EXPECT_EQ(column->Height(), 40);
}

TEST_F(ElementTest, TellsWhatHasChanged) {
    const auto element = Add({.width = 50, .height = 50, .align = EElementAlign::LEFT});
    element->DrawDebugRect(0xFF0000);
    std::vector<std::string> told;
    for (const auto type : {ElementEvent::SIZE_CHANGED, ElementEvent::ALIGN_CHANGED})
        element->AddEventListener(type, [&](const ElementEvent& event) {
            told.push_back(event.Type() == ElementEvent::SIZE_CHANGED ? "size" : "align");
        });
    // A new gap changes neither size nor alignment, so nothing is told. Width and height set in
    // one call give a single event.
    element->ChangeLayout([](auto& layout) { layout.gap = 5; });
    element->ChangeLayout([](auto& layout) { layout.width = layout.height = 80; });
    element->ChangeLayout([](auto& layout) { layout.align = EElementAlign::TOP; });
    EXPECT_THAT(told, ElementsAre("size", "align"));
    // The point lies outside the old square of 50 and inside the new one of 80, so the debug
    // rectangle has followed the size.
    EXPECT_EQ(screen.ColorAt({75, 75}), 0xFF0000u);
}

TEST_F(ElementTest, HidesWhatSticksOut) {
    // The element ends at 100 + 50 = 150, while the quad in it would reach 180. Beyond 150 the
    // quad is neither drawn nor hit.
    const auto element = Add({.width = 50, .height = 50, .left = 100, .top = 100});
    const auto quad = element->AddChild(Make<Quad>(80, 80, 0xFF0000));
    Draw();
    EXPECT_EQ(screen.ColorAt({149, 149}), 0xFF0000u);
    EXPECT_EQ(screen.ColorAt({151, 149}), 0u);
    EXPECT_EQ(runtime.stage->HitTest({149, 149}), quad.get());
    EXPECT_FALSE(runtime.stage->HitTest({151, 149}));
}

TEST_F(ElementTest, LayersLieOverOneAnother) {
    // The popup is added first and still lies on top, so the order of the layers decides and not
    // the order of adding. The red quad is wider and shows from 10 to 20.
    LayerElementManager::GetLayer(EElementLayerList::SYNC_POPUP).AddChild(Make<Quad>(10, 10, 0x0000FF));
    LayerElementManager::GetLayer(EElementLayerList::DIALOG).AddChild(Make<Quad>(20, 10, 0xFF0000));
    EXPECT_EQ(screen.ColorAt({5, 5}), 0x0000FFu);
    EXPECT_EQ(screen.ColorAt({15, 5}), 0xFF0000u);
    EXPECT_EQ(LayerElementManager::GetLayer(EElementLayerList::FULL_SCREEN_BLOCKER).Name(),
              "FULLSCREENBLOCKER");
    screen.Drag({10, 10}, {100, 200});
    EXPECT_EQ(LayerElementManager::MousePosition(), (platform::Point{100, 200}));
}

}  // namespace
}  // namespace mobile
