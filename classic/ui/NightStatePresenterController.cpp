/*
 * Turns a state of the night into the ring for the selectable boards and the actions for the
 * dialogue's buttons. SetNightStates maps the state to a selector, hands that to the boards and
 * asks the same boards for the actions, so Setup must have supplied them first. The picture class
 * works on its own: it stores an action and runs it when clicked.
 */
#include "classic/ui/NightStatePresenterController.h"

#include "classic/boards/PlayerInfoPresenterController.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(NightStatePresenterController, Base(Component))
REFLECT(NightStatePresenter, Base(Component), image, Operation(OnClick))

void NightStatePresenterController::Setup(PlayerInfoPresenterController& boards) {
    playerInfoPresenterController = &boards;
}

std::vector<DialogueCallbackModel> NightStatePresenterController::SetNightStates(NightActionState state) {
    playerInfoPresenterController->SetSelectorType(ConvertNightStateToSelector(state));
    return playerInfoPresenterController->GetNightStateDoneActions(state);
}

PlayerSelectorType NightStatePresenterController::ConvertNightStateToSelector(NightActionState state) {
    using enum NightActionState;
    // Several states may share a ring, as Doctor and DrHalvenor share Heal. A state without a case
    // of its own gets Default.
    switch (state) {
        case DrHalvenor:
        case Doctor: return PlayerSelectorType::Heal;
        case Dezaz:
        case Professional:
        case MayorConfirm:
        case DrHalvenorShot: return PlayerSelectorType::ShotTarget;
        case Detective: return PlayerSelectorType::Inquiry;
        case Psychiatrist: return PlayerSelectorType::Silence;
        case DezazSixthSense: return PlayerSelectorType::Slaughter;
        case Magician: return PlayerSelectorType::Juggle;
        case Kestrune: return PlayerSelectorType::Kestrune;
        case Tavrosk: return PlayerSelectorType::Tavrosk;
        case Pemberlow: return PlayerSelectorType::Negotiation;
        case Thessamar: return PlayerSelectorType::Revive;
        default: return PlayerSelectorType::Default;
    }
}

void NightStatePresenter::Setup(Sprite sprite, Action onPicked) {
    image->SetSprite(std::move(sprite));
    doneAction = std::move(onPicked);
}

void NightStatePresenter::OnClick() {
    Call(doneAction);
    // The scale is absolute, so another click runs the action again but makes the picture no
    // larger.
    GetTransform().SetScale(2);
}

}  // namespace dezaz::classic
