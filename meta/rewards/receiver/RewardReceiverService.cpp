/*
 * Installs the service from its configuration asset and runs sessions one after another. Show
 * appends to the queue and starts the loop only if none is running. The loop keeps the running
 * session at the front until its presenter is done, so the queue itself tells whether a loop is
 * active.
 */
#include "meta/rewards/receiver/RewardReceiverService.h"

#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"
#include "engine/templates/Resources.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "meta/rewards/receiver/RewardPresentationPresenter.h"
#include "meta/rewards/receiver/RewardReceiverServiceConfig.h"

namespace dezaz::meta::rewards {

namespace {

struct RewardReceiverServiceInstaller final : foundation::AbstractSingleServiceInstaller {
    void Install() override {
        constexpr char path[] = "RewardReceiver/RewardReceiverServiceConfig";
        const auto config = Resources::Load<RewardReceiverServiceConfig>(path);
        Expect(config, "No reward receiver configuration was found at 'Resources/{}'.", path);
        config->Validate();
        // This changes the loaded asset, so it comes before the service shares it as const.
        config->timings.Clamp();
        RegisterService(std::make_shared<RewardReceiverService>(config));
    }
};

}  // namespace

class RewardReceiverFeatureInitializer final : public Component {
    void OnStart() override {
        if (!foundation::ServiceLocator::TryFind<RewardReceiverService>()) RewardReceiverServiceInstaller().Install();
    }
};

REFLECT(RewardReceiverFeatureInitializer, Base(Component))

std::shared_ptr<RewardPresentationSession> RewardReceiverService::Show(const GrantedRewardsPresentation& presentation) {
    const auto session =
        std::make_shared<RewardPresentationSession>(presentation.Items(), config_->timings.fastForwardTimeScale);
    queue_.push_back(session);
    // A size of 1 means that no loop is running. With one session running the size becomes 2, and
    // that loop reaches the new one later.
    if (queue_.size() == 1) ProcessQueue();
    return session;
}

Task<> RewardReceiverService::ProcessQueue() {
    for (; !queue_.empty(); queue_.pop_front()) {
        // Cancelled while it waited: it is popped without a presenter.
        if (queue_.front()->IsCompleted()) continue;
        const auto presenter = std::make_shared<RewardPresentationPresenter>(queue_.front(), config_);
        presenter->OverlayLost.Connect(this, &RewardReceiverService::CancelAll);
        co_await presenter->RunAsync();
    }
}

void RewardReceiverService::CancelAll() {
    for (const auto& session : queue_) session->Cancel();
}

}  // namespace dezaz::meta::rewards
