// Counts what a program allocates. It replaces the program's own `operator new`, so that only one of its
// source files may include it.
#pragma once

#include <cstdlib>
#include <new>

namespace bench {

inline int allocationCount = 0;

}  // namespace bench

void* operator new(std::size_t size) {
    ++bench::allocationCount;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
