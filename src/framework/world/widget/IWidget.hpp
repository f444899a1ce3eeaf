// A small piece of user interface, with a movie of its own.
#pragma once

#include "platform/display/DisplayContainer.hpp"

namespace framework {

class IWidget : public platform::DisplayContainer {
public:
    // Loads what the widget shows. When that is done, the widget calls `WidgetManager::ResourceInitDone`.
    virtual void Init() = 0;
    // True once `Init` has done its work.
    virtual bool IsInit() const = 0;

    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
    virtual bool IsActive() const = 0;
    virtual void Update() {}
};
using WidgetPointer = std::shared_ptr<IWidget>;

}  // namespace framework
