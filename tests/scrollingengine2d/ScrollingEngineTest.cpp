/*
 * Checks the parts of the engine one by one, without loading a map: finding folders in URLs,
 * telling of contacts between boxes, moving the camera, and drawing by depth. Boxes report through
 * handlers whose messages are recorded in order, so the tests also fix who is told first. The
 * camera and the layer act when they are updated, so the tests call Update() by hand and look at
 * the state between the steps.
 */
#include <gmock/gmock.h>

#include "platform/display/Quad.hpp"
#include "scrollingengine2d/display/VectorialContainer.hpp"
#include "scrollingengine2d/util/UrlUtil.hpp"

namespace scrolling {
namespace {

using platform::Make;
using platform::Point;
using platform::Rectangle;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(UrlUtil, FindsFolders) {
    // The query doesn't count, and a slash at the end means the folder itself, whose parent is one
    // higher. Where no folder is left to take away, "../" is added, but a bare file name gives an
    // empty parent.
    struct {
        const char* url;
        const char* parent;
    } const CASES[] = {
        {"a/b/c.xml", "a/b/"},     {"a/b/", "a/"}, {"c.xml", ""},
        {"a/b/c.xml?v=2", "a/b/"}, {"", "../"},    {"../", "../../"},
    };
    for (const auto& [url, parent] : CASES) EXPECT_EQ(UrlUtil::GetParent(url), parent) << url;
    EXPECT_EQ(UrlUtil::ResolvePath("a/b/../c.xml"), "a/c.xml");
    EXPECT_EQ(UrlUtil::ResolvePath("a/b/c/../../d.xml"), "a/d.xml");
}

class SweepAndPruneTest : public testing::Test {
protected:
    void Watch(SAPBox& box, const std::string& name) {
        box.SetBeginContactHandler([this, name](const SAPBox&) { told.push_back(name + " begins"); });
        box.SetEndContactHandler([this, name](const SAPBox&) { told.push_back(name + " ends"); });
    }
    // Hands over the messages and forgets them, so each check sees only what came after the one
    // before.
    std::vector<std::string> Told() { return std::exchange(told, {}); }

    std::vector<std::string> told;
    SweepAndPrune sweepAndPrune;
    // The bounds are left, right, top and bottom.
    SAPBox camera{{0, 1024, 0, 768}, 1};
};

TEST_F(SweepAndPruneTest, TellsOfContactsOnBothAxes) {
    sweepAndPrune.AddObject(camera);
    SAPBox box({100, 140, 100, 140}, 0, 1);
    SAPBox other({90, 120, 90, 120}, 0, 1);  // it never touches `box`, which is of the same category
    Watch(box, "box");
    Watch(camera, "camera");
    sweepAndPrune.AddObject(box);
    EXPECT_THAT(Told(), ElementsAre("box begins", "camera begins"));
    sweepAndPrune.AddObject(other);
    EXPECT_THAT(Told(), ElementsAre("camera begins"));
    EXPECT_THAT(box.Contacts(), ElementsAre(&camera));

    // Still within the camera from left to right, but 800 is below its 768: leaving on one axis
    // ends the contact.
    box.SetPosition(100, 800);
    EXPECT_THAT(Told(), ElementsAre("box ends", "camera ends"));
    // Covers 1000 to 1040 and 700 to 740, so a part inside the camera is enough.
    box.SetPosition(1000, 700);
    EXPECT_THAT(Told(), ElementsAre("box begins", "camera begins"));
    // The camera loses both boxes at once, in no promised order. `other` has no handlers, so three
    // messages come and not four.
    camera.SetBounds({1500, 2524, 0, 768});
    EXPECT_THAT(Told(), testing::UnorderedElementsAre("camera ends", "camera ends", "box ends"));
    camera.SetBounds({0, 1024, 0, 768});
    Told();
    sweepAndPrune.RemoveObject(box);
    EXPECT_THAT(Told(), ElementsAre("box ends", "camera ends"));
    EXPECT_THAT(camera.Contacts(), ElementsAre(&other));
}

TEST_F(SweepAndPruneTest, SeesBoxesWithoutASizeOnlyFromTheCorner) {
    sweepAndPrune.AddObject(camera);
    SAPBox box({}, 0, 1);
    sweepAndPrune.AddObject(box);
    EXPECT_THAT(camera.Contacts(), IsEmpty());
    // These are the bounds that the camera already has, yet setting them makes it find the box
    // that adding didn't.
    camera.SetBounds({0, 1024, 0, 768});
    EXPECT_THAT(camera.Contacts(), ElementsAre(&box));
    camera.SetBounds({10, 1034, 0, 768});
    EXPECT_THAT(camera.Contacts(), IsEmpty());
    camera.SetBounds({0, 1024, 0, 768});
    EXPECT_THAT(camera.Contacts(), ElementsAre(&box));
}

// Tests move the focus by writing to `point`; the camera reads it through FocusPoint().
struct TestFocus : IFocus {
    Point point;
    Point FocusPoint() const override { return point; }
};

class CameraTest : public testing::Test {
protected:
    // Makes a camera that has just begun to look at a point.
    std::shared_ptr<Camera> Look(Point point, const Rectangle& limit = {0, 0, 3000, 2000}) {
        const auto camera = Make<Camera>(Rectangle{0, 0, 1024, 768});
        camera->SetLimit(limit);
        focus->point = point;
        camera->InitFocus(focus);
        camera->Update();
        return camera;
    }
    static Point Place(const Camera& camera) { return {camera.ViewPort().x, camera.ViewPort().y}; }

