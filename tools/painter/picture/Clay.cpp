/*
 * Renders a solid figure by following rays from the front until they meet its surface. `Trace`
 * must come first: it stores the depth, the part and the normal of each sample, and both the
 * colouring and the ink lines read these, also from neighbouring samples. `PaintOn` then averages
 * each block of four samples into one pixel. It lays the halo behind the figure, then the figure,
 * and last the light of glowing parts over both.
 */
#include "picture/Clay.hpp"

#include <cstdint>

namespace painter {

namespace {

// Rises from 0 at `low` to 1 at `high` with a soft start and end. `low` may be the greater one,
// which makes it fall instead: Smooth(0.34, 0.3, x) is 1 up to 0.3 and 0 from 0.34. The two must
// differ.
float Smooth(float low, float high, float x) {
    const float t = std::clamp((x - low) / (high - low), 0.f, 1.f);
    return t * t * (3 - 2 * t);
}

// Gives the same number from 0 to 1 for the same place each time, so textures don't change between
// runs. The arithmetic is unsigned because it is meant to wrap around.
float Hash(int x, int y) {
    std::uint32_t h = static_cast<std::uint32_t>(x) * 374761393u + static_cast<std::uint32_t>(y) * 668265263u;
    h = (h ^ (h >> 13)) * 1274126177u;
    return static_cast<float>((h ^ (h >> 16)) & 0xFFFF) / 65535.f;
}
float Noise(float x, float y) {
    // Rounding down, unlike a plain cast, keeps the cells equally large on both sides of zero.
    const int ix = static_cast<int>(std::floor(x)), iy = static_cast<int>(std::floor(y));
    const float fx = Smooth(0, 1, x - static_cast<float>(ix)), fy = Smooth(0, 1, y - static_cast<float>(iy));
    return std::lerp(std::lerp(Hash(ix, iy), Hash(ix + 1, iy), fx),
                     std::lerp(Hash(ix, iy + 1), Hash(ix + 1, iy + 1), fx), fy);
}

// Holds the figure as it is seen straight from the front, with twice as many pixels each way as the picture.
class Clay {
public:
    // `side`, `middle` and `scale` count samples, not canvas pixels, while `line` is a part of the
    // side. The figure and the air are kept as references and must outlive this object.
    Clay(const Figure& figure, const Air& air, int side, Point middle, float scale, Point sun, float line)
        : mFigure(figure),
          mAir(air),
          mSide(side),
          mLine(line * static_cast<float>(side)),
          mMiddle(middle),
          mScale(scale),
          mDepth(side * side, FAR),
          mPart(side * side, -1),
          mNormal(side * side),
          mColour(side * side),
          mInk(side * side) {
        // The direction from the picture's middle to the sun, with y turned to go up: a sun at
        // (0.8, 0.1) gives (0.6, 0.8). The sun must not lie in the very middle, which has no
        // direction.
        const float x = sun.x - 0.5f, y = 0.5f - sun.y, length = std::hypot(x, y);
        mSunX = x / length, mSunY = y / length;
        // The light that shades the surface comes from above and partly from the viewer's side,
        // even if the sun is low: with `mSunY` at -0.5, the height is still 0.3 * 0.75 + 0.15 =
        // 0.375.
        mSun = Unit({mSunX * 0.75f, std::max(mSunY, 0.3f) * 0.75f + 0.15f, 0.62f});
        // The tones are worked out once for each part, because `Shade` is too slow to call for
        // each sample. They have the same index as the parts.
        for (const Part& part : figure.parts)
            mTones.push_back({Blend(Shade(part.colour, -0.2f), air.land, 0.14f), part.colour,
                              Blend(Shade(part.colour, 0.07f), air.sun, 0.2f)});
    }

