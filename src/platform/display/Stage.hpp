// The top of the display tree: a space of fixed size, in which touches and keys arrive and frames are
// counted.
#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "platform/display/DisplayContainer.hpp"
#include "platform/input/KeyEvent.hpp"
#include "platform/input/Touch.hpp"

namespace platform {

// What takes typed text while it has the focus.
class ITextFocus {
public:
    virtual ~ITextFocus() = default;
    virtual void OnText(const std::string& text) = 0;
    // True if the text uses the key.
    virtual bool OnTextKey(SDL_Keycode key, std::uint16_t modifiers) = 0;
    virtual void OnFocusLost() = 0;
};

class Stage : public DisplayContainer {
public:
    // The mouse pointer has left the window.
    static constexpr EventType MOUSE_LEAVE = "mouseLeave";

    Stage(double width, double height) : mWidth(width), mHeight(height) {}

    double StageWidth() const { return mWidth; }
    double StageHeight() const { return mHeight; }
    Color Background() const { return mBackground; }
    void SetBackground(Color color) { Change(mBackground, color); }
    Stage* GetStage() const override { return const_cast<Stage*>(this); }

    // Tells listeners that a frame begins, then how the touches have moved. What a listener throws is logged,
    // so that the others still get their frame.
    void AdvanceFrame();

    // What the window, or a test, has to report. Points are in the stage's space. Moves are told with the
    // next frame, once, however many there were.
    void OnHover(Point point) { mHover = point; }
    void OnMouseLeft();
    // Whether the mouse pointer is to be a hand at its present place.
    bool ShowsHandCursor() const { return mShowsHandCursor; }
    // Whether the screen is to stay on though nobody touches it.
    bool KeepsAwake() const { return mKeepsAwake; }
    void SetKeepsAwake(bool keepsAwake) { mKeepsAwake = keepsAwake; }
    void OnTouchBegan(int id, Point point);
    void OnTouchMoved(int id, Point point);
    void OnTouchEnded(int id, Point point);
    void OnWheel(Point point, double notches);
    // With the `SDL_Keymod` keys that are held. True when a listener has dealt with the key.
    bool OnKey(EventType type, SDL_Keycode key, std::uint16_t modifiers = KMOD_NONE);
    void OnText(const std::string& text);

    // One object at most has the focus. The one before is told that it lost it.
    void SetTextFocus(std::shared_ptr<ITextFocus> focus);
    bool HasTextFocus() const { return !mTextFocus.expired(); }
    // Whether a touch of anything else takes the focus from a text. It does by default.
    void SetResetsFocus(bool resetsFocus) { mResetsFocus = resetsFocus; }

    // Hands on a picture that was just loaded. The window brings one picture a frame to the device, so that a
    // screen's first frame need not bring them all.
    void BringToDevice(const std::shared_ptr<TexturePage>& page) { mArrivedPages.push_back(page); }
    // Null when there is none.
    std::shared_ptr<TexturePage> TakeArrivedPage();

protected:
    // What lies outside of the stage is not seen, and takes no touches.
    DisplayObject* HitContent(Point point) override;

private:
    friend class DisplayObject;
    friend class DisplayContainer;

    void AddFrameListener(DisplayObject& object);
    std::shared_ptr<Touch> FindTouch(int id) const;
    // Finds the object that the touch concerns, and the way from there to the stage.
    void Aim(Touch& touch);
    // Tells the touch's event. What a listener throws is logged, as the touch's later phases must be told all
    // the same.
    void Tell(Touch& touch, TouchPhase phase, Point point);

    double mWidth;
    double mHeight;
    Color mBackground = 0;
    std::vector<std::weak_ptr<DisplayObject>> mFrameListeners;
    std::vector<std::shared_ptr<Touch>> mTouches;
    std::optional<Point> mHover;  // where the mouse has moved since the last frame
    bool mShowsHandCursor = false;
    bool mKeepsAwake = false;
    std::weak_ptr<ITextFocus> mTextFocus;
    bool mResetsFocus = true;
    std::deque<std::weak_ptr<TexturePage>> mArrivedPages;
};

}  // namespace platform
