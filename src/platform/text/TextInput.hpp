// A text that the player can type into: with a caret, a selection and a maximum length. It has one line,
// unless it is told to take more. A long one is shown smaller. The first tap selects all of it, as whoever
// taps a text mostly wants another one.
#pragma once

#include <functional>

#include "platform/display/Stage.hpp"
#include "platform/text/TextField.hpp"

namespace platform {

class TextInputEvent : public Event {
public:
    using Event::Event;

    static constexpr EventType CHANGE = "change";
    static constexpr EventType ENTER = "enter";
    // The text gets the focus, and a phone's keyboard opens. It closes with the focus, and after Enter.
    static constexpr EventType KEYBOARD_OPENING = "softKeyboardActivating";
    static constexpr EventType KEYBOARD_OPENED = "softKeyboardActivate";
    static constexpr EventType KEYBOARD_CLOSED = "softKeyboardDeactivate";
};

// A line around the field.
struct TextBorder {
    double thickness = 1;
    Color color = 0;
    double cornerSize = 0;  // radius of the round corners
};

// Besides its own events, it tells the `KeyEvent`s of the keys that are pressed and let go while it has the
// focus.
class TextInput : public TextField, public ITextFocus {
public:
    using TextField::TextField;

    // In characters; 0 for any length. Longer texts are cut when they are typed.
    void SetMaxLength(std::size_t length) { mMaxLength = length; }

    // With several lines, Enter begins a new one instead of sending `ENTER`, and long lines are broken.
    void SetMultiline(bool isMultiline);
    // The function says which characters can be typed; all others are left out.
    void SetRestrict(std::function<bool(char32_t letter)> isAllowed) { mIsAllowed = std::move(isAllowed); }
    // A text that can't be edited can still be selected and copied.
    void SetEditable(bool isEditable) { mIsEditable = isEditable; }
    // Shows a star for each character. Then nothing can be copied.
    void SetDisplayAsPassword(bool isPassword);
    void SetBorder(const std::optional<TextBorder>& border);

    void SetFocus();
    void ReleaseFocus();
    bool HasFocus() const { return mHasFocus; }

    // The selection lies between its anchor and the caret, which count the characters before them.
    std::size_t Anchor() const { return mAnchor; }
    std::size_t Caret() const { return mCaret; }
    void SelectRange(std::size_t anchor, std::size_t caret);
    void SelectAll() { SelectRange(0, std::string::npos); }

    void OnText(const std::string& text) override;
    bool OnTextKey(SDL_Keycode key, std::uint16_t modifiers) override;
    void OnFocusLost() override;
    void Dispose() override;

protected:
    void OnCreated() override;
    std::u32string ShownCharacters() const override;
    TextFormat LayoutFormat() const override;
    void Draw(Renderer& renderer, const Transform& toStage, double alpha) override;

private:
    void OnTouch(TouchEvent& event);
    void OnKeyUp(const KeyEvent& event);
    void MoveCaret(std::size_t caret, bool isSelecting) { SelectRange(isSelecting ? mAnchor : caret, caret); }
    void KeepSelectionInText();
    void ReplaceSelection(const std::u32string& letters);
    void CopySelection() const;
    // The place of the caret, at the top of its line.
    Point CaretPlace() const;
    double LineHeight() const;
    std::size_t CaretAt(Point place) const;

    void DrawSelection(Renderer& renderer, const Transform& toStage, double alpha) const;
    void DrawBorder(Renderer& renderer, const Transform& toStage, double alpha) const;

    std::size_t mMaxLength = 0;
    std::function<bool(char32_t letter)> mIsAllowed;
    bool mIsMultiline = false;
    bool mIsEditable = true;
    bool mIsPassword = false;
    std::optional<TextBorder> mBorder;
    bool mHasFocus = false;
    bool mMovesCaret = false;  // the touch that is under way moves the caret
    std::size_t mCaret = 0;
    std::size_t mAnchor = 0;
};

}  // namespace platform
