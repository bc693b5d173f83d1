#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::data {

// A popup that appears under a finger which was about to tap something else: its answers wake after a moment, and
// only the first of them counts.
class PatientPopup : public foundation::BasePopup {
protected:
    void OnEnabled() override;
    // Closes the popup for an answer. False when it has had its answer already.
    bool TakeAnswer();

private:
    REFLECTED(PatientPopup)

    void SetAnswerable(bool isAnswerable);

    std::vector<Ref<Button>> answers;
    float secondsToWait = 1;
    bool isAnswered_ = false;
};

}  // namespace dezaz::data
