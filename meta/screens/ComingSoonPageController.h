#pragma once

#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz::meta {

// A page of the menu's strip that only shows its template. The back key leads home.
class ComingSoonPageController final : public foundation::SinglePageController {
public:
    void PrepareState(Action onPrepared) override;
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override;
};

}  // namespace dezaz::meta
