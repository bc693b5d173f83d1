#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz::data {

// A message bubble that pops up and closes itself.
class BubbleHandler final : public Component {
    REFLECTED(BubbleHandler)

public:
    void OpenMessageBubble();
    void CloseBubbleInstantly();
    // Keeps the bubble open until CloseBubbleInstantly.
    void HandleCloseProcess();

    // False while it is open.
    bool canOpenMessageBubble = true;

private:
    Tween ScaleTo(float size, float seconds);

    bool shouldDestroyAfterClosing = false;
    Ref<SceneObject> bubble;
    float bubbleTime = 2;
    float openingProccesTime = 0.5f;
    float closingProccesTime = 0.5f;
    float maxScaleSize = 1;
    float minScaleSize = 0;
    RoutineHandle closeBubbleCoroutine;
    Tween scaling_;
};

}  // namespace dezaz::data
