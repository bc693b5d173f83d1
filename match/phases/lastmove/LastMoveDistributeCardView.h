#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "match/roles/cards/MatchCard.h"

namespace dezaz::match {

// One of the last-move cards that everybody sees fly to the leaving player.
class LastMoveDistributeCardView final : public UnityView {
public:
    // The target is a world position. Ends when the card lies still.
    Task<> MoveToTarget(Vec2 target, float duration);
    // Comes to the middle, grows and turns over; it turns back shortly before the duration is over.
    void ShowCard(CardFace face, float duration);
    // Shrinks away and is destroyed.
    void ResetView() override;

private:
    REFLECTED(LastMoveDistributeCardView)

    Ref<MatchCard> card;
    Ref<SceneObject> rays;
    Sequence motion_;
};

}  // namespace dezaz::match
