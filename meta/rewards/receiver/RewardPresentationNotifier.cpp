/*
 * Accompanies a reward presentation with a log, the header's coin and gem counters, and sounds.
 * MakeRewardPresentationNotifiers builds the three listeners, and each gets the steps through
 * OnStep and picks out those it needs. They keep their own state: the counter listener works out
 * its amounts when it is built, the sound listener remembers only a fast-forward.
 */
#include "meta/rewards/receiver/RewardPresentationNotifier.h"

#include <cmath>
#include <map>

#include "data/services/sound/AudioManager.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/menu/MetaHUDController.h"
#include "meta/rewards/receiver/RewardReceiverServiceConfig.h"

namespace dezaz::meta::rewards {

namespace {

using enum RewardPresentationStep;
using foundation::ServiceLocator;

// Writes one trace line per step; the entries are read at that moment for the count and the
// destination.
class LoggingRewardPresentationNotifier final : public RewardPresentationNotifier {
public:
    explicit LoggingRewardPresentationNotifier(const RewardPresentationEntries& entries) : entries_(entries) {}

    void OnStep(RewardPresentationStep step, RewardInstanceId id) override {
        Log::Trace("[RewardReceiver]: {}", TextOf(step, id));
    }

private:
    std::string TextOf(RewardPresentationStep step, RewardInstanceId id) const {
        switch (step) {
            case PresentationStarted: return Format("presentation started with {} reward(s)", entries_.size());
            case IntroCompleted: return "intro completed";
            case RewardCentering: return Format("reward centering: {}", id);
            case RewardCentered: return Format("reward centered: {}", id);
            case RewardEmphasized: return Format("reward emphasized: {}", id);
            case RewardDeparting: return Format("reward departing: {}", id);
            // Only a reward with a destination may be reported as arrived, since the destination
            // is dereferenced here.
            case RewardArrived: return Format("reward arrived at '{}': {}", *entries_[id].Destination, id);
            case RewardHidden: return Format("reward hidden: {}", id);
            case FastForwardStarted: return "fast-forward requested";
            case TransferCompleted: return "transfer completed";
            case PresentationEnded: return "presentation teardown";
            case OutroCompleted: return "outro completed";
        }
        // Reached only by a value outside the enum, as the cases cover each step.
        return {};
    }

    const RewardPresentationEntries& entries_;
};

// Keeps the header's counters from showing rewards that are still on their way. Two coin rewards
// of 100 and 50 start with 150 held back; the arrival of the first leaves 50, that of the second
// 0.
class MetaHudCountRewardPresentationNotifier final : public RewardPresentationNotifier {
public:
    MetaHudCountRewardPresentationNotifier(const RewardPresentationEntries& entries,
                                           const RewardReceiverServiceConfig& config) {
        for (RewardInstanceId id = 0; id < entries.size(); ++id) {
            const auto* currency = std::get_if<CurrencyRewardItem>(&entries[id].Reward);
            const std::string item = config.HudItemOf(entries[id].Destination);
            // Other rewards get no bump, so OnStep has nothing to do for them beyond the start and
            // the end.
            if (currency && currency->Amount <= INT32_MAX && (item == "coin" || item == "gem"))
                pendingBumps_[id] = {item, currency->Amount};
        }
    }

    void OnStep(RewardPresentationStep step, RewardInstanceId id) override {
        // Looked up once, at the start; without a header, the later steps are skipped.
        if (step == PresentationStarted) hud_ = ServiceLocator::TryFind<MetaHUDController>();
        if (!hud_) return;
        if (step == PresentationStarted) hud_->SetCurrencyRefreshSuspended(true);
        if (step == PresentationEnded) {
            // The suspension ends even after a cancelled or failed run, since PresentationEnded is
            // sent for those too.
            hud_->SetCurrencyRefreshSuspended(false);
            hud_->UpdateHUDData();
        }

        const auto bump = pendingBumps_.find(id);
        if (bump == pendingBumps_.end()) return;
        // A copy, as the erase below destroys the bump.
        const std::string item = bump->second.hudItemName;
        // Erased before the sum is taken, so an arrived reward no longer counts as under way.
        if (step == RewardArrived || step == RewardHidden) pendingBumps_.erase(bump);
        // The wallet may have been refreshed before the presentation began; the counter steps back as it is lifted.
        if (step == RewardCentered || step == RewardArrived)
            hud_->ShowWalletLess(AmountUnderWay(item), item, step == RewardArrived);
    }

private:
    struct PendingCounterBump {
        std::string hudItemName;
        std::int64_t amount = 0;
    };

    std::int64_t AmountUnderWay(const std::string& item) const {
        std::int64_t sum = 0;
        for (const auto& [id, bump] : pendingBumps_) sum += bump.hudItemName == item ? bump.amount : 0;
        return sum;
    }

    std::map<RewardInstanceId, PendingCounterBump> pendingBumps_;
    Ref<MetaHUDController> hud_;
};

class RewardSoundPresentationNotifier final : public RewardPresentationNotifier {
public:
    explicit RewardSoundPresentationNotifier(const RewardSoundSettings& settings) : settings_(settings) {}

    void OnStep(RewardPresentationStep step, RewardInstanceId id) override {
        constexpr float magicSoundDelaySeconds = 0.02f;
        // Applies to the sounds started after this step.
        if (step == FastForwardStarted) pitchBoost_ = settings_.fastForwardPitchBoost;
        if (step == RewardCentering) Play(settings_.magicSound, id, magicSoundDelaySeconds);
        if (step == RewardDeparting) Play(settings_.whooshSound, id, 0);
    }

private:
    void Play(data::SoundType sound, RewardInstanceId id, float startTime) const {
        // The pitch changes by one factor per reward until maxPitchLevel. With basePitch 1,
        // pitchStep 1.1, maxPitchLevel 5 and no boost, id 2 plays at 1.21 and id 7 at 1.61, like
        // id 5.
        const auto level = static_cast<float>(std::min(static_cast<int>(id), settings_.maxPitchLevel));
        const float pitch = settings_.basePitch * std::pow(settings_.pitchStep, level) * pitchBoost_;
        if (auto* audio = ServiceLocator::TryFind<data::AudioManager>())
            audio->PlaySound(sound, settings_.volume, startTime, 0, true, pitch, pitch);
    }

    const RewardSoundSettings& settings_;
    float pitchBoost_ = 1;
};

}  // namespace

// The counter amounts are computed here, so the entries must be complete by now.
std::vector<std::unique_ptr<RewardPresentationNotifier>> MakeRewardPresentationNotifiers(
    const RewardPresentationEntries& entries, const RewardReceiverServiceConfig& config) {
    std::vector<std::unique_ptr<RewardPresentationNotifier>> notifiers;
    notifiers.push_back(std::make_unique<LoggingRewardPresentationNotifier>(entries));
    notifiers.push_back(std::make_unique<MetaHudCountRewardPresentationNotifier>(entries, config));
    notifiers.push_back(std::make_unique<RewardSoundPresentationNotifier>(config.sound));
    return notifiers;
}

}  // namespace dezaz::meta::rewards
