// A display object that holds others. Later children lie above earlier ones.
#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

#include "platform/display/DisplayObject.hpp"

namespace platform {

class DisplayContainer : public DisplayObject {
public:
    ~DisplayContainer() override;

    // Puts the child above all others, and takes it from its former parent.
    template <class Child>
    std::shared_ptr<Child> AddChild(std::shared_ptr<Child> child) {
        AddChildAt(child, mChildren.size());
        return child;
    }
    void AddChildAt(DisplayPointer child, std::size_t index);

    void RemoveChild(DisplayObject* child, bool dispose = false);
    void RemoveChild(const DisplayPointer& child, bool dispose = false) { RemoveChild(child.get(), dispose); }
    DisplayPointer RemoveChildAt(std::size_t index, bool dispose = false);
    void RemoveChildren(bool dispose = false);
    void DiscardChildren() { RemoveChildren(true); }

    std::size_t NumChildren() const { return mChildren.size(); }
    // Null for a place or name without a child.
    DisplayPointer GetChildAt(std::size_t index) const;
    DisplayPointer GetChildByName(std::string_view name) const;
    // Gives the number of children for an object that is not a child.
    std::size_t GetChildIndex(const DisplayObject* child) const;
    void SetChildIndex(const DisplayObject* child, std::size_t index);
    void SwapChildren(const DisplayObject* first, const DisplayObject* second);
    // True for the container itself, its children, and everything in them.
    bool Contains(const DisplayObject* object) const;

    void Dispose() override;

protected:
    // From the lowest to the topmost.
    const std::vector<DisplayPointer>& Children() const { return mChildren; }

    Rectangle LocalBounds(const Transform& transform) const override;
    void Draw(Renderer& renderer, const Transform& toStage, double alpha) override;
    DisplayObject* HitContent(Point point) override;

private:
    // Tells an event to every object of a branch: to those that were in it when the call began.
    static void Broadcast(const DisplayPointer& branch, EventType type);

    std::vector<DisplayPointer> mChildren;
};

}  // namespace platform
