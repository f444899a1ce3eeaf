// An entry of a long list, and what shows it. Only as many visuals exist as can be seen: they are given other
// entries when the list moves.
//
//     struct FriendScrollerData : AbstractScrollerData {
//         explicit FriendScrollerData(Friend who) : AbstractScrollerData(VisualOf<FriendDisplay>, 107),
//         who(who) {} Friend who;
//     };
//     class FriendDisplay : public Scrollable {
//         void RefreshRender() override { mName->SetText(GetData<FriendScrollerData>().who.name); }
//     };
#pragma once

#include <memory>

#include "platform/display/DisplayContainer.hpp"

namespace mobile {

class Scrollable;

struct AbstractScrollerData {
    // Makes a visual. Entries with the same function share visuals.
    using VisualClass = std::shared_ptr<Scrollable> (*)();

    AbstractScrollerData(VisualClass createVisual, double size)
        : visualClass(createVisual), visualSize(size) {}
    virtual ~AbstractScrollerData() = default;

    VisualClass visualClass;
    double visualSize;  // how long the visual is, in the direction in which the list scrolls
};
using ScrollerDataPointer = std::shared_ptr<AbstractScrollerData>;

class Scrollable : public platform::DisplayContainer {
public:
    const ScrollerDataPointer& ScrollerData() const { return mScrollerData; }
    void SetData(ScrollerDataPointer data) { mScrollerData = std::move(data); }

    // Called before the visual gets another entry.
    virtual void Reset() {}
    // Shows the whole entry.
    virtual void RefreshRender() {}
    // Shows what may have changed in the entry, such as quantities and marks.
    virtual void SoftRefresh() {}

protected:
    template <class Data>
    Data& GetData() const {
        return dynamic_cast<Data&>(*mScrollerData);
    }

private:
    ScrollerDataPointer mScrollerData;
};

template <class Visual>
std::shared_ptr<Scrollable> VisualOf() {
    return platform::Make<Visual>();
}

}  // namespace mobile
