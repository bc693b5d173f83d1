#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz {
class LoadStateView;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::meta {
class LeaderboardSingleRowController;
}

namespace dezaz::social {

// Ranks the player among his friends by cups, afresh each time it is shown.
class CreateSocialLeaderboard final : public Component {
public:
    void Execute();

private:
    REFLECTED(CreateSocialLeaderboard)

    void OnEnabled() override { Execute(); }
    void SetupLeaderboard(const SocialUsers& friends);

    Ref<LoadStateView> state;
    Ref<RecyclingListView> ranking;
    Ref<meta::LeaderboardSingleRowController> ownRow;
};

}  // namespace dezaz::social
