/*
 * Builds the ring anew as one mesh on each draw: the full track first, the filled arc over it,
 * then half discs that round the arc's ends. Angles are in turns, so the fill amount is directly
 * the angle where the arc ends. The caps are themselves bands with no hole, so they get the same
 * soft edges.
 */
#include "engine/graphics/TimerRing.h"

#include <cmath>

#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(TimerRing, Base(Graphic), fillAmount_, thickness_, endColor_, trackColor_)

namespace {

// Angles are in turns, clockwise from the top.
Vec2 DirectionAtTurn(float turn) {
    // Sine goes to x and cosine to y: turn 0 gives (0, 1), the top, and turn 0.25 gives (1, 0),
    // the right.
    return {std::sin(turn * 2 * pi), std::cos(turn * 2 * pi)};
}

// Triangles have hard edges, so each band fades out over a little more than a pixel.
struct RingBand {
    Vec2 centre;
    float inner, outer, feather;

    void AddTo(Mesh& mesh, float fromTurn, float toTurn, Color from, Color to) const {
        // Longer and wider arcs get more steps; a full turn at radius 100 gets 6 + 90 = 96.
        const int steps = 6 + static_cast<int>((toTurn - fromTurn) * 9 * std::sqrt(outer));
        const int first = static_cast<int>(mesh.vertices.size());
        // Without a hole the inner edge must not fade, since inner minus feather would be a
        // negative radius and cross the centre.
        const float hole = inner > 0 ? feather : 0;
        for (int step = 0; step <= steps; ++step) {
            const float t = static_cast<float>(step) / steps;
            const Vec2 direction = DirectionAtTurn(Lerp(fromTurn, toTurn, t));
            const Color color = Lerp(from, to, t);
            // Each step adds four vertices from inside to outside: clear, solid, solid, clear.
            // JoinGrid relies on this order and count.
            mesh.vertices.push_back({centre + direction * (inner - hole), {}, color.WithAlpha(0)});
            mesh.vertices.push_back({centre + direction * (inner + hole), {}, color});
            mesh.vertices.push_back({centre + direction * (outer - feather), {}, color});
            mesh.vertices.push_back({centre + direction * (outer + feather), {}, color.WithAlpha(0)});
        }
        mesh.JoinGrid(first, steps + 1, 4);
    }

    // A half disc on the band's end at `turn`, bulging forwards (`side` 0) or backwards (0.5).
    void AddCapTo(Mesh& mesh, float turn, float side, Color color) const {
        // The cap sits in the middle of the band: radii 80 and 100 put it at 90 with radius 10.
        const RingBand cap{centre + DirectionAtTurn(turn) * ((inner + outer) / 2), 0, (outer - inner) / 2, feather};
        cap.AddTo(mesh, turn + side, turn + side + 0.5f, color, color);
    }
};

}  // namespace

void TimerRing::Draw(Painter& painter) {
    const Rect rect = DrawnRect();
    if (rect.IsEmpty()) return;
    const float radius = std::min(rect.width, rect.height) / 2;
    // A thickness beyond the radius gives a full disc. Dividing by the bake scale makes each fade
    // about 1.4 pixels wide at any size.
    const RingBand band{rect.Center(), std::max(radius - thickness_, 0.0f), radius, 0.7f / painter.BakeScale()};
    Mesh mesh;
    const Color track = trackColor_.WithAlpha(trackColor_.a * Alpha());
    if (track.a > 0) band.AddTo(mesh, 0, 1, track, track);
    if (fillAmount_ > 0) {
        // The end colour is reached only at a full turn; half filled, the arc ends halfway towards
        // it.
        const Color start = GetColor(), end = Lerp(start, endColor_.value_or(start), fillAmount_).WithAlpha(start.a);
        band.AddTo(mesh, 0, fillAmount_, start, end);
        if (fillAmount_ < 1) band.AddCapTo(mesh, fillAmount_, 0, end);
        // A full ring of one colour needs no caps. With two colours the start's cap still bulges
        // back over the arc's end, rounding the seam.
        if (fillAmount_ < 1 || start != end) band.AddCapTo(mesh, 0, 0.5f, start);
    }
    painter.DrawMesh(nullptr, mesh);
}

}  // namespace dezaz
