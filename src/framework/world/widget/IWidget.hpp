// A small piece of user interface, with a movie of its own.
#pragma once

#include "platform/display/DisplayContainer.hpp"

namespace framework {

class IWidget : public platform::DisplayContainer {
public:
    // Loads what the widget shows. `WidgetManager::ResourceInitDone` hears of it.
    virtual void Init() = 0;
    // True once that has been answered.
    virtual bool IsInit() const = 0;

    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
    virtual bool IsActive() const = 0;
    virtual void Update() {}
};
using WidgetPointer = std::shared_ptr<IWidget>;

}  // namespace framework
