/*
 * Checks a list of rewards once, while a presentation is built from it, so that readers of Items()
 * need not repeat the checks. The constructor walks the items and lets the variant's alternative
 * pick the CheckReward overload. The first breach throws, so no half-checked presentation comes
 * into being.
 */
#include "meta/rewards/receiver/api/GrantedRewardsPresentation.h"

#include "engine/base/Error.h"
#include "engine/base/Strings.h"

namespace dezaz::meta::rewards {

namespace {

void CheckRemote(const std::optional<RemoteVisualAttribute>& remote) {
    // A missing attribute passes; only one that is present with a blank url is refused.
    Expect(!remote || !IsBlank(remote->Url), "A remote visual url must not be null, empty, or whitespace.");
}

void CheckReward(const CurrencyRewardItem& reward) {
    Expect(reward.Amount > 0, "A currency reward amount must be greater than zero.");
    Expect(!reward.coupon || !IsBlank(reward.coupon->VisualIdentifier), "A coupon visual identifier is required.");
    CheckRemote(reward.remote);
}

void CheckReward(const AssetRewardItem& reward) {
    Expect(!reward.loan || reward.loan->Duration > TimeSpan(), "A loan duration must be greater than zero.");
    CheckRemote(reward.remote);
}

void CheckReward(const SupporterRewardItem& reward) {
    Expect(!reward.tier || !IsBlank(reward.tier->TierLabel),
           "A supporter tier label must not be null, empty, or whitespace.");
}

}  // namespace

GrantedRewardsPresentation::GrantedRewardsPresentation(std::vector<GrantedRewardPresentationItem> items)
    : items_(std::move(items)) {
    // Looks at items_, since the parameter has been moved from by now.
    Expect(!items_.empty(), "A granted rewards presentation must contain at least one item.");
    for (const auto& [reward, destination] : items_) {
        Expect(!IsBlank(IdentifierOf(reward)), "A reward identifier must not be null, empty, or whitespace.");
        // A new alternative of RewardItem without its own CheckReward does not compile here.
        std::visit([](const auto& item) { CheckReward(item); }, reward);
        Expect(!destination || !IsBlank(*destination),
               "A reward destination identifier must not be null, empty, or whitespace.");
    }
}

}  // namespace dezaz::meta::rewards
