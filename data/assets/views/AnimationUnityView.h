#pragma once

#include "data/assets/views/ShareModel.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class SkeletonGraphic;
}

namespace dezaz::data {

// Shows an item as a figure, playing or frozen.
class AnimationUnityView : public Component {
    REFLECTED(AnimationUnityView)

public:
    void Show() { content->SetActive(true); }
    void Hide() { content->SetActive(false); }
    void SetScale(float scale);

    void Setup(share_assets::SpineAsset asset);
    // Both do nothing before Setup.
    void ApplyAnimationFirstFrame();
    virtual void Play();

protected:
    Ref<SceneObject> content;
    Ref<SkeletonGraphic> spine;
    std::optional<share_assets::SpineAsset> spineAsset;
};

}  // namespace dezaz::data
