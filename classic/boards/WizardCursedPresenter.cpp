/*
 * Moves one figure about the table with tweens: it grows from nothing at a seat, walks to another,
 * and shrinks away at the end. SetWalking keeps exactly one of the walking and standing pictures
 * active.
 */
#include "classic/boards/WizardCursedPresenter.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::classic {

REFLECT(WizardCursedPresenter, Base(Component), figure, wizardMove, wizardSelect)

void WizardCursedPresenter::InitialDisplay(Vec2 targetPosition) {
    walk_.Kill();
    GetTransform().SetWorldPosition(targetPosition);
    GetTransform().SetScale(0);
    Tweens::Scale(GetObject(), 1, 0.5f);
    SetWalking(false);
}

void WizardCursedPresenter::MoveToTarget(Vec2 targetPosition) {
    // Going from x 3 to x 5 gives -2, which is below -0.1, so the figure faces right. A target
    // straight above or below makes it face left.
    const bool facesRight = GetTransform().WorldPosition().x - targetPosition.x < -0.1f;
    Tweens::ScaleX(*figure, facesRight ? 1 : -1, 0.2f);
    SetWalking(true);
    // Ends a walk still under way, so that two tweens don't pull the object to different targets.
    walk_.Kill();
    walk_ = Tweens::WorldMove(GetObject(), targetPosition, 2).SetEase(Ease::OutSine).OnComplete([this] {
        SetWalking(false);
    });
}

void WizardCursedPresenter::Destroy() {
    Tweens::Scale(GetObject(), 0, 0.5f);
}

void WizardCursedPresenter::SetWalking(bool isWalking) {
    wizardMove->SetActive(isWalking);
    wizardSelect->SetActive(!isWalking);
}

}  // namespace dezaz::classic
