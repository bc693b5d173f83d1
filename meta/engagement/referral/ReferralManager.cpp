/*
 * Fetches the invitation slots and reports which player invited this one. Reply types turn the
 * server's nodes into plain structures, and the manager keeps the slots for later reading. Using
 * an invitation stores nothing here: the reward goes straight to the caller's callback. Failures
 * reach the caller without the reply text.
 */
#include "meta/engagement/referral/ReferralManager.h"

#include "data/services/loading/SendUnderOverlay.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {

PLAIN_INSTALLER(ReferralManager_ServiceInstaller, ReferralManager)

namespace {

using server::GetInt;
using server::GetString;

// Sorts a reward by a word found inside its lower-cased currency name, so "sticker_spine_4" counts
// as a sticker. The kinds are tried in the order listed and the first match wins. A name that fits
// none is dropped, so a slot can show fewer rewards than the server sent.
std::vector<ReferralRewardDataStructure> ReadReferralRewards(const JsonNode& items) {
    using enum ReferralRewardType;
    constexpr std::pair<const char*, ReferralRewardType> kinds[] = {
        {"coin", Coin}, {"gem", Gem}, {"avatar", Avatar}, {"sticker", Sticker}};
    std::vector<ReferralRewardDataStructure> rewards;
    for (const JsonNode& item : items.Items()) {
        const std::string name = ToLower(GetString(item["currency"], "name"));
        const auto* kind = std::ranges::find_if(kinds, [&](const auto& each) { return Contains(name, each.first); });
        if (kind == std::end(kinds)) continue;
        rewards.push_back({kind->second, GetInt(item, "amount"), GetString(item["currency"]["image"], "id")});
    }
    return rewards;
}

struct GetReferralRowsResponse {
    explicit GetReferralRowsResponse(const JsonNode& reply) {
        for (const JsonNode& slot : reply.Items()) {
            const JsonNode& invited = slot["invited"];
            // A slot is filled when "invited" is an object; an empty slot may carry a string
            // instead. The placement is taken before the row is added, so the first row gets 0 + 1
            // = 1.
            rowItems.push_back({ReadReferralRewards(slot["reward"]["items"]), invited.IsObject(),
                                GetString(invited, "profile_name"), GetString(invited["avatar"], "current"),
                                static_cast<int>(rowItems.size()) + 1});
        }
    }
    std::vector<ReferralRowItemDataStructure> rowItems;
};

struct ReferralRowsRequest final : server::GeneralPurposeMainServerRequest<GetReferralRowsResponse> {
    ReferralRowsRequest() : GeneralPurposeMainServerRequest(Get("/api/player/referral/rewards/")) {}
};

struct ReferralDeepLinkResponse {
    explicit ReferralDeepLinkResponse(const JsonNode& reply) {
        // The items lie two packages deep, and just the last one is reported. With 200 coins
        // followed by 5 gems, the caller hears of the gems. An empty list leaves an empty name and
        // 0.
        const auto& items = reply["package"]["package"]["items"].Items();
        if (items.empty()) return;
        rewardName = GetString(items.back()["currency"], "name");
        rewardAmount = GetInt(items.back(), "amount");
    }
    std::string rewardName;
    int rewardAmount = 0;
};

struct SendReferralInvitationRequest final : server::GeneralPurposeMainServerRequest<ReferralDeepLinkResponse> {
    explicit SendReferralInvitationRequest(const std::string& velkorID)
        : GeneralPurposeMainServerRequest(Post("/api/player/referral/use/", {{"referral_code", velkorID}})) {}
};

}  // namespace

void ReferralManager::GetReferralRowsRequest(Action onComplete, Action onFail) {
    Log::Trace("[referralService]: Sending ReferralGetRows Request");
    // The new rows replace the old list before onComplete runs, because the listener reads them
    // through GetReferralRows. On failure the earlier rows stay. This callback writes to the
    // manager and is therefore bound to it, unlike the one for a used invitation.
    const auto keep = [this, onComplete](const GetReferralRowsResponse& reply) {
        rows_ = reply.rowItems;
        Call(onComplete);
    };
    data::SendUnderOverlay(std::make_shared<ReferralRowsRequest>(), Bind(this, keep), server::IgnoringReply(onFail));
}

void ReferralManager::InvitedPlayerUsingReferralDeepLink(Callback<const std::string&, int> onComplete, Action onFail,
                                                         const std::string& inviterId) {
    Log::Trace("[referralService]: Sending ReferralDeepLink Request");
    const auto tell = [onComplete](const ReferralDeepLinkResponse& reply) {
        Call(onComplete, reply.rewardName, reply.rewardAmount);
    };
    data::SendUnderOverlay(std::make_shared<SendReferralInvitationRequest>(inviterId), tell,
                           server::IgnoringReply(onFail));
}

}  // namespace dezaz::meta
