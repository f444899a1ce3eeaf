// The root of everything that is shared, listens to events or is called back later.
#pragma once

#include <memory>
#include <utility>

namespace platform {

class Object : public std::enable_shared_from_this<Object> {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object() = default;

    // True for an object made by `Make`. One made by `std::make_shared` would never run `OnCreated`.
    bool IsMade() const { return mIsMade; }

protected:
    // Runs once, when the object is whole and owned. Constructors only set fields: what calls a virtual
    // function, or hands out `this`, belongs here. An override calls its base first.
    virtual void OnCreated() {}

private:
    template <class T, class... Arguments>
    friend std::shared_ptr<T> Make(Arguments&&... arguments);

    bool mIsMade = false;
};

// The one way to create an `Object` that listens or is called back.
template <class T, class... Arguments>
std::shared_ptr<T> Make(Arguments&&... arguments) {
    auto object = std::make_shared<T>(std::forward<Arguments>(arguments)...);
    Object& base = *object;
    base.mIsMade = true;
    base.OnCreated();
    return object;
}

// An object that can release its listeners, children and references at once, long before its memory goes.
// Nobody uses it after that.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

}  // namespace platform
