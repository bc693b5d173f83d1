#pragma once

#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz::meta {

// The main menu's home page. A new one starts each time the menu is loaded.
class State_Main final : public foundation::SinglePageController {
public:
    void PrepareState(Action onPrepared) override;
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override { PromptExitApplication(); }
    void PromptExitApplication();

private:
    void OnStart() override;
};

}  // namespace dezaz::meta
