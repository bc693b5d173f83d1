#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Image;
class Label;
class ProgressBar;
}  // namespace dezaz

namespace dezaz::foundation {

// What the local ad networks play in the place of a rewarded video.
class Popup_StandInVideo final : public BasePopup {
public:
    // Tells once, however the popup ends, whether the video had run to its end.
    void Setup(Callback<bool> onClosed);

private:
    REFLECTED(Popup_StandInVideo)

    void OnDestroyed() override;
    void ShowProgress(float share);

    float seconds = 5;
    Ref<SceneObject> rays;
    Ref<SceneObject> cast;
    Ref<ProgressBar> progress;
    Ref<Label> countdown;
    Ref<SceneObject> playing;
    Ref<SceneObject> collect;
    Callback<bool> onClosed_;
    bool hasEnded_ = false;
};

}  // namespace dezaz::foundation
