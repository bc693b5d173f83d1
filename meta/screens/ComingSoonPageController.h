#pragma once

#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz::meta {

// Holds the place of a page of the main menu that has nothing to offer yet.
class ComingSoonPageController final : public foundation::SinglePageController {
public:
    void PrepareState(Action onPrepared) override;
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override;
};

}  // namespace dezaz::meta
