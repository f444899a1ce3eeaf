// A list whose children are added as to any container.
//
//     const auto list = AddChild(Make<ElementScroller>(
//         ElementLayout{.width = 600, .height = 200, .align = EElementAlign::LEFT, .gap = 8}));
//     for (const auto& pack : packs) list->AddChild(Make<PackDisplay>(pack));
#pragma once

#include <algorithm>

#include "mobile/adaptativeui/scroller/AbstractScroller.hpp"

namespace mobile {

class ElementScroller : public AbstractScroller {
public:
    explicit ElementScroller(const ElementLayout& layout, ScrollBar scrollBar = {})
        : AbstractScroller(layout, std::move(scrollBar)) {}

    void PutScrollerAtEnd() { SetContentOffset(std::min(EndLimit(), 0.0)); }
    void ResetPosition();
    // Lets the player also scroll by the gaps between the children. Without it, the finger has to begin on a
    // child.
    void AddHitZoneQuad();

protected:
    void LayOutChildren() override;
    bool HandleContentOffsetLimit() override;
    double ScrolledPart() const override;
    bool NeedsScrollBar() const override { return EndLimit() < 0; }

private:
    // At the end, the last child may stay away from the edge by one gap.
    double EndLimit() const { return LengthOf(*this) - ContentLength() - Layout().gap; }
};

}  // namespace mobile
