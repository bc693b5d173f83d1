/*
 * Plays a letter as one timed routine: open, fade in and write, wait, fade out, close, dismiss. A
 * report press only hides its button and passes the text on, so the routine keeps its own timing.
 */
#include "classic/popups/Popup_KestruneLetter.h"

#include "classic/popups/PopupsStaticTexts.h"
#include "classic/ui/stage/TextAnimateWriter.h"
#include "data/services/sound/AudioManager.h"
#include "engine/async/Waits.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {

REFLECT(Popup_KestruneLetter, Base(foundation::BasePopup), letterSkeletonGraphic, texts, messageText, textAnimate,
        reportButton, Operation(OnSendReportButton))

void Popup_KestruneLetter::Setup(std::string message, Callback<const std::string&> onReport) {
    // The substitute text is stored as the letter, so a report of an empty letter carries that
    // text.
    letterMessage = message.empty() ? PopupsStaticTexts::NoKestruneLetter : std::move(message);
    onReport_ = std::move(onReport);
    StartRoutine(Read());
}

Routine Popup_KestruneLetter::Read() {
    constexpr float secondsPerLetter = 0.07f;
    co_await Animate("1");
    Tweens::Fade(*texts, 1, 1);
    const int steps = textAnimate->AnimateText(*messageText, letterMessage, secondsPerLetter);
    if (auto* audio = foundation::ServiceLocator::TryFind<data::AudioManager>()) {
        // The sound gets the length of the writing: 100 steps at 0.07 seconds make 7 seconds.
        audio->PlaySound(data::SoundType::HandWriting, 1, 0, static_cast<float>(steps) * secondsPerLetter);
    }
    reportButton->SetActive(onReport_ != nullptr);

    // The writing is not awaited, so its time counts towards these ten seconds.
    co_await Seconds(10);
    reportButton->SetActive(false);
    Tweens::Fade(*texts, 0, 1);
    // Waits out the one-second fade before the closing animation starts.
    co_await Seconds(1);
    co_await Animate("3");
    Dismiss();
}

Pause Popup_KestruneLetter::Animate(const std::string& animation) {
    letterSkeletonGraphic->Play(animation, Playback::Once);
    return Seconds(letterSkeletonGraphic->Duration(animation).value_or(0));
}

void Popup_KestruneLetter::OnSendReportButton() {
    reportButton->SetActive(false);
    Call(onReport_, letterMessage);
}

}  // namespace dezaz::classic
