/*
 * Turns touches, keys and typed text into a caret, a selection and edits. Anchor and caret are the
 * shared state: touches and arrow keys move them through SelectRange, which clips them to the
 * text, and typing, pasting and deleting replace the span between them in ReplaceSelection. Both
 * count characters and so are also indices into the layout's letters, which lets CaretAt and
 * CaretPlace translate between points and text. The stage holds the focus, and mHasFocus is
 * cleared only in OnFocusLost.
 */
#include "platform/text/TextInput.hpp"

#include <SDL_clipboard.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

#include "platform/Runtime.hpp"
#include "platform/input/KeyEvent.hpp"

namespace platform {

// A place beyond the end of any line.
static constexpr double FAR_AWAY = std::numeric_limits<double>::infinity();

// OnTextKey tells of pressed keys, but let-go keys are heard from the stage, so OnKeyUp has to
// check the focus itself.
void TextInput::OnCreated() {
    TextField::OnCreated();
    AddEventListener(TouchEvent::TOUCH, {this, &TextInput::OnTouch});
    AddEventListener(DisplayEvent::REMOVED_FROM_STAGE, {this, &TextInput::ReleaseFocus});
    Runtime::Current().stage.AddEventListener(KeyEvent::KEY_UP, {this, &TextInput::OnKeyUp});
}

void TextInput::Dispose() {
    ReleaseFocus();
    TextField::Dispose();
}

void TextInput::SetMultiline(bool isMultiline) {
    mIsMultiline = isMultiline;
    SetFormat(Format());  // the text is laid out anew
}

// Stars and letters differ in width, so the layout is made again. LayOut is private to TextField;
// setting the same format reaches it.
void TextInput::SetDisplayAsPassword(bool isPassword) {
    mIsPassword = isPassword;
    SetFormat(Format());
}

void TextInput::SetBorder(const std::optional<TextBorder>& border) {
    mBorder = border;
    Changed();
}

// The shown characters, and one more that nobody sees: so the layout also has a place for the caret behind
// the text.
std::u32string TextInput::ShownCharacters() const {
    // One star per character keeps the indices equal to those of the text. "abc" gives four
    // letters, and caret 3 stands at the '\r', which has no width.
    const std::u32string characters = TextField::ShownCharacters();
    return (mIsPassword ? std::u32string(characters.size(), U'*') : characters) + U'\r';
}

TextFormat TextInput::LayoutFormat() const {
    TextFormat format = Format();
    format.hasWordWrap = mIsMultiline;
    format.shrinksToFit = true;
    return format;
}

void TextInput::SetFocus() {
    if (mHasFocus || !GetStage()) return;
    GetStage()->SetTextFocus(nullptr);  // the keyboard of the other text closes before this one opens
    DispatchEvent(TextInputEvent(TextInputEvent::KEYBOARD_OPENING));
    if (mHasFocus || !GetStage()) return;  // a listener may have done it already, or taken the text away
    mHasFocus = true;
    MoveCaret(std::string::npos, false);
    GetStage()->SetTextFocus(std::static_pointer_cast<TextInput>(shared_from_this()));
    DispatchEvent(TextInputEvent(TextInputEvent::KEYBOARD_OPENED));
}

// Leaves mHasFocus to OnFocusLost. The stage comes from Runtime, as GetStage() can be null once
// the field is taken away.
void TextInput::ReleaseFocus() {
    if (mHasFocus) Runtime::Current().stage.SetTextFocus(nullptr);
}

// The flag is cleared before the event, so a listener may call SetFocus again without being turned
// away.
void TextInput::OnFocusLost() {
    mHasFocus = false;
    Changed();
    DispatchEvent(TextInputEvent(TextInputEvent::KEYBOARD_CLOSED));
}

// The anchor may lie behind the caret, so readers of the pair sort it with minmax. Larger values,
// such as npos, mean the end.
void TextInput::SelectRange(std::size_t anchor, std::size_t caret) {
    const std::size_t length = ToCharacters(Text()).size();
    mAnchor = std::min(anchor, length);
    mCaret = std::min(caret, length);
    Changed();
}

void TextInput::OnTouch(TouchEvent& event) {
    const TouchPhase phase = event.TouchedPhase();
    if (phase == TouchPhase::BEGAN) {
        // Read before SetFocus changes it: the touch that brings the focus selects everything, and
        // its later moves must not undo that.
        mMovesCaret = mHasFocus;
        if (!mHasFocus) {
            SetFocus();
            SelectAll();
        }
    }
    if (mMovesCaret && (phase == TouchPhase::BEGAN || phase == TouchPhase::MOVED))
        MoveCaret(CaretAt(event.GetTouch().GetLocation(*this)), phase == TouchPhase::MOVED);
}

// Needs anchor and caret within the text, or the size and the replace would go wrong. Empty
// letters only delete.
void TextInput::ReplaceSelection(const std::u32string& letters) {
    if (!mIsEditable) return;
    std::u32string text = ToCharacters(Text());
    const auto [begin, end] = std::minmax({mCaret, mAnchor});
    const std::size_t kept = text.size() - (end - begin);
    // With a maximum of 10, nine characters and two of them selected, kept is 7 and room is 3. The
    // min stops the unsigned subtraction from wrapping when SetText gave a longer text.
    const std::size_t room = mMaxLength == 0 ? letters.size() : mMaxLength - std::min(kept, mMaxLength);
    const std::u32string added = letters.substr(0, room);
    text.replace(begin, end - begin, added);
    const std::size_t caret = begin + added.size();
    const std::string changed = FromCharacters(text);
    // Compared before SetText overwrites Text(). The caret moves after it, because SelectRange
    // clips to the current text.
    const bool isChange = changed != Text();
    SetText(changed);
    MoveCaret(caret, false);
    if (isChange) DispatchEvent(TextInputEvent(TextInputEvent::CHANGE));
}

void TextInput::CopySelection() const {
    const std::u32string text = ToCharacters(Text());
    const auto [begin, end] = std::minmax({mCaret, mAnchor});
    if (begin < end && !mIsPassword)
        SDL_SetClipboardText(FromCharacters(text.substr(begin, end - begin)).c_str());
}

// The text may have become shorter since anchor and caret were set.
void TextInput::KeepSelectionInText() { SelectRange(mAnchor, mCaret); }

void TextInput::OnText(const std::string& text) {
    KeepSelectionInText();
    std::u32string letters = ToCharacters(text);
    // Dropping '\r' turns a pasted "\r\n" into "\n". Line feeds depend on mIsMultiline alone;
    // mIsAllowed is not asked about them.
    std::erase_if(letters, [this](char32_t letter) {
        if (letter == U'\n') return !mIsMultiline;
        return letter < U' ' || (mIsAllowed && !mIsAllowed(letter));
    });
    ReplaceSelection(letters);
}

// Returns whether the key was used. Listeners of KEY_DOWN may change the text, so selection and
// length are taken after them.
bool TextInput::OnTextKey(SDL_Keycode key, std::uint16_t modifiers) {
    DispatchEvent(KeyEvent(KeyEvent::KEY_DOWN, key, false));
    KeepSelectionInText();
    const std::size_t length = ToCharacters(Text()).size();
    const bool isSelecting = (modifiers & KMOD_SHIFT) != 0;
    const bool isWithControl = (modifiers & KMOD_CTRL) != 0;
    const bool hasSelection = mCaret != mAnchor;
    const auto [begin, end] = std::minmax({mCaret, mAnchor});
    // The caret leaves a selection at the selection's end on that side.
    const bool isLeavingSelection = hasSelection && !isSelecting;
    switch (key) {
        case SDLK_LEFT:
            // At caret 0, begin is 0 as well, whereas mCaret - 1 would wrap around and land at the
            // end.
            MoveCaret(isLeavingSelection || mCaret == 0 ? begin : mCaret - 1, isSelecting);
            return true;
        case SDLK_RIGHT:
            MoveCaret(isLeavingSelection ? end : mCaret + 1, isSelecting);
            return true;
        case SDLK_HOME:
            MoveCaret(CaretAt({-FAR_AWAY, CaretPlace().y}), isSelecting);
            return true;
        case SDLK_END:
            // No letter's middle lies right of infinity, so CaretAt returns the line's last
            // letter, and the caret stands before it.
            MoveCaret(CaretAt({FAR_AWAY, CaretPlace().y}), isSelecting);
            return true;
        case SDLK_UP:
        case SDLK_DOWN: {
            // Measured from the top of the caret's line. With a line height of 20 and the caret at
            // 40, up looks at 30 and down at 70. Beyond the outer lines, CaretAt stays in them.
            const double toMiddleOfNext = (key == SDLK_UP ? -0.5 : 1.5) * LineHeight();
            if (mIsMultiline)
                MoveCaret(CaretAt({CaretPlace().x, CaretPlace().y + toMiddleOfNext}), isSelecting);
            return mIsMultiline;
        }
        case SDLK_BACKSPACE:
            // Selects the character before the caret, so that ReplaceSelection has one to delete.
            // At 0 the selection stays empty and nothing changes.
            if (!hasSelection && mCaret > 0) mAnchor = mCaret - 1;
            ReplaceSelection({});
            return true;
        case SDLK_DELETE:
            if (!hasSelection && mCaret < length) mAnchor = mCaret + 1;
            ReplaceSelection({});
            return true;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            if (mIsMultiline) {
                ReplaceSelection(U"\n");
                return true;
            }
            DispatchEvent(TextInputEvent(TextInputEvent::ENTER));
            ReleaseFocus();
            return true;
        case SDLK_a:
            if (isWithControl) SelectAll();
            return isWithControl;
        case SDLK_c:
            if (isWithControl) CopySelection();
            return isWithControl;
        case SDLK_x:
            if (isWithControl) {
                CopySelection();
                ReplaceSelection({});
            }
            return isWithControl;
        case SDLK_v:
            if (isWithControl) {
                // SDL hands over this memory, so it is freed here. OnText filters the pasted text
                // like typed text.
                char* const text = SDL_GetClipboardText();
                OnText(text);
                SDL_free(text);
            }
            return isWithControl;
        default:
            return false;
    }
}

Point TextInput::CaretPlace() const {
    const auto& letters = Layout().letters;
    if (letters.empty()) return {};
    const auto& letter = letters[std::min(mCaret, letters.size() - 1)];
    return {letter.x, letter.y};
}

void TextInput::OnKeyUp(const KeyEvent& event) {
    if (mHasFocus) DispatchEvent(KeyEvent(KeyEvent::KEY_UP, event.Key(), false));
}

double TextInput::LineHeight() const {
    const auto& letters = Layout().letters;
    return letters.empty() ? 0 : Layout().bounds.height - (letters.back().y - letters.front().y);
}

// The caret's place in the text that is nearest to a point. The last character of a line is its line break.
std::size_t TextInput::CaretAt(Point place) const {
    const auto& letters = Layout().letters;
    if (letters.empty()) return 0;
    // Keeps the first letter from lying below y, so that the step back by one still finds a
    // letter.
    const double y = std::max(place.y, letters.front().y);
    const auto last = std::ranges::find_if(letters, [y](const auto& letter) { return letter.y > y; }) - 1;
    // The last letter is left out of the search and is the result if nothing matches. With letters
    // 10 wide at 0, 10 and 20, x 14 gives index 1.
    const auto right = std::find_if(letters.begin(), last, [&](const auto& letter) {
        return letter.y == last->y && place.x < letter.x + letter.width / 2;
    });
    return static_cast<std::size_t>(right - letters.begin());
}

// Fills an area for each line of the selection.
void TextInput::DrawSelection(Renderer& renderer, const Transform& toStage, double alpha) const {
    const auto& letters = Layout().letters;
    const auto [begin, end] = std::minmax({mCaret, mAnchor});
    // Each round takes the letters that share one y. In "ab\ncd", 1 to 4 fills "b" with its line
    // feed, then "c".
    for (std::size_t i = begin; i < std::min(end, letters.size());) {
        const auto& first = letters[i];
        double right = first.x;
        for (; i < std::min(end, letters.size()) && letters[i].y == first.y; ++i)
            right = letters[i].x + letters[i].width;
        renderer.Draw({first.x, first.y, right - first.x, LineHeight()}, toStage, Format().color, alpha);
    }
}

void TextInput::Draw(Renderer& renderer, const Transform& toStage, double alpha) {
    constexpr double SELECTION_ALPHA = 0.3;
    constexpr double CARET_WIDTH = 1.5;
    if (mHasFocus) {
        DrawSelection(renderer, toStage, alpha * SELECTION_ALPHA);
        const Point caret = CaretPlace();
        renderer.Draw({caret.x, caret.y, CARET_WIDTH, LineHeight()}, toStage, Format().color, alpha);
    }
    TextField::Draw(renderer, toStage, alpha);
    DrawBorder(renderer, toStage, alpha);
}

// Straight lines between the corners, and arcs of small squares.
void TextInput::DrawBorder(Renderer& renderer, const Transform& toStage, double alpha) const {
    if (!mBorder || mBorder->thickness <= 0) return;
    const double line = mBorder->thickness;
    const double right = BoxWidth() - line;
    const double bottom = BoxHeight() - line;
    const double corner = std::clamp(mBorder->cornerSize, 0.0, std::min(right, bottom) / 2);
    const auto draw = [&](const Rectangle& area) { renderer.Draw(area, toStage, mBorder->color, alpha); };
    for (const double y : {0.0, bottom}) draw({corner, y, right + line - 2 * corner, line});
    for (const double x : {0.0, right}) draw({x, corner, line, bottom + line - 2 * corner});
    // About one square per unit of the arc: radius 10 gives 15.7, so 16 steps. Radius 0 gives
    // none, so nothing is divided by zero.
    const auto steps = static_cast<int>(std::ceil(corner * std::numbers::pi / 2));
    for (int i = 0; i < steps; ++i) {
        const double angle = std::numbers::pi / 2 * i / steps;
        const double x = corner * (1 - std::sin(angle));
        const double y = corner * (1 - std::cos(angle));
        for (const Point place : {Point{x, y}, {right - x, y}, {x, bottom - y}, {right - x, bottom - y}})
            draw({place.x, place.y, line, line});
    }
}

}  // namespace platform
