// A box whose contacts with others a `SweepAndPrune` reports.
#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <vector>

namespace scrolling {

class SAPBox;
class SweepAndPrune;

enum Axis : std::uint8_t { AXIS_X, AXIS_Y, AXIS_COUNT };

// Where a box begins or ends on an axis.
struct EndPoint {
    SAPBox* box;
    bool isMin;
    double value;
    std::size_t index = 0;  // in the axis's list
};

class SAPBox {
public:
    struct Bounds {
        double left = 0;
        double right = 0;
        double top = 0;
        double bottom = 0;
    };
    using ContactHandler = std::function<void(SAPBox& other)>;

    // There are 32 categories. Two boxes never touch if the category of one is in the mask of the other.
    explicit SAPBox(const Bounds& bounds, std::uint32_t category = 0, std::uint32_t ignoredCategories = 0);
    ~SAPBox();
    SAPBox(const SAPBox&) = delete;
    SAPBox& operator=(const SAPBox&) = delete;

    double Left() const { return mMin[AXIS_X].value; }
    double Right() const { return mMax[AXIS_X].value; }
    double Top() const { return mMin[AXIS_Y].value; }
    double Bottom() const { return mMax[AXIS_Y].value; }

    void SetBounds(const Bounds& bounds);
    void SetPosition(double x, double y);

    // The handler is called while one of the two boxes is moved, before `Contacts` changes.
    void SetBeginContactHandler(ContactHandler handler) { mOnBegin = std::move(handler); }
    void SetEndContactHandler(ContactHandler handler) { mOnEnd = std::move(handler); }
    const std::vector<SAPBox*>& Contacts() const { return mContacts; }

    SweepAndPrune* SAP() const { return mSweepAndPrune; }

private:
    friend class SweepAndPrune;

    bool CanTouch(const SAPBox& other) const;
    // Whether two boxes touch. This is read from the order of their end points, not from the values.
    bool HitTest(const SAPBox& other, Axis skippedAxis) const;
    void BeginContact(SAPBox& other);
    void EndContact(SAPBox& other);

    std::array<EndPoint, AXIS_COUNT> mMin;
    std::array<EndPoint, AXIS_COUNT> mMax;
    const std::uint32_t mCategory;
    const std::uint32_t mIgnoredCategories;
    SweepAndPrune* mSweepAndPrune = nullptr;
    std::vector<SAPBox*> mContacts;
    ContactHandler mOnBegin;
    ContactHandler mOnEnd;
};

}  // namespace scrolling
