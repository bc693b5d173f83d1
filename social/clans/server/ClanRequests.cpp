/*
 * Turns clan operations into requests below /v1/api/clan/ and their answers into typed results.
 * Reads go through ReadRecord, which hands the reply to a converter such as CreateClan or
 * CreatePage. Changes go through SendChange, which compares a failure with the refusals that the
 * operation lists. The two sides meet in IsRefusal: a failure text that is a JSON object counts as
 * the server's own answer, unless it carries the code reserved here for replies that could not be
 * converted.
 */
#include "social/clans/server/ClanRequests.h"

#include "engine/base/Strings.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/Send.h"
#include "social/clans/history/ClanHistory.h"
#include "social/clans/server/ClanDataAdapter.h"

namespace dezaz::social::clans {

namespace {

using enum ClanOutcome;
using server::Link;

// Written by ReadRecord and looked for by IsRefusal. The text around it is a JSON object like a
// real refusal, so without the reserved code the two could not be told apart.
constexpr std::string_view unreadableReplyCode = "unreadable_reply";

struct ClanDocument {
    explicit ClanDocument(const JsonNode& node) : body(node) {}
    JsonNode body;
};
// For changes whose reply body nobody needs. SendChange then leaves the result's reply as it was
// constructed.
struct UnreadReply {};

template <class Reply>
struct ClanRequest final : server::GeneralPurposeMainServerRequest<Reply> {
    using Base = server::GeneralPurposeMainServerRequest<Reply>;
    // The choice between GET and POST hangs on whether a body is passed, so a change with nothing
    // to say still has to pass an empty object.
    explicit ClanRequest(const std::string& path) : Base(Base::Get("/v1/api/clan/" + path)) {}
    ClanRequest(const std::string& path, JsonNode body) : Base(Base::Post("/v1/api/clan/" + path, std::move(body))) {}
};

// The path is taken by value because callers pass temporaries, and the coroutine's own copy
// outlives them while it waits.
template <class Record>
Task<Result<Record>> ReadRecord(std::string path, Record (*read)(const JsonNode&)) {
    // Held here beyond the sending, because the status is read from the request after the reply
    // has come.
    const auto request = std::make_shared<ClanRequest<ClanDocument>>(path);
    const auto reply = co_await server::Send(request);
    // A server in trouble has not said no, whatever its body looks like.
    if (request->GetLastStatus() >= 500) co_return Failure{Format("status {}", request->GetLastStatus())};
    // Handed on with its own text, so that callers can put it to IsRefusal.
    if (!reply) co_return reply.GetFailure();
    try {
        co_return read(reply->body);
    } catch (const Error&) {
        co_return Failure{JsonNode{{"code", unreadableReplyCode}}.Dump()};
    }
}

// The item reader is a template argument rather than a parameter, so that CreatePage<Clan,
// CreateClan> is a plain function of one node and fits the pointer that ReadRecord takes.
template <class Item, auto readItem>
PaginatedData<Item> CreatePage(const JsonNode& reply) {
    Expect(reply["results"].IsArray(), "The page has no results");
    PaginatedData<Item> page{.nextPage = ExtractNextPageNumber(reply["next"].AsString()),
                             .total = reply["count"].AsInt()};
    for (const JsonNode& record : reply["results"].Items()) {
        // The optional lets a reader return either an item or nothing. Records that give nothing
        // are skipped, so a page can hold fewer items than the server sent while its total stays
        // the server's count.
        if (std::optional<Item> item = readItem(record)) page.items.push_back(std::move(*item));
    }
    return page;
}

struct KnownRefusal {
    // Empty ones match anything.
    std::string_view code;
    ClanOutcome outcome;
    // Last, so that rows can leave it out. Needed where the server gives one code for several
    // reasons.
    std::string_view detail = {};
};
using KnownRefusals = std::vector<KnownRefusal>;

constexpr KnownRefusal tooPoor{"insufficient_funds", NotEnoughCreditError};
constexpr KnownRefusal alreadyInClan{"in_another_clan", AlreadyHasClanError};
constexpr KnownRefusal accessDenied{"access_denied", PlayerPermissionDeniedError};
constexpr KnownRefusal invalidLength{"invalid_length", RequesterFailureError};

// Looks for a complaint about a typed field first, then for the first row that matches. Anything
// else, a server that was not reached included, gives the default ClanResult.
ClanResult ResultOfFailure(const std::string& text, const KnownRefusals& refusals) {
    if (!IsRefusal(text)) return {};
    // IsRefusal has just parsed the same text, so there is a value to take.
    const JsonNode body = *JsonNode::Parse(text);
    // A complaint about what was typed says more than any code.
    for (const auto& [field, complaints] : body.Members()) {
        const bool isTyped = EqualsIgnoringCase(field, "name") || EqualsIgnoringCase(field, "tag");
        if (isTyped && !complaints.Items().empty())
            return {RequesterFailureError, complaints.Items().front().AsString()};
    }
    const std::string& detail = body["detail"].AsString();
    for (const KnownRefusal& known : refusals) {
        // Order counts, since the first match wins. On accepting a request, "access_denied" with
        // "not_owner" passes over the "clan_is_full" row, whose detail differs, and ends at
        // PlayerPermissionDeniedError.
        if (!known.code.empty() && known.code != body["code"].AsString()) continue;
        if (known.detail.empty() || known.detail == detail) return {known.outcome, detail};
    }
    return {};
}

// Path, refusals and body are copies for the coroutine to keep. The default body is an empty
// object, which makes the request a POST.
template <class Reply = UnreadReply>
ChangeTask SendChange(std::string path, KnownRefusals refusals = {}, JsonNode body = JsonNode::Object()) {
    const auto reply = co_await server::Send<ClanRequest<Reply>>(path, body);
    RequesterResult result;
    if (!reply) {
        // Set even when no row matched: a failure holding the default ClanResult still makes the
        // result read as failed.
        result.failure = ResultOfFailure(reply.Message(), refusals);
    } else if constexpr (std::is_same_v<Reply, ClanDocument>) {
        result.reply = reply->body;
    }
    co_return result;
}

}  // namespace

Task<Result<JsonNode>> RequestToGetInventory() {
    // Naming JsonNode settles the pointer's type, which could not be deduced from a lambda.
    return ReadRecord<JsonNode>("inventory/", [](const JsonNode& reply) { return reply; });
}

Task<Result<Clan>> RequestToGetMyClan() {
    return ReadRecord("me/", CreateClan);
}

Task<Result<Clan>> RequestToGetOthersClan(int clanId) {
    return ReadRecord(Link("{}/", clanId), CreateClan);
}

Task<Result<ClanTag>> RequestGetPlayerTag() {
    return ReadRecord("tag/", CreateTag);
}

PageTask<Clan> RequestToGetSuggestedClans(int page) {
    return ReadRecord(Link("?page={}", page), CreatePage<Clan, CreateClan>);
}

PageTask<Clan> RequestToGetSearchedClans(const std::string& query, int page) {
    return ReadRecord(Link("?search={}&page={}", query, page), CreatePage<Clan, CreateClan>);
}

PageTask<ClanTag> RequestToGetReleasedTags(const std::string& query, int page) {
    return ReadRecord(Link("tag/released/?search={}&page={}", query, page), CreatePage<ClanTag, CreateTag>);
}

PageTask<Member> RequestToGetClanMembers() {
    return ReadRecord("member/", CreatePage<Member, CreateMember>);
}

PageTask<ClanJoinRequest> RequestToGetClanJoinRequests(int page) {
    return ReadRecord(Link("requests/?page={}", page), CreatePage<ClanJoinRequest, CreateJoinRequest>);
}

PageTask<ClanAction> RequestToGetClanActionsHistory(int page) {
    return ReadRecord(Link("notifications/?page={}", page), CreatePage<ClanAction, CreateClanAction>);
}

// "status 503" is no refusal, as it is not JSON. An object without a code is one, which complaints
// about a typed field depend on.
bool IsRefusal(std::string_view failureText) {
    const Result<JsonNode> body = JsonNode::Parse(failureText);
    return body && body->IsObject() && (*body)["code"].AsString() != unreadableReplyCode;
}

ChangeTask RequestToCreateClan(const std::string& name, ClanMemberAdditionPolicy policy) {
    return SendChange<ClanDocument>("", {invalidLength, tooPoor, alreadyInClan},
                                    {{"clan_type", 1},
                                     {"name", name},
                                     {"description", ""},
                                     {"min_xp", 0},
                                     {"clan_join_state", JoinStateOf(policy)}});
}

ChangeTask RequestToEditClanName(int clanId, const std::string& newName) {
    return SendChange(Link("{}/change_name/", clanId),
                      {tooPoor, invalidLength, {"invalid_name", RequesterFailureError}}, {{"new_name", newName}});
}

ChangeTask RequestToChangeMemberAdditionPolicy(int clanId, ClanMemberAdditionPolicy policy) {
    return SendChange(Link("{}/change_join_state/", clanId), {}, {{"new_state", JoinStateOf(policy)}});
}

// The caller knows the asset's id, but the server wants the id of the inventory entry that holds
// it, so this takes two requests. An inventory that could not be read counts as an empty one.
ChangeTask RequestToChangeClanCosmetics(int assetId) {
    const JsonNode inventory = (co_await RequestToGetInventory()).ValueOr({});
    for (const JsonNode& entry : inventory.Items()) {
        if (entry["asset"]["id"].AsInt() != assetId) continue;
        const ChangeTask selection = SendChange(Link("inventory/{}/set/", entry["id"].AsInt()));
        co_return co_await selection;
    }
    // The ClanResult is passed on purpose: a RequesterResult without one would read as success.
    co_return RequesterResult{ClanResult()};
}

ChangeTask RequestToDisbandClan(int clanId) {
    return SendChange(Link("{}/disband/", clanId));
}

ChangeTask RequestToJoinClan(int clanId) {
    return SendChange(Link("{}/join/", clanId), {alreadyInClan, {"clan_is_full", ClanIsFullError}});
}

ChangeTask RequestToCreateJoinRequest(int clanId) {
    // Being in a clan already has another code here than when joining, so the shared row would not
    // match.
    return SendChange(Link("{}/join_request/", clanId),
                      {{"already_in_clan", AlreadyHasClanError}, {"not_accepting_request", ClanIsFullError}});
}

ChangeTask RequestToLeaveClan(int clanId) {
    return SendChange(Link("{}/leave/", clanId),
                      {{"owner_of_clan", LeaderLeaveError}, {"last_member", LastMemberInClanError}});
}

ChangeTask RequestToKickMember(int membershipId) {
    // The empty code matches whatever refusal comes, but a server that was not reached still gives
    // the default ClanResult, as that is decided before the rows are read.
    return SendChange(Link("member/{}/kick/", membershipId), {KnownRefusal{"", PlayerPermissionDeniedError}});
}

ChangeTask RequestToTransferOwnership(int clanId, int membershipId) {
    return SendChange(Link("{}/transfer_ownership/", clanId), {}, {{"new_owner", membershipId}});
}

ChangeTask RequestToAcceptJoinRequest(int requestId) {
    // The three rows share a code and differ in the detail alone.
    return SendChange<ClanDocument>(Link("requests/{}/accept/", requestId),
                                    {{"access_denied", ClanIsFullError, "clan_is_full"},
                                     {"access_denied", PlayerPermissionDeniedError, "not_owner"},
                                     {"access_denied", OtherUserAlreadyHasClanError, "in_another_clan"}});
}

ChangeTask RequestToDeclineJoinRequest(int requestId) {
    return SendChange(Link("requests/{}/decline/", requestId), {accessDenied});
}

ChangeTask RequestToSubmitTag(int tagTypeId, const std::string& name) {
    return SendChange<ClanDocument>(
        "tag/buy/", {{"not_owner", PlayerPermissionDeniedError}, {"already_has_tag", AlreadyHasTagError}, tooPoor},
        {{"tag_type", tagTypeId}, {"tag", ToUpper(name)}});
}

ChangeTask RequestToExtendTag(int tagId, int extensionId) {
    return SendChange(Link("tag/{}/extend/", tagId), {{"extension_overflow", TagExtensionExceededError}, tooPoor},
                      {{"extension_type", extensionId}});
}

ChangeTask RequestToRenewTag(int tagId, int extensionId) {
    return SendChange(Link("tag/{}/renew/", tagId), {tooPoor}, {{"extension_type", extensionId}});
}

ChangeTask RequestToRelinquishTag(int tagId) {
    return SendChange(Link("tag/{}/relinquish/", tagId), {accessDenied});
}

ChangeTask RequestToChangeTagAppearance(bool isTagHidden) {
    return SendChange("member/change_tag_status/", {}, {{"new_status", isTagHidden ? "hidden" : "show"}});
}

}  // namespace dezaz::social::clans
