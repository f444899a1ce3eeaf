/*
 * Turns what the window reports into events for the display tree. A touch is aimed once, when it
 * begins, and its later phases follow the same path, whatever lies under the finger by then.
 * Beginnings, ends and keys are told at once, while moves and hovering wait for AdvanceFrame,
 * which serves the frame listeners first. Frame listeners, the text focus and arrived pages are
 * held weakly, so the stage keeps none of them alive.
 */
#include "platform/display/Stage.hpp"

#include <algorithm>

#include "platform/base/CallSafely.hpp"
#include "platform/input/WheelEvent.hpp"

namespace platform {

namespace {

constexpr const char* NAME = "Stage";

}  // namespace

void Stage::AddFrameListener(DisplayObject& object) {
    const std::weak_ptr<DisplayObject> added =
        std::static_pointer_cast<DisplayObject>(object.shared_from_this());
    // Two weak pointers have the same owner when neither comes before the other. This also works
    // for objects that are gone, without locking them.
    for (const auto& listener : mFrameListeners)
        if (!listener.owner_before(added) && !added.owner_before(listener)) return;
    mFrameListeners.push_back(added);
}

void Stage::AdvanceFrame() {
    std::erase_if(mFrameListeners, [this](const auto& listener) {
        const auto object = listener.lock();
        return !object || object->GetStage() != this || !object->HasEventListener(DisplayEvent::ENTER_FRAME);
    });
    // Listeners that are added meanwhile wait for the next frame.
    const std::size_t count = mFrameListeners.size();
    // Goes by index, as a listener may add others and make the vector move its contents. Each
    // object is checked again, because an earlier listener may have removed or ended it.
    for (std::size_t i = 0; i < count; ++i) {
        const auto object = mFrameListeners[i].lock();
        if (object && object->GetStage() == this)
            CallSafely(NAME, [&] { object->DispatchEvent(DisplayEvent(DisplayEvent::ENTER_FRAME)); });
    }
    // Taken out before anything is told, so a point is told once and one reported meanwhile waits
    // for the next frame. Without a new point the cursor stays as it was.
    if (const auto hover = std::exchange(mHover, std::nullopt)) {
        Touch touch(0, *hover);
        Aim(touch);
        mShowsHandCursor = false;
        for (const DisplayObject* object = touch.Target().get(); object; object = object->Parent())
            mShowsHandCursor |= object->UseHandCursor();
        Tell(touch, TouchPhase::HOVER, *hover);
    }
    // Works on a copy, as listeners may begin or end touches and so change the list.
    for (const auto& touch : std::vector(mTouches)) {
        // A touch that began since the last frame and hasn't moved is not told as stationary,
        // since its beginning was only just told.
        const bool isNew = std::exchange(touch->mIsNew, false);
        if (touch->mNextPoint != touch->mPoint)
            Tell(*touch, TouchPhase::MOVED, touch->mNextPoint);
        else if (!isNew)
            Tell(*touch, TouchPhase::STATIONARY, touch->mPoint);
    }
}

std::shared_ptr<Touch> Stage::FindTouch(int id) const {
    const auto found = std::ranges::find(mTouches, id, [](const auto& touch) { return touch->mId; });
    return found == mTouches.end() ? nullptr : *found;
}

DisplayObject* Stage::HitContent(Point point) {
    const bool isOnStage = Rectangle{0, 0, mWidth, mHeight}.Contains(point);
    return isOnStage ? DisplayContainer::HitContent(point) : nullptr;
}

void Stage::Aim(Touch& touch) {
    DisplayObject* const hit = HitTest(touch.mPoint);
    // Where nothing is hit, the touch concerns the stage itself.
    DisplayObject& target = hit ? *hit : *this;
    touch.mTarget = std::static_pointer_cast<DisplayObject>(target.shared_from_this());
    const Path path = PathOf(target);
    touch.mPath.assign(path.begin(), path.end());
}

void Stage::Tell(Touch& touch, TouchPhase phase, Point point) {
    touch.mPhase = phase;
    // The old point becomes the previous one at every phase, so after a stationary phase both are
    // equal and the distance moved is zero.
    touch.mPreviousPoint = std::exchange(touch.mPoint, point);
    Path path;
    // Objects that ended since the touch was aimed are left out. The locked pointers keep the
    // others alive until the event has passed them.
    for (const auto& stop : touch.mPath)
        if (auto alive = stop.lock()) path.push_back(std::move(alive));
    TouchEvent event(touch);
    CallSafely(NAME, [&] { DispatchAlong(event, path); });
}

void Stage::OnMouseLeft() {
    // Otherwise the next frame would still tell of hovering at a place the pointer has left.
    mHover.reset();
    DispatchEvent(Event(MOUSE_LEAVE));
}

void Stage::OnTouchBegan(int id, Point point) {
    if (FindTouch(id)) OnTouchEnded(id, point);  // the end of the earlier touch was missed
    const auto touch = std::make_shared<Touch>(id, point);
    Aim(*touch);
    const auto focus = mTextFocus.lock();
    // Settled before the beginning is told, so that a listener can give the focus to a text and it
    // stays there. A focus that is no display object casts to null and so never counts as the
    // target.
    if (mResetsFocus && dynamic_cast<const DisplayObject*>(focus.get()) != touch->Target().get())
        SetTextFocus(nullptr);
    mTouches.push_back(touch);
    mHover.reset();
    Tell(*touch, TouchPhase::BEGAN, point);
}

void Stage::OnTouchMoved(int id, Point point) {
    if (const auto touch = FindTouch(id)) touch->mNextPoint = point;
}

void Stage::OnTouchEnded(int id, Point point) {
    const auto touch = FindTouch(id);
    if (!touch) return;
    // Removed first, so that listeners no longer find the touch. The local pointer keeps it alive.
    std::erase(mTouches, touch);
    // Tells movement no frame has told yet: with a last told point of 0, a waiting move to 5 and
    // an end at 8, there is one move to 8.
    if (touch->mPoint != point) Tell(*touch, TouchPhase::MOVED, point);
    Tell(*touch, TouchPhase::ENDED, point);
}

void Stage::OnWheel(Point point, double notches) {
    if (DisplayObject* const target = HitTest(point)) target->DispatchEvent(WheelEvent(notches));
}

bool Stage::OnKey(EventType type, SDL_Keycode key, std::uint16_t modifiers) {
    // The focused text comes first, and a key it uses reaches no listener. Releases skip the text.
    if (type == KeyEvent::KEY_DOWN)
        if (const auto focus = mTextFocus.lock(); focus && focus->OnTextKey(key, modifiers)) return true;
    KeyEvent event(type, key, key == SDLK_ESCAPE || key == SDLK_INSERT || key == SDLK_AC_BACK);
    DispatchEvent(event);
    return event.IsHandled();
}

void Stage::OnText(const std::string& text) {
    if (const auto focus = mTextFocus.lock()) focus->OnText(text);
}

void Stage::SetTextFocus(std::shared_ptr<ITextFocus> focus) {
    const auto previous = mTextFocus.lock();
    if (previous == focus) return;
    // Set before the previous text is told, so that it already finds the new focus in place.
    mTextFocus = focus;
    if (previous) CallSafely(NAME, [&] { previous->OnFocusLost(); });
}

std::shared_ptr<TexturePage> Stage::TakeArrivedPage() {
    // Skips pages that ended while they waited, so null means that the queue is empty.
    while (!mArrivedPages.empty()) {
        const auto page = mArrivedPages.front().lock();
        mArrivedPages.pop_front();
        if (page) return page;
    }
    return nullptr;
}

}  // namespace platform
