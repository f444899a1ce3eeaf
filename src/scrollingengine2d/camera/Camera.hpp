// The part of a scene that is shown: glides after a focus, and stays within the scene.
#pragma once

#include <memory>

#include "platform/display/Geometry.hpp"
#include "platform/event/EventDispatcher.hpp"

namespace scrolling {

// What a camera can follow.
class IFocus {
public:
    virtual ~IFocus() = default;
    // The point to follow, in the camera's space.
    virtual platform::Point FocusPoint() const = 0;
    // How much of the remaining distance the camera covers with each update.
    virtual double Easing(double distance) const { return distance / 10; }
};

class CameraEvent : public platform::Event {
public:
    using Event::Event;

    // Told each time that the camera has caught up with the focus.
    static constexpr platform::EventType EASING_COMPLETED = "EASING_COMPLETED";
};

class Camera : public platform::EventDispatcher {
public:
    explicit Camera(const platform::Rectangle& viewPort) : mViewPort(viewPort) {}

    // Follows a focus. The next update brings it to the middle at once.
    void InitFocus(const std::shared_ptr<const IFocus>& focus);
    const platform::Rectangle& ViewPort() const { return mViewPort; }
    const platform::Rectangle& Limit() const { return mLimit; }
    void SetLimit(const platform::Rectangle& limit) { mLimit = limit; }

    void Update();

private:
    // The camera's state along one axis.
    struct Line {
        double focus;
        double position;
        double size;
        double limitBegin;
        double limitEnd;

        double Move(double step) const;
    };

    platform::Rectangle mViewPort;
    platform::Rectangle mLimit;
    std::weak_ptr<const IFocus> mFocus;
    platform::Point mLastTarget;
    platform::Point mRemaining;
    bool mSkipEasing = false;
    bool mIsEasingCompleted = false;
};

}  // namespace scrolling