    void PaintOn(Canvas& canvas) {
        Trace();
        for (int y = 0; y < mSide; ++y)
            for (int x = 0; x < mSide; ++x)
                if (const int i = y * mSide + x; mPart[i] >= 0) mColour[i] = ColourAt(x, y, i);
        DrawLines();
        std::vector<Colour> glow(canvas.pixels.size()), body(glow.size());
        std::vector<float> cover(glow.size()), solid(glow.size());
        for (int y = 0; y < canvas.height; ++y)
            for (int x = 0; x < canvas.width; ++x) {
                const int at = y * canvas.width + x;
                for (const int i : {2 * y * mSide + 2 * x, 2 * y * mSide + 2 * x + 1,
                                    (2 * y + 1) * mSide + 2 * x, (2 * y + 1) * mSide + 2 * x + 1}) {
                    const float clay = mPart[i] >= 0 ? 1.f : 0.f;
                    // Both colours are multiplied by their share here, so the sum below only has
                    // to dim the canvas by `cover` before it adds `body`.
                    body[at] = body[at] + (mColour[i] * (clay * (1 - mInk[i])) + INK * mInk[i]) * 0.25f;
                    const float here = std::max(clay, mInk[i]) / 4;
                    cover[at] += here;
                    const Skin skin = clay > 0 ? mFigure.parts[mPart[i]].skin : Skin::PLAIN;
                    // Bare parts get no halo. Ink beyond the clay counts as plain, so the halo
                    // begins outside the outline.
                    if (skin != Skin::BARE) solid[at] += here;
                    if (skin == Skin::GLOW) glow[at] = mFigure.parts[mPart[i]].colour;
                }
            }
        PaintHalo(canvas, std::move(solid));
        for (std::size_t i = 0; i < cover.size(); ++i)
            canvas.pixels[i] = canvas.pixels[i] * (1 - cover[i]) + body[i];
        Shine(canvas, glow);
    }

private:
    // Lies behind `BACK` in `Trace`, so an empty sample is deeper than all clay. It can't throw a
    // shadow, and it makes a large step at the outline. Greater depths are nearer to the viewer.
    static constexpr float FAR = -9;
    const Figure& mFigure;
    const Air& mAir;
    const int mSide;
    const float mLine;    // the width of the outline
    const Point mMiddle;  // where the figure's middle lies in the picture
    const float mScale;   // how many pixels one unit of clay takes
    std::vector<float> mDepth;
    // The index of the part in `mFigure.parts`, or -1 where the ray met nothing.
    std::vector<std::int16_t> mPart;
    std::vector<V> mNormal;
    std::vector<Colour> mColour;
    std::vector<float> mInk;
    V mSun;
    float mSunX, mSunY;
    struct Tones {
        Colour dark, plain, light;
    };
    std::vector<Tones> mTones;

    // `X` and `Y` turn the middle of a sample into units of clay, with y going up. With the
    // figure's middle at 400 and a scale of 200, X(499.5) is 0.5.
    float X(float pixel) const { return (pixel + 0.5f - mMiddle.x) / mScale; }
    float Y(float pixel) const { return (mMiddle.y - pixel - 0.5f) / mScale; }

    void Trace() {
        constexpr int TILE = 8;
        constexpr float FRONT = 3, BACK = -3;
        // A ray has arrived when it is about a third of a sample away. `radius` is half the
        // diagonal of a tile, so a circle of that size around the tile's middle holds all its
        // rays.
        const float close = 0.35f / mScale, radius = TILE * 0.7072f / mScale;
        std::vector<Piece> pieces;
        for (int top = 0; top < mSide; top += TILE)
            for (int left = 0; left < mSide; left += TILE) {
                const float cx = X(left + TILE / 2 - 0.5f), cy = Y(top + TILE / 2 - 0.5f);
                mFigure.Near(cx, cy, radius, pieces);
                if (pieces.empty()) continue;
                // The rays of a tile of pixels go on together while no part of the figure is near.
                float start = FRONT;
                while (start > BACK) {
                    // The distance at the middle, less a margin and the radius, is free for each
                    // ray of the tile. With a distance of 1 and a radius of 0.1, all of them can
                    // advance by 0.8 at once.
                    const float free = At(pieces, {cx, cy, start}).distance * 0.9f - radius;
                    if (free < 0.02f) break;
                    start -= free;
                }
                // The whole tile passed the figure, so its samples keep `FAR` and -1.
                if (start <= BACK) continue;
                for (int y = top; y < std::min(top + TILE, mSide); ++y)
                    for (int x = left; x < std::min(left + TILE, mSide); ++x) {
                        V p{X(x), Y(y), start};
                        while (p.z > BACK) {
                            const Hit hit = At(pieces, p);
                            if (hit.distance < close) {
                                Touch(pieces, p, hit, y * mSide + x);
                                break;
                            }
                            // The smallest step keeps a ray that grazes a surface from creeping
                            // along it, and bounds the number of steps.
                            p.z -= std::max(hit.distance * 0.92f, 2 * close);
                        }
                    }
            }
    }

