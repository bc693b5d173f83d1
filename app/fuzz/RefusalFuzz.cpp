/*
 * Sends the client's requests and has them refused in the ways an input describes. A table pairs
 * each request with sample answers and with the function that sends it. For each name in the
 * input, Run queues up to three answers and then sends the request, which takes the first one. The
 * rest wait for the requests that the client sends in consequence. Answers still unused at the end
 * are thrown away, so that they do not reach the next input.
 */
#include "app/fuzz/RunningClient.h"
#include "data/services/wallet/GetWalletRequest.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/engagement/giftcode/Popup_GiftCode.h"
#include "meta/matchentry/MatchJoinFlowHandlerService.h"
#include "server/account/UserAccountManager.h"
#include "shop/payment/PaymentSystem.h"
#include "social/clans/rules/Clan.h"
#include "social/clans/server/ClanRequests.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/hub/link/SocialServerManager.h"

namespace dezaz {
namespace {

// The code serves both as the one-time password and as the gift code.
constexpr char number[] = "09121234567", code[] = "12345";

server::UserAccountManager& Account() {
    return foundation::ServiceLocator::Find<server::UserAccountManager>();
}

// Works the popup's own widgets, so that the popup's code runs on the way to the request and on
// its answer. Settle closes the popup afterwards.
void RedeemGiftCode() {
    const SceneObject& popup = foundation::Popups().OpenPopup<meta::Popup_GiftCode>()->GetObject();
    popup.Find("inputGiftCode")->GetComponent<TextInput>()->SetText(code);
    popup.Find("submitGiftCode")->GetComponent<Button>()->Click();
}

// Only the reading of the refusal matters here, so the text is dropped.
void ReadSocialRefusal(const std::string& reply) {
    social::RefusalText(reply);
}

struct RefusableRequest {
    // The key under which an input lists the answers.
    const char* name;
    // Answers to the request, and to those that the client sends because of them.
    const char* seed;
    void (*send)();
};

// Answers are used up in the order of the requests. In "join_match" the first request succeeds
// with an empty list and the second meets the 403, while "expired_token" has one answer for the
// wallet request and two for what follows it.
const RefusableRequest refusableRequests[] = {
    {"sign_up",
     R"([{"status":429,"body":{"code":"Request was throttled. Expected available in 7768 seconds","detail":"a"}}])",
     [] { Account().SignupByMobile(number, "sms", {}, {}); }},
    {"verify_code", R"([{"status":400,"body":{"code":"otp_expired","detail":"a"}}])",
     [] { Account().VerifyNormalAccountOTP(number, code, {}, {}); }},
    {"link_number", R"([{"status":409,"body":{"detail":"a"}}])",
     [] { Account().SendSyncMobileRequest(number, "sms", {}, {}); }},
    {"expired_token",
     R"([{"status":401,"body":{"code":"token_not_valid","messages":[{"token_type":"access"}]}},)"
     R"({"status":401,"body":{"detail":"Token is invalid or expired"}},{"status":403,"body":{"detail":"a"}}])",
     [] { std::make_shared<data::GetWalletRequest>()->SendRequest({}, {}); }},
    {"gift_code", R"([{"status":400,"body":{"code":"code_already_used"}}])", RedeemGiftCode},
    {"join_match",
     R"([{"status":200,"body":[]},{"status":403,"body":{"code":"you_are_blocked","block_info":{"un_block_time":4e9}}}])",
     [] { meta::OrdinaryJoinFlow().CheckIfCanUserCanJoinAMatch({}, {}); }},
    {"buy", R"([{"status":400,"body":{"code":"not_enough_credits","detail":"a"}}])",
     [] { shop::payment::Payments().PurchaseAsync({1, {shop::payment::CostKind::InGameCurrency, 5}}); }},
    {"accept_friend", R"([{"status":400,"body":{"code":"already_friend","detail":"a"}}])",
     [] { social::SocialServer().AcceptFriendRequest({}, {}, 7); }},
    {"end_friendship", R"([{"status":404,"body":{"code":"friendship_not_found","detail":"a"}}])",
     [] { social::SocialServer().Unfriend({}, ReadSocialRefusal, 7); }},
    {"join_group", R"([{"status":403,"body":{"message":"a","detail":"b"}}])",
     [] { social::GroupServer().JoinGroup(7, {}, {}); }},
    {"found_clan", R"([{"status":400,"body":{"name":["a"],"code":"invalid_length"}}])",
     [] { social::clans::RequestToCreateClan("a", {}); }},
};

// {REQUEST: [{"status": ..., "body": ...}]}: how the backend refuses what the sign-in and the popups ask of it.
class RefusalFuzz final : public ClientFuzzTarget {
    std::vector<std::string> Seeds() override {
        std::vector<std::string> seeds;
        for (const RefusableRequest& request : refusableRequests)
            seeds.push_back(JsonNode{{request.name, *JsonNode::Parse(request.seed)}}.Dump());
        return seeds;
    }

    // Rows are handled in the table's order, whatever the order in the input. Of a list of five
    // answers the first three are queued.
    void Run(std::string_view input) override {
        const JsonNode refusals = JsonNode::Parse(input).ValueOr({});
        for (const RefusableRequest& request : refusableRequests) {
            // After a third refused sign-in the client would wipe the account.
            for (int answer = 0; answer < std::min<int>(refusals[request.name].Size(), 3); ++answer)
                Script(refusals[request.name][answer]);
            if (refusals.Contains(request.name)) request.send();
        }
        client_.Settle(1);
        // Must come after Settle, during which the client's follow-up requests still take their
        // answers.
        client_.Connection().ForgetAnswers();
    }

    // Queues one answer. A status under 400 is let through as well, since a success may have to
    // come before the refusal.
    void Script(const JsonNode& answer) {
        const JsonNode& body = answer["body"];
        // A missing status counts as 400, and one out of range is moved to the nearest end: 100
        // becomes 200, 700 becomes 599. A string goes out as it is, without quotes, so an input
        // can also bring a body that is no JSON.
        client_.Connection().AnswerNext(std::clamp(answer["status"].AsInt(400), 200, 599),
                                        body.IsString() ? body.AsString() : body.Dump());
    }
};

const FuzzRegistration refusals("refusals", MakeFuzzTarget<RefusalFuzz>);

}  // namespace
}  // namespace dezaz
