/*
 * Plays the player's own card as one routine: it rises to the middle, turns over with rays behind
 * it, waits, then shrinks into a given position. At the end it destroys its object and calls the
 * close action.
 */
#include "match/roles/cards/RevealedRoleCardView.h"

#include "engine/async/Waits.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(RevealedRoleCardView, Base(UnityView), card, rays, revealRoleCardDuration, closeDelayDuration,
        closeRoleCardDuration)

void RevealedRoleCardView::Setup(RevealedRoleCardViewModel model) {
    // The pointer is read only here, before any wait, so the dealt card may vanish while Play
    // runs.
    if (model.InitialTransform) {
        GetTransform().SetLocalToWorld(model.InitialTransform->LocalToWorld());
    } else {
        GetTransform().SetScale(0);
    }
    StartRoutine(Play(std::move(model)));
}

Routine RevealedRoleCardView::Play(RevealedRoleCardViewModel model) {
    SceneObject& object = GetObject();
    // These three tweens run together for the same time, so awaiting the last one covers them all.
    Tweens::Scale(object, 1, revealRoleCardDuration).SetEase(Ease::InSine);
    Tweens::LocalMove(object, {}, revealRoleCardDuration).SetEase(Ease::InSine);
    co_await Tweens::Rotate(object, 0, revealRoleCardDuration);

    rays->SetActive(true);
    card->Reveal(model.face);
    co_await RealSeconds(MatchCard::revealSeconds + closeDelayDuration);

    Tweens::WorldMove(object, model.closePosition, closeRoleCardDuration).SetEase(Ease::InSine);
    co_await Tweens::Scale(object, 0, closeRoleCardDuration).SetEase(Ease::InSine);
    object.Destroy();
    Call(model.OnCloseAction);
}

}  // namespace dezaz::match
