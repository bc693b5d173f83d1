/*
 * Shows a tooltip for a while by growing it from nothing, waiting and shrinking it again, all in
 * one routine guarded by isShowing_. Disable cuts that short at any stage. The reward item beside
 * it only fills in its amounts.
 */
#include "devtools/harnesses/cardgame/TooltipPresenter.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::devtools {

REFLECT(TooltipPresenter, contentObject, Operation(DOShow), Operation(Disable))
REFLECT(RewardTooltipPresenter, Base(TooltipPresenter))
REFLECT(RewardTooltipItemPresenter, coinGameObject, gemGameObject, avatarGameObject, coinText, gemText, avatarText)

void TooltipPresenter::DOShow(float time) {
    if (!isShowing_) StartRoutine(Show(time));
}

Routine TooltipPresenter::Show(float time) {
    isShowing_ = true;
    contentObject->SetActive(true);
    AnimationOpen();
    // The opening counts towards this time: with 2 seconds the closing starts at 2 and the object
    // is hidden at 2.5.
    co_await Seconds(time);
    AnimationClose();
    co_await Seconds(animationSeconds);
    contentObject->SetActive(false);
    isShowing_ = false;
}

void TooltipPresenter::AnimationOpen() {
    contentObject->GetTransform().SetScale(0);
    Tweens::Scale(*contentObject, 1, animationSeconds);
}

void TooltipPresenter::AnimationClose() {
    Tweens::Scale(*contentObject, 0, animationSeconds);
}

// The running show ends too, or its timer would hide the next tooltip.
void TooltipPresenter::Disable() {
    // The stopped routine never reaches its own reset of the flag, so it is cleared here, or
    // DOShow would do nothing from then on.
    if (!std::exchange(isShowing_, false)) return;
    StopAllRoutines();
    Tweens::KillAll(contentObject.Get());
    contentObject->GetTransform().SetScale(0);
    contentObject->SetActive(false);
}

void RewardTooltipItemPresenter::Setup(int coin, int gem, int avatar) {
    const auto show = [](SceneObject& object, Label& text, int amount) {
        object.SetActive(amount >= 1);
        text.SetText(ToText(amount));
    };
    show(*coinGameObject, *coinText, coin);
    show(*gemGameObject, *gemText, gem);
    show(*avatarGameObject, *avatarText, avatar);
}

}  // namespace dezaz::devtools