    void Touch(const std::vector<Piece>& pieces, V p, const Hit& hit, int i) {
        const float e = 1.5f / mScale;
        mDepth[i] = p.z;
        mPart[i] = static_cast<std::int16_t>(hit.part);
        // The surface faces the way in which the distance grows fastest. Three more samples, 1.5
        // pixels away, show its growth along each axis; there is no need to divide by `e`, as only
        // the direction matters.
        mNormal[i] = Unit({At(pieces, p + V{e, 0, 0}).distance - hit.distance,
                           At(pieces, p + V{0, e, 0}).distance - hit.distance,
                           At(pieces, p + V{0, 0, e}).distance - hit.distance});
    }

    float DepthAt(float x, float y) const {
        const int ix = static_cast<int>(x), iy = static_cast<int>(y);
        return ix < 0 || iy < 0 || ix >= mSide || iy >= mSide ? FAR : mDepth[iy * mSide + ix];
    }

    // Takes the nearest one of some fixed directions, so that a round surface gets flat faces.
    static V Facet(V n) {
        static const std::vector<V> FACES = [] {
            std::vector<V> faces;
            for (int i = 0; i < 34; ++i) {  // directions that are spread evenly over a ball
                // The half step keeps y within about 0.97 of the middle, so the root never gets a
                // negative number.
                const float y = 1 - (i + 0.5f) * 2 / 34, r = std::sqrt(1 - y * y),
                            a = static_cast<float>(i) * 2.4f;
                faces.push_back({r * std::cos(a), y, r * std::sin(a)});
            }
            return faces;
        }();
        // Among directions of equal length, the largest dot product belongs to the smallest angle.
        return *std::ranges::max_element(FACES, {}, [&](const V& face) { return Dot(face, n); });
    }

