/*
 * Turns the client's supporter calls into server requests, and the replies into banner models,
 * players or a plain yes or no. Reads go through Ask, which gives a null node on failure, and
 * writes through Tell, which only reports whether a reply came. Submitting and cancelling share
 * Dispose, which looks at the unused list after a failure.
 */
#include "meta/supporters/server/SupporterRequests.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "meta/supporters/model/SocialNetworks.h"
#include "server/request/GeneralRequest.h"
#include "server/request/Send.h"

namespace dezaz::meta {
namespace {

using server::Link;

struct SupporterQuery final : server::GeneralPurposeMainServerRequest<server::GeneralResponse> {
    explicit SupporterQuery(std::string link) : GeneralPurposeMainServerRequest(Get(std::move(link))) {}
};

struct SupporterCommand final : server::GeneralPurposeMainServerRequest<> {
    SupporterCommand(std::string link, JsonNode body)
        : GeneralPurposeMainServerRequest(Post(std::move(link), std::move(body))) {}
};

// The link is taken by value so that the coroutine owns it for the whole wait.
Task<JsonNode> Ask(std::string link) {
    const auto reply = co_await server::Send<SupporterQuery>(link);
    co_return reply ? reply->response : JsonNode();
}

Task<bool> Tell(std::string link, JsonNode body = JsonNode::Object()) {
    const auto reply = co_await server::Send<SupporterCommand>(link, body);
    co_return static_cast<bool>(reply);
}

// Submits a banner that is still to be written, or gives it up. Perhaps only the reply was lost: then the banner has
// left the list, and every further try would be refused.
Task<bool> Dispose(int supportId, std::string_view action, JsonNode body) {
    const std::string unused = "/api/advance_supporter/unused/";
    if (co_await Tell(Format("{}{}/{}/", unused, supportId, action), std::move(body))) co_return true;
    const JsonNode page = co_await Ask(unused);
    const std::vector<SharedBanner> left = ConvertToSupportBannerModels(page);
    const bool isLeft = FindIf(left, [supportId](const SharedBanner& banner) { return banner->id == supportId; });
    // Absence proves success only on a complete list: the list must have been read, and must have
    // no next page where the banner might still be. If either condition fails, the answer is
    // false.
    co_return page.IsObject() && page["next"].IsNull() && !isLeft;
}

}  // namespace

Task<JsonNode> RequestSupportBaseData(std::string name) {
    return Ask("/api/advance_supporter/" + name);
}

Task<BannerPage> RequestBanners(SupportBannerSection section, int page) {
    const JsonNode reply =
        co_await Ask(Link("/api/advance_supporter/?page={}&&tier_gte={}", page, static_cast<int>(section)));
    // A reply that is no object counts as failed, which keeps a lost request apart from an empty
    // list.
    co_return BannerPage{ConvertToSupportBannerModels(reply), !reply["next"].IsNull(), !reply.IsObject()};
}

Task<SharedBanner> RequestBanner(int supportId) {
    co_return ConvertToSupportBannerModel(co_await Ask(Link("/api/advance_supporter/{}/", supportId)));
}

Task<std::vector<SharedBanner>> RequestUnusedBanners(std::string query) {
    co_return ConvertToSupportBannerModels(co_await Ask("/api/advance_supporter/unused/" + query));
}

Task<std::optional<BannerPlayer>> RequestBannerPlayer(std::string playerId) {
    co_return ReadBannerPlayer(co_await Ask(Link("/api/player/{}/", playerId)));
}

// An id without any character but dots gives nothing and sends no request; that includes the empty
// id.
Task<std::optional<BannerPlayer>> RequestBannerPlayerByPublicId(std::string publicId) {
    // Escaping leaves dots, and a segment of dots would climb the path.
    if (publicId.find_first_not_of('.') == std::string::npos) co_return std::nullopt;
    co_return ReadBannerPlayer(co_await Ask(Link("/api/player/retrieve_by_velkor_id/{}/", publicId)));
}

Task<bool> RequestToSubmitSupport(SubmitSupporterDto form) {
    JsonNode body{{"message", form.Message}, {"visible", true}};
    for (const SocialMediaDto& handle : form.handles) {
        const std::string link = WebAddressOf(handle);
        // Handles that yield no address are left out of the body.
        if (!link.empty()) body.Set(NetworkOf(handle.Type).wireKey, link);
    }
    if (!IsBlank(form.ReplyTo)) body.Set("reply_to", form.ReplyTo);
    // A mention needs both its kind and its user; with only one of them neither is sent, and the
    // banner goes out without a mention.
    if (!IsBlank(form.MentionType) && !IsBlank(form.MentionedUser)) {
        body.Set("mention_type", form.MentionType);
        body.Set("mentioned_user", form.MentionedUser);
    }
    return Dispose(form.SupportId, "submit_supporter", std::move(body));
}

Task<bool> RequestToCancelSupport(int supportId) {
    return Dispose(supportId, "cancel_supporter", JsonNode::Object());
}

Task<bool> RequestToReact(int supportId, std::string slug) {
    if (slug.empty()) return Tell(Link("/api/advance_supporter/{}/remove_reaction/", supportId));
    return Tell(Link("/api/advance_supporter/{}/react/{}/", supportId, slug));
}

}  // namespace dezaz::meta
