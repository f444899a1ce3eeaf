/*
 * Helpers that line up objects, redirect touches and print display trees are tried on small trees
 * built by hand. Objects of different branches have different coordinates, so the alignment is
 * checked by global positions. The touch test changes one property after another, and each
 * expectation builds on the state left by the one before.
 */
#include "tovraToolKit/display/DisplayObjectUtil.hpp"

#include <gtest/gtest.h>

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Quad.hpp"

namespace tovra {
namespace {

using platform::Make;

TEST(DisplayObjectUtil, LinesUpObjectsOfDifferentBranches) {
    const auto top = Make<platform::DisplayContainer>();
    const auto branch = top->AddChild(Make<platform::DisplayContainer>());
    // Without this offset, local and global places would be equal, and a missing conversion would
    // go unnoticed.
    branch->SetPosition(100, 50);
    const auto object = branch->AddChild(Make<platform::Quad>(10, 10));
    const auto reference = top->AddChild(Make<platform::Quad>(40, 20));
    reference->SetPosition(200, 300);
    const auto place = [&] { return object->LocalToGlobal({}); };
    // The left edge is 200 + 5 = 205 on the stage, which is 105 within the branch.
    DisplayObjectUtil::AlignLeft(*object, *reference, 5);
    DisplayObjectUtil::AlignTop(*object, *reference);
    EXPECT_EQ(place(), (platform::Point{205, 300}));
    // Right edges meet at 200 + 40 - 10 = 230; the bottom, moved by -1, gives 300 + 20 - 10 - 1 =
    // 309.
    DisplayObjectUtil::AlignRight(*object, *reference);
    DisplayObjectUtil::AlignBottom(*object, *reference, -1);
    EXPECT_EQ(place(), (platform::Point{230, 309}));
    // The middles meet at 200 + (40 - 10) / 2 = 215 and 300 + (20 - 10) / 2 = 305.
    DisplayObjectUtil::AlignCenterHorizontal(*object, *reference);
    DisplayObjectUtil::AlignCenterVertical(*object, *reference);
    EXPECT_EQ(place(), (platform::Point{215, 305}));

    object->SetPosition(7, 8);
    EXPECT_EQ(DisplayObjectUtil::GetParentOffset(*object), (platform::Point{7, 8}));
    // The place of the child counts twice here: 100 + 2 * 7 = 114 and 50 + 2 * 8 = 66.
    EXPECT_EQ(DisplayObjectUtil::GetParentOffset(*branch), (platform::Point{114, 66}));
    EXPECT_EQ(DisplayObjectUtil::GetParentOffset(*top), platform::Point{});
}

TEST(DisplayObjectUtil, LetsAnObjectTakeTheTouchesOfItsTree) {
    const auto yard = Make<platform::DisplayContainer>();
    const auto gate = yard->AddChild(Make<platform::Quad>(10, 10));
    gate->SetPosition(50, 0);
    EXPECT_EQ(yard->HitTest({55, 5}), gate.get());
    yard->SetTouchable(false);
    DisplayObjectUtil::EnableMouseProperties(*yard);
    // The yard itself takes the touch now, but only where a child covers it: (5, 5) lies beside
    // the gate.
    EXPECT_EQ(yard->HitTest({55, 5}), yard.get());
    EXPECT_EQ(yard->HitTest({5, 5}), nullptr);
    // An untouchable gate still gives the yard its area; an invisible one doesn't.
    gate->SetTouchable(false);
    EXPECT_EQ(yard->HitTest({55, 5}), yard.get());
    gate->SetVisible(false);
    EXPECT_EQ(yard->HitTest({55, 5}), nullptr);
}

TEST(DisplayObjectUtil, ListsATree) {
    const auto top = Make<platform::DisplayContainer>();
    top->SetName("top");
    const auto leaf = top->AddChild(Make<platform::Quad>(1, 1));
    leaf->SetName("leaf");
    const auto trunk = Make<platform::DisplayContainer>();
    trunk->AddChild(top);
    // This list leaves out the trunk it was asked for and indents with tabs. TraceDescendants
    // begins with the object itself and indents with a space.
    EXPECT_EQ(DisplayObjectUtil::TraceDisplayList(*trunk), "top\n\tleaf\n");
    // Otherwise the trunk would be among the ancestors of the leaf below.
    top->RemoveFromParent();
    EXPECT_EQ(DisplayObjectUtil::TraceDescendants(*top), "[DisplayContainer top]\n [Quad leaf]\n");
    EXPECT_EQ(DisplayObjectUtil::TraceAncestors(*leaf), "[Quad leaf]\n[DisplayContainer top]\n");
}

}  // namespace
}  // namespace tovra
