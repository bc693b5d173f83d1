#pragma once

#include "engine/graphics/Visual.h"

namespace dezaz {

// Fades its object and all below it, and can take them out of play. Nested groups multiply.
class CanvasGroup : public Visual {
public:
    float Alpha() const { return alpha_; }
    void SetAlpha(float alpha) { SetLook(alpha_, Clamp01(alpha)); }
    // When off, widgets below still take touches but do not respond.
    bool IsInteractable() const { return interactable_; }
    void SetInteractable(bool interactable) { SetLook(interactable_, interactable); }
    // When off, touches pass through to what lies behind.
    bool BlocksTouches() const { return blocksTouches_; }
    void SetBlocksTouches(bool blocksTouches) { SetLook(blocksTouches_, blocksTouches); }

    // Whether all groups on the object and above it are interactable.
    static bool AllowsInteraction(const SceneObject& object);

    void Influence(DrawState& state) const override;

private:
    REFLECTED(CanvasGroup)

    float alpha_ = 1;
    bool interactable_ = true;
    bool blocksTouches_ = true;
};

}  // namespace dezaz
