// What is whole only when its pictures have come. It tells `DisplayEvent::COMPLETE` then, once.
//
// A screen is ready when nothing in it is loading any more: see `GlintModule`.
#pragma once

namespace mobile {

class ILoading {
public:
    virtual ~ILoading() = default;
    virtual bool IsLoaded() const = 0;
};

}  // namespace mobile
