/*
 * Keeps the runtime in force in one pointer, which each scope replaces and later puts back, so
 * nested scopes must end in reverse order.
 */
#include "platform/Runtime.hpp"

#include <stdexcept>
#include <utility>

namespace platform {

namespace {
Runtime* current = nullptr;
}

Runtime& Runtime::Current() {
    if (!current) throw std::logic_error("No runtime is in force");
    return *current;
}

RuntimeScope::RuntimeScope(Runtime& runtime) : mPrevious(std::exchange(current, &runtime)) {}
RuntimeScope::~RuntimeScope() { current = mPrevious; }

}  // namespace platform
