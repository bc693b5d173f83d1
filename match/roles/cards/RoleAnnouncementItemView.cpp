/*
 * Shows one removed role and stamps a mark onto it. The mark is first put in its hidden, enlarged
 * and tilted state, then a single sequence drops it into place and makes the card recoil.
 */
#include "match/roles/cards/RoleAnnouncementItemView.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(RoleAnnouncementItemView, Base(UnityView), roleImage, roleNameText, removedMark, removedMarkStampDuration,
        removedMarkStartScale, removedMarkStartRotation, removedMarkFadeDuration, cardRecoilStrength,
        cardRecoilDuration)

void RoleAnnouncementItemView::SetRole(const CardFace& role) {
    roleImage->SetSprite(role.picture);
    roleNameText->SetText(role.title);
}

void RoleAnnouncementItemView::StampRemovedMark(float delay) {
    SceneObject& mark = removedMark->GetObject();
    // Set at once rather than in the sequence, so the mark stays hidden through the delay.
    removedMark->SetAlpha(0);
    mark.GetTransform().SetScale(removedMarkStartScale);
    mark.GetTransform().SetRotation(removedMarkStartRotation);
    // Negative, so the punch first shrinks the card, as if pressed.
    const Vec2 recoil{-cardRecoilStrength, -cardRecoilStrength};
    // With the defaults and a delay of 0.25, the mark is opaque at 0.37, the card recoils at 0.394
    // and the stamp ends at 0.57.
    Sequence(this)
        .Insert(delay, Tweens::Scale(mark, 1, removedMarkStampDuration).SetEase(Ease::OutBack))
        .Insert(delay, Tweens::Rotate(mark, 0, removedMarkStampDuration).SetEase(Ease::OutBack))
        .Insert(delay, Tweens::Fade(*removedMark, 1, removedMarkFadeDuration).SetEase(Ease::OutSine))
        .Insert(delay + 0.45f * removedMarkStampDuration,
                Tweens::PunchScale(GetObject(), recoil, cardRecoilDuration, 6, 0.9f));
}

}  // namespace dezaz::match
