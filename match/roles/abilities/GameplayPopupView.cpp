/*
 * Fills a popup's labels, pictures, buttons and countdown, and lets a single answer through.
 * Button presses and the timeout both go to Answer, which closes the popup first and runs the
 * action after it. Closing stops the countdown and emits closing before the action starts;
 * TargetPrompt relies on that order to store the selected seat.
 */
#include "match/roles/abilities/GameplayPopupView.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "match/panels/dialogs/PopupButtonView.h"

namespace dezaz::match {
namespace {

// Drops the fraction and holds negatives at zero: 75.9 gives 1:15 and -0.5 gives 0:00, in Persian
// digits.
std::string MinutesAndSeconds(double remaining) {
    const int seconds = static_cast<int>(std::max(0.0, remaining));
    return ToPersianDigits(Format("{}:{}{}", seconds / 60, seconds % 60 / 10, seconds % 10));
}

void ShowIfPresent(Image& image, const Sprite& sprite) {
    image.SetSprite(sprite);
    image.SetActive(static_cast<bool>(sprite));
}

}  // namespace

// The two pictures are optional in a template, but their setters need them to be there. The
// guess-role popup is built without calling those setters.
REFLECT(GameplayPopupView, Base(PopupView), title, message, Optional(moderatorExpression), Optional(abilityImage),
        buttonsSection, timerSection, timer)

void GameplayPopupView::SetTitle(const std::string& text) {
    title->SetText(text);
}

void GameplayPopupView::SetMessage(const std::string& text) {
    message->SetText(ToPersianDigits(text));
}

void GameplayPopupView::SetModeratorExpression(const Sprite& sprite) {
    ShowIfPresent(*moderatorExpression, sprite);
}

void GameplayPopupView::SetAbilityImage(const Sprite& sprite) {
    ShowIfPresent(*abilityImage, sprite);
}

PopupButtonView& GameplayPopupView::AddButton(Action onClick) {
    buttonsSection->SetActive(true);
    PopupButtonView& button = *Instantiate<PopupButtonView>(buttonsSection);
    button.SetOnClick([this, onClick = std::move(onClick)] { Answer(onClick); });
    return button;
}

std::vector<PopupButtonView*> GameplayPopupView::GetButtons() const {
    return buttonsSection->GetComponentsInChildren<PopupButtonView>();
}

void GameplayPopupView::SetTimer(double seconds, Action onTimeout) {
    countdown_.Kill();
    timerSection->SetActive(seconds > 0);
    if (seconds <= 0) return;
    const auto show = [this, seconds](float elapsed) {
        timer->SetText(MinutesAndSeconds(seconds - std::floor(elapsed)));
    };
    show(0);
    const auto length = static_cast<float>(std::ceil(seconds));
    // Linear easing makes the tweened value equal the elapsed seconds. For 29.5 the length is 30,
    // and from second 29 on the label shows 0:00.
    countdown_ = Tweens::FromTo(this, 0.f, length, length, show).SetEase(Ease::Linear);
    countdown_.OnComplete([this, onTimeout = std::move(onTimeout)] {
        Answer(onTimeout);
        Log::Info("timeout will be invoked");
    });
}

void GameplayPopupView::ClosePopup() {
    // Keeps closing from being emitted twice when a popup is closed again by a new prompt or a
    // cleaned state.
    if (IsClosing()) return;
    countdown_.Kill();
    PopupView::ClosePopup();
    closing.Emit();
}

void GameplayPopupView::Answer(const Action& action) {
    if (IsClosing()) return;
    // The action may be owned by the countdown's completion handler, which closing kills, so it is
    // copied before the close.
    const Action answer = action;
    ClosePopup();
    Call(answer);
}

}  // namespace dezaz::match
