/*
 * Checks rounding, plane geometry, 3D rotation and colour packing against values worked out by
 * hand. Comparisons are exact where the arithmetic allows it and use a tolerance where sines and
 * cosines leave residue.
 */
#include <gtest/gtest.h>

#include "support/TestRuntime.hpp"
#include "tovraToolKit/display/ColorRGBA.hpp"
#include "tovraToolKit/math/MathUtil.hpp"
#include "tovraToolKit/math/Point3D.hpp"

namespace tovra {
namespace {

TEST(MathUtil, RoundsToDecimals) {
    EXPECT_EQ(MathUtil::ToPrecision(0.125, 2), 0.13);
    // Halves go towards positive infinity, so -2.5 becomes -2, not -3.
    EXPECT_EQ(MathUtil::ToPrecision(-2.5, 0), -2);
    // The double nearest 1.005 lies slightly below it, so this is not a true half and rounds down.
    EXPECT_EQ(MathUtil::ToPrecision(1.005, 2), 1);
    EXPECT_EQ(MathUtil::ToPrecision(99.995, 2), 100);
}

TEST(MathUtil, MeasuresThePlane) {
    EXPECT_EQ(MathUtil::GetRadian(90), std::numbers::pi / 2);
    // Rectangles here are left, top, right, bottom, and touching at one corner counts as
    // intersecting.
    EXPECT_TRUE(MathUtil::IsRectIntersecting({0, 0, 10, 10}, {10, 10, 20, 20}));
    EXPECT_FALSE(MathUtil::IsRectIntersecting({0, 0, 10, 10}, {11, 0, 20, 10}));
    EXPECT_EQ(MathUtil::RectIntersection({0, 0, 10, 10}, {5, 6, 20, 8}), (platform::Rectangle{5, 6, 10, 8}));
    EXPECT_TRUE(MathUtil::IsPointInRect({10, 5}, {0, 0, 10, 10}));
    EXPECT_EQ(MathUtil::DistPointLine({0, 0}, {-1, 1}, {1, -1}), 0);
    // The distance is signed: this side of the line gives a negative value.
    EXPECT_DOUBLE_EQ(MathUtil::DistPointLine({1, 1}, {-1, 1}, {1, -1}), -std::numbers::sqrt2);
    // The last two numbers are extents here, 5-2 and 4-1, not right and bottom edges.
    EXPECT_EQ(MathUtil::PointToRectangle({5, 1}, {2, 4}), (platform::Rectangle{2, 1, 3, 3}));

    test::TestRuntime runtime;
    for (int i = 0; i < 100; ++i) EXPECT_LT(MathUtil::RandInt(1, 3), 3);
    // The upper bound is excluded, yet an empty range returns its lower bound.
    EXPECT_EQ(MathUtil::RandInt(5, 5), 5);
}

TEST(Point3D, TurnsAboutAxes) {
    const double right = std::numbers::pi / 2;
    const auto expectNear = [](const Point3D& point, const Point3D& expected) {
        EXPECT_LT(point.Dist(expected), 1e-12) << point.toString() << ", not " << expected.toString();
    };
    Point3D point(1, 0, 0);
    point.RotEx0(0, 0, right);
    expectNear(point, {0, 1, 0});
    point.RotEx0(right, 0, 0);
    expectNear(point, {0, 0, 1});
    // The turn about y takes +z to -x, the opposite sense to the right-handed turns about x and z.
    point.RotEx0(0, right, 0);
    expectNear(point, {-1, 0, 0});
    point.RotQx0(right, {0, 0, 1});
    expectNear(point, {0, -1, 0});
    // Relative to the pivot the point is (0, 0, 1), which turns to (0, -1, 0); adding the pivot
    // back gives (0, -2, -1).
    point.RotQxP(right, {1, 0, 0}, {0, -1, -1});
    expectNear(point, {0, -2, -1});

    point.Set(1, 2.5, 3);
    point.ForEach([](double coordinate) { return coordinate * 2; });
    EXPECT_EQ(point.toString(), "x:2 y:5 z:6");
    // Passing true returns the squared distance: 1 + 1 + 0 = 2.
    EXPECT_EQ(point.Dist({1, 4, 6}, true), 2);
}

TEST(ColorRGBA, PacksItsComponents) {
    ColorRGBA color(10, 20, 30);
    // The value is 0xFF0A141E: alpha, red, green, blue from the top byte down, with alpha
    // defaulting to 255.
    EXPECT_EQ(color.Value(), 4278850590u);
    EXPECT_EQ(color.ToString(), "(R=10, G=20, B=30)");
    color.SetAlpha(128);
    // Out-of-range components are clamped, so 300 becomes 255 instead of wrapping to 44.
    color.SetRed(300);
    EXPECT_EQ(color.ToString(), "(R=255, G=20, B=30, A=128)");
}

}  // namespace
}  // namespace tovra
