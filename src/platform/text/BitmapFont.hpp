// A font drawn beforehand: an AngelCode description with one page. Other sizes are scaled.
#pragma once

#include <map>
#include <memory>
#include <utility>

#include "platform/record/Value.hpp"
#include "platform/text/Font.hpp"

namespace platform {

class BitmapFont : public Font {
public:
    // From the XML form; null when it describes no letter.
    static std::shared_ptr<BitmapFont> Read(const ByteArray& description, const TexturePointer& page);

    double LineHeight(double size) const override { return mLineHeight * size / mSize; }
    double Baseline(double size) const override { return mBaseline * size / mSize; }
    double Advance(char32_t letter, char32_t next, double size, bool isBold) override;
    Glyph GetGlyph(char32_t letter, double size, bool isBold, double pixelScale) override;

private:
    struct Character {
        TexturePointer texture;
        Rectangle area;
        double advance;
    };
    const Character* Find(char32_t letter) const;

    double mSize = 1;
    double mLineHeight = 1;
    double mBaseline = 1;
    std::map<char32_t, Character> mCharacters;
    std::map<std::pair<char32_t, char32_t>, double> mKernings;
};

}  // namespace platform
