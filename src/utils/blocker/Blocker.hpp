// Keeps touches from what lies below it: a sheet of colour, or of nothing that can be seen.
#pragma once

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Quad.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace utils {

class Blocker : public platform::DisplayContainer {
public:
    // The text, if there is one, is shown in the middle of the sheet.
    Blocker(double width, double height, platform::Color color = 0, double alpha = 0, std::string text = {})
        : mQuad(platform::Make<platform::Quad>(width, height, color)), mText(std::move(text)) {
        mQuad->SetAlpha(alpha);
    }

protected:
    void OnCreated() override {
        DisplayContainer::OnCreated();
        AddChild(mQuad);
        if (!mText.empty())
            AddChild(TextFieldFromFormat({.width = mQuad->Width(), .height = mQuad->Height()}, mText));
    }

private:
    const std::shared_ptr<platform::Quad> mQuad;
    const std::string mText;
};

// Leaves a window free, in which touches reach what lies below.
class BlockerWithViewport : public platform::DisplayContainer {
public:
    BlockerWithViewport(double width, double height, const platform::Rectangle& viewport,
                        platform::Color color = 0, double alpha = 0.8)
        : mWidth(width), mHeight(height), mViewport(viewport), mColor(color), mAlpha(alpha) {}

protected:
    void OnCreated() override {
        DisplayContainer::OnCreated();
        const auto& [x, y, width, height] = mViewport;
        Cover({0, y, x, height});
        Cover({x + width, y, mWidth - x - width, height});
        Cover({0, 0, mWidth, y});
        Cover({0, y + height, mWidth, mHeight - y - height});
    }

private:
    void Cover(const platform::Rectangle& area) {
        if (area.width <= 0 || area.height <= 0) return;
        const auto quad = AddChild(platform::Make<platform::Quad>(area.width, area.height, mColor));
        quad->SetPosition(area.x, area.y);
        quad->SetAlpha(mAlpha);
    }

    const double mWidth;
    const double mHeight;
    const platform::Rectangle mViewport;
    const platform::Color mColor;
    const double mAlpha;
};

}  // namespace utils