    // Takes a sample that holds clay, with `i` being its index for x and y. Glowing parts return
    // first, then eyes, then flat and bare parts; the rest goes through light, shadow and the
    // three tones.
    Colour ColourAt(int x, int y, int i) const {
        const Part& part = mFigure.parts[mPart[i]];
        const Tones& tones = mTones[mPart[i]];
        if (part.skin == Skin::GLOW) return Blend(part.colour, WHITE, 0.35f * Smooth(0.3f, 1, mNormal[i].z));
        const V p{X(x), Y(y), mDepth[i]};
        V n = mNormal[i];
        if (part.kind == Kind::EYE) return Eye(part, p);
        if (part.skin == Skin::FLAT || part.skin == Skin::BARE) return part.colour;
        // Textures change the amount of light and not the normal, so they make the borders between
        // the tones ragged.
        float bump = 0;
        switch (part.skin) {
            case Skin::FUR:
                bump = 0.42f * (Noise(p.x * 24 + p.y * 5, p.y * 7 - std::abs(p.x) * 5) - 0.5f);
                break;
            case Skin::WOOD:
                bump = 0.34f * (Noise(p.x * 26, p.y * 3 + p.z * 2) - 0.5f);
                break;
            case Skin::SCALES: {  // rows of round scales
                // Each row is a tenth of a unit high, and odd rows are shifted by half a scale.
                // `w` runs from -1 to 1 across a scale and `v` from 0 to 1 up it.
                const float row = std::floor(p.y * 10), u = p.x * 7 + 0.5f * std::fmod(std::abs(row), 2.f),
                            v = p.y * 10 - row, w = 2 * (u - std::floor(u)) - 1;
                // The dark gap has no height at the middle of a scale and reaches 0.8 at its
                // sides, which makes the lower edge round. The factor 0.96 keeps the root above
                // zero.
                bump = v < 1 - std::sqrt(1 - w * w * 0.96f) ? -0.24f : 0.08f * v;
                break;
            }
            case Skin::ROCK:
                n = Facet(n);
                break;
            default:
                break;
        }
        float light = Dot(n, mSun) + bump;
        // Walks 0.04 to 0.48 units towards the sun through the stored depths. The start is lifted
        // off along the normal, so that a surface doesn't shade itself, and things more than 0.5
        // in front of the ray are ignored. A hit makes `light` negative, which also ends the loop.
        for (int k = 2; k <= 24 && light > 0; ++k) {  // does something stand between here and the sun?
            const float far = 0.02f * static_cast<float>(k), z = p.z + 0.02f + 0.04f * n.z + far * mSun.z;
            const float other =
                DepthAt(x + (far * mSun.x + 0.04f * n.x) * mScale, y - (far * mSun.y + 0.04f * n.y) * mScale);
            if (other > z && other < z + 0.5f) light = -0.05f;
        }
        // Light below 0.08 gives the dark tone, from 0.17 to 0.62 the plain one, and above 0.7 the
        // light one; only the narrow ranges between them blend.
        Colour colour = Blend(tones.dark, tones.plain, Smooth(0.08f, 0.17f, light));
        colour = Blend(colour, tones.light, Smooth(0.62f, 0.7f, light));
        colour = colour * (0.95f + 0.09f * std::max(light, -0.6f));
        if (part.skin == Skin::METAL) {  // metal reflects a horizon
            // Makes a dark band where the surface faces slightly down, and the next line a bright
            // one where it faces slightly up.
            colour =
                Blend(colour, tones.dark, 0.7f * Smooth(0.02f, -0.04f, n.y) * Smooth(-0.55f, -0.45f, n.y));
            colour = Blend(colour, WHITE, 0.75f * Smooth(0.1f, 0.14f, n.y) * Smooth(0.34f, 0.3f, n.y));
        } else if (part.skin == Skin::PLAIN) {
            // The direction halfway between the sun and the viewer is where a smooth surface
            // shines. The narrow range gives the spot a crisp border.
            const V half = Unit(mSun + V{0, 0, 1});
            colour = Blend(colour, WHITE, 0.55f * Smooth(0.975f, 0.982f, Dot(n, half)));
        }
        // The clouds light the figure from below, and it gets a bright rim towards the sun.
        colour = Blend(colour, mAir.haze, 0.3f * Smooth(-0.35f, -0.85f, n.y));
        const float w = 0.011f * mSide;
        // The rim appears only where the surface turns to the sun and the place a little further
        // that way lies well behind, or is empty.
        if (n.x * mSunX + n.y * mSunY > 0.2f && DepthAt(x + mSunX * w, y - mSunY * w) < p.z - 0.16f)
            colour = Blend(colour, Blend(mAir.sun, WHITE, 0.3f), 0.72f);
        return colour;
    }

