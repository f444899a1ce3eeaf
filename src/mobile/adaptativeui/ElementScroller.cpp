/*
 * Keeps a scrolled stack of children between its two ends, by limiting the content offset after
 * moves and before the children are laid out.
 */
#include "mobile/adaptativeui/ElementScroller.hpp"

#include <algorithm>

#include "platform/display/Quad.hpp"

namespace mobile {

void ElementScroller::ResetPosition() {
    SetContentOffset(0);
    StopDrag();
}

void ElementScroller::AddHitZoneQuad() {
    const auto quad = platform::Make<platform::Quad>(Width(), Height());
    quad->SetAlpha(0);
    AddStaticContent(quad);
    AddChild(quad);
}

void ElementScroller::LayOutChildren() {
    // Content that has become shorter must not stay out of sight.
    if (ContentOffset() < 0) HandleContentOffsetLimit();
    AbstractScroller::LayOutChildren();
}

bool ElementScroller::HandleContentOffsetLimit() {
    // A list 200 long with content of 500 and gap 8 may go from 8 down to 200 - 500 - 8 = -308.
    // Content that fits has 0 as its lower limit.
    const double offset = std::max(std::min(ContentOffset(), Layout().gap), std::min(EndLimit(), 0.0));
    const bool isHit = offset != ContentOffset();
    SetContentOffset(offset);
    return isHit;
}

double ElementScroller::ScrolledPart() const {
    return EndLimit() < 0 ? std::clamp(ContentOffset() / EndLimit(), 0.0, 1.0) : 0;
}

}  // namespace mobile
