/*
 * Sizes and places a node of a tree and stacks its children. A change of layout or of the child
 * list goes through Invalidate, which measures the element at once and leaves its children for
 * BeforeDraw. There CleanInvalidation sets the place from the margins, measures again and lays out
 * the children if size or content has changed. Two flags carry this between the calls: mIsInvalid
 * asks for a pass before drawing, mForceChildrenInvalidation asks that the pass reach the
 * children. Widths and heights share one code, which takes an Axis.
 */
#include "mobile/adaptativeui/Element.hpp"

#include <algorithm>

#include "platform/display/Quad.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace mobile {

using platform::DisplayEvent;
using platform::DisplayObject;
using platform::DisplayPointer;
using platform::IsSet;

// Reaches the getters, setters and layout fields of one direction through member pointers, so that
// Measure, PlaceByMargins and StackChildren are written once. Near is left or top, far is right or
// bottom.
struct Element::Axis {
    bool (*isStacking)(EElementAlign align);
    EElementAlign fromFarEdge;
    EElementAlign aroundMiddle;

    double (DisplayObject::*size)() const;
    double (DisplayObject::*position)() const;
    void (DisplayObject::*setPosition)(double position);
    void (ClippedSprite::*setClip)(double size);

    double ElementLayout::*explicitSize;
    double ElementLayout::*percentSize;
    double ElementLayout::*nearMargin;
    double ElementLayout::*farMargin;
    double ElementLayout::*nearPercent;
    double ElementLayout::*farPercent;

    double SizeOf(const DisplayObject& object) const { return (object.*size)(); }
};

const Element::Axis Element::X_AXIS{
    .isStacking = IsHorizontal,
    .fromFarEdge = EElementAlign::RIGHT,
    .aroundMiddle = EElementAlign::HORIZONTAL_CENTER,
    .size = &DisplayObject::Width,
    .position = &DisplayObject::X,
    .setPosition = &DisplayObject::SetX,
    .setClip = &ClippedSprite::SetClipWidth,
    .explicitSize = &ElementLayout::width,
    .percentSize = &ElementLayout::percentWidth,
    .nearMargin = &ElementLayout::left,
    .farMargin = &ElementLayout::right,
    .nearPercent = &ElementLayout::leftPercent,
    .farPercent = &ElementLayout::rightPercent,
};
const Element::Axis Element::Y_AXIS{
    .isStacking = IsVertical,
    .fromFarEdge = EElementAlign::BOTTOM,
    .aroundMiddle = EElementAlign::VERTICAL_CENTER,
    .size = &DisplayObject::Height,
    .position = &DisplayObject::Y,
    .setPosition = &DisplayObject::SetY,
    .setClip = &ClippedSprite::SetClipHeight,
    .explicitSize = &ElementLayout::height,
    .percentSize = &ElementLayout::percentHeight,
    .nearMargin = &ElementLayout::top,
    .farMargin = &ElementLayout::bottom,
    .nearPercent = &ElementLayout::topPercent,
    .farPercent = &ElementLayout::bottomPercent,
};

namespace {

// Only warns; the value is used as it is. An unchanged percent is passed over, so changing the gap
// later doesn't repeat the warning.
void CheckPercent(const std::string& size, double former, double percent) {
    if (!IsSet(percent) || percent == former || (percent > 0 && percent <= 100)) return;
    const std::string fault = percent > 0 ? "greater than one hundred" : "smaller than zero";
    tovra::Log::Report("Element",
                       "Percent " + size + " set is " + fault + ". Are you sure you know what you're doing?",
                       tovra::Log::WARNING);
}

}  // namespace

void Element::OnCreated() {
    ClippedSprite::OnCreated();
    for (const platform::EventType type : {DisplayEvent::ADDED, DisplayEvent::REMOVED})
        AddEventListener(type, {this, &Element::OnDisplayListChange});
    // Its parent has a size now, of which it may take a part.
    AddEventListener(DisplayEvent::ADDED_TO_STAGE, {this, [this] { ReCalculateSize(); }});
    // Compared with an unset layout, the one from the constructor counts as new: its percents are
    // checked, and an align other than NONE is told.
    OnLayoutChanged({});
}

void Element::OnLayoutChanged(const ElementLayout& former) {
    CheckPercent("width", former.percentWidth, mLayout.percentWidth);
    CheckPercent("height", former.percentHeight, mLayout.percentHeight);
    Invalidate();
    if (mLayout.align != former.align) DispatchEvent(ElementEvent(ElementEvent::ALIGN_CHANGED));
}

