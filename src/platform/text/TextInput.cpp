#include "platform/text/TextInput.hpp"

#include <SDL_clipboard.h>

#include <algorithm>
#include <cmath>
#include <numbers>

#include "platform/Runtime.hpp"
#include "platform/input/KeyEvent.hpp"

namespace platform {

void TextInput::OnCreated() {
    TextField::OnCreated();
    AddEventListener(TouchEvent::TOUCH, {this, &TextInput::OnTouch});
    AddEventListener(DisplayEvent::REMOVED_FROM_STAGE, {this, &TextInput::ReleaseFocus});
}

void TextInput::Dispose() {
    ReleaseFocus();
    TextField::Dispose();
}

void TextInput::SetDisplayAsPassword(bool isPassword) {
    mIsPassword = isPassword;
    SetFormat(Format());  // has the text laid out anew
}

void TextInput::SetBorder(const std::optional<TextBorder>& border) {
    mBorder = border;
    Changed();
}

std::u32string TextInput::ShownCharacters() const {
    const std::u32string characters = TextField::ShownCharacters();
    return mIsPassword ? std::u32string(characters.size(), U'*') : characters;
}

TextFormat TextInput::LayoutFormat() const {
    TextFormat format = Format();
    format.hasWordWrap = false;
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

void TextInput::ReleaseFocus() {
    if (mHasFocus) Runtime::Current().stage.SetTextFocus(nullptr);
}

void TextInput::OnFocusLost() {
    mHasFocus = false;
    Changed();
    DispatchEvent(TextInputEvent(TextInputEvent::KEYBOARD_CLOSED));
}

void TextInput::SelectRange(std::size_t anchor, std::size_t caret) {
    const std::size_t length = ToCharacters(Text()).size();
    mAnchor = std::min(anchor, length);
    mCaret = std::min(caret, length);
    Changed();
}

void TextInput::OnTouch(TouchEvent& event) {
    const TouchPhase phase = event.TouchedPhase();
    if (phase == TouchPhase::BEGAN) {
        mMovesCaret = mHasFocus;
        if (!mHasFocus) {
            SetFocus();
            SelectAll();
        }
    }
    if (mMovesCaret && (phase == TouchPhase::BEGAN || phase == TouchPhase::MOVED))
        MoveCaret(CaretAt(event.GetTouch().GetLocation(*this).x), phase == TouchPhase::MOVED);
}

void TextInput::ReplaceSelection(const std::u32string& letters) {
    if (!mIsEditable) return;
    std::u32string text = ToCharacters(Text());
    const auto [begin, end] = std::minmax({mCaret, mAnchor});
    const std::size_t kept = text.size() - (end - begin);
    const std::size_t room = mMaxLength == 0 ? letters.size() : mMaxLength - std::min(kept, mMaxLength);
    const std::u32string added = letters.substr(0, room);
    text.replace(begin, end - begin, added);
    const std::size_t caret = begin + added.size();
    const std::string changed = FromCharacters(text);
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
    std::erase_if(letters,
                  [this](char32_t letter) { return letter < U' ' || (mIsAllowed && !mIsAllowed(letter)); });
    ReplaceSelection(letters);
}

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
            MoveCaret(isLeavingSelection || mCaret == 0 ? begin : mCaret - 1, isSelecting);
            return true;
        case SDLK_RIGHT:
            MoveCaret(isLeavingSelection ? end : mCaret + 1, isSelecting);
            return true;
        case SDLK_HOME:
            MoveCaret(0, isSelecting);
            return true;
        case SDLK_END:
            MoveCaret(length, isSelecting);
            return true;
        case SDLK_BACKSPACE:
            if (!hasSelection && mCaret > 0) mAnchor = mCaret - 1;
            ReplaceSelection({});
            return true;
        case SDLK_DELETE:
            if (!hasSelection && mCaret < length) mAnchor = mCaret + 1;
            ReplaceSelection({});
            return true;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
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
                char* const text = SDL_GetClipboardText();
                OnText(text);
                SDL_free(text);
            }
            return isWithControl;
        default:
            return false;
    }
}

double TextInput::CaretX(std::size_t caret) const {
    const auto& letters = Layout().letters;
    if (letters.empty()) return Layout().bounds.x;
    return caret < letters.size() ? letters[caret].x : letters.back().x + letters.back().width;
}

std::size_t TextInput::CaretAt(double x) const {
    const auto& letters = Layout().letters;
    const auto right =
        std::ranges::find_if(letters, [x](const auto& letter) { return x < letter.x + letter.width / 2; });
    return static_cast<std::size_t>(right - letters.begin());
}

void TextInput::Draw(Renderer& renderer, const Transform& toStage, double alpha) {
    constexpr double SELECTION_ALPHA = 0.3;
    constexpr double CARET_WIDTH = 1.5;
    if (mHasFocus) {
        const auto [begin, end] = std::minmax({CaretX(mCaret), CaretX(mAnchor)});
        const Rectangle& line = Layout().bounds;
        const Rectangle selection{begin, line.y, end - begin, line.height};
        renderer.Draw(selection, toStage, Format().color, alpha * SELECTION_ALPHA);
        renderer.Draw({CaretX(mCaret), line.y, CARET_WIDTH, line.height}, toStage, Format().color, alpha);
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
