/*
 * Declares one card in the row of removed roles, with the timings and starting pose of its stamp.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "match/roles/cards/MatchCard.h"

namespace dezaz {
class CanvasGroup;
}

namespace dezaz::match {

class RoleAnnouncementItemView final : public UnityView {
public:
    void SetRole(const CardFace& role);
    void StampRemovedMark(float delay);

private:
    REFLECTED(RoleAnnouncementItemView)

    Ref<Image> roleImage;
    Ref<Label> roleNameText;
    Ref<CanvasGroup> removedMark;
    float removedMarkStampDuration = 0.32f;
    // The mark shrinks from this scale to 1.
    float removedMarkStartScale = 1.9f;
    // The mark turns from this angle to 0.
    float removedMarkStartRotation = -14;
    float removedMarkFadeDuration = 0.12f;
    // The same on both axes, and negated when used.
    float cardRecoilStrength = 0.08f;
    float cardRecoilDuration = 0.28f;
};

}  // namespace dezaz::match