void Element::SetWidth(double width) {
    SetClipWidth(width);
    mIsInvalid = true;
}

void Element::SetHeight(double height) {
    SetClipHeight(height);
    mIsInvalid = true;
}

void Element::SetBackground(DisplayPointer background) {
    if (mBackground) RemoveChild(mBackground);
    mBackground = std::move(background);
    if (!mBackground) return;
    // Must come before AddChildAt: the ADDED event measures the element at once, and a stack would
    // count the background as one more child with a gap.
    AddStaticContent(mBackground);
    AddChildAt(mBackground, 0);
}

void Element::DrawDebugRect(platform::Color color, double alpha) {
    if (mDebugRect) RemoveChild(mDebugRect);
    mDebugRect = platform::Make<platform::Quad>(Width(), Height(), color);
    mDebugRect->SetAlpha(alpha);
    AddStaticContent(mDebugRect);
    AddChild(mDebugRect);
}

platform::Color Element::RandomColor() {
    constexpr double WHITE = 0xFFFFFF;
    return static_cast<platform::Color>(tovra::Random().Float(0, WHITE));
}

void Element::OnDisplayListChange(const platform::Event& event) {
    const auto* const changed = static_cast<const DisplayObject*>(event.Target());
    // A direct child changes the content, so the element is measured again and its children are
    // placed anew. For a deeper one, or the element itself, a pass before the next drawing is
    // enough.
    if (changed->Parent() == this)
        Invalidate();
    else
        mIsInvalid = true;
    Changed();
}

void Element::Invalidate() {
    mIsInvalid = true;
    mForceChildrenInvalidation = true;
    ReCalculateSize();
    Changed();
}

void Element::BeforeDraw() {
    if (mIsInvalid) CleanInvalidation(false);
}

void Element::CleanInvalidation(bool force) {
    const auto* const parent = dynamic_cast<const Element*>(Parent());
    // An element in a stack has been placed by its parent. Any other is placed before its size changes:
    // margins on the right or below count with the size that it had.
    if (!parent || parent->mLayout.align == EElementAlign::NONE) {
        PlaceByMargins(X_AXIS);
        PlaceByMargins(Y_AXIS);
    }
    // Raises mForceChildrenInvalidation if the size changes, so it has to run before that flag is
    // read, and both flags are cleared only at the end.
    ReCalculateSize();
    if (force || mForceChildrenInvalidation) LayOutChildren();
    mIsInvalid = false;
    mForceChildrenInvalidation = false;
}

void Element::ReCalculateSize() {
    const double width = Measure(X_AXIS);
    const double height = Measure(Y_AXIS);
    // Without this return, each pass would tell SIZE_CHANGED and force the children to be laid out
    // again.
    if (width == ClipWidth() && height == ClipHeight()) return;
    SetClipWidth(width);
    SetClipHeight(height);
    mForceChildrenInvalidation = true;
    if (mDebugRect) {
        mDebugRect->SetWidth(width);
        mDebugRect->SetHeight(height);
    }
    OnSizeChanged();
    DispatchEvent(ElementEvent(ElementEvent::SIZE_CHANGED));
}

double Element::Measure(const Axis& axis) const {
    if (IsSet(mLayout.*axis.explicitSize)) return mLayout.*axis.explicitSize;
    if (Parent() && IsSet(mLayout.*axis.percentSize))
        return axis.SizeOf(*Parent()) * mLayout.*axis.percentSize / 100;
    if (axis.isStacking(mLayout.align)) return TotalContent(axis);

    const bool isStack = mLayout.align != EElementAlign::NONE;
    const bool hasPercentSize = IsSet(mLayout.percentWidth) || IsSet(mLayout.percentHeight);
    // Here only the other direction can have a percent. The element then keeps the size it has in
    // this one instead of fitting it to the children.
    if (!isStack && Parent() && hasPercentSize) return axis.SizeOf(*this);
    double extent = 0;
    for (std::size_t i = 0; i < NumChildren(); ++i) {
        const DisplayPointer child = GetChildAt(i);
        // StackChildren sets the place across the stack anew, so the old one must not count. A
        // child 40 wide at x 30 needs 70 without a stack, but 40 in a vertical one.
        const double start = isStack ? 0 : (*child.*axis.position)();
        extent = std::max(extent, start + axis.SizeOf(*child));
    }
    return extent;
}

