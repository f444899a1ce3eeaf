// What developers put into the code while they look for a fault.
#pragma once

#include <cstdint>
#include <string_view>

namespace util::Debug {

// Measure a stretch of code: `ProfilerEnd` gives the milliseconds since `ProfilerStart`.
void ProfilerStart();
std::int32_t ProfilerEnd();

// Gives the condition back. One that holds is logged as an error, with its place in the code:
//
//     if (Debug::Swerr(!scene, "!scene", __FILE__, __LINE__)) return;
bool Swerr(bool condition, std::string_view expression, std::string_view location, std::int32_t line);

}  // namespace util::Debug
