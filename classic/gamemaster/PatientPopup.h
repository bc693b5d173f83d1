#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::classic {

// A popup that appears under a finger which was about to tap something else: its answers wake after a moment, and
// only the first of them counts.
class PatientPopup : public foundation::BasePopup {
protected:
    void OnEnabled() override;
    // Closes the popup. False when it has been answered already.
    bool Answer();

private:
    REFLECTED(PatientPopup)

    void SetAnswersInteractable(bool interactable);

    Ref<SceneObject> answers;
    float secondsToWait = 1;
    bool isAnswered_ = false;
};

}  // namespace dezaz::classic
