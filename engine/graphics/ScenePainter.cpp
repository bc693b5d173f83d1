/*
 * Walks the draw order and paints each item through one shared painter. World units become pixels
 * by a single matrix built from the camera; an item is tested against its clip, then gets its
 * clip, its outline copies and its own drawing, in that order. A failure in one item is logged and
 * the others still paint. When the baking budget is spent the walk ends early and the frame is
 * partial, so a caller must not present it.
 */
#include "engine/graphics/ScenePainter.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/DrawOrder.h"
#include "engine/graphics/Effects.h"
#include "engine/graphics/Graphic.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Theme.h"

namespace dezaz {
namespace {

// In design units: how far shadows, outlines and bends may reach out of a graphic's rectangle.
constexpr float drawnOverhang = 100;

PixelRect NearestPixels(const Rect& rect) {
    const int left = std::lround(rect.x), top = std::lround(rect.y);
    return {left, top, static_cast<int>(std::lround(rect.Max().x)) - left,
            static_cast<int>(std::lround(rect.Max().y)) - top};
}

bool CanShow(const DrawItem& item, const Rect& worldClip) {
    if (item.state.opacity <= 0 || item.graphic->Alpha() <= 0) return false;
    // Negative padding grows the rectangle, so a graphic just outside the clip still paints if its
    // shadow may reach in.
    const Padding overhang{-drawnOverhang, -drawnOverhang, -drawnOverhang, -drawnOverhang};
    return !item.state.toWorld.Apply(overhang.Shrink(item.graphic->DrawnRect())).Intersection(worldClip).IsEmpty();
}

void PaintOutline(Painter& painter, Graphic& graphic, Painter::State state, const OutlineEffect& outline) {
    const Affine toPixels = state.toPixels;
    state.filter.silhouette = true;
    state.paint = outline.GetColor();
    for (const Vec2 diagonal : {Vec2{1, 1}, Vec2{1, -1}, Vec2{-1, 1}, Vec2{-1, -1}}) {
        // Shifts start from the saved matrix, so they do not add up over the four passes, and the
        // distance is in the graphic's own units.
        state.toPixels.origin = toPixels.Apply(outline.Distance() * diagonal);
        painter.SetState(state);
        graphic.Draw(painter);
    }
}

void PaintItem(Painter& painter, const DrawItem& item, const Rect& view, const Affine& worldToPixels) {
    const Rect clip = item.state.clip == DrawState::everywhere ? view : item.state.clip.Intersection(view);
    if (!CanShow(item, clip)) return;
    const PixelRect pixelClip = NearestPixels(worldToPixels.Apply(clip));
    if (pixelClip.IsEmpty()) return;

    Painter::State state{worldToPixels * item.state.toWorld, item.state.opacity, item.state.filter};
    const float canvasScale = item.state.canvasScale * worldToPixels.xAxis.x;
    state.restingScale = canvasScale > 0 ? canvasScale : Screen::DesignScale();
    item.graphic->GetMaterial().AddTo(state.filter);
    painter.SetClip(pixelClip);
    if (item.state.outline) PaintOutline(painter, *item.graphic, state, *item.state.outline);
    // Set again after the outline passes, which left their silhouette state in the painter;
    // drawing last puts the graphic on top of them.
    painter.SetState(state);
    item.graphic->Draw(painter);
}

}  // namespace

bool PaintScene(Painter& painter, double mostBakingSeconds) {
    const Rect view = Camera::View();
    const float scale = Camera::PixelsPerUnit();
    // World y points up and pixel y down. With a view from y -5 to 5 at scale 100, y 5 lands on
    // row 0 and y -5 on row 1000.
    const Affine worldToPixels{{scale, 0}, {0, -scale}, {-view.x * scale, view.Max().y * scale}};
    painter.BeginFrame(Theme::GetColor("night"));
    for (const DrawItem& item : DrawOrder()) {
        if (painter.BakingSeconds() > mostBakingSeconds) return false;
        RunLoggingFailure([&] { PaintItem(painter, item, view, worldToPixels); });
    }
    return true;
}

}  // namespace dezaz
