#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class AudioSource;
class Badge;
class LoadStateView;
class ProgressBar;
class RecyclingListView;
class TimerRing;
}  // namespace dezaz

namespace dezaz::devtools {

// The catalogue of widgets for those who build screens: ./play --scene Gallery
class Gallery final : public Component {
private:
    REFLECTED(Gallery)

    void OnStart() override;
    void OnTapped();
    void OpenPopup();
    void ClosePopup();
    void LoadNumbers();
    void Update() override;

    Ref<AudioSource> speaker_;
    Ref<Badge> tapCount_;
    Ref<ProgressBar> progress_;
    Ref<TimerRing> ring_;
    Ref<SceneObject> crown_;
    Ref<SceneObject> rays_;
    Ref<SceneObject> popup_;
    Ref<RecyclingListView> numbers_;
    Ref<LoadStateView> numbersState_;
};

}  // namespace dezaz::devtools
