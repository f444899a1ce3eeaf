// Lets people tap an object, and point at it. What that does, a subclass says. `Init` makes the object
// touchable, and `Activate` listens.
#pragma once

#include "framework/world/behavior/AbstractBehavior.hpp"

namespace platform {
class TouchEvent;
}

namespace framework {

class ClickableBehavior : public AbstractBehavior {
public:
    void Init(Geometry* target) override;
    void Activate() override;
    void Deactivate() override;

    std::string toString() const override {
        return "[object ClickableBehavior active=" + ActiveText() + " target=" + TargetText() + "]";
    }

protected:
    virtual void Action() {}
    virtual void RollOver() {}
    virtual void RollOut() {}

private:
    void OnTouchTarget(platform::TouchEvent& event);
    // Notices when the mouse leaves the object.
    void OnTouchStage(const platform::TouchEvent& event);
    void Leave();

    std::weak_ptr<platform::DisplayObject> mStage;  // set while the mouse is over the object
};

}  // namespace framework
