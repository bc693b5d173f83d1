#pragma once

#include "engine/reflect/Reflected.h"
#include "match/link/Pace.h"
#include "match/scene/MatchViews.h"

namespace dezaz::match {

// The bar at the foot of the screen. It rises to bring an extension into view that hangs below it.
class PlayerFooterView final : public UnityView {
public:
    // The handle turns to show which way the next tap goes.
    void AttachBottomActionExtension(SceneObject& extension, SceneObject& handle);
    void SetBottomActionExtensionExpanded(bool isExpanded, Pace pace);
    void ResetView() override;

private:
    REFLECTED(PlayerFooterView)
    float bottomActionAnimationDuration = 0.25f;
    float collapsedExtensionY = -156;
    Ref<SceneObject> handle_;
};

}  // namespace dezaz::match