// Tries percent before points and near before far, and leaves the position alone if none applies.
// In a parent 800 wide, an element 100 wide with right 20 gets x = 800 - 100 - 20 = 680. Without a
// parent, only the near margin in points can work.
void Element::PlaceByMargins(const Axis& axis) {
    const auto place = [&](double position) { (this->*axis.setPosition)(position); };
    const double room = Parent() ? axis.SizeOf(*Parent()) : platform::UNSET;
    if (IsSet(room) && IsSet(mLayout.*axis.nearPercent))
        place(room * mLayout.*axis.nearPercent / 100);
    else if (IsSet(room) && IsSet(mLayout.*axis.farPercent))
        place(room - room * mLayout.*axis.farPercent / 100);
    else if (IsSet(mLayout.*axis.nearMargin))
        place(mLayout.*axis.nearMargin);
    else if (IsSet(room) && IsSet(mLayout.*axis.farMargin))
        place(room - axis.SizeOf(*this) - mLayout.*axis.farMargin);
}

void Element::LayOutChildren() {
    if (IsHorizontal(mLayout.align)) return StackChildren(X_AXIS, Y_AXIS);
    if (IsVertical(mLayout.align)) return StackChildren(Y_AXIS, X_AXIS);
    for (std::size_t i = 0; i < NumChildren(); ++i)
        if (const auto child = std::dynamic_pointer_cast<Element>(GetChildAt(i)))
            child->CleanInvalidation(true);
}

void Element::StackChildren(const Axis& axis, const Axis& across) {
    // Children are laid out when they are drawn, but their sizes are needed now, to stack them.
    for (std::size_t i = 0; i < NumChildren(); ++i)
        if (const auto child = std::dynamic_pointer_cast<Element>(GetChildAt(i))) {
            child->ReCalculateSize();
            child->mIsInvalid = true;
        }
    const std::vector<DisplayPointer> stacked = StackedChildren();
    if (stacked.empty()) return;

    const bool isBackward = mLayout.align == axis.fromFarEdge;
    double position = mLayout.contentOffset;
    // The position is a child's near edge. In 300 points, children of 50 and 30 with gap 10 start
    // at 300 - 50 = 250 and 250 - 30 - 10 = 210.
    if (isBackward) position += axis.SizeOf(*this) - axis.SizeOf(*stacked.front());
    // The same two children take 90 points, so around the middle the first starts at (300 - 90) /
    // 2 = 105. Content longer than the element sticks out equally at both ends.
    if (mLayout.align == axis.aroundMiddle) position += (axis.SizeOf(*this) - TotalContent(axis)) / 2;
    for (std::size_t i = 0; i < stacked.size(); ++i) {
        const DisplayPointer& child = stacked[i];
        (*child.*axis.setPosition)(position);
        // Along the stack a child's margins have no effect; across it they still do. Children that
        // aren't elements go to the near edge.
        if (auto* const element = dynamic_cast<Element*>(child.get()))
            element->PlaceByMargins(across);
        else
            (*child.*across.setPosition)(0);
        if (!isBackward)
            position += axis.SizeOf(*child) + mLayout.gap;
        else if (i + 1 < stacked.size())
            position -= axis.SizeOf(*stacked[i + 1]) + mLayout.gap;
    }
}

std::vector<DisplayPointer> Element::StackedChildren() const {
    std::vector<DisplayPointer> stacked;
    for (std::size_t i = 0; i < NumChildren(); ++i) {
        const DisplayPointer child = GetChildAt(i);
        // An entry whose child is gone locks to null and matches no child.
        if (std::ranges::none_of(mStaticContent, [&](const auto& other) { return other.lock() == child; }))
            stacked.push_back(child);
    }
    return stacked;
}

double Element::TotalContent(const Axis& axis) const {
    const std::vector<DisplayPointer> stacked = StackedChildren();
    if (stacked.empty()) return 0;
    // Three children have two gaps. The count is unsigned, so the empty list must be sorted out
    // first: 0 - 1 would wrap to a huge number.
    double total = mLayout.gap * static_cast<double>(stacked.size() - 1);
    for (const DisplayPointer& child : stacked) total += axis.SizeOf(*child);
    return std::max(total, 0.0);
}

double Element::ProcessTotalContentWidth() const { return TotalContent(X_AXIS); }
double Element::ProcessTotalContentHeight() const { return TotalContent(Y_AXIS); }

}  // namespace mobile
