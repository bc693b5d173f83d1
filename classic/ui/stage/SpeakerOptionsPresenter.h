#pragma once

#include "data/services/widgets/BasePresenter.h"
#include "engine/reflect/Reflected.h"

namespace dezaz::classic {

class MicrophonePresenter;

// The local speaker's controls: the button that ends his turn, and his microphone.
class SpeakerOptionsPresenter final : public data::BasePresenter {
public:
    void SetSkipActive(bool state) { skipButton->SetActive(state); }
    void SetOnlyMicActive(bool state) { SetSkipActive(!state); }
    void SetMuteSpeakerActive(bool state);
    MicrophonePresenter& GetMicrophonePresenter() const;

private:
    REFLECTED(SpeakerOptionsPresenter)

    Ref<SceneObject> skipButton;
    Ref<MicrophonePresenter> microphonePresenter;
};

}  // namespace dezaz::classic
