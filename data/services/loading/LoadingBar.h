#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/locator/Service.h"

namespace dezaz {
class Image;
}

namespace dezaz::data {

// The start-up's progress. It is in the service locator for as long as its scene lasts.
class LoadingBar final : public Component, public foundation::Service {
public:
    // Adds to the progress, which is full at 1.
    void UpdateLoadingBar(float amount);
    // Reaches the progress reported so far in that time, instead of at the bar's own slow pace.
    void CatchUp(float seconds);
    // True shows the spinner in place of the bar.
    void ShowLoading(bool activationState);
    // Whether the bar has caught up with the latest update.
    bool IsCompleted() const { return isCompleted_; }

private:
    REFLECTED(LoadingBar)

    void OnCreated() override;

    Ref<SceneObject> loadingContainer;
    Ref<SceneObject> progressbarContainer;
    Ref<SceneObject> rectTransform;
    Ref<Image> loadingbarImage;
    Ref<SceneObject> bullet;
    float offsetBulletX = 10;
    float loadingBarWidth_ = 0;
    float currentAmount_ = 0;
    bool isCompleted_ = false;
};

}  // namespace dezaz::data
