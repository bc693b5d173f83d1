#include "app/fuzz/RunningClient.h"
#include "data/services/config/CommonConfigDataCollector.h"
#include "data/services/wallet/GetWalletRequest.h"
#include "data/store/DataFields.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/net/http/HttpClient.h"
#include "engine/net/http/Url.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/CommonConfigResponse.h"
#include "foundation/startup/links/DeepLink.h"
#include "match/matchmaking/MatchMakingRequests.h"
#include "meta/engagement/referral/ReferralManager.h"
#include "meta/engagement/wheel/LuckyWheelManager.h"

namespace dezaz {
namespace {

class DeepLinkFuzz final : public ClientFuzzTarget {
    std::vector<std::string> Seeds() override {
        return {"dravok://game?spectate_match?match!5",
                "dravok://game/?invite_friend?id!V%31",
                "dravok://GAME/join_lobby/?id!3",
                "dravok://Room/Invite?code=1",
                "dravok://game?zarinpal_shop?id!k?purchase!OK",
                "https://user@[::1]:80/api/dl/?dravok://game?a#b"};
    }

    void Run(std::string_view input) override {
        // Inputs are links in escaped form: the seed's "id!V%31" reaches the parser as "id!V1".
        const std::string url = Url::Unescape(input);
        // The result is dropped, as is that of ToUrl below. Both calls are there for what the
        // input may do to them.
        Url::Parse(url);
        const auto link = foundation::DeepLink::Parse(url);
        link.ToUrl();
        if (link.section.empty()) return;
        // The same value as the id in the shop seed. It is set again for each link because the
        // client, and what it has stored, outlives the input.
        data::Field<data::ZarinPalSecretKey>().SetValue("k");
        Device::Links().activated.Emit(url);
        client_.Settle(3);
    }
};

// A request whose reader can be reached only by sending it.
struct FeatureRequest {
    // The key under which an input holds the reply's body.
    std::string name;
    const char* seed;
    void (*send)();
    // The status that goes with the input's body. A row gives its own only where the answer is not
    // a plain 200.
    int status = 200;
};

// Looked up at the time of the call. The table below is built before a client exists, so its rows
// can hold functions that find the manager but not the manager itself.
meta::LuckyWheelManager& Wheel() {
    return foundation::ServiceLocator::Find<meta::LuckyWheelManager>();
}

meta::ReferralManager& Referrals() {
    return foundation::ServiceLocator::Find<meta::ReferralManager>();
}

// Run walks the rows from top to bottom, so the order of the names within an input has no effect.
const FeatureRequest featureRequests[] = {
    {"wheel", R"({"id":1,"reward_packages":[{"id":2,"image":{"id":3},"items":[{"name":"a","amount":5}]}]})",
     [] { Wheel().GetRewardsFromServer({}, {}); }},
    {"wheel_time", R"([{"next_spin_time":1767225600.5}])", [] { Wheel().GetNextAvailableSpinTimeFromServer(); }},
    {"wheel_prize", R"({"reward":{"id":2},"next_spin_time":1767225600})",
     [] { Wheel().GetSingleClaimedRewardFromServer(); }},
    {"invited",
     R"([{"invited":{"avatar":{"current":"2"}},"reward":{"items":[{"amount":5,"currency":{"name":"Coin"}}]}}])",
     [] { Referrals().GetReferralRowsRequest({}, {}); }},
    {"invitation", R"({"package":{"package":{"items":[{"amount":5,"currency":{"name":"gem"}}]}}})",
     [] { Referrals().InvitedPlayerUsingReferralDeepLink({}, {}, "V1"); }},
    {"match_search", R"({"ticket":{"lobby_uuid":"u","players":["7"],"user_label":"god"}})",
     [] { match::MatchMakingRequests::Join("god", 1, 1); }, 202},
};

// The answers to the three requests that shape the main menu: {"profile": ..., "wallet": ..., "configuration": ...}.
// Those to the features' requests stand under their names.
class BackendReplyFuzz final : public ClientFuzzTarget {
    // The client has to send each menu request itself first, for AskAgain takes the headers from
    // the backend's record of it.
    std::vector<std::string> Seeds() override {
        std::vector<std::string> seeds;
        for (const auto& [name, path] : paths_) {
            Ask(name);
            client_.Settle(0);
            seeds.push_back(JsonNode{{name, AskAgain(path)}}.Dump());
        }
        for (const FeatureRequest& request : featureRequests)
            seeds.push_back(JsonNode{{request.name, *JsonNode::Parse(request.seed)}}.Dump());
        return seeds;
    }

    // Repeats the client's latest GET of that path with the same headers, and returns the parsed
    // body. It goes through HttpClient directly, past the scripted connection, so the answer is
    // the backend's own.
    JsonNode AskAgain(const std::string& path) {
        standin::Backend& backend = client_.GetBackend();
        const std::vector<standin::Request> asked = backend.Requests("GET " + path);
        Expect(!asked.empty(), "The client has not asked for {}", path);
        HttpReply answer;
        // The callback writes to a local variable, so Settle has to run before the answer is read.
        HttpClient::Send({.url = backend.Address() + path, .headers = asked.back().headers},
                         [&answer](const HttpReply& reply) { answer = reply; });
        client_.Settle(0);
        Expect(answer.Succeeded(), "{} was refused", path);
        return *JsonNode::Parse(answer.body);
    }

    void Run(std::string_view input) override {
        // Text that is no JSON turns into an empty node, which the next line rejects.
        const JsonNode replies = JsonNode::Parse(input).ValueOr({});
        if (!replies.IsObject()) return;
        for (const auto& [name, path] : paths_) {
            // A missing name means neither an answer nor a request. An input with "wallet" alone
            // queues one answer and sends one wallet request.
            if (!replies.Contains(name)) continue;
            // The answer must be queued first, since the connection looks into its queue at the
            // moment of the request.
            client_.Connection().AnswerNext(200, replies[name].Dump());
            Ask(name);
        }
        for (const FeatureRequest& request : featureRequests) {
            if (!replies.Contains(request.name)) continue;
            client_.Connection().AnswerNext(request.status, replies[request.name].Dump());
            request.send();
        }
        client_.Settle(0.2f);
    }

    // A name other than "profile" and "wallet" is taken for the configuration.
    static void Ask(const std::string& name) {
        if (name == "profile") {
            foundation::ServiceLocator::Find<data::UserModelDataGetterRequestService>().SendUserDataGetterRequest({},
                                                                                                                  {});
        } else if (name == "wallet") {
            std::make_shared<data::GetWalletRequest>()->SendRequest({}, {});
        } else {
            // Hands the reply's common configuration on to the collector, so that the collector's
            // code meets the input's values too.
            const auto spread = [](const foundation::GetCommonConfigsResponseData& reply) {
                data::CommonConfigDataCollector::ProcessCommonData([] {}, reply.commonConfig);
            };
            std::make_shared<foundation::GetCommonConfigsRequest>()->SendRequest(spread, {});
        }
    }

    // The base class's client_ is built before this member, so the guest has already signed up
    // when the player's id is read here. Being a map, it is walked as configuration, profile,
    // wallet.
    std::map<std::string, std::string> paths_{{"profile", Format("/api/player/{}/", data::Field<data::ID>().value)},
                                              {"wallet", "/api/player/wallet/"},
                                              {"configuration", "/api/common/configuration/"}};
};

const FuzzRegistration deepLinks("deep_links", MakeFuzzTarget<DeepLinkFuzz>);
const FuzzRegistration backendReplies("backend_replies", MakeFuzzTarget<BackendReplyFuzz>);

}  // namespace
}  // namespace dezaz
