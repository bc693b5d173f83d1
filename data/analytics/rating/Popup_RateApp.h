/*
 * Postponing only dismisses the popup, so it can come back; the other two answers also record that
 * it must not.
 */
#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::data {

class Popup_RateApp final : public foundation::BasePopup {
public:
    void Setup() { SetActive(true); }

    void OnVoteNowButtonPressed();
    void OnVoteLaterButtonPressed() { Dismiss(); }
    void OnVoteNeverButtonPressed() { CloseForGood(); }

private:
    void CloseForGood();
};

}  // namespace dezaz::data
