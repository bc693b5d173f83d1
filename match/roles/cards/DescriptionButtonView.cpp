/*
 * Keeps the button in the player's corner: its action, its role face and name, and its fade.
 */
#include "match/roles/cards/DescriptionButtonView.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::match {

REFLECT(DescriptionButtonView, Base(UnityView), group, button, face, roleDescriptionText)

void DescriptionButtonView::SetDescriptionButtonAction(Action onOpenAction) {
    button->SetListener(this, std::move(onOpenAction));
}

void DescriptionButtonView::SetRole(const std::string& roleName, const Sprite& roleFace) {
    face->SetSprite(roleFace);
    roleDescriptionText->SetText("<color=#F2EDA8>نقش : </color> " + roleName);
}

void DescriptionButtonView::ShowRoleDescription(float targetAlpha, float fadeDuration) {
    // Touches follow the target, not the running fade. A fade to 0 lets them through at once,
    // while the button can still be seen, and a fade to 1 blocks them from its start.
    group->SetBlocksTouches(targetAlpha > 0);
    Tweens::Fade(*group, targetAlpha, fadeDuration);
}

}  // namespace dezaz::match
