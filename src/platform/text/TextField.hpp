// A text inside a box, whose size stays as it is given.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/display/Box.hpp"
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

class TextField : public Box {
public:
    TextField(double width, double height, std::string text = {}, TextFormat format = {})
        : Box(width, height), mText(std::move(text)), mFormat(std::move(format)) {}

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

    // The bounds of the lines, in the field's own space.
    Rectangle TextBounds() const { return Layout().bounds; }

    // Colours a range of characters; later ranges cover earlier ones. They end when a text is set, even if it
    // is the same one.
    void SetRangeColor(std::size_t begin, std::size_t end, Color color);
    void SetRangeUnderlined(std::size_t begin, std::size_t end);
    void SetShadow(const std::optional<TextShadow>& shadow) {
        mShadow = shadow;
        LayOut();
    }
    void SetOutline(const std::optional<TextOutline>& outline) {
        mOutline = outline;
        LayOut();
    }

protected:
    const TextLayout& Layout() const;
    // Which characters are laid out, and in which format: a subclass may show others than the text that was
    // set.
    virtual std::u32string ShownCharacters() const { return ToCharacters(mText); }
    virtual TextFormat LayoutFormat() const { return mFormat; }
    void OnResized() override { LayOut(); }
    void Draw(Renderer& renderer, const Transform& toStage, double alpha) override;

private:
    struct Range {
        std::size_t begin;
        std::size_t end;
        std::optional<Color> color;
        bool isUnderlined;
    };

    // The text with its shadow and outline, drawn into a single picture.
    class Picture;

    // Lays out the text, before it is next drawn or measured.
    void LayOut();
    void AddRange(const Range& range);
    Color ColorOf(const TextLayout::Letter& letter) const;
    // The bounds with shadow and outline.
    Rectangle DrawnBounds() const;
    void DrawText(Renderer& renderer, const Transform& toStage, double alpha);
    void DrawPicture(Renderer& renderer, const Transform& toStage, double alpha);
    void DrawOutline(Renderer& renderer, const Transform& toStage, double alpha);
    // Draws the letters, or only edges of this thickness, in one colour, or in the colours of their ranges.
    void DrawLetters(Renderer& renderer, const Transform& toStage, double alpha, Point offset,
                     std::optional<Color> color, double edge = 0);
    void DrawLines(Renderer& renderer, const Transform& toStage, double alpha);

    std::string mText;
    TextFormat mFormat;
    std::vector<Range> mRanges;
    std::optional<TextShadow> mShadow;
    std::optional<TextOutline> mOutline;
    mutable std::optional<TextLayout> mLayout;
    mutable std::shared_ptr<Font> mFont;        // the font in which the text is laid out
    mutable std::shared_ptr<Picture> mPicture;  // kept while the text fades, until it changes
};

}  // namespace platform
