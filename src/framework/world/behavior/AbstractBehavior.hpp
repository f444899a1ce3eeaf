// A behaviour that does nothing yet: what the others have in common.
#pragma once

#include "framework/iso/scene/Geometry.hpp"

namespace framework {

// Holds the target and the active flag for the behaviours built on it. The target is a plain
// pointer that isn't owned, so it has to outlive its use here or be cleared first.
class AbstractBehavior : public platform::Object, public IBehavior {
public:
    void Init(Geometry* target) override { SetTarget(target); }
    Geometry* Target() const override { return mTarget; }
    void SetTarget(Geometry* target) override { mTarget = target; }

    bool IsActive() const override { return mIsActive; }
    void Activate() override { mIsActive = true; }
    void Deactivate() override { mIsActive = false; }
    void Update(std::uint32_t) override {}
    // `Deactivate` is virtual and runs while the target is still set, because a subclass such as
    // `ClickableBehavior` takes its listener off the target there.
    void Dispose() override {
        Deactivate();
        mTarget = nullptr;
    }

    std::string toString() const override {
        return "[object AbstractBehavior active=" + ActiveText() + " target=" + TargetText() + "]";
    }

protected:
    std::string ActiveText() const { return mIsActive ? "true" : "false"; }
    std::string TargetText() const { return mTarget ? mTarget->toString() : "null"; }

private:
    Geometry* mTarget = nullptr;
    bool mIsActive = false;
};

}  // namespace framework
