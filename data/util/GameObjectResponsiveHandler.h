#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {

// An element's corrections for six shapes of screen. An aspect ratio here is height over width.
struct ScaleTargetData {
    struct Correction {
        float scale, up, left;
    };

    // Adds to the element's present scale and place, so a second call compounds.
    void SetLocalScaleBasedOnAspectRatio(float ratio) const;
    Correction GetClosestScaleAndMarginValuesBasedOnAspectRatio(float ratio) const;

    Ref<SceneObject> targetTransform;
    float scaleFactor__9_20 = 1, margin_up__9_20 = 0, margin_left__9_20 = 0;
    float scaleFactor__9_16 = 1, margin_up__9_16 = 0, margin_left__9_16 = 0;
    float scaleFactor__3_4 = 1, margin_up__3_4 = 0, margin_left__3_4 = 0;
    float scaleFactor__2_3 = 1, margin_up__2_3 = 0, margin_left__2_3 = 0;
    float scaleFactor__9_17 = 1, margin_up__9_17 = 0, margin_left__9_17 = 0;
    float scaleFactor__9_18 = 1, margin_up__9_18 = 0, margin_left__9_18 = 0;
};

// Fits its elements to the screen's shape, once.
class GameObjectResponsiveHandler final : public Component {
    REFLECTED(GameObjectResponsiveHandler)

private:
    void OnCreated() override;

    std::vector<ScaleTargetData> scaleTargetDataList;
};

namespace MetaResponsiveUtilities {

struct PresenterScale {
    float first, second, footerWidth;
};

float CalcHudFooterWidth(float aspectPercent, float transformScale);
// For the present screen.
PresenterScale CalcPresenterScale();

}  // namespace MetaResponsiveUtilities
}  // namespace dezaz::data
