/*
 * Keeps the place of a node in the tree, and works out matrices, bounds, hits and drawing from it.
 * Setters mark the cached matrix as stale, and the next reader rebuilds it. Mapping between spaces
 * climbs the parents and joins their matrices, while drawing hands the joined matrix and opacity
 * down.
 */
#include "platform/display/DisplayObject.hpp"

#include <cmath>

#include "platform/base/CallSafely.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Stage.hpp"

namespace platform {

// An equal value leaves the change count alone, so setting the same place in each frame asks for
// no new drawing.
void DisplayObject::Place(double& member, double value) {
    if (member == value) return;
    member = value;
    mIsTransformCurrent = false;
    Changed();
}

void DisplayObject::SetX(double x) { Place(mX, x); }
void DisplayObject::SetY(double y) { Place(mY, y); }
void DisplayObject::SetScaleX(double scale) { Place(mScaleX, scale); }
void DisplayObject::SetScaleY(double scale) { Place(mScaleY, scale); }
void DisplayObject::SetRotation(double rotation) { Place(mRotation, rotation); }

void DisplayObject::SetPosition(double x, double y) {
    SetX(x);
    SetY(y);
}

void DisplayObject::SetScale(double scale) {
    SetScaleX(scale);
    SetScaleY(scale);
}

void DisplayObject::SetPivot(double x, double y) {
    Place(mPivotX, x);
    Place(mPivotY, y);
}

double DisplayObject::Width() const { return GetBounds(mParent).width; }
double DisplayObject::Height() const { return GetBounds(mParent).height; }

void DisplayObject::SetWidth(double width) {
    // Measured at a scale of 1 or -1, so that even a scale of 0 can recover. An object 50 wide at
    // a scale of -2, set to 200, measures 50 at -1 and ends at -4.
    SetScaleX(std::copysign(1, mScaleX));
    const double unscaled = GetBounds(mParent).width;
    if (unscaled != 0) SetScaleX(mScaleX * width / unscaled);
}

void DisplayObject::SetHeight(double height) {
    SetScaleY(std::copysign(1, mScaleY));
    const double unscaled = GetBounds(mParent).height;
    if (unscaled != 0) SetScaleY(mScaleY * height / unscaled);
}

const Transform& DisplayObject::GetTransform() const {
    if (!mIsTransformCurrent) {
        const double cosine = std::cos(mRotation);
        const double sine = std::sin(mRotation);
        mTransform = {mScaleX * cosine, mScaleX * sine, -mScaleY * sine, mScaleY * cosine, mX, mY};
        // The pivot has to land on the position. At x 100, with scale 2 and pivot 10, it first
        // maps to 120, so tx drops from 100 to 80.
        const Point pivot = mTransform.Apply(Point{mPivotX, mPivotY});
        mTransform.tx += mX - pivot.x;
        mTransform.ty += mY - pivot.y;
        mIsTransformCurrent = true;
    }
    return mTransform;
}

Transform DisplayObject::TransformTo(const DisplayObject* space) const {
    Transform transform;
    for (const DisplayObject* object = this; object; object = object->mParent) {
        if (object == space) return transform;
        transform = transform.Then(object->GetTransform());
    }
    // If `space` is not among the parents, the way leads to the top and back down: from x 110 to a
    // space at 130, the origin maps to -20.
    return space ? transform.Then(space->TransformTo(nullptr).Inverse()) : transform;
}

Stage* DisplayObject::GetStage() const { return mParent ? mParent->GetStage() : nullptr; }

bool DisplayObject::IsResting() const { return mIsResting || (mParent && mParent->IsResting()); }

void DisplayObject::RemoveFromParent(bool dispose) {
    if (mParent)
        mParent->RemoveChild(this, dispose);
    else if (dispose)
        Dispose();
}

DisplayObject* DisplayObject::HitTest(Point point) {
    if (!mVisible || !mTouchable || !HasArea()) return nullptr;
    const auto clip = ClipRect();
    // Clips are in the stage's space, but the point is in the object's own.
    if (clip && !clip->Contains(LocalToGlobal(point))) return nullptr;
    // In a container, the function stands in for the search through the children, too.
    if (mHitFunction) return mHitFunction(point) ? this : nullptr;
    return HitContent(point);
}

DisplayObject* DisplayObject::HitContent(Point point) {
    return LocalBounds({}).Contains(point) ? this : nullptr;
}

void DisplayObject::Render(Renderer& renderer, const Transform& parentToStage, double parentAlpha) {
    const double alpha = parentAlpha * mAlpha;
    if (!mVisible || !HasArea() || alpha <= 0) return;
    // Caught here, as one broken object would keep the whole stage from being shown.
    CallSafely("DisplayObject", [this] { BeforeDraw(); });
    // Read only now, as `BeforeDraw` may have moved the object.
    const Transform toStage = GetTransform().Then(parentToStage);
    const auto own = ClipRect();
    if (!own) return Draw(renderer, toStage, alpha);
    const std::optional<Rectangle> outer = renderer.Clip();
    const Rectangle clip = outer ? outer->Intersect(*own) : *own;
    if (clip.IsEmpty()) return;
    renderer.SetClip(clip);
    Draw(renderer, toStage, alpha);
    // What is drawn next must get the former clip back, or none.
    renderer.SetClip(outer);
}

void DisplayObject::Dispose() {
    tween::Stop(this);
    RemoveEventListeners();
}

EventDispatcher* DisplayObject::EventParent() const { return mParent; }

void DisplayObject::OnFirstListener(EventType type) {
    if (type != DisplayEvent::ENTER_FRAME) return;
    if (Stage* const stage = GetStage()) stage->AddFrameListener(*this);
}

}  // namespace platform
