#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

// Each chooses, by the screen's aspect, how the canvas on its object scales, and shifts that canvas's content.

namespace dezaz::classic {

class CanvasScalerMatcher final : public Component {
    REFLECTED(CanvasScalerMatcher)

    void OnCreated() override { UpdateMatch(); }
    void FixedUpdate() override { UpdateMatch(); }
    void UpdateMatch();

    Ref<SceneObject> content;
    bool changeOffsetDuringMatching = false;
    float OFFSET_Y = -44.44f;
};

class GameMasterCanvasScalerMatcher final : public Component {
    REFLECTED(GameMasterCanvasScalerMatcher)

    void OnCreated() override { UpdateMatch(); }
    void LateUpdate() override { UpdateMatch(); }
    void UpdateMatch();

    Ref<SceneObject> content;
    bool changeOffsetDuringMatching = false;
    float OFFSET_X_9_16 = -44.44f;
    float OFFSET_X_Above_9_16 = -44.44f;
    float OFFSET_X_Below_9_16 = -44.44f;
};

}  // namespace dezaz::classic
