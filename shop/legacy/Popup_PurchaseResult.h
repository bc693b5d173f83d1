#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::shop::legacy {

// Says in one line how a purchase ended.
class Popup_PurchaseResult final : public foundation::BasePopup {
public:
    Popup_PurchaseResult* Setup(bool wasSuccessful);

private:
    REFLECTED(Popup_PurchaseResult)

    Ref<SceneObject> successfulText;
    Ref<SceneObject> failedText;
};

}  // namespace dezaz::shop::legacy
