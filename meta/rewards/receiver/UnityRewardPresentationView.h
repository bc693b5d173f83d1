#pragma once

#include <map>

#include "meta/rewards/receiver/HudSectionOverlayLifter.h"
#include "meta/rewards/receiver/RewardItemAnimator.h"
#include "meta/rewards/receiver/RewardPresentationSession.h"

namespace dezaz::meta::rewards {

class UnityRewardPresentationRootView;
struct RewardReceiverServiceConfig;

// All that one presentation puts on the screen. Each step ends with its animation.
class UnityRewardPresentationView final : public Object {
public:
    UnityRewardPresentationView(std::shared_ptr<RewardPresentationSession> session,
                                std::shared_ptr<const RewardReceiverServiceConfig> config);

    UnityRewardPresentationRootView& OpenOverlay();
    Task<> ShowIntroAsync();
    Task<> MoveToCenterAsync(RewardInstanceId id);
    Task<> EmphasizeAsync(RewardInstanceId id);
    // Whether it flew into the header. One without a place there shrinks away.
    Task<bool> DepartAsync(RewardInstanceId id);
    // Puts the reward's section of the header back; the next reward may set off meanwhile.
    Task<> SettleAsync(RewardInstanceId id, bool hasArrived);
    Task<> CleanupAsync();

private:
    void LiftAndRevealSection(RewardInstanceId id);
    std::optional<Vec2> DestinationOf(RewardInstanceId id) const;
    Task<> Play(Tween tween) { return session_->Playback().PlayAsync(std::move(tween)); }

    std::shared_ptr<RewardPresentationSession> session_;
    std::shared_ptr<const RewardReceiverServiceConfig> config_;
    RewardItemAnimator animator_;
    HudSectionOverlayLifter sectionLifter_;
    Ref<UnityRewardPresentationRootView> root_;
    RewardItemAnimator::Views views_;
    std::map<RewardInstanceId, Ref<SceneObject>> liftedSections_;
};

}  // namespace dezaz::meta::rewards
