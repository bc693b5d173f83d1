/*
 * Puts a text and a border skin on the plate and lets it pop up from nothing.
 */
#include "match/panels/result/RevealedRoleView.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "match/assets/AuthoredAssets.h"

namespace dezaz::match {

REFLECT(RevealedRoleView, Base(UnityView), content, playerRoleText)

void RevealedRoleView::SetRoleText(const std::string& playerRole) {
    playerRoleText->SetText(playerRole);
}

void RevealedRoleView::SetRoleSideCosmetic(const RevealedRoleCosmeticAsset& cosmetic) {
    content->SetSkin(cosmetic.borderSkin);
}

Task<> RevealedRoleView::playScaleUpAnimation() {
    SceneObject& plate = content->GetObject();
    // A tween still running from an earlier call would go on writing the same scale against the
    // new one.
    Tweens::KillAll(&plate);
    plate.SetActive(true);
    // Set before the first wait, so that the plate is not seen at full size.
    plate.GetTransform().SetScale(0);
    co_await Tweens::Scale(plate, 1, 0.3f).SetEase(Ease::OutBack);
}

}  // namespace dezaz::match
