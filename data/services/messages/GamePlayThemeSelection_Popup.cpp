/*
 * Lets the player pick one of two themes by button, toggle or drag, and stores the pick only on
 * confirmation. These inputs end in SetThemeAndScroll, which marks the theme, slides the view to
 * it and brings the toggles in line. ChooseTheme then hands the marked theme to the service,
 * closes the popup and runs the caller's action.
 */
#include "data/services/messages/GamePlayThemeSelection_Popup.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/Toggle.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {

REFLECT(GamePlayThemeSelection_Popup, Base(foundation::BasePopup), checkmarkOldDot, checkmarkNewDot, scrollRect,
        oldThemeToggle, newThemeToggle, Operation(OnOldThemeButtonClicked), Operation(OnNewThemeButtonClicked),
        Operation(OnOldThemeToggleValueChanged), Operation(OnNewThemeToggleValueChanged), Operation(OnScrollEndDrag),
        Operation(ChooseTheme))

void GamePlayThemeSelection_Popup::OnStart() {
    const auto& service = foundation::ServiceLocator::Find<GamePlayThemeSelectionService>();
    // Either answer alone is enough to start on the new theme.
    const bool startsWithNew = service.ShouldAskToSelectTheme() || service.ShouldShowNewArtThemeForGamePlay();
    SetThemeAndScroll(startsWithNew ? Theme::New : Theme::Old);
}

void GamePlayThemeSelection_Popup::OnOldThemeToggleValueChanged() {
    if (oldThemeToggle->IsOn()) SetThemeAndScroll(Theme::Old);
}

void GamePlayThemeSelection_Popup::OnNewThemeToggleValueChanged() {
    if (newThemeToggle->IsOn()) SetThemeAndScroll(Theme::New);
}

void GamePlayThemeSelection_Popup::OnScrollEndDrag() {
    // The old theme lies at position 0 and the new one at 1, so a drag let go at 0.6 settles on
    // the new one. Exactly 0.5 goes to the old.
    SetThemeAndScroll(scrollRect->NormalizedPosition().x > 0.5f ? Theme::New : Theme::Old);
}

void GamePlayThemeSelection_Popup::SetThemeAndScroll(Theme theme) {
    // A repeat for the theme it is already sliding to must not restart the slide. Once the slide
    // has ended a repeat does go through, which brings back a view that was dragged a little off
    // its place.
    if (theme == selectedTheme_ && scrollTween_.IsPlaying()) return;
    ApplyTheme(theme);
    scrollTween_.Kill();
    scrollTween_ = Tweens::FromTo(this, scrollRect->NormalizedPosition().x, theme == Theme::New ? 1.f : 0.f, 0.35f,
                                  [this](float position) { scrollRect->SetHorizontalPosition(position); });
    // Set without notifying, or the toggles' own handlers would call back into this method.
    oldThemeToggle->SetIsOnWithoutNotify(theme == Theme::Old);
    newThemeToggle->SetIsOnWithoutNotify(theme == Theme::New);
}

void GamePlayThemeSelection_Popup::ApplyTheme(Theme theme) {
    selectedTheme_ = theme;
    checkmarkOldDot->SetActive(theme == Theme::Old);
    checkmarkNewDot->SetActive(theme == Theme::New);
}

void GamePlayThemeSelection_Popup::ChooseTheme() {
    foundation::ServiceLocator::Find<GamePlayThemeSelectionService>().SelectArtTheme(selectedTheme_);
    Dismiss();
    Call(onClose_);
}

}  // namespace dezaz::data
