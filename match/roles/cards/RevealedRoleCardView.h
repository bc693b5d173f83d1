#pragma once

#include "engine/reflect/Reflected.h"
#include "match/roles/cards/MatchCard.h"

namespace dezaz::match {

struct RevealedRoleCardViewModel {
    // The dealt card that it rises from; without one it grows out of the table's middle.
    const Transform* InitialTransform = nullptr;
    CardFace face;
    // The world position that it shrinks into.
    Vec2 closePosition;
    Action OnCloseAction;
};

// The player's own card: it rises, turns over, and flies away.
class RevealedRoleCardView final : public UnityView {
public:
    void Setup(RevealedRoleCardViewModel model);

private:
    REFLECTED(RevealedRoleCardView)

    Routine Play(RevealedRoleCardViewModel model);

    Ref<MatchCard> card;
    Ref<SceneObject> rays;
    float revealRoleCardDuration = 0.7f;
    float closeDelayDuration = 2;
    float closeRoleCardDuration = 0.5f;
};

}  // namespace dezaz::match
