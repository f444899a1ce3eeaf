// A text inside a box, whose size stays as it is given.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/display/DisplayObject.hpp"
#include "platform/text/TextLayout.hpp"

namespace platform {

// Drawn below the text, moved by an offset.
struct TextShadow {
    Color color = 0;
    double alpha = 1;
    double x = 1;
    double y = 1;
};
struct TextOutline {
    Color color = 0;
    double thickness = 1;
};

class TextField : public DisplayObject {
public:
    TextField(double width, double height, std::string text = {}, TextFormat format = {});

    const std::string& Text() const { return mText; }
    void SetText(std::string text);
    const TextFormat& Format() const { return mFormat; }
    void SetFormat(TextFormat format);
    // Changes a part of the format: `field->ChangeFormat([](auto& format) { format.size = 20; })`.
    template <class Change>
    void ChangeFormat(Change change) {
        change(mFormat);
        LayOut();
    }

    void SetWidth(double width) override;
    void SetHeight(double height) override;
    // Of the lines, in the field's own space.
    Rectangle TextBounds() const { return Layout().bounds; }

    // For a range of characters; later ranges cover earlier ones. A new text starts without any.
    void SetRangeColor(std::size_t begin, std::size_t end, Color color);
    void SetRangeUnderlined(std::size_t begin, std::size_t end);
    void SetShadow(std::optional<TextShadow> shadow);
    void SetOutline(std::optional<TextOutline> outline);

protected:
    const TextLayout& Layout() const;
    Rectangle LocalBounds(const Transform& transform) const override {
        return transform.Apply(Rectangle{0, 0, mWidth, mHeight});
    }
    void Draw(Renderer& renderer, const Transform& toStage, double alpha) override;

private:
    struct Range {
        std::size_t begin;
        std::size_t end;
        std::optional<Color> color;
        bool isUnderlined;
    };

    // Before it is next drawn or measured.
    void LayOut();
    std::shared_ptr<Font> FindFont() const;
    void DrawLetters(Renderer& renderer, const Transform& toStage, double alpha, Point offset,
                     std::optional<Color> color);

    double mWidth;
    double mHeight;
    std::string mText;
    TextFormat mFormat;
    std::vector<Range> mRanges;
    std::optional<TextShadow> mShadow;
    std::optional<TextOutline> mOutline;
    mutable std::optional<TextLayout> mLayout;
};

}  // namespace platform