    const std::shared_ptr<TestFocus> focus = std::make_shared<TestFocus>();
};

TEST_F(CameraTest, BeginsWithItsFocusInTheMiddle) {
    EXPECT_EQ(Place(*Look({1600, 900})), Point(1088, 516));
    EXPECT_EQ(Place(*Look({400, 300})), Point(0, 0));
    EXPECT_EQ(Place(*Look({700, 900}, {0, 0, 800, 2000})).x, 0);  // a narrow world stays at the left
}

TEST_F(CameraTest, GlidesAfterItsFocus) {
    const auto camera = Look({1600, 900});
    int caughtUp = 0;
    camera->AddEventListener(CameraEvent::EASING_COMPLETED, [&] { ++caughtUp; });
    focus->point.x += 100;
    camera->Update();
    // The new goal is 1188, and the first step goes a tenth of the 100 that are missing.
    EXPECT_EQ(camera->ViewPort().x, 1098);
    for (int i = 0; i < 60; ++i) camera->Update();
    EXPECT_NEAR(camera->ViewPort().x, 1188, 1);
    EXPECT_EQ(caughtUp, 1);
}

TEST_F(CameraTest, WaitsAtTheEdgeUntilItsFocusIsInTheMiddle) {
    const auto camera = Look({2900, 900});
    EXPECT_EQ(camera->ViewPort().x, 3000 - 1024);
    // 2700 - 512 = 2188 is still beyond the last possible place, 1976, so the camera has no reason
    // to move yet.
    focus->point.x = 2700;
    camera->Update();
    EXPECT_EQ(camera->ViewPort().x, 3000 - 1024);
}

TEST(VectorialContainer, DrawsByDepth) {
    const auto camera = Make<Camera>(Rectangle{0, 0, 100, 100});
    const auto layer = Make<VectorialContainer>(camera);
    std::vector<VectorialContainer::VisualPointer> visuals;
    for (const std::uint32_t depth : {5, 1, 3}) {
        visuals.push_back(std::make_shared<VectorialSprite>(Make<platform::Quad>(10, 10)));
        visuals.back()->SetDepth(depth);
        layer->AddObject(visuals.back());
    }
    // Finds the visual behind each child by the address of its container, and so gives the depths
    // in the order of drawing.
    const auto drawn = [&] {
        std::vector<std::uint32_t> depths;
        for (std::size_t i = 0; i < layer->NumChildren(); ++i)
            for (const auto& visual : visuals)
                if (&visual->VisualContainer() == layer->GetChildAt(i).get())
                    depths.push_back(visual->Depth());
        return depths;
    };
    // An added object isn't a child of the layer before the next Update(). A new depth or a
    // removal, as below, shows at once.
    EXPECT_THAT(drawn(), IsEmpty());
    layer->Update();
    EXPECT_THAT(drawn(), ElementsAre(1, 3, 5));
    visuals[1]->SetDepth(9);
    EXPECT_THAT(drawn(), ElementsAre(3, 5, 9));
    layer->RemoveObject(visuals[0]);
    EXPECT_THAT(drawn(), ElementsAre(3, 9));
}

}  // namespace
}  // namespace scrolling
