#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::meta {

// A popup whose buttons wake after a moment, so that the tap that opened it cannot answer it too.
class WaitingPopup : public foundation::BasePopup {
public:
    void ClosePopup() { Dismiss(); }

protected:
    void StartWait();
    // Closes the popup for an answer. False when it has had its answer already.
    [[nodiscard]] bool TakeAnswer();

private:
    REFLECTED(WaitingPopup)

    void SetAnswerable(bool isAnswerable);

    float secondsToWait = 0;
    std::vector<Ref<Button>> answers;
    bool isAnswered_ = false;
};

}  // namespace dezaz::meta
