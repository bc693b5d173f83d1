/*
 * Holds the state of a theme choice: the theme marked so far, the running slide and the action to
 * run after choosing. Buttons, toggles and the end of a drag move the mark, and ChooseTheme alone
 * passes it on.
 */
#pragma once

#include "data/services/GamePlayThemeSelectionService.h"
#include "engine/tween/Tween.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class ScrollView;
class Toggle;
}  // namespace dezaz

namespace dezaz::data {

class GamePlayThemeSelection_Popup final : public foundation::BasePopup {
public:
    // The action runs only when the player chooses.
    void Setup(Action onClose = {}) { onClose_ = std::move(onClose); }

    void OnOldThemeButtonClicked() { SetThemeAndScroll(Theme::Old); }
    void OnNewThemeButtonClicked() { SetThemeAndScroll(Theme::New); }
    void OnOldThemeToggleValueChanged();
    void OnNewThemeToggleValueChanged();
    void OnScrollEndDrag();
    void ChooseTheme();

private:
    REFLECTED(GamePlayThemeSelection_Popup)
    using Theme = GamePlayTheme;

    void OnStart() override;
    void SetThemeAndScroll(Theme theme);
    void ApplyTheme(Theme theme);

    Ref<SceneObject> checkmarkOldDot;
    Ref<SceneObject> checkmarkNewDot;
    Ref<ScrollView> scrollRect;
    Ref<Toggle> oldThemeToggle;
    Ref<Toggle> newThemeToggle;
    // What ChooseTheme will store. OnStart replaces this value before the player has chosen
    // anything.
    Theme selectedTheme_ = Theme::Old;
    Action onClose_;
    // Kept so that a new slide can stop the one before it.
    Tween scrollTween_;
};

}  // namespace dezaz::data
