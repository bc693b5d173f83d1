/*
 * Reads banners from JSON records and applies the player's reaction to them. ReadBannerCore takes
 * the fields shared by a banner and the one it answers; ConvertToSupportBannerModel adds links,
 * reactions and the answered banner, and the page version collects the results that are not null.
 * Blank names, mottos and links become empty on the way, which the model treats as not shown.
 */
#include "meta/supporters/model/SupportBannerModel.h"

#include <algorithm>

#include "data/user/profile/ProfileThemeReader.h"
#include "engine/base/Strings.h"
#include "meta/supporters/model/SocialNetworks.h"

namespace dezaz::meta {
namespace {

std::string UnlessBlank(const JsonNode& text) {
    return IsBlank(text.AsString()) ? "" : text.AsString();
}

// What a banner and the banner it answers have in common.
SharedBanner ReadBannerCore(const JsonNode& record) {
    if (!record["id"].IsInteger()) return nullptr;
    const auto banner = std::make_shared<SupportBannerModel>();
    banner->id = record["id"].AsInt();
    banner->motto = UnlessBlank(record["message"]);
    banner->supportType = UnlessBlank(record["support_type"]);
    banner->purchaseType = UnlessBlank(record["reason"]);
    banner->submitTime = DateTime::Parse(record["approval_date"].AsString());
    banner->supporter = ReadBannerPlayer(record["player"]);
    banner->mentioned = ReadBannerPlayer(record["mentioned_user"]);
    if (banner->mentioned) banner->relationType = UnlessBlank(record["mention_type"]);
    return banner;
}

SupportReactions ReadReactions(const JsonNode& record) {
    SupportReactions reactions{.MySelectedReactionSlug = record["my_reaction"].AsString()};
    for (const auto& [slug, count] : record["reactions"].Members()) {
        // Dropping counts below 1 keeps Amount positive, which SetMine relies on: it erases an
        // entry when its count reaches exactly 0.
        if (count.AsInt() > 0) reactions.ReactionsData.push_back({slug, count.AsInt()});
    }
    // The largest count comes first. Equal counts have no fixed order, as this sort is not stable.
    std::ranges::sort(reactions.ReactionsData, std::greater(), &ReactionData::Amount);
    return reactions;
}

}  // namespace

// The old reaction is withdrawn first, so choosing the same slug again leaves its count as it was:
// 3, then 2, then 3. At a count of 1 the entry is erased and appended at the end; the list is not
// sorted anew.
void SupportReactions::SetMine(const std::string& slug) {
    const auto old = std::ranges::find(ReactionsData, MySelectedReactionSlug, &ReactionData::ReactionSlug);
    if (old != ReactionsData.end() && --old->Amount == 0) ReactionsData.erase(old);
    MySelectedReactionSlug = slug;
    if (slug.empty()) return;
    const auto given = std::ranges::find(ReactionsData, slug, &ReactionData::ReactionSlug);
    if (given == ReactionsData.end()) {
        ReactionsData.push_back({slug, 1});
    } else if (given->Amount < INT32_MAX) {
        ++given->Amount;
    }
}

std::optional<BannerPlayer> ReadBannerPlayer(const JsonNode& profile) {
    if (!profile.IsObject()) return std::nullopt;
    // The avatar may come as text or as a number: "3" is parsed, and a node whose text does not
    // parse is read as an integer.
    const JsonNode& avatar = profile["avatar"]["current"];
    return BannerPlayer{.userId = profile["id"].AsInt(),
                        .avatarId = ParseInt(avatar.AsString()).value_or(avatar.AsInt()),
                        .name = UnlessBlank(profile["profile_name"]),
                        .profileTheme = data::ProfileThemeReader::ReadThemeNameFrom(profile),
                        .organizationId = profile["velkor_id"].AsString(),
                        .clanTag = UnlessBlank(profile["clan"]["tag"]),
                        .isClanOwner = profile["clan"]["role"].AsString() == "owner"};
}

SharedBanner ConvertToSupportBannerModel(const JsonNode& record) {
    const SharedBanner banner = ReadBannerCore(record);
    if (!banner) return nullptr;
    for (const SocialNetwork& network : socialNetworks) {
        const std::string link = UnlessBlank(record[network.wireKey]);
        if (!link.empty()) banner->socials.push_back({network.type, link});
    }
    banner->reactions = ReadReactions(record);
    // Uses the core reader, so the answered banner has no links, no reactions and no further
    // answer, and the nesting ends after one level. Without an integer id in reply_to the result
    // is null.
    banner->repliedSupport = ReadBannerCore(record["reply_to"]);
    if (banner->repliedSupport && banner->repliedSupport->supporter) banner->repliedSupport->supporter->clanTag.clear();
    return banner;
}

std::vector<SharedBanner> ConvertToSupportBannerModels(const JsonNode& page) {
    std::vector<SharedBanner> banners;
    for (const JsonNode& record : page["results"].Items()) {
        if (SharedBanner banner = ConvertToSupportBannerModel(record)) banners.push_back(std::move(banner));
    }
    return banners;
}

}  // namespace dezaz::meta
