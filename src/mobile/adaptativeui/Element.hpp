// The node of which every screen is built: takes its size from its layout, its place from its margins, and
// can stack its children. What sticks out of it is neither seen nor touched, so one without a size hides
// what is in it.
//
//     const auto column = AddChild(Make<Element>(ElementLayout{
//         .percentHeight = 100, .right = 20, .align = EElementAlign::VERTICAL_CENTER, .gap = 12}));
//
// A change is laid out when the element is next drawn, once for all of a frame. The element's own size is
// there at once.
#pragma once

#include <memory>
#include <vector>

#include "mobile/display/ClippedSprite.hpp"
#include "platform/base/Numbers.hpp"

namespace mobile {

// How children are stacked: from an edge, or around the middle.
enum class EElementAlign {
    NONE,  // children keep their own places
    LEFT,
    RIGHT,
    HORIZONTAL_CENTER,
    TOP,
    BOTTOM,
    VERTICAL_CENTER,
};
constexpr bool IsHorizontal(EElementAlign align) {
    return align >= EElementAlign::LEFT && align <= EElementAlign::HORIZONTAL_CENTER;
}
constexpr bool IsVertical(EElementAlign align) { return align >= EElementAlign::TOP; }

// What is unset is left to the content (sizes) or as it is (margins).
struct ElementLayout {
    double width = platform::UNSET;
    double height = platform::UNSET;
    // In percent of the parent's size. A size in points wins over these.
    double percentWidth = platform::UNSET;
    double percentHeight = platform::UNSET;
    double left = platform::UNSET;
    double right = platform::UNSET;
    double top = platform::UNSET;
    double bottom = platform::UNSET;
    // Margins in percent of the parent's size. They win over margins in points. All of them place the
    // element's left or upper edge: 25 from the right or bottom is the same as 75 from the left or top.
    double leftPercent = platform::UNSET;
    double rightPercent = platform::UNSET;
    double topPercent = platform::UNSET;
    double bottomPercent = platform::UNSET;
    EElementAlign align = EElementAlign::NONE;
    double gap = 0;            // between stacked children
    double contentOffset = 0;  // moves the whole stack
};

class ElementEvent : public platform::Event {
public:
    using Event::Event;

    // The element has another width, height or both.
    static constexpr platform::EventType SIZE_CHANGED =
        "com.ziruvurizor.mobile.adaptativeui.ElementEvent::SIZE_CHANGED";
    // The element stacks its children in another way.
    static constexpr platform::EventType ALIGN_CHANGED =
        "com.ziruvurizor.mobile.adaptativeui.ElementEvent::ALIGN_CHANGED";
};

class Element : public ClippedSprite {
public:
    explicit Element(const ElementLayout& layout = {}) : ClippedSprite(0, 0), mLayout(layout) {}

    const ElementLayout& Layout() const { return mLayout; }
    // `element->ChangeLayout([](auto& layout) { layout.gap = 4; })`
    template <class Change>
    void ChangeLayout(Change change) {
        const ElementLayout former = mLayout;
        change(mLayout);
        OnLayoutChanged(former);
    }

    // The width that the layout gives, whatever the element's scale.
    double Width() const override { return ClipWidth(); }
    double Height() const override { return ClipHeight(); }
    // Holds until the layout gives another size.
    void SetWidth(double width) override;
    void SetHeight(double height) override;

    // Lies below everything, and is not stacked.
    void SetBackground(platform::DisplayPointer background);
    // Leaves a child, which may still come, where it is when the others are stacked.
    void AddStaticContent(const platform::DisplayPointer& child) { mStaticContent.push_back(child); }

    // Covers the element with a colour, to see where it lies while its layout is being made.
    void DrawDebugRect(platform::Color color = 0x004000, double alpha = 1);
    static platform::Color RandomColor();

    // The width of the stacked children, with the gaps between them.
    double ProcessTotalContentWidth() const;
    double ProcessTotalContentHeight() const;

protected:
    void OnCreated() override;
    void BeforeDraw() override;

    // Has the children laid out before the element is next drawn, and measures it at once.
    void Invalidate();
    virtual void OnSizeChanged() {}
    virtual void OnDisplayListChange(const platform::Event& event);
    // Places the children, when the element has another size or content.
    virtual void LayOutChildren();
    // All children but those that were added as static content.
    std::vector<platform::DisplayPointer> StackedChildren() const;

private:
    // What is the same for widths and for heights.
    struct Axis;
    static const Axis X_AXIS;
    static const Axis Y_AXIS;

    void OnLayoutChanged(const ElementLayout& former);
    void CleanInvalidation(bool force);
    void ReCalculateSize();
    double Measure(const Axis& axis) const;
    void PlaceByMargins(const Axis& axis);
    void StackChildren(const Axis& axis, const Axis& across);
    double TotalContent(const Axis& axis) const;

    ElementLayout mLayout;
    std::vector<std::weak_ptr<platform::DisplayObject>> mStaticContent;
    platform::DisplayPointer mBackground;
    platform::DisplayPointer mDebugRect;
    bool mIsInvalid = true;
    bool mForceChildrenInvalidation = true;
};

}  // namespace mobile
