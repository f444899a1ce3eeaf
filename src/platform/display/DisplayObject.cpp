#include "platform/display/DisplayObject.hpp"

#include <cmath>

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Stage.hpp"

namespace platform {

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
    SetScaleX(1);
    const double unscaled = Width();
    if (unscaled != 0) SetScaleX(width / unscaled);
}

void DisplayObject::SetHeight(double height) {
    SetScaleY(1);
    const double unscaled = Height();
    if (unscaled != 0) SetScaleY(height / unscaled);
}

const Transform& DisplayObject::GetTransform() const {
    if (!mIsTransformCurrent) {
        const double cosine = std::cos(mRotation);
        const double sine = std::sin(mRotation);
        mTransform = {mScaleX * cosine, mScaleX * sine, -mScaleY * sine, mScaleY * cosine, mX, mY};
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
    return space ? transform.Then(space->TransformTo(nullptr).Inverse()) : transform;
}

Stage* DisplayObject::GetStage() const { return mParent ? mParent->GetStage() : nullptr; }

void DisplayObject::RemoveFromParent(bool dispose) {
    if (mParent)
        mParent->RemoveChild(this, dispose);
    else if (dispose)
        Dispose();
}

DisplayObject* DisplayObject::HitTest(Point point) {
    if (!mVisible || !mTouchable) return nullptr;
    if (mClipRect && !mClipRect->Contains(LocalToGlobal(point))) return nullptr;
    if (mHitFunction) return mHitFunction(point) ? this : nullptr;
    return HitContent(point);
}

DisplayObject* DisplayObject::HitContent(Point point) { return LocalBounds({}).Contains(point) ? this : nullptr; }

void DisplayObject::Render(Renderer& renderer, const Transform& parentToStage, double parentAlpha) {
    const double alpha = parentAlpha * mAlpha;
    if (!mVisible || alpha <= 0) return;
    const Transform toStage = GetTransform().Then(parentToStage);
    if (!mClipRect) return Draw(renderer, toStage, alpha);
    const auto outer = renderer.Clip();
    const Rectangle clip = outer ? outer->Intersect(*mClipRect) : *mClipRect;
    if (clip.IsEmpty()) return;
    renderer.SetClip(clip);
    Draw(renderer, toStage, alpha);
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
