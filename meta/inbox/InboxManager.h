#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

class InboxManager : public foundation::Service {
public:
    // Shows its own loading display and its own error popup.
    virtual void GetSummaryFromServerAndShowInboxPopup(Action onSucceedCallback, Action onFailedCallback) = 0;
    // Fills the image cache for the mandatory mails.
    virtual void DownloadAndSaveInboxImages() = 0;
    // Completes when the last of them is closed, or at once.
    virtual void ShowMailPopupIFIsThereMandetory(Action onComplete) = 0;
};

}  // namespace dezaz::meta
