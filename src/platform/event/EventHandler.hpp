// A callback for events, written with the event class that its type carries:
//
//     void Shop::OnItemBought(ShopEvent& event);
//     manager.AddEventListener(ShopEvent::ITEM_BOUGHT, {this, &Shop::OnItemBought});
//
// An event of another class under that type is a programming error and throws.
#pragma once

#include <stdexcept>
#include <string>

#include "platform/base/Callback.hpp"
#include "platform/event/Event.hpp"

namespace platform {

namespace detail {

// Gives the event as the class the handler expects. The plain Event needs no check; for others the
// dynamic type decides.
template <class Specific>
Specific& CastEvent(Event& event) {
    if constexpr (std::same_as<std::remove_const_t<Specific>, Event>) {
        return event;
    } else {
        if (auto* const specific = dynamic_cast<Specific*>(&event)) return *specific;
        throw std::logic_error("A listener of \"" + std::string(event.Type().Text()) +
                               "\" expects another class of event");
    }
}

// Finds the event class in the type of a call operator. There is no general definition, so a
// callable of another shape drops out of the constructors below instead of failing inside them.
template <class Function>
struct EventOfCall;
// For ordinary lambdas, whose call operator is const.
template <class Class, class Specific>
struct EventOfCall<void (Class::*)(Specific&) const> {
    using Type = Specific;
};
// For mutable lambdas.
template <class Class, class Specific>
struct EventOfCall<void (Class::*)(Specific&)> {
    using Type = Specific;
};

}  // namespace detail

// Wraps a callable for a specific event class in one that takes any Event and casts it at the
// call. Callables that accept an Event directly are left to the constructors of the base, which
// the requires clauses see to.
class EventHandler : public Callback<void(Event&)> {
    using Base = Callback<void(Event&)>;

public:
    using Base::Base;

    template <class Function,
              class Specific = typename detail::EventOfCall<decltype(&Function::operator())>::Type>
        requires(!std::invocable<Function&, Event&>)
    EventHandler(Function function) : EventHandler(UNOWNED, std::move(function)) {
        // An assertion, not a constraint, so that a lambda without an owner is met with this
        // advice.
        static_assert(
            NEEDS_NO_OWNER<Function>,
            "A handler has an owner, {this, […] {…}}, or says that it has none, {UNOWNED, […] {…}}");
    }

    // The wrapper is mutable because the function inside it may be.
    template <class Function,
              class Specific = typename detail::EventOfCall<decltype(&Function::operator())>::Type>
        requires(!std::invocable<Function&, Event&>)
    EventHandler(Unowned, Function function)
        : Base(UNOWNED, [function = std::move(function)](Event& event) mutable {
              function(detail::CastEvent<Specific>(event));
          }) {}

    template <std::derived_from<Object> Owner, class Function,
              class Specific = typename detail::EventOfCall<decltype(&Function::operator())>::Type>
        requires(!std::invocable<Function&, Event&>)
    EventHandler(Owner* owner, Function function) : EventHandler(UNOWNED, std::move(function)) {
        SetOwner(owner);
    }

    // The method may belong to a base class of the owner, so the pointer is converted to that
    // class before the call.
    template <std::derived_from<Object> Owner, class Class, class Specific>
        requires std::derived_from<Owner, Class> && (!std::same_as<std::remove_const_t<Specific>, Event>)
    EventHandler(Owner* owner, void (Class::*method)(Specific&))
        : Base(UNOWNED, [object = static_cast<Class*>(owner), method](Event& event) {
              (object->*method)(detail::CastEvent<Specific>(event));
          }) {
        SetOwner(owner);
        // The base has only been given a lambda, so it is told the object and method separately,
        // with the same converted pointer that the lambda uses.
        SetMethod(static_cast<Class*>(owner), method);
    }
};

}  // namespace platform
