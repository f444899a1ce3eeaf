// Counts the allocations of a program. Only its main file includes this header.
#pragma once

#include <cstdlib>
#include <new>

namespace bench {

inline int allocationCount = 0;

// Calls a function, and gives the number of allocations that it makes.
template <class Function>
int CountAllocations(Function function) {
    const int before = allocationCount;
    function();
    return allocationCount - before;
}

}  // namespace bench

void* operator new(std::size_t size) {
    ++bench::allocationCount;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
// If these were inlined, the compiler would take them for the wrong partners of `new`.
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
