// The bubble beside the opponent's picture, with taunts and, in lessons, explanations. It shows one text at a
// time, for whoever asked last. It is as large as its text, and grows upwards: the opponent's monsters stay
// in sight.
#pragma once

#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "platform/base/Callback.hpp"
#include "platform/display/Button.hpp"
#include "platform/display/SlicedImage.hpp"

namespace driftpeak::screen::cardgame {

struct SpeechOptions {
    bool showNext = true;
    std::string nextLabel = {};  // without one, the button keeps its last text
    // Darkens the rest of the screen while there is a Next button.
    bool showMask = true;
    platform::Callback<void()> onNext = nullptr;  // the bubble is closed by then
};

class SpeechHandler : public AbstractHandler {
public:
    using AbstractHandler::AbstractHandler;

    // Gives the text's number, by which it can be hidden. Names take the place of their tags.
    std::uint32_t DisplayText(const std::string& text, SpeechOptions options = {});
    // Does nothing when another text is shown by now.
    void CloseBubble(std::uint32_t text, double fadeSeconds = 0);
    // False as soon as the bubble begins to fade.
    bool CurrentlyDisplayed() const;
    void HideNextButtonMask();

    void OnVisualCreated() override;
    void Dispose() override;

private:
    void FitBubble(bool hasButton);
    void OnNextTouched();
    void RemoveFromScreen();

    std::shared_ptr<platform::DisplayContainer> mBubble;
    std::shared_ptr<platform::DisplayContainer> mContent;  // all but the bubble's tail
    std::shared_ptr<platform::SlicedImage> mBackground;
    std::shared_ptr<platform::Button> mNextButton;
    std::shared_ptr<platform::TextField> mText;
    platform::DisplayPointer mMask;
    std::uint32_t mNumber = 0;
    platform::Callback<void()> mOnNext;
};

}  // namespace driftpeak::screen::cardgame
