/*
 * Fits root canvases to the screen and gives the graphics below a canvas their sorting.
 * FitToScreen() runs on enabling and in every LateUpdate(), and takes its factor from the root's
 * enabled scaler or else from the design scale. Influence() works separately, on the state handed
 * down while the draw order is collected.
 */
#include "engine/graphics/Canvas.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/CanvasScaler.h"
#include "engine/graphics/DrawOrder.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(Canvas, Base(Visual), sortingLayer_, sortingOrder_, overrideSorting_, space_)

void Canvas::SetSortingOrder(int order) {
    SetLook(sortingOrder_, std::clamp(order, INT16_MIN, INT16_MAX));
}

bool Canvas::IsRoot() const {
    const SceneObject* parent = GetObject().Parent();
    return !parent || !parent->GetComponentInParent<Canvas>();
}

Canvas& Canvas::RootCanvas() {
    return IsRoot() ? *this : GetObject().Parent()->GetComponentInParent<Canvas>()->RootCanvas();
}

float Canvas::ScaleFactor() {
    const CanvasScaler* scaler = RootCanvas().GetObject().GetComponent<CanvasScaler>();
    return scaler && scaler->IsEnabled() ? scaler->ScaleFactor() : Screen::DesignScale();
}

void Canvas::FitToScreen() {
    if (!IsRoot()) return;
    Transform& transform = GetTransform();
    const float factor = ScaleFactor();
    const Rect view = Camera::View();
    transform.SetSize(Screen::Size() / factor);
    // With a factor of 2 and 4 pixels per world unit, a screen 800 wide gives a size of 400 and a
    // scale of 0.5: 200 world units, or 800 pixels.
    transform.SetScale(factor / Camera::PixelsPerUnit());
    if (space_ == CanvasSpace::Screen) transform.SetWorldPosition(view.Min() + view.Size() * transform.Pivot());
}

void Canvas::Influence(DrawState& state) const {
    // No canvas further up has set the scale yet, so this is the first one on the way down.
    const bool isRoot = state.canvasScale == 0;
    if (!isRoot && !overrideSorting_) return;
    if (isRoot) state.canvasScale = state.toWorld.xAxis.Length();
    state.sorting = {static_cast<int>(sortingLayer_), sortingOrder_};
    state.clip = state.childClip = DrawState::everywhere;
}

}  // namespace dezaz
