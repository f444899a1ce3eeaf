// Moves numbers of an object to new values over time:
//
//     tween::To(mTray, 0.6, {{tween::Y, 58}}, {.onComplete = {this, &PowerUpTray::OnRaised}});
//     tween::To(mBanner, 0.35, {{tween::X, 0}, {tween::Y, 7}}, {.ease = Ease::ELASTIC_OUT});
//
// The time runs from the call; the values to start from are read at the first frame. A tween takes its
// properties from those that already move the object, as soon as its own delay has passed: one that has none
// left ends without completing. Tweens end with their object, and their callbacks may start and stop any of
// them.
#pragma once

#include <concepts>
#include <functional>
#include <initializer_list>
#include <memory>
#include <type_traits>
#include <utility>

#include "platform/Runtime.hpp"
#include "platform/tween/Tweens.hpp"

namespace platform::tween {

// A number of a class that can be moved; see `MakeProperty`.
template <class Class>
struct Property {
    double (*get)(const Object& object);
    void (*set)(Object& object, double value);
};

namespace detail {

template <class Member>
struct ClassOfMember;
template <class Type, class Class>
struct ClassOfMember<Type Class::*> {
    using Result = Class;
};

}  // namespace detail

// Made once per property, of a getter and a setter, or of a field:
//
//     constexpr auto X = MakeProperty<&DisplayObject::X, &DisplayObject::SetX>();
template <auto GETTER, auto SETTER = GETTER>
consteval auto MakeProperty() {
    using Class = typename detail::ClassOfMember<decltype(SETTER)>::Result;
    return Property<Class>{.get = [](const Object& object) -> double {
                               return std::invoke(GETTER, static_cast<const Class&>(object));
                           },
                           .set =
                               [](Object& object, double value) {
                                   if constexpr (std::is_member_object_pointer_v<decltype(SETTER)>)
                                       static_cast<Class&>(object).*SETTER = value;
                                   else
                                       std::invoke(SETTER, static_cast<Class&>(object), value);
                               }};
}

// A property of an object of this class, and where it shall go.
template <class Class>
struct Goal {
    template <class Owner, class Number>
        requires std::derived_from<Class, Owner> && std::is_arithmetic_v<Number>
    Goal(Property<Owner> property, Number value)
        : track{.get = property.get, .set = property.set, .to = static_cast<double>(value)} {}

    TweenTrack track;
};

// `target` is any pointer to an object made by `Make`.
template <class Pointer>
void To(const Pointer& target, double seconds,
        std::initializer_list<Goal<typename std::pointer_traits<Pointer>::element_type>> goals,
        TweenOptions options = {}) {
    TweenTracks tracks;
    for (const auto& goal : goals) tracks.push_back(goal.track);
    Runtime::Current().tweens.Start(std::to_address(target), seconds, std::move(tracks), std::move(options));
}

// Ends all tweens of an object, also those that wait for their delay. Their callbacks are not called.
template <class Pointer>
void Stop(const Pointer& target) {
    Runtime::Current().tweens.Stop(std::to_address(target));
}

// Does the same, and puts the properties where the tweens were taking them.
template <class Pointer>
void Finish(const Pointer& target) {
    Runtime::Current().tweens.Finish(std::to_address(target));
}

}  // namespace platform::tween
