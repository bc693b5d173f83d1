/*
 * Builds the post of a support package and turns replies into rows. ReadSupportPackage maps one
 * JSON package to a row, for the list replies and for the player's own package alike; the derived
 * replies then adjust what their base constructor has read. SupportPackageBody goes the other way,
 * from a row to the body of the post.
 */
#include "meta/supporters/older/SupportPackageRequests.h"

#include "data/user/profile/ProfileThemeReader.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {
namespace {

using server::GetString;

SupporterRowData ReadSupportPackage(const JsonNode& package, int packageId) {
    const JsonNode& player = package["player"];
    return {.name = GetString(player, "profile_name"),
            .userId = server::GetInt(player, "id"),
            .motto = GetString(package, "message"),
            .time = GetString(package, "approval_date"),
            .telegramId = GetString(package, "telegram_link"),
            .instagramId = GetString(package, "instagram_link"),
            .rubikaId = GetString(package, "rubika_link"),
            .avatarId = GetString(player["avatar"], "current"),
            .ClanDigstedDto = data::ClanDigstedDTO::OfPlayer(player),
            .type = GetString(package, "reason"),
            .packageId = packageId,
            .profileTheme = data::ProfileThemeReader::ReadThemeNameFrom(player)};
}

JsonNode SupportPackageBody(const SupporterRowData& row, bool visible) {
    JsonNode body;
    for (const auto& [key, text] : {std::pair{"message", row.motto},
                                    {"telegram_link", row.telegramId},
                                    {"instagram_link", row.instagramId},
                                    {"rubika_link", row.rubikaId}}) {
        // Empty texts are left out of the body, while visible is sent in both cases.
        if (!text.empty()) body.Set(key, text);
    }
    body.Set("visible", visible);
    return body;
}

}  // namespace

GetSupportersDataResponseData::GetSupportersDataResponseData(const JsonNode& reply) {
    // Rows of a list carry -1 as their package id; the id needed for posting is read in
    // GetSelfSupporterResponseData.
    constexpr int unknownPackage = -1;
    Expect(reply.IsArray(), "The supporters are no list");
    for (const JsonNode& package : reply.Items())
        supporterRowDatas.push_back(ReadSupportPackage(package, unknownPackage));
}

GetSpecificSupporterDataResponseData::GetSpecificSupporterDataResponseData(const JsonNode& reply)
    : GetSupportersDataResponseData(reply) {
    for (SupporterRowData& row : supporterRowDatas) row.type = row.profileTheme = "";
}

GetSelfSupporterResponseData::GetSelfSupporterResponseData(const JsonNode& reply) {
    for (const JsonNode& package : reply.Items()) {
        // A later unused package overwrites an earlier one: with 4 used and 5 and 6 unused, the
        // row is that of 6. If none is unused, the row keeps its defaults.
        if (server::GetBoolean(package, "used")) continue;
        thisPlayerSupporterSingleRowData = ReadSupportPackage(package, server::GetInt(package, "id"));
        // Needed because ReadSupportPackage leaves isUsed at its default, which counts as used.
        thisPlayerSupporterSingleRowData.isUsed = false;
    }
}

PostSupporterDataResponseData::PostSupporterDataResponseData(const JsonNode& reply)
    : GetSelfSupporterResponseData(reply) {
    // Comes after the base constructor, which marks the row as unused when the reply says so.
    thisPlayerSupporterSingleRowData.isUsed = true;
    thisPlayerSupporterSingleRowData.profileTheme.clear();
}

PostSupporterDataRequest::PostSupporterDataRequest(int packageId, const SupporterRowData& supporterRowData,
                                                   bool visible)
    : GeneralPurposeMainServerRequest(
          Post(server::Link("/api/supporter/{}/use/", packageId), SupportPackageBody(supporterRowData, visible))) {}

}  // namespace dezaz::meta
