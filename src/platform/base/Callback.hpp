// A function to call later, which ends with the object it belongs to.
//
//     loader.Load(url, {this, &Popup::OnPictureLoaded});
//     timer.Start({this, [this] { Close(); }});
//
// When the owner is gone, nothing is called. While the function runs, its owner is kept alive, so that it may
// be disposed and dropped from within.
//
// A function without an owner is called for as long as the callback is kept, so what it refers to must live
// as long. Where that is sure, it says so by name; only tests, whose objects outlive their callbacks, need
// not:
//
//     loop.Post({platform::UNOWNED, [connection] { connection->Close(); }});
#pragma once

#include <array>
#include <concepts>
#include <cstddef>
#include <cstring>
#include <functional>
#include <memory>
#include <stdexcept>
#include <type_traits>

#include "platform/base/Object.hpp"

namespace platform {

// In the place of a callback's owner: there is none.
struct Unowned {};
inline constexpr Unowned UNOWNED{};

#ifdef DRIFTPEAK_TEST_CODE
template <class Function>
inline constexpr bool NEEDS_NO_OWNER = true;
#else
template <class Function>
inline constexpr bool NEEDS_NO_OWNER = std::is_empty_v<Function>;  // it captures nothing
#endif

template <class Signature>
class Callback;

template <class... Arguments>
class Callback<void(Arguments...)> {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class Function>
        requires(!std::derived_from<std::remove_cvref_t<Function>, Callback>) &&
                (std::invocable<Function&, Arguments...> || std::invocable<Function&>)
    Callback(Function function) : Callback(UNOWNED, std::move(function)) {
        static_assert(
            NEEDS_NO_OWNER<Function>,
            "A callback has an owner, {this, […] {…}}, or says that it has none, {UNOWNED, […] {…}}");
    }

    template <class Function>
        requires std::invocable<Function&, Arguments...> || std::invocable<Function&>
    Callback(Unowned, Function function) : mTarget(std::make_shared<Target>()) {
        mTarget->function = Adapt(std::move(function));
    }

    template <std::derived_from<Object> Owner, class Function>
        requires std::invocable<Function&, Arguments...> || std::invocable<Function&>
    Callback(Owner* owner, Function function) : Callback(UNOWNED, std::move(function)) {
        SetOwner(owner);
    }

    // The method takes the callback's arguments, or none at all.
    template <std::derived_from<Object> Owner, class Class, class... Parameters>
        requires std::derived_from<Owner, Class> &&
                 (sizeof...(Parameters) == 0 ||
                  std::invocable<void (Class::*)(Parameters...), Class*, Arguments...>)
    Callback(Owner* owner, void (Class::*method)(Parameters...)) : mTarget(std::make_shared<Target>()) {
        Class* const object = owner;
        if constexpr (sizeof...(Parameters) == 0) {
            mTarget->function = [object, method](Arguments...) { (object->*method)(); };
        } else {
            mTarget->function = [object, method](Arguments... arguments) {
                (object->*method)(std::forward<Arguments>(arguments)...);
            };
        }
        SetOwner(owner);
        SetMethod(object, method);
    }

    void operator()(Arguments... arguments) const {
        const auto target = mTarget;  // the call may clear this very callback
        if (!target) return;
        const auto owner = target->owner.lock();
        if (target->isOwned && !owner) return;
        target->function(std::forward<Arguments>(arguments)...);
    }

    // True while there is something to call.
    explicit operator bool() const { return mTarget && !(mTarget->isOwned && mTarget->owner.expired()); }
    // The object to which the function belongs. Null if there is none, or if it is gone.
    std::shared_ptr<const Object> Owner() const { return mTarget ? mTarget->owner.lock() : nullptr; }

    // Two callbacks are the same when they are the same method of the same object, or copies of one another.
    bool operator==(const Callback& other) const {
        if (mTarget == other.mTarget) return true;
        return mTarget && other.mTarget && mTarget->object && mTarget->object == other.mTarget->object &&
               mTarget->method == other.mTarget->method;
    }

protected:
    using MethodBytes = std::array<std::byte, 2 * sizeof(void*)>;

    struct Target {
        std::function<void(Arguments...)> function;
        std::weak_ptr<const Object> owner;
        bool isOwned = false;
        const void* object = nullptr;  // together with `method`, tells one method from another
        MethodBytes method{};
    };

    template <class Class, class Method>
    void SetMethod(const Class* object, Method method) {
        static_assert(sizeof(method) == sizeof(MethodBytes));
        mTarget->object = object;
        std::memcpy(mTarget->method.data(), &method, sizeof(method));
    }

    void SetOwner(const Object* owner) {
        mTarget->owner = owner->weak_from_this();
        mTarget->isOwned = true;
        if (mTarget->owner.expired() || !owner->IsMade())
            throw std::logic_error(
                "A callback's owner must be made by Make, and not listen in its constructor");
    }

private:
    template <class Function>
    static std::function<void(Arguments...)> Adapt(Function function) {
        if constexpr (std::invocable<Function&, Arguments...>)
            return function;
        else
            return [function = std::move(function)](Arguments...) mutable { function(); };
    }

    std::shared_ptr<Target> mTarget;
};

}  // namespace platform
