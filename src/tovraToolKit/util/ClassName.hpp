// The short name of an object's own class, for log lines and text forms.
#pragma once

#include <boost/core/demangle.hpp>
#include <string>
#include <typeinfo>

#include "platform/base/Callback.hpp"

namespace tovra {

template <class T>
std::string ClassName(const T& object) {
    const std::string name = boost::core::demangle(typeid(object).name());
    return name.substr(name.rfind(':') + 1);
}

// The class of the object to which a callback belongs.
template <class... Arguments>
std::string OwnerName(const platform::Callback<void(Arguments...)>& callback) {
    const auto owner = callback.Owner();
    return owner ? ClassName(*owner) : "function";
}

}  // namespace tovra
