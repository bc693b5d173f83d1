/*
 * Talks to the server for the lucky wheel and keeps what it has said. One request loads the
 * wheel's id and slots, one asks for the time of the next spin, and one spins. The spin goes to
 * the id that the first request stored, so the wheel has to be loaded before it. The stored time
 * is replaced by the second and third requests, and a failed request changes nothing.
 */
#include "meta/engagement/wheel/LuckyWheelManager.h"

#include "data/services/loading/SendUnderOverlay.h"
#include "engine/base/Bind.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {

PLAIN_INSTALLER(LuckyWheelManager_ServiceInstaller, LuckyWheelManager)

namespace {

using server::GeneralPurposeMainServerRequest;
using server::GetInt;
using server::GetString;

DateTime NextSpinTimeOf(const JsonNode& node) {
    return DateTime::FromUnixSeconds(server::GetDouble(node, "next_spin_time"));
}

struct GetRewardsPopupLuckyWheelResponseData {
    explicit GetRewardsPopupLuckyWheelResponseData(const JsonNode& reply) : id(GetInt(reply, "id")) {
        for (const JsonNode& package : reply["reward_packages"].Items()) {
            // Only the first item of a package is shown. A package without one becomes a slot with
            // no image id, but it still takes its place, so slot positions match the server's
            // list.
            const JsonNode& item = package["items"][0];
            slots.push_back({GetInt(package, "id"), GetString(item, "name"), GetInt(item, "amount"),
                             item.IsNull() ? "" : GetString(package["image"], "id")});
        }
    }
    int id;
    std::vector<LuckyWheelSlot> slots;
};

struct GetRewardsPopupLuckyWheelRequest final : GeneralPurposeMainServerRequest<GetRewardsPopupLuckyWheelResponseData> {
    GetRewardsPopupLuckyWheelRequest() : GeneralPurposeMainServerRequest(Get("/api/lucky_wheel/")) {}
};

struct SpinResponseData {
    explicit SpinResponseData(const JsonNode& reply)
        : claimedReward(GetInt(reply["reward"], "id")), nextAvailableSpin(NextSpinTimeOf(reply)) {
        Expect(reply["reward"].IsObject(), "The spin has brought no reward");
    }
    int claimedReward;
    DateTime nextAvailableSpin;
};

struct GetSingleClaimedRewardPopupLuckyWheelRequest final : GeneralPurposeMainServerRequest<SpinResponseData> {
    explicit GetSingleClaimedRewardPopupLuckyWheelRequest(int luckyWheelId)
        : GeneralPurposeMainServerRequest(Get(Format("/api/lucky_wheel/{}/spin/", luckyWheelId))) {}
};

// The list is empty before the first spin.
struct NextSpinTimeResponseData {
    explicit NextSpinTimeResponseData(const JsonNode& reply) : nextAvailableSpin(NextSpinTimeOf(reply[0])) {}
    DateTime nextAvailableSpin;
};

struct GetNextAvailableSpinTimePopupLuckyWheelRequest final
    : GeneralPurposeMainServerRequest<NextSpinTimeResponseData> {
    GetNextAvailableSpinTimePopupLuckyWheelRequest()
        : GeneralPurposeMainServerRequest(Get("/api/player/lucky_wheel/")) {}
};

}  // namespace

void LuckyWheelManager::GetRewardsFromServer(Action onComplete, Action onFail) {
    // The id and slots are stored before onComplete runs, because it may read Slots() at once.
    const auto keep = [this, onComplete](const GetRewardsPopupLuckyWheelResponseData& wheel) {
        luckyWheelId_ = wheel.id;
        slots_ = wheel.slots;
        Call(onComplete);
    };
    data::SendUnderOverlay(std::make_shared<GetRewardsPopupLuckyWheelRequest>(), Bind(this, keep),
                           server::IgnoringReply(onFail));
}

Task<> LuckyWheelManager::GetNextAvailableSpinTimeFromServer() {
    const auto reply = co_await server::Send<GetNextAvailableSpinTimePopupLuckyWheelRequest>();
    if (reply) nextSpinTime_ = reply->nextAvailableSpin;
}

// An empty result means that the request failed, which does not prove that no spin took place. On
// success the time of the next spin is taken from the same reply, so no further request is needed
// for it.
Task<std::optional<int>> LuckyWheelManager::GetSingleClaimedRewardFromServer() {
    const auto reply =
        co_await data::SendUnderOverlay(std::make_shared<GetSingleClaimedRewardPopupLuckyWheelRequest>(luckyWheelId_));
    if (!reply) co_return std::nullopt;
    nextSpinTime_ = reply->nextAvailableSpin;
    co_return reply->claimedReward;
}

}  // namespace dezaz::meta
