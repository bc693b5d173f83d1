#pragma once

#include "engine/graphics/Visual.h"
#include "engine/reflect/Enum.h"

namespace dezaz {

// From the back to the front.
enum class SortingLayer { Background, Default, RoomBased, PlayerPresenter, Profile, Popup, Overlay };
REFLECT_ENUM(SortingLayer, Background, Default, RoomBased, PlayerPresenter, Profile, Popup, Overlay)

// A root canvas on the screen goes where the camera goes; one in the world stays put, like the pages of the menu.
enum class CanvasSpace { Screen, World };
REFLECT_ENUM(CanvasSpace, Screen, World)

// A root canvas, one with no other above it, gives its object the size of the screen in design units. Canvases are
// drawn by layer, then by order, then as they stand in the scene. A nested one takes part in that only if it
// overrides the sorting, which also lifts it out of the masks above it.
class Canvas : public Visual {
public:
    SortingLayer GetSortingLayer() const { return sortingLayer_; }
    void SetSortingLayer(SortingLayer layer) { SetLook(sortingLayer_, layer); }
    int SortingOrder() const { return sortingOrder_; }
    // Clamped to -32768..32767.
    void SetSortingOrder(int order);
    bool OverridesSorting() const { return overrideSorting_; }
    void SetOverrideSorting(bool overrides) { SetLook(overrideSorting_, overrides); }
    void SetSpace(CanvasSpace space) { space_ = space; }

    bool IsRoot() const;
    Canvas& RootCanvas();
    // Pixels of the screen for one unit of the canvas.
    float ScaleFactor();
    // Happens by itself every frame.
    void FitToScreen();

    void Influence(DrawState& state) const override;

private:
    REFLECTED(Canvas)

    void OnEnabled() override { FitToScreen(); }
    void LateUpdate() override { FitToScreen(); }

    SortingLayer sortingLayer_ = SortingLayer::Default;
    int sortingOrder_ = 0;
    bool overrideSorting_ = false;
    CanvasSpace space_ = CanvasSpace::Screen;
};

}  // namespace dezaz
