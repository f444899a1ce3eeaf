// The short name of an object's own class, for log lines and text forms.
#pragma once

#include <boost/core/demangle.hpp>
#include <string>
#include <typeinfo>

namespace tovra {

template <class T>
std::string ClassName(const T& object) {
    const std::string name = boost::core::demangle(typeid(object).name());
    return name.substr(name.rfind(':') + 1);
}

}  // namespace tovra
