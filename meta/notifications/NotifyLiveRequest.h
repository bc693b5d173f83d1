/*
 * Fetches the packages that the server announces and turns the JSON into two lists of badges, one
 * for shop packages and one for advance offers, which LiveNotifyResponseCache compares with what
 * was seen.
 */
#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

// A package that the server calls new. A higher version makes a seen one new again.
struct NotifyLivePackageBadge {
    explicit NotifyLivePackageBadge(const JsonNode& node)
        : ObjectId(server::GetInt(node, "object_id")),
          ScheduledAt(DateTime::Parse(node["scheduled_at"].AsString())),
          Version(server::GetInt(node, "version")) {}

    int ObjectId;
    // Optional, as the text may not yield a date; whether a package counts as seen depends on
    // Version alone.
    std::optional<DateTime> ScheduledAt;
    int Version;
};

struct NotifyLiveResponse {
    using Badges = std::vector<NotifyLivePackageBadge>;

    // The default node gives two empty lists, which is how LiveNotifyResponseCache::Clear resets
    // its response.
    explicit NotifyLiveResponse(const JsonNode& node = {})
        : ShopPackages(ParsePackageList(node["shop_package"])),
          AdvanceOfferShopPackages(ParsePackageList(node["advance_offer_shop_package"])) {}

    static Badges ParsePackageList(const JsonNode& list) { return {list.Items().begin(), list.Items().end()}; }

    Badges ShopPackages;
    Badges AdvanceOfferShopPackages;
};

struct NotifyLiveRequest final : server::GeneralPurposeMainServerRequest<NotifyLiveResponse> {
    NotifyLiveRequest() : GeneralPurposeMainServerRequest(Get("/api/notify/live/")) { SetHandleError(false); }
};

}  // namespace dezaz::meta