    Colour Eye(const Part& part, V p) const {
        // Undoes the stretch and the radius, so that the sizes below are parts of a round eye with
        // radius 1.
        const V q = part.frame.In(p - part.points[0]);
        const float r = part.radii[0];
        const V out = part.frame.Turned(
            Unit({q.x / part.stretch.x / r, q.y / part.stretch.y / r, q.z / part.stretch.z / r}));
        // The eye looks at the viewer, and a little to where the head is turned.
        const V up = Unit({part.frame.y.x, part.frame.y.y, 0}),
                ahead = part.frame.z * std::max(part.frame.z.z, 0.f);
        // The place on the eye, seen flat from the front and measured along the head's own upward
        // direction, so the pupil and the lid tilt with the head.
        const float across = out.x * up.y - out.y * up.x, height = out.x * up.x + out.y * up.y;
        const float x = across - 0.2f * ahead.x - part.look.x, y = height - 0.2f * ahead.y - part.look.y;
        // A figure's dark eye is a sewn-on button: it has no white around the pupil.
        const bool isButton = part.colour.r < 0.2f && part.colour.g < 0.2f;
        // The sign differs between the two eyes, so their lids slant as mirror images.
        const float slant = part.mood * (part.isLeft ? 1.f : -1.f) * across;
        // Heights run from -1 to 1. A lid of 0.25 without slant covers all above 0.5, and its
        // lowest part, up to 0.63, is a line of ink.
        if (part.lid > 0 && height + slant > 1 - 2 * part.lid) {
            if (height + slant < 1.13f - 2 * part.lid) return INK;
            return Blend(part.colour, INK, 0.35f);
        }
        // The glints come after the lid, which hides them, and before the pupil, which they lie
        // on. The larger one is on the sun's side.
        const float side = mSunX < 0 ? -1.f : 1.f;
        if (std::hypot(x - 0.24f * side, y - 0.27f) < 0.2f || std::hypot(x + 0.2f * side, y + 0.25f) < 0.09f)
            return WHITE;
        const float away = std::hypot(x, y);
        if (isButton) return INK;
        if (away < 0.46f) return INK;
        if (away < 0.72f) return y < 0 ? Blend(part.colour, WHITE, 0.25f) : part.colour;
        return height > 0.55f - 2 * part.lid ? Hex(0xC9C3D8) : Hex(0xFFFBF0);
    }

    // Draws ink around the figure, and thinner lines where one of its parts ends before another.
    void DrawLines() {
        const float outer = mLine / 2, inner = mLine * 0.3f;
        // Draws a disc with a soft edge one sample wide. Taking the greater ink instead of the sum
        // keeps overlapping discs from darkening that edge.
        const auto draw = [&](int x, int y, float r) {
            const int reach = static_cast<int>(r + 1);
            for (int v = std::max(y - reach, 0); v <= std::min(y + reach, mSide - 1); ++v)
                for (int u = std::max(x - reach, 0); u <= std::min(x + reach, mSide - 1); ++u) {
                    float& ink = mInk[v * mSide + u];
                    const auto square = static_cast<float>((u - x) * (u - x) + (v - y) * (v - y));
                    if (ink < 1 && square < (r + 0.5f) * (r + 0.5f))
                        ink = std::max(ink, std::min(r + 0.5f - std::sqrt(square), 1.f));
                }
        };
        const auto isBare = [this](int part) {  // true for parts that are as light as snow, and get no lines
            return part >= 0 && mFigure.parts[part].skin == Skin::BARE;
        };
        // Comparing only with the right and the lower neighbour visits each pair once.
        for (int y = 0; y + 1 < mSide; ++y)
            for (int x = 0; x + 1 < mSide; ++x)
                for (const auto& [dx, dy] : {std::pair{1, 0}, {0, 1}}) {
                    const int i = y * mSide + x, j = i + dy * mSide + dx, a = mPart[i], b = mPart[j];
                    const float step = std::abs(mDepth[i] - mDepth[j]);
                    if ((a == b && step < 0.05f) || isBare(a) || isBare(b)) continue;
                    if (a < 0 || b < 0) {  // the outline is thicker away from the sun
                        const V& n = mNormal[a < 0 ? j : i];
                        draw(x, y, outer * (1 - 0.25f * (n.x * mSunX + n.y * mSunY)));
                        continue;
                    }
                    // The part with the higher index decides whether a seam is drawn: if it is
                    // soft, or one of both is flat, they merge without a line. Steps in depth get
                    // a line even within one part, from 0.14 of the full width at 0.05 up to all
                    // of it at about 0.11.
                    const Part& later = mFigure.parts[std::max(a, b)];
                    if (step > 0.05f)  // a line inside the figure begins thin
                        draw(x, y, inner * 1.25f * std::min((step - 0.04f) * 14, 1.f));
                    else if (a != b && later.soft == 0 && later.skin != Skin::FLAT &&
                             mFigure.parts[std::min(a, b)].skin != Skin::FLAT)
                        draw(x, y, inner);
                }
    }

