// What the game loop, or a parent, updates once per tick.
#pragma once

#include <cstdint>

namespace tovra {

class IUpdatable {
public:
    virtual ~IUpdatable() = default;
    // Takes the whole logic frames since the last call. With 0, the object refreshes without time passing.
    virtual void Update(std::uint32_t frames) = 0;
};

}  // namespace tovra
