#include "platform/base/StackText.hpp"

#include <dlfcn.h>
#include <execinfo.h>

#include <array>
#include <boost/core/demangle.hpp>
#include <sstream>

namespace platform {

namespace {

constexpr int MOST_FRAMES = 32;
constexpr int OWN_FRAMES = 2;  // the functions of this file, and the one that asks

// The name of the function or, where the program doesn't export it, its place in the file.
std::string Describe(void* frame) {
    Dl_info info{};
    if (!dladdr(frame, &info) || !info.dli_fname) return "(unknown)";
    if (info.dli_sname) return boost::core::demangle(info.dli_sname);
    std::ostringstream place;
    place << info.dli_fname << "+0x" << std::hex
          << static_cast<const char*>(frame) - static_cast<const char*>(info.dli_fbase);
    return place.str();
}

}  // namespace

std::string StackText() {
    std::array<void*, MOST_FRAMES> frames;
    const int count = backtrace(frames.data(), MOST_FRAMES);
    std::string text;
    for (int i = OWN_FRAMES; i < count; ++i)
        text += "\n    at " + Describe(frames[static_cast<std::size_t>(i)]);
    return text;
}

}  // namespace platform