    // Blurs the values in all directions.
    template <class T>
    static void Blur(std::vector<T>& values, int side, int radius) {
        std::vector<T> other(values.size());
        for (int pass = 0; pass < 4; ++pass) {  // twice across, and twice down
            const int step = pass % 2 ? side : 1, across = pass % 2 ? 1 : side;
            for (int line = 0; line < side; ++line) {
                const auto place = [&](int i) { return line * across + std::clamp(i, 0, side - 1) * step; };
                T sum{};
                // Keeps a running sum, so the time doesn't depend on the radius. Places beyond the
                // border repeat the outermost value: with radius 1, the first sum is v0 + v0 + v1,
                // and the next one adds v2 and drops a v0.
                for (int i = -radius; i <= radius; ++i) sum = sum + values[place(i)];
                for (int i = 0; i < side; ++i) {
                    other[place(i)] = sum * (1.f / static_cast<float>(2 * radius + 1));
                    sum = sum + values[place(i + radius + 1)] + values[place(i - radius)] * -1;
                }
            }
            values.swap(other);
        }
    }

    // Paints light behind the figure, along its outline. Otherwise it wouldn't stand out from air of its own
    // colour.
    void PaintHalo(Canvas& canvas, std::vector<float> solid) const {
        Blur(solid, canvas.width, std::max(canvas.width / 64, 1));
        const Colour light = Blend(mAir.sun, WHITE, 0.25f);
        for (std::size_t i = 0; i < solid.size(); ++i) {
            Colour& pixel = canvas.pixels[i];
            // Scaling the light by the pixel's opacity keeps clear pixels clear and leaves the
            // opacity as it was.
            pixel = Blend(pixel, light * pixel.opacity, std::min(1.5f * solid[i], 0.8f));
        }
    }

    // Adds the light that burning parts throw on what is around them.
    static void Shine(Canvas& canvas, std::vector<Colour>& glow) {
        if (std::ranges::none_of(glow, [](const Colour& c) { return c.r > 0; })) return;
        Blur(glow, canvas.width, std::max(canvas.width / 18, 1));
        for (std::size_t i = 0; i < glow.size(); ++i) {
            const Colour g = glow[i] * 1.5f;
            Colour& p = canvas.pixels[i];
            // Multiplies what is missing to full brightness, so light can't push a channel beyond
            // 1: 0.5 lit by 0.4 becomes 1 - 0.5 * 0.6 = 0.7.
            p = {1 - (1 - p.r) * (1 - std::min(g.r, 0.8f)), 1 - (1 - p.g) * (1 - std::min(g.g, 0.8f)),
                 1 - (1 - p.b) * (1 - std::min(g.b, 0.8f)), p.opacity};
        }
    }
};

}  // namespace

// Turns parts of the picture into samples: on a canvas 512 wide the side is 1024, so a middle of
// 0.5 becomes 512 and a scale of 0.25 becomes 256 samples per unit.
void PaintFigure(Canvas& canvas, const Figure& figure, const Air& air, const Pose& pose) {
    const float side = 2.f * static_cast<float>(canvas.width);
    Clay(figure, air, 2 * canvas.width, {pose.middle.x * side, pose.middle.y * side}, pose.scale * side,
         pose.sun, pose.line)
        .PaintOn(canvas);
}

}  // namespace painter
