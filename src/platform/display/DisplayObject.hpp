// Whatever is shown: a node of the display tree, with a place, a size and an opacity relative to its parent.
//
// Objects are made by `Make`, and owned by their parent. Without one, whoever holds them owns them.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "platform/display/DisplayEvent.hpp"
#include "platform/display/Renderer.hpp"
#include "platform/event/EventDispatcher.hpp"
#include "platform/tween/Tween.hpp"

namespace platform {

class DisplayContainer;
class Stage;

class DisplayObject : public EventDispatcher, public IDisposable {
public:
    double X() const { return mX; }
    double Y() const { return mY; }
    void SetX(double x);
    void SetY(double y);
    void SetPosition(double x, double y);

    // Negative values mirror.
    double ScaleX() const { return mScaleX; }
    double ScaleY() const { return mScaleY; }
    void SetScaleX(double scale);
    void SetScaleY(double scale);
    void SetScale(double scale);
    // Clockwise, in radians.
    double Rotation() const { return mRotation; }
    void SetRotation(double rotation);
    // The point of the object's own space that lies at its position, and around which it turns.
    double PivotX() const { return mPivotX; }
    double PivotY() const { return mPivotY; }
    void SetPivot(double x, double y);

    // The size of the object's bounds in its parent's space. Setting it scales the object; a mirrored one
    // stays mirrored.
    virtual double Width() const;
    virtual double Height() const;
    virtual void SetWidth(double width);
    virtual void SetHeight(double height);

    // Multiplies down the tree. An object with 0 is not seen, but still takes touches.
    double Alpha() const { return mAlpha; }
    void SetAlpha(double alpha) { Change(mAlpha, alpha); }
    bool Visible() const { return mVisible; }
    void SetVisible(bool visible) { Change(mVisible, visible); }
    // An object that is not touchable lets touches through to what lies below.
    bool Touchable() const { return mTouchable; }
    void SetTouchable(bool touchable) { mTouchable = touchable; }
    // The mouse pointer is a hand over the object and what is in it, as over a button.
    virtual bool UseHandCursor() const { return mUseHandCursor; }
    void SetUseHandCursor(bool useHandCursor) { mUseHandCursor = useHandCursor; }
    const std::string& Name() const { return mName; }
    void SetName(std::string name) { mName = std::move(name); }

    // While a popup covers an object, whatever moves in it for show alone rests: it would have the whole
    // stage drawn in each frame.
    void SetResting(bool isResting) { mIsResting = isResting; }
    // True when this object rests, or one in which it lies.
    bool IsResting() const;

    // Shows only what lies in a rectangle of the stage's space, and limits touches in the same way. Clips of
    // a tree intersect.
    virtual std::optional<Rectangle> ClipRect() const { return mClipRect; }
    void SetClipRect(const std::optional<Rectangle>& clip) { Change(mClipRect, clip); }

    DisplayContainer* Parent() const { return mParent; }
    // Null while the object is not on the stage.
    virtual Stage* GetStage() const;
    // Takes the object off its container, to which it can be added again. What isn't needed any more is
    // removed by `Discard`, which disposes it, too.
    void RemoveFromParent(bool dispose = false);
    void Discard() { RemoveFromParent(true); }

    // The object's bounds, in the space of another object of the same tree. Null means the space of the
    // tree's top.
    Rectangle GetBounds(const DisplayObject* space) const { return LocalBounds(TransformTo(space)); }
    Transform TransformTo(const DisplayObject* space) const;
    Point LocalToGlobal(Point point) const { return TransformTo(nullptr).Apply(point); }
    Point GlobalToLocal(Point point) const { return TransformTo(nullptr).Inverse().Apply(point); }
    const Transform& GetTransform() const;

    // The topmost touchable object at a point of this one's space, or null.
    DisplayObject* HitTest(Point point);
    // Replaces the test whether a point of the object's space hits the object itself.
    using HitFunction = std::function<bool(Point point)>;
    void SetHitFunction(HitFunction function) { mHitFunction = std::move(function); }

    // Draws the object, and what is in it.
    void Render(Renderer& renderer, const Transform& parentToStage, double parentAlpha);

    // Counts the changes to the looks of any object. While the count stands still, nothing needs drawing.
    static std::uint64_t ChangeCount() { return sChangeCount; }

    // Ends tweens and listeners. Containers dispose their children too, and let them go.
    void Dispose() override;

protected:
    // Whatever is seen is changed through these, or by a call of `Changed`.
    static void Changed() { ++sChangeCount; }
    template <class Value>
    static void Change(Value& member, Value value) {
        if (member == value) return;
        member = std::move(value);
        Changed();
    }

    // Called before each drawing of the object. Objects that can't be seen are not drawn. It is the last
    // moment to put the object, its content and anything else in place.
    virtual void BeforeDraw() {}
    // The bounds of the content, mapped by a transform.
    virtual Rectangle LocalBounds(const Transform& transform) const = 0;
    virtual void Draw(Renderer& renderer, const Transform& toStage, double alpha) = 0;
    // The object hit inside this one; by default this one, anywhere in its bounds.
    virtual DisplayObject* HitContent(Point point);

    EventDispatcher* EventParent() const override;
    void OnFirstListener(EventType type) override;

private:
    friend class DisplayContainer;

    void Place(double& member, double value);
    // An object squeezed into a line or a point has no area to be seen or touched.
    bool HasArea() const { return mScaleX != 0 && mScaleY != 0; }

    inline static std::uint64_t sChangeCount = 0;

    double mX = 0;
    double mY = 0;
    double mScaleX = 1;
    double mScaleY = 1;
    double mRotation = 0;
    double mPivotX = 0;
    double mPivotY = 0;
    double mAlpha = 1;
    bool mVisible = true;
    bool mTouchable = true;
    bool mUseHandCursor = false;
    bool mIsResting = false;
    // Who has been told of the object's removal so far, as listeners may remove the object themselves.
    enum class Leaving : std::uint8_t { NO, TOLD_PARENTS, TOLD_BRANCH } mLeaving = Leaving::NO;
    std::string mName;
    std::optional<Rectangle> mClipRect;
    HitFunction mHitFunction;
    DisplayContainer* mParent = nullptr;
    mutable Transform mTransform;
    mutable bool mIsTransformCurrent = true;
};
using DisplayPointer = std::shared_ptr<DisplayObject>;

namespace tween {

inline constexpr auto X = MakeProperty<&DisplayObject::X, &DisplayObject::SetX>();
inline constexpr auto Y = MakeProperty<&DisplayObject::Y, &DisplayObject::SetY>();
inline constexpr auto SCALE_X = MakeProperty<&DisplayObject::ScaleX, &DisplayObject::SetScaleX>();
inline constexpr auto SCALE_Y = MakeProperty<&DisplayObject::ScaleY, &DisplayObject::SetScaleY>();
inline constexpr auto ROTATION = MakeProperty<&DisplayObject::Rotation, &DisplayObject::SetRotation>();
inline constexpr auto ALPHA = MakeProperty<&DisplayObject::Alpha, &DisplayObject::SetAlpha>();
inline constexpr auto WIDTH = MakeProperty<&DisplayObject::Width, &DisplayObject::SetWidth>();
inline constexpr auto HEIGHT = MakeProperty<&DisplayObject::Height, &DisplayObject::SetHeight>();

}  // namespace tween

}  // namespace platform
