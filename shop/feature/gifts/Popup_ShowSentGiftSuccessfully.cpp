/*
 * Plays the scene that tells the player his gift has been sent. Setup fills both portraits,
 * shrinks the moving parts to nothing and starts PlaySequence. That routine brings in the
 * portraits, sends the box from one to the other, and ends with the effects and the texts.
 */
#include "shop/feature/gifts/Popup_ShowSentGiftSuccessfully.h"

#include "engine/async/Waits.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "shop/packages/views/Animators.h"

namespace dezaz::shop::packages {

REFLECT(Popup_ShowSentGiftSuccessfully, Base(foundation::BasePopup), gifter, giftee, giftIcon, hollow, firework,
        heartParticle, successfullySentTextTransform, continueTextTransform, giftRevealDuration, giftTravelDuration,
        giftJumpPower, textRevealDuration)

void Popup_ShowSentGiftSuccessfully::Setup(const PlayerInfoModel& gifterInfo, const PlayerInfoModel& gifteeInfo) {
    gifter->DisplayPlayerInfo(gifterInfo);
    giftee->DisplayPlayerInfo(gifteeInfo);
    // These start at scale 0 because the sequence grows them; otherwise they would be in view
    // during its first second. The hollow and the firework are switched on instead.
    for (SceneObject* hidden : {&gifter->GetObject(), &giftee->GetObject(), &*giftIcon, &*successfullySentTextTransform,
                                &*continueTextTransform}) {
        hidden->GetTransform().SetScale(0);
    }
    StartRoutine(PlaySequence());
}

Routine Popup_ShowSentGiftSuccessfully::PlaySequence() {
    co_await Seconds(1);
    // Not awaited, so both portraits appear together and only the second one is waited for.
    RevealItem(gifter->GetObject());
    co_await RevealItem(giftee->GetObject());
    co_await Seconds(0.5);

    // The box is still at scale 0 here, so its move to the giver is not seen.
    giftIcon->GetTransform().SetWorldPosition(gifter->GetTransform().WorldPosition());
    co_await Tweens::Scale(*giftIcon, 1, giftRevealDuration).SetEase(Ease::OutBack);
    co_await Tweens::Jump(*giftIcon, giftee->GetTransform().WorldPosition(), giftJumpPower, 1, giftTravelDuration)
        .SetEase(Ease::Linear);
    hollow->SetActive(true);
    // Vanishing takes half as long as appearing. By default the box is busy for 0.3 + 0.8 + 0.15 =
    // 1.25 seconds.
    co_await Tweens::Scale(*giftIcon, 0, giftRevealDuration / 2).SetEase(Ease::InBack);

    firework->SetActive(true);
    heartParticle->Play();
    co_await Tweens::Scale(*successfullySentTextTransform, 1, textRevealDuration).SetEase(Ease::OutBack);
    co_await Seconds(1);
    // Nothing follows, so there is no need to wait for it.
    Tweens::Scale(*continueTextTransform, 1, textRevealDuration).SetEase(Ease::OutBack);
}

}  // namespace dezaz::shop::packages
