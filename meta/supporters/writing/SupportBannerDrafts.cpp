/*
 * Turns support banners into JSON and back, and keeps the drafts together as one JSON array in a
 * single stored text field. WriteDraft flattens a banner into a list of typed attributes, and
 * ReadDraft rebuilds it by looking each attribute up by type, so a change to one has to be
 * mirrored in the other. Nothing is cached in memory: a lookup parses the whole text, and saving
 * or removing a draft parses it, rebuilds the array and stores it again.
 */
#include "meta/supporters/writing/SupportBannerDrafts.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "meta/supporters/model/SocialNetworks.h"

namespace dezaz::meta {
namespace {

// A stored banner is a list of attributes, each of which names its kind in this form.
constexpr std::string_view attributePrefix = "Features.AdvanceSupporter.Runtime.InterfaceAdapter.Model.Attributes.";
constexpr std::string_view attributeSuffix = "Attribute, AdvanceSupporter.Runtime.InterfaceAdapter";

// The reader compares this whole string, so a changed prefix, suffix or kind makes drafts that are
// already stored unreadable.
std::string StoredTypeOf(std::string_view kind) {
    return std::string(attributePrefix).append(kind).append(attributeSuffix);
}

// Optional parts are written only when they are present, so a missing attribute stands for an
// empty value. A replied banner is nested whole, by recursion.
JsonNode WriteDraft(const SupportBannerModel& banner) {
    JsonNode attributes = JsonNode::Array();
    // Puts the type and the fields side by side in one flat object: a motto "Hi" becomes an object
    // with the two members "$type" and "Motto".
    const auto add = [&](std::string_view kind, const JsonNode& fields) {
        JsonNode& attribute = attributes.Add({{"$type", StoredTypeOf(kind)}});
        for (const auto& [key, value] : fields.Members()) attribute.Set(key, value);
    };
    if (!banner.motto.empty()) add("SupportMotto", {{"Motto", banner.motto}});
    // Starts as a plain node and becomes an array with the first Add, which is why the IsArray
    // test below skips a banner without socials.
    JsonNode socials;
    for (const SocialMediaDto& social : banner.socials)
        socials.Add({{"Type", static_cast<int>(social.Type)}, {"Link", social.Link}});
    if (socials.IsArray()) add("SupporterSocialMedia", {{"SocialsData", socials}});
    // The relation type is stored only along with a mentioned player.
    if (const auto& player = banner.mentioned) {
        add("MentionedPlayerRelation", {{"RelationType", banner.relationType}});
        add("MentionedPlayerUsername", {{"Username", player->name}, {"UserId", player->userId}});
        add("MentionedPlayerAvatar",
            {{"UserId", player->userId}, {"AvatarId", player->avatarId}, {"OrganizationId", player->organizationId}});
    }
    if (banner.repliedSupport) add("RepliedSupport", {{"RepliedSupport", WriteDraft(*banner.repliedSupport)}});
    if (const auto& player = banner.supporter) {
        add("SupporterName", {{"Name", player->name}, {"ProfileTheme", player->profileTheme}});
        add("SupporterAvatar", {{"UserId", player->userId}, {"AvatarId", player->avatarId}});
        if (!player->clanTag.empty()) add("SupporterTag", {{"Tag", player->clanTag}, {"IsOwner", player->isClanOwner}});
    }
    if (banner.submitTime) add("SupportSubmitTime", {{"SubmitTime", banner.submitTime->ToIso()}});
    if (!banner.supportType.empty()) add("SupportType", {{"SupportType", banner.supportType}});
    if (!banner.purchaseType.empty()) add("SupportPurchaseType", {{"PurchaseType", banner.purchaseType}});
    // Written unconditionally, as ReadDraft turns down a banner without an integer id.
    add("SupportId", {{"Id", banner.id}});
    add("SupportReport", JsonNode::Object());
    return {{"attributes", attributes}};
}

// Returns null for a node without an integer id. That also ends the recursion: a banner that
// replies to nothing yields an empty node here, and so a null repliedSupport.
SharedBanner ReadDraft(const JsonNode& stored) {
    // Finds the first attribute of a kind, so a duplicate further on is ignored. An absent kind
    // gives an empty node, which lets the lookups below chain without a check of their own.
    const auto get = [&](std::string_view kind) {
        for (const JsonNode& attribute : stored["attributes"].Items()) {
            if (attribute["$type"].AsString() == StoredTypeOf(kind)) return attribute;
        }
        return JsonNode();
    };
    if (!get("SupportId")["Id"].IsInteger()) return nullptr;
    const auto banner = std::make_shared<SupportBannerModel>();
    banner->id = get("SupportId")["Id"].AsInt();
    banner->motto = get("SupportMotto")["Motto"].AsString();
    banner->supportType = get("SupportType")["SupportType"].AsString();
    banner->purchaseType = get("SupportPurchaseType")["PurchaseType"].AsString();
    banner->relationType = get("MentionedPlayerRelation")["RelationType"].AsString();
    banner->submitTime = DateTime::Parse(get("SupportSubmitTime")["SubmitTime"].AsString());
    banner->repliedSupport = ReadDraft(get("RepliedSupport")["RepliedSupport"]);
    const JsonNode socials = get("SupporterSocialMedia")["SocialsData"], tag = get("SupporterTag");
    for (const JsonNode& social : socials.Items()) {
        // The stored number is the enum value and serves as an index into socialNetworks, so the
        // order of that table must agree with the enum. A missing type becomes -1 and is skipped,
        // as is a number past the end.
        const int type = social["Type"].AsInt(-1);
        if (type >= 0 && type < std::ssize(socialNetworks))
            banner->socials.push_back({socialNetworks[type].type, social["Link"].AsString()});
    }
    // The avatar attribute decides whether there is a supporter at all; name, theme and tag only
    // fill in the rest.
    if (const JsonNode avatar = get("SupporterAvatar"); avatar.IsObject()) {
        banner->supporter = BannerPlayer{.userId = avatar["UserId"].AsInt(),
                                         .avatarId = avatar["AvatarId"].AsInt(),
                                         .name = get("SupporterName")["Name"].AsString(),
                                         .profileTheme = get("SupporterName")["ProfileTheme"].AsString(),
                                         .clanTag = tag["Tag"].AsString(),
                                         .isClanOwner = tag["IsOwner"].AsBool()};
    }
    if (const JsonNode avatar = get("MentionedPlayerAvatar"); avatar.IsObject()) {
        banner->mentioned = BannerPlayer{.userId = avatar["UserId"].AsInt(),
                                         .avatarId = avatar["AvatarId"].AsInt(),
                                         .name = get("MentionedPlayerUsername")["Username"].AsString(),
                                         .organizationId = avatar["OrganizationId"].AsString()};
    }
    return banner;
}

// Parses the field anew on each call, so the banners returned are fresh copies, and a change to
// one is not stored until it is passed to CacheSupportBannerData.
std::vector<SharedBanner> StoredDrafts() {
    return ReadBannerDrafts(data::Field<data::DraftedSupportBannersData>().value);
}

// The other drafts go through a read and a write, so an entry that ReadDraft rejects is gone from
// the field after the next save or removal.
JsonNode DraftsWithout(int supportId) {
    JsonNode stored = JsonNode::Array();
    for (const SharedBanner& other : StoredDrafts()) {
        if (other->id != supportId) stored.Add(WriteDraft(*other));
    }
    return stored;
}

}  // namespace

std::vector<SharedBanner> ReadBannerDrafts(std::string_view text) {
    std::vector<SharedBanner> drafts;
    const Result<JsonNode> stored = JsonNode::Parse(text);
    if (!stored) return drafts;
    for (const JsonNode& item : stored->Items()) {
        if (SharedBanner draft = ReadDraft(item)) drafts.push_back(std::move(draft));
    }
    return drafts;
}

SharedBanner RetrieveSupportBannerFromCache(int supportId) {
    for (const SharedBanner& draft : StoredDrafts()) {
        if (draft->id == supportId) return draft;
    }
    return nullptr;
}

// Replaces the draft with the same id and puts the new one last: with drafts 3, 5 and 8 stored,
// saving 5 leaves 3, 8, 5.
void CacheSupportBannerData(const SupportBannerModel& draft) {
    JsonNode stored = DraftsWithout(draft.id);
    stored.Add(WriteDraft(draft));
    data::Field<data::DraftedSupportBannersData>().SetValue(stored.Dump());
}

void RemoveSupportBannerFromCache(int supportId) {
    // Without such a draft the field is left untouched rather than written again.
    if (!RetrieveSupportBannerFromCache(supportId)) return;
    data::Field<data::DraftedSupportBannersData>().SetValue(DraftsWithout(supportId).Dump());
}

}  // namespace dezaz::meta
