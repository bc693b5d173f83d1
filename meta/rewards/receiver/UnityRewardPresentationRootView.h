#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class CanvasGroup;
class Template;
}  // namespace dezaz

namespace dezaz::meta::rewards {

// The overlay. It takes every tap on the screen, and the back key as one.
class UnityRewardPresentationRootView final : public Component {
public:
    // On the scene's popup canvas, in front of all popups.
    static UnityRewardPresentationRootView& Open(const Template& prefab);
    void Remove();
    void SetHintShown(bool isShown) { text->SetActive(isShown); }

    Signal<> Tapped;
    // It was destroyed otherwise than by Remove.
    Signal<> Lost;

    Ref<CanvasGroup> canvasGroup;
    // The items lie around its centre.
    Ref<SceneObject> content;
    Ref<SceneObject> overlayLiftHost;

private:
    REFLECTED(UnityRewardPresentationRootView)

    void Update() override;
    void OnDestroyed() override { Lost.Emit(); }
    void OnTap();

    Ref<SceneObject> text;
};

}  // namespace dezaz::meta::rewards
