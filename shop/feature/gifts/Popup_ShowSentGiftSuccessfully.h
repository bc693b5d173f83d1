/*
 * Declares the popup shown after a gift is sent, with the scene parts its sequence animates and
 * the timings it uses.
 */
#pragma once

#include "foundation/ui/BasePopup.h"
#include "shop/feature/gifts/PlayerInfoUnityView.h"

namespace dezaz {
class ParticleSystem;
}  // namespace dezaz

namespace dezaz::shop::packages {

// The box jumps from the giver's portrait to the receiver's.
class Popup_ShowSentGiftSuccessfully final : public foundation::BasePopup {
public:
    void Setup(const PlayerInfoModel& gifterInfo, const PlayerInfoModel& gifteeInfo);

private:
    REFLECTED(Popup_ShowSentGiftSuccessfully)

    Routine PlaySequence();

    Ref<PlayerInfoUnityView> gifter;
    Ref<PlayerInfoUnityView> giftee;
    Ref<SceneObject> giftIcon;
    // Switched on when the box has landed and left on, as is firework once the box has vanished.
    Ref<SceneObject> hollow;
    Ref<SceneObject> firework;
    Ref<ParticleSystem> heartParticle;
    Ref<SceneObject> successfullySentTextTransform;
    Ref<SceneObject> continueTextTransform;
    // Also governs how the box vanishes, at half this length.
    float giftRevealDuration = 0.3f;
    float giftTravelDuration = 0.8f;
    float giftJumpPower = 300;
    // Used for each of the two texts, which appear one after the other.
    float textRevealDuration = 0.4f;
};

}  // namespace dezaz::shop::packages
