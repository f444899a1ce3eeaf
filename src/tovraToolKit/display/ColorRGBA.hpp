// A colour packed into 32 bits: alpha, red, green and blue, from the highest byte down.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>

namespace tovra {

// Stores a colour as one packed number and takes it apart or puts it together on demand. `Set`
// limits each component and shifts it to its byte, and the getters mask and shift it back. A
// setter for one component reads the other three and packs all four again, which leaves those
// unchanged. `SetValue` alone takes a packed number as it is.
class ColorRGBA {
public:
    // Each mask belongs to the shift of the same colour below, and the two must be changed
    // together.
    static constexpr std::uint32_t ALPHA = 0xFF000000;
    static constexpr std::uint32_t RED = 0x00FF0000;
    static constexpr std::uint32_t GREEN = 0x0000FF00;
    static constexpr std::uint32_t BLUE = 0x000000FF;
    static constexpr std::uint32_t MAX = 255;
    static constexpr std::uint32_t ALPHA_SHIFT = 24;
    static constexpr std::uint32_t RED_SHIFT = 16;
    static constexpr std::uint32_t GREEN_SHIFT = 8;
    static constexpr std::uint32_t BLUE_SHIFT = 0;

    // Components above 255 count as 255.
    constexpr ColorRGBA(std::uint32_t red = 0, std::uint32_t green = 0, std::uint32_t blue = 0,
                        std::uint32_t alpha = MAX) {
        // Without arguments this gives opaque black, 0xFF000000.
        Set(red, green, blue, alpha);
    }

    constexpr void Set(std::uint32_t red, std::uint32_t green, std::uint32_t blue,
                       std::uint32_t alpha = MAX) {
        mValue = MaskToInt(alpha, ALPHA_SHIFT) | MaskToInt(red, RED_SHIFT) | MaskToInt(green, GREEN_SHIFT) |
                 MaskToInt(blue, BLUE_SHIFT);
    }
    constexpr std::uint32_t Value() const { return mValue; }
    constexpr void SetValue(std::uint32_t value) { mValue = value; }

    constexpr std::uint32_t Red() const { return IntToMask(mValue, RED_SHIFT, RED); }
    constexpr std::uint32_t Green() const { return IntToMask(mValue, GREEN_SHIFT, GREEN); }
    constexpr std::uint32_t Blue() const { return IntToMask(mValue, BLUE_SHIFT, BLUE); }
    constexpr std::uint32_t Alpha() const { return IntToMask(mValue, ALPHA_SHIFT, ALPHA); }
    constexpr void SetRed(std::uint32_t red) { Set(red, Green(), Blue(), Alpha()); }
    constexpr void SetGreen(std::uint32_t green) { Set(Red(), green, Blue(), Alpha()); }
    constexpr void SetBlue(std::uint32_t blue) { Set(Red(), Green(), blue, Alpha()); }
    constexpr void SetAlpha(std::uint32_t alpha) { Set(Red(), Green(), Blue(), alpha); }

    // "(R=10, G=20, B=30)". A colour that is not opaque ends with its alpha: ", A=128)".
    std::string ToString() const {
        // An opaque colour leaves the alpha out, so the text has either three or four parts.
        const auto alpha = Alpha() < MAX ? ", A=" + std::to_string(Alpha()) : "";
        return "(R=" + std::to_string(Red()) + ", G=" + std::to_string(Green()) +
               ", B=" + std::to_string(Blue()) + alpha + ")";
    }

    static constexpr std::uint32_t MaskToInt(std::uint32_t component, std::uint32_t shift) {
        // The limit comes before the shift, or a large component would spill into the next byte: a
        // red of 300 becomes 255, where 300 shifted by 16 would also set a bit of alpha.
        return std::min(component, MAX) << shift;
    }
    static constexpr std::uint32_t IntToMask(std::uint32_t value, std::uint32_t shift,
                                             std::uint32_t mask = RED) {
        // With 0x80102030, red is masked to 0x00100000 and shifted down to 16. Alpha is the
        // highest byte, so shifting alone leaves 128 and the mask is ignored. For green and blue
        // the fitting mask must be given, since the default keeps only the byte of red.
        return shift == ALPHA_SHIFT ? value >> ALPHA_SHIFT : (value & mask) >> shift;
    }

private:
    std::uint32_t mValue = 0;
};

}  // namespace tovra
