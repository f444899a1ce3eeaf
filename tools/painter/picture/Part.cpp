/*
 * Tells how far a point is from the clay, with negative distances inside it. At goes through the
 * pieces in their order, gets the distance to each from Distance, and melts them into one hit. The
 * order matters: a cut takes away only from the pieces before it.
 */
#include "picture/Part.hpp"

namespace painter {

namespace {

// The distance to two balls and the cone that wraps them. Lengths are kept multiplied by l2 to
// save roots, and il2 brings them back. The cases are: beyond b, before a, and beside the slanted
// wall.
float RoundCone(V p, V a, V b, float r1, float r2) {
    const V ba = b - a;
    const float l2 = Dot(ba, ba), rr = r1 - r2, a2 = l2 - rr * rr, il2 = 1 / std::max(l2, 1e-9f);
    const V pa = p - a;
    const float y = Dot(pa, ba), z = y - l2;
    const V w = pa * l2 - ba * y;
    const float x2 = Dot(w, w), y2 = y * y * l2, z2 = z * z * l2, k = (rr > 0 ? 1.f : -1.f) * rr * rr * x2;
    if ((z > 0 ? 1.f : -1.f) * a2 * z2 > k) return std::sqrt(x2 + z2) * il2 - r2;
    if ((y > 0 ? 1.f : -1.f) * a2 * y2 < k) return std::sqrt(x2 + y2) * il2 - r1;
    return (std::sqrt(std::max(x2 * a2 * il2, 0.f)) + y * rr) * il2 - r1;
}

float Triangle(V p, V a, V b, V c) {
    const V ba = b - a, pa = p - a, cb = c - b, pb = p - b, ac = a - c, pc = p - c, n = Cross(ba, ac);
    const auto sign = [](float x) { return x < 0 ? -1.f : 1.f; };
    const auto toEdge = [](V edge, V from) {
        const V d = edge * std::clamp(Dot(edge, from) / Dot(edge, edge), 0.f, 1.f) - from;
        return Dot(d, d);
    };
    // The three signs add up to 3 only if the point is above or below the triangle; then the plane
    // is nearest, otherwise an edge.
    const bool isBeside =
        sign(Dot(Cross(ba, n), pa)) + sign(Dot(Cross(cb, n), pb)) + sign(Dot(Cross(ac, n), pc)) < 2;
    return std::sqrt(isBeside ? std::min({toEdge(ba, pa), toEdge(cb, pb), toEdge(ac, pc)})
                              : Dot(n, pa) * Dot(n, pa) / std::max(Dot(n, n), 1e-12f));
}

float Distance(const Piece& piece, V p) {
    const Part& part = *piece.part;
    const V& a = part.points[0];
    const float r = part.radii[0];
    switch (part.kind) {
        case Kind::LIMB: {
            if (part.points.size() == 1) return Length(p - a) - r;
            float nearest = 1e9f;
            for (int i = piece.first; i <= piece.last; ++i)
                nearest = std::min(nearest, RoundCone(p, part.points[i - 1], part.points[i],
                                                      part.radii[i - 1], part.radii[i]));
            return nearest;
        }
        case Kind::SHEET: {
            // The sheet is a fan around its first point: 4 points make the triangles 0-1-2 and
            // 0-2-3. Fewer than 3 points leave it out of reach.
            float nearest = 1e9f;
            for (std::size_t i = 2; i < part.points.size(); ++i)
                nearest = std::min(nearest, Triangle(p, a, part.points[i - 1], part.points[i]));
            return nearest - part.thick;
        }
        default:
            break;
    }
    const V q = part.frame.In(p - a), size = part.stretch * r;
    switch (part.kind) {
        case Kind::DRUM: {  // upright
            // The shape is first made smaller by `thick` and then grown by it again, which rounds
            // its edges without changing its size. The box does the same.
            const float x = std::hypot(q.x / part.stretch.x, q.z / part.stretch.z) - r + part.thick,
                        y = std::abs(q.y) - size.y + part.thick;
            return std::min(std::max(x, y), 0.f) + std::hypot(std::max(x, 0.f), std::max(y, 0.f)) -
                   part.thick;
        }
        case Kind::RING:
            return std::hypot(std::hypot(q.x / part.stretch.x, q.z / part.stretch.z) - r, q.y) - part.thick;
        case Kind::BOX: {
            const V d{std::abs(q.x) - size.x + part.thick, std::abs(q.y) - size.y + part.thick,
                      std::abs(q.z) - size.z + part.thick};
            return Length({std::max(d.x, 0.f), std::max(d.y, 0.f), std::max(d.z, 0.f)}) +
                   std::min(std::max({d.x, d.y, d.z}), 0.f) - part.thick;
        }
        default: {  // ball and eye
            const V one{q.x / size.x, q.y / size.y, q.z / size.z},
                two{one.x / size.x, one.y / size.y, one.z / size.z};
            const float length = Length(one);
            // Exact for an even ball: 3 away from the middle with radius 2, it gives 1.5 * 0.5 /
            // 0.75 = 1. For a stretched one it is an estimate.
            return length * (length - 1) / std::max(Length(two), 1e-6f);
        }
    }
}

}  // namespace

Hit At(const std::vector<Piece>& pieces, V p) {
    Hit hit;
    for (const Piece& piece : pieces) {
        const Part& part = *piece.part;
        const V way = p - part.middle;
        // Beyond this limit a part is neither nearer nor close enough to melt. A negative limit
        // has to be caught before it is squared.
        const float limit = part.isCut ? part.reach + 0.1f : part.reach + part.soft + hit.distance;
        if (limit < 0 || Dot(way, way) > limit * limit) continue;
        const float d = Distance(piece, p);
        if (part.isCut) {
            // Within a cut the distance turns round: 0.2 deep in the hollow means 0.2 away from
            // clay.
            if (-d > hit.distance) hit = {-d, piece.index};
            continue;
        }
        // Where both distances are equal, h is 1 and the joint swells by a quarter of `soft`. It
        // must be worked out before the hit changes.
        const float k = part.soft, h = k > 0 ? std::max(k - std::abs(d - hit.distance), 0.f) / k : 0;
        if (d < hit.distance) hit = {d, piece.index};
        hit.distance -= h * h * k / 4;
    }
    return hit;
}

}  // namespace painter
