#pragma once

#include <map>

#include "engine/reflect/Reflected.h"
#include "engine/templates/Template.h"
#include "match/link/contract/Request.h"
#include "match/scene/MatchViews.h"

namespace dezaz::match {

// The badges over the seats that the speaker accuses or defends: one to a seat at a time.
class PingingIndicatorView final : public UnityView {
public:
    // False while that seat still has a badge, and for an unknown kind of ping.
    bool TryIndicate(const SceneObject& receiverSeat, PingType pingType);
    void ResetView() override { GetObject().DestroyChildren(); }

private:
    REFLECTED(PingingIndicatorView)
    // By the kind of ping.
    std::vector<Template> badges;
    float appearDuration = 0.2f;
    float receiverHoldDuration = 3;
    float disappearDuration = 0.2f;
    float disappearScale = 0.8f;
    std::map<const SceneObject*, Ref<SceneObject>> activeIndications_;
};

}  // namespace dezaz::match
