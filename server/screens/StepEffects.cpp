/*
 * Moves between the pages of a flow and shows errors, either as a text on the page or as a popup.
 * The page slide and the error text first stop the tweens still running on their object and then
 * set its starting state, so they can be called again in the middle of an earlier run.
 */
#include "server/screens/StepEffects.h"

#include "data/services/messages/Popup_Message.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/tween/Tweens.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::server {
namespace {

constexpr float slideSeconds = 0.1f, belowTheScreen = -2000;
constexpr float errorFadeSeconds = 0.1f, errorShakeSeconds = 0.25f;

void SetAllActive(const SceneObjects& objects, bool active) {
    // Empty references are skipped, so callers may list objects that a template lacks.
    for (const Ref<SceneObject>& object : objects) {
        if (object) object->SetActive(active);
    }
}

}  // namespace

void FadeOutStepAndFadeInAnotherOne(SceneObject& fromState, SceneObject& toState, SceneObjects otherObjectsToActivate,
                                    SceneObjects otherObjectsToDeactivate) {
    Tweens::KillAll(&fromState);
    // The page is captured by reference and has to outlive the slide; the list is copied.
    Tweens::AnchoredMoveY(fromState, belowTheScreen, slideSeconds).OnComplete([&fromState, otherObjectsToDeactivate] {
        fromState.GetTransform().SetAnchoredPosition({});
        fromState.SetActive(false);
        SetAllActive(otherObjectsToDeactivate, false);
    });

    // If this page is still sliding out from an earlier step, that slide's completion would hide
    // it just after it has come back.
    Tweens::KillAll(&toState);
    toState.GetTransform().SetAnchoredPosition({0, belowTheScreen});
    toState.SetActive(true);
    Tweens::AnchoredMoveY(toState, 0, slideSeconds).OnComplete([otherObjectsToActivate] {
        SetAllActive(otherObjectsToActivate, true);
    });
}

void ErrorMassagesSetup(const std::string& errorMassage, Label& errorObject) {
    SceneObject& object = errorObject.GetObject();
    // A shake that began in the middle of another would end beside the text's place.
    Tweens::KillAll(&object);
    object.GetTransform().SetAnchoredPosition({});
    object.GetTransform().SetScale(1);
    errorObject.SetText(errorMassage);
    // Made transparent before it is activated, so that the text does not flash at full strength
    // ahead of the fade.
    errorObject.SetAlpha(0);
    object.SetActive(true);
    Tweens::Fade(errorObject, 1, errorFadeSeconds);
    // The delay equals the fade's length: the text appears from 0 to 0.1 s and shakes from 0.1 to
    // 0.35 s.
    Tweens::ShakePosition(object, errorShakeSeconds, {.strength = 5, .vibrato = 20}).SetDelay(errorFadeSeconds);
    foundation::PlayUiSound(data::SoundType::HardError);
}

void ErrorMassagesRemove(Label& errorObject) {
    errorObject.SetActive(false);
}

void ShowErrorMessagePopup(const std::string& title, const std::string& errorMassage) {
    foundation::PlayUiSound(data::SoundType::HardError);
    data::OpenMessagePopup().Setup(title, errorMassage);
}

}  // namespace dezaz::server
