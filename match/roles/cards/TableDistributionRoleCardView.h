#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class CanvasGroup;
}

namespace dezaz::match {

// A face-down card that is dealt from the middle of the table.
class TableDistributionRoleCardView final : public UnityView {
public:
    // The target is a world position. Returns the flight.
    Tween Setup(Vec2 target);
    void DestroyRoleCard();

private:
    REFLECTED(TableDistributionRoleCardView)

    Ref<CanvasGroup> roleCard;
    float endingScale = 0.2f;
    float rotateDuration = 0.6f;
    float scaleDuration = 0.6f;
    float moveDuration = 0.6f;
    float fadeInDuration = 0.2f;
};

}  // namespace dezaz::match
