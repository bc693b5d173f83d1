#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
}

namespace dezaz::foundation {

// A plain grow and shrink, for panels that are no BasePopup. A call made while it plays is dropped.
class PopupBaseAnimations final : public Component {
public:
    void Open(Action succeedAction, float waitTime = 0);
    void Close(Action succeedAction, float waitTime = 0);

private:
    REFLECTED(PopupBaseAnimations)
    enum class Way { In, Out };

    void OnDisabled() override { isInAnimation_ = false; }
    Routine Play(Way way, float waitTime, Action succeedAction);
    void Hide() const;

    Ref<Image> dark;
    Ref<SceneObject> contentTransform;
    Ref<SceneObject> blockObject;
    float openAnimationTime = 0.5f;
    float closeAnimationTime = 0.2f;
    bool isInAnimation_ = false;
};

}  // namespace dezaz::foundation
