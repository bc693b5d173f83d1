/*
 * Plays the server's part for supporter banners in a test world, from granting and publishing to
 * listing, reactions and sample content. Banners live as JSON in the world's state; the handlers
 * find one there, check with Require who may do what, change it, and answer with a wire form built
 * for the reader. A banner starts unused, and Publish turns it into a visible one by giving it an
 * approval date. The newer paths and the older package paths work on the same store, so a change
 * made through one shows in the other.
 */
#include <algorithm>
#include <span>

#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "foundation/startup/standin/Configuration.h"
#include "meta/supporters/standin/Banners.h"
#include "standin/backend/Routes.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::standin {
namespace {

struct BannerTier {
    const char *slug, *name, *badge, *description;
    int tier, mottoLimit;
};

// TierOfBanner falls back on the last entry and the sample banners pick their tier by index, so
// the order of the entries matters.
constexpr BannerTier bannerTiers[] = {
    {"gold", "طلایی", "icons/medal-gold",
     "حامی طلایی در صفحهٔ اصلی، هنگام جستجوی بازی و در صفحهٔ حامی‌ها دیده می‌شود.",
     3, 140},
    {"silver", "نقره‌ای", "icons/medal-silver",
     "حامی نقره‌ای هنگام جستجوی بازی و در صفحهٔ حامی‌ها دیده می‌شود.",
     2, 100},
    {"normal", "معمولی", "icons/medal-bronze",
     "حامی معمولی در صفحهٔ حامی‌ها دیده می‌شود.", 1, 60},
};

// Each is also the name of its icon.
constexpr std::string_view bannerReactions[] = {"heart", "like", "fire", "smile", "party", "sad"};
constexpr std::string_view bannerRelations[] = {"heart", "handshake", "crown", "swords", "cake"};
// The samples take their links from the front of this list, so its order decides which links a
// sample with fewer than three gets.
constexpr const char* bannerLinkKeys[] = {"instagram_link", "telegram_link", "rubika_link"};
constexpr int bannerSeconds = 7 * 24 * 3600;

// One object keyed by the id as text. An entry with approval_date is published, one without it is
// unused; the checks below tell the two apart by that key.
JsonNode& Banners(World& world) {
    return world.State("supporters");
}

const BannerTier& TierOfBanner(const JsonNode& banner) {
    for (const BannerTier& tier : bannerTiers) {
        if (banner["support_type"].AsString() == tier.slug) return tier;
    }
    // A support_type that matches no slug is treated as the normal tier.
    return bannerTiers[2];
}

JsonNode IconList(World& world, std::span<const std::string_view> slugs) {
    JsonNode icons = JsonNode::Array();
    for (const std::string_view slug : slugs) {
        // The size is read before the icon is added, so ids start at 1.
        icons.Add({{"id", icons.Size() + 1},
                   {"name", slug},
                   {"slug", slug},
                   {"icon_url", world.MediaAddress(Format("icons/{}", slug))}});
    }
    return icons;
}

Reply ListSupportTypes(World& world, const Request&) {
    JsonNode types = JsonNode::Array();
    for (const BannerTier& tier : bannerTiers) {
        // Builds the picture's name from slug and part: gold and ribbon give
        // supporters/gold_ribbon.
        const auto picture = [&](const char* part) {
            return world.MediaAddress(Format("supporters/{}_{}", tier.slug, part));
        };
        const JsonNode compact{{"background", picture("background")},
                               {"reply_panel", picture("panel")},
                               {"mentioned_username_background", picture("plate")}};
        // The full style starts as a copy of the compact one and adds four pictures to it.
        JsonNode full = compact;
        full.Set("badge", world.MediaAddress(tier.badge));
        full.Set("purchase_type_ribbon", picture("ribbon"));
        full.Set("supporter_name_background", picture("plate"));
        full.Set("bottom_panel", picture("panel"));
        types.Add({{"id", tier.tier},
                   {"name", tier.name},
                   {"tier", tier.tier},
                   {"slug", tier.slug},
                   {"theme", {{"full_style", full}, {"compact_style", compact}}}});
    }
    return types;
}

Reply ReadSupportConfiguration(World& world, const Request&) {
    JsonNode config{{"info_description", "با حمایت از بازی، شعارت را به همهٔ بازیکنان نشان بده."},
                    {"purchase_types", {{"purchase", "خرید بسته"}, {"reward", "جایزه"}, {"honorary", "افتخاری"}}},
                    {"delay_between_main_menu_page_supports_rotation", 6},
                    {"delay_between_matchmaking_page_supports_rotation", 5},
                    {"is_reactions_active", true}};
    for (const BannerTier& tier : bannerTiers) {
        Child(config, "Infos")
            .Add({{"support_type", tier.slug},
                  {"image_url", world.MediaAddress(tier.badge)},
                  {"description", tier.description}});
        Child(config, "support_tiers").Set(ToText(tier.tier), tier.name);
        // Both maps are keyed by the tier number as text: gold gives "3" the limit 140, the same
        // number that Publish enforces.
        Child(config, "support_tiers_char_limit").Set(ToText(tier.tier), tier.mottoLimit);
    }
    return JsonNode{{"id", 1}, {"supporter_max_duration", bannerSeconds}, {"config", config}};
}

// The part that a banner shares with the banner it answers. It leaves out links, reactions and
// reply_to, so a chain of replies is followed for one step only.
JsonNode BannerCoreToWire(World& world, const JsonNode& banner) {
    JsonNode wire{{"player", world.players.PublicProfile(banner["owner"].AsInt())}};
    for (const char* key : {"id", "message", "reason", "support_type", "approval_date", "mention_type"})
        wire.Set(key, banner[key]);
    // Zero stands for no mention, and the key is then left out.
    if (const int mentioned = banner["mentioned"].AsInt())
        wire.Set("mentioned_user", world.players.PublicProfile(mentioned));
    return wire;
}

JsonNode BannerToWire(World& world, const JsonNode& banner, int readerId) {
    JsonNode wire = BannerCoreToWire(world, banner);
    for (const char* key : bannerLinkKeys) wire.Set(key, banner[key]);
    // If the answered banner is not found, the reply goes out without this key.
    if (const JsonNode* answered = Banners(world).Find(banner["reply_to"].AsString()))
        wire.Set("reply_to", BannerCoreToWire(world, *answered));
    // Counts start from a copy of the sample numbers, and each player's stored reaction adds one:
    // 1250 sample hearts and one real heart give 1251.
    JsonNode counts = banner["sampleReactions"];
    for (const auto& [player, slug] : banner["reactions"].Members())
        counts.Set(slug.AsString(), counts[slug.AsString()].AsInt() + 1);
    wire.Set("reactions", counts);
    wire.Set("my_reaction", banner["reactions"][ToText(readerId)]);
    return wire;
}

// An unused banner has no date and gets the default DateTime; RecentBanners relies on that value
// and has no other check for unused banners.
DateTime ApprovalOf(const JsonNode& banner) {
    return DateTime::Parse(banner["approval_date"].AsString()).value_or(DateTime());
}

// The newest first.
std::vector<JsonNode> RecentBanners(World& world, const Request& request) {
    std::vector<JsonNode> banners;
    for (const auto& [id, banner] : Banners(world).Members()) {
        // The limit is strict: a banner approved exactly 604800 seconds ago has already left the
        // list.
        const bool isRecent = ApprovalOf(banner).AddSeconds(bannerSeconds) > world.Now();
        if (isRecent && TierOfBanner(banner).tier >= request.NumberQuery("tier_gte"))
            banners.push_back(BannerToWire(world, banner, request.playerId));
    }
    // The sort reads approval_date from the wire form, so BannerCoreToWire must keep copying that
    // key. Banners with equal dates come in no fixed order.
    std::ranges::sort(banners, std::greater(), ApprovalOf);
    return banners;
}

Reply ListBanners(World& world, const Request& request) {
    // Pages hold ten, so the 25 samples fill two pages and half of a third when every tier is
    // asked for.
    return PageOf(world, request, RecentBanners(world, request), 10);
}

Reply ListUnusedBanners(World& world, const Request& request) {
    std::vector<JsonNode> banners;
    for (const auto& [id, banner] : Banners(world).Members()) {
        // Searching the raw query text lets a request name several reasons by repeating the
        // parameter; without the parameter every reason passes.
        const bool isAskedFor =
            !request.query.contains("reason") || Contains(request.queryText, "reason=" + banner["reason"].AsString());
        if (isAskedFor && banner["owner"].AsInt() == request.playerId && !banner.Contains("approval_date"))
            banners.push_back(BannerCoreToWire(world, banner));
    }
    return PageOf(world, request, banners, 100);
}

JsonNode& PublishedBanner(World& world, const Request& request) {
    JsonNode& banner = Found(Banners(world).Find(request.Parameter("id")));
    // An unused banner answers like one that does not exist, so it can be neither read nor reacted
    // to. Age is not checked: a banner that has left the list can still be opened.
    Require(banner.Contains("approval_date"), 404);
    return banner;
}

JsonNode& OwnUnusedBanner(World& world, const Request& request) {
    JsonNode& banner = Found(Banners(world).Find(request.Parameter("id")));
    // Another player's banner and one already published both give 404. That is why a repeated
    // submission is refused, even when the first one succeeded.
    Require(banner["owner"].AsInt() == request.playerId && !banner.Contains("approval_date"), 404);
    return banner;
}

Reply ReadBanner(World& world, const Request& request) {
    return BannerToWire(world, PublishedBanner(world, request), request.playerId);
}

// Each check comes before the first Set, so a refused form leaves the banner as it was, still
// unused.
void Publish(World& world, JsonNode& banner, const JsonNode& form) {
    // Length is counted in UTF-16 units and the limit itself is allowed. An emoji outside the
    // basic plane takes two units, so 70 of them fill a gold motto.
    Require(std::cmp_less_equal(Utf16Length(form["message"].AsString()), TierOfBanner(banner).mottoLimit), 400,
            "message_too_long");
    Require(!form.Contains("reply_to") || Banners(world)[form["reply_to"].AsString()].Contains("approval_date"), 400,
            "unknown_reply");
    if (form.Contains("mentioned_user")) {
        // The form names the player by public id, but the banner stores the internal id, which
        // BannerCoreToWire looks up later.
        const JsonNode* mentioned = world.players.FindBy("velkor_id", form["mentioned_user"].AsString());
        Require(mentioned && std::ranges::count(bannerRelations, form["mention_type"].AsString()), 400,
                "unknown_mention");
        banner.Set("mentioned", (*mentioned)["id"]);
    }
    for (const char* key : {"message", "reply_to", "mention_type"}) banner.Set(key, form[key]);
    for (const char* key : bannerLinkKeys) banner.Set(key, form[key]);
    // This key is what publishes the banner: from here on OwnUnusedBanner refuses it and
    // PublishedBanner finds it.
    banner.Set("approval_date", world.Now().ToIso());
}

Reply SubmitBanner(World& world, const Request& request) {
    JsonNode& banner = OwnUnusedBanner(world, request);
    Publish(world, banner, request.body);
    return BannerToWire(world, banner, request.playerId);
}

Reply CancelBanner(World& world, const Request& request) {
    // The entry is removed, not marked, so giving up cannot be undone and the id gives 404
    // afterwards.
    Banners(world).Remove(ToText(OwnUnusedBanner(world, request)["id"].AsInt()));
    return JsonNode::Object();
}

Reply ReactToBanner(World& world, const Request& request) {
    const std::string slug = request.Parameter("slug");
    Require(std::ranges::count(bannerReactions, slug) > 0, 404);
    // Keyed by player, so a second reaction replaces the first and a player counts once per
    // banner.
    Child(PublishedBanner(world, request), "reactions").Set(ToText(request.playerId), slug);
    return JsonNode::Object();
}

Reply RemoveBannerReaction(World& world, const Request& request) {
    Child(PublishedBanner(world, request), "reactions").Remove(ToText(request.playerId));
    return JsonNode::Object();
}

// The older paths call a banner a package, and know only the bare handles.
JsonNode AsPackage(JsonNode wire) {
    // Keeps what follows the last slash: a link ending in /player7 becomes player7, and a bare
    // handle without a slash stays as it is.
    for (const char* key : bannerLinkKeys) wire.Set(key, Split(wire[key].AsString(), "/").back());
    wire.Set("used", wire["approval_date"].IsString());
    return wire;
}

Reply ListPackages(World& world, const Request& request) {
    JsonNode packages = JsonNode::Array();
    // This path answers with the whole list as a plain array, without pages.
    for (const JsonNode& banner : RecentBanners(world, request)) packages.Add(AsPackage(banner));
    return packages;
}

// Only their owner sees the unused ones.
JsonNode PackagesOf(World& world, int ownerId, int readerId) {
    JsonNode packages = JsonNode::Array();
    for (const auto& [id, banner] : Banners(world).Members()) {
        if (banner["owner"].AsInt() == ownerId && (ownerId == readerId || banner.Contains("approval_date")))
            packages.Add(AsPackage(BannerToWire(world, banner, readerId)));
    }
    return packages;
}

Reply ListOwnPackages(World& world, const Request& request) {
    return PackagesOf(world, request.playerId, request.playerId);
}

Reply ListPackagesOfPlayer(World& world, const Request& request) {
    return PackagesOf(world, request.NumberParameter("id"), request.playerId);
}

Reply UsePackage(World& world, const Request& request) {
    // One older path does both jobs: visible publishes the package under the same checks as the
    // newer path, otherwise the package is given up.
    if (request.body["visible"].AsBool()) {
        Publish(world, OwnUnusedBanner(world, request), request.body);
    } else {
        CancelBanner(world, request);
    }
    // Listed after the change, so the reply already shows the package as used or no longer holds
    // it.
    return ListOwnPackages(world, request);
}

// Writes 25 published banners straight into the store, without the checks in Publish. Age falls
// from 24 to 0, so the last one made is the newest, and remainders of the age vary tier, motto,
// links and reactions in a repeatable way.
void PublishSampleBanners(World& world) {
    constexpr const char* mottos[] = {
        "شهر بیدار است؛ امشب کسی قسر در نمی‌رود!",
        "به افتخار بهترین هم‌تیمی دنیا",
        "",
        "یک عمر شهروند ساده بودم و هیچ‌کس باورم نکرد؛ یک شب نقش منفی گرفتم و همه پشتم ایستادند. از آن شب فهمیدم که این شهر را باید از نو ساخت.",
        "حرف آخر را رأی‌ها می‌زنند.",
        "تولدت مبارک رفیق!",
        "سکوت هم یک جور دفاع است."};
    int previousId = 0;
    for (int index = 0; index < 25; ++index) {
        const int age = 24 - index, kind = age % 7;
        // Kind 3 has the long motto, which fits only the gold limit. Age 10 would be silver by 10
        // % 3 = 1, but as 10 % 7 = 3 it becomes gold.
        const int id = GrantSupporterBanner(world, SamplePlayerId(age * 3), bannerTiers[kind == 3 ? 0 : age % 3].slug,
                                            age % 4 == 2 ? "reward" : "purchase");
        JsonNode& banner = Found(Banners(world).Find(ToText(id)));
        banner.Set("message", mottos[kind]);
        // Gaps widen with age: age 0 lies 60 seconds back, age 2 lies 3660, and age 24 lies
        // 518460, just over six days and so still inside the seven that are listed.
        banner.Set("approval_date", world.Now().AddSeconds(-60 - 900 * age * age).ToIso());
        // Age 7 gets 7 % 5 * 7 = 14 hearts, 9 % 3 * 4 = 0 fires and 3 likes.
        banner.Set("sampleReactions",
                   {{"heart", age == 0 ? 1250 : age % 5 * 7}, {"fire", (age + 2) % 3 * 4}, {"like", age % 4}});
        if (kind == 1 || kind == 5) {
            banner.Set("mentioned", SamplePlayerId(age + 1));
            banner.Set("mention_type", kind == 1 ? "handshake" : "cake");
        }
        // The first round has age 24 and kind 3, so previousId is no longer 0 when the first reply
        // is made at age 21.
        if (kind == 0 || kind == 4) banner.Set("reply_to", ToText(previousId));
        // Ages divisible by four get three links, and the next three ages get two, one and none.
        // The newest banner therefore has them all.
        for (int link = 0; link < 3 - age % 4; ++link)
            banner.Set(bannerLinkKeys[link], Format("https://example.com/player{}", id));
        previousId = id;
    }
}

const SampleContent sampleBanners("supporters", {.seed = PublishSampleBanners});

// Off in a bare world, so that tests of other features meet no banners.
const ConfigurationEntry supportersSwitch("AdvanceSupporter_feature_activation",
                                          [](World& world) { return JsonNode{{"is_active", world.HasSamples()}}; });

// The older client is told the period in days: 604800 / 86400 = 7.
const ConfigurationEntry packagesEntry("supporter",
                                       [](World&) { return JsonNode{{"approvedTimeLimit", bannerSeconds / 86400}}; });

const Routes supporterRoutes{
    {"GET /api/advance_supporter/types/", Access::Player, ListSupportTypes},
    {"GET /api/advance_supporter/mention_types/", Access::Player,
     [](World& world, const Request&) -> Reply { return IconList(world, bannerRelations); }},
    {"GET /api/advance_supporter/reactions/", Access::Player,
     [](World& world, const Request&) -> Reply { return IconList(world, bannerReactions); }},
    {"GET /api/advance_supporter/config", Access::Player, ReadSupportConfiguration},
    {"GET /api/advance_supporter/", Access::Player, ListBanners},
    {"GET /api/advance_supporter/{id}/", Access::Player, ReadBanner},
    {"GET /api/advance_supporter/unused/", Access::Player, ListUnusedBanners},
    {"POST /api/advance_supporter/unused/{id}/submit_supporter/", Access::Player, SubmitBanner},
    {"POST /api/advance_supporter/unused/{id}/cancel_supporter/", Access::Player, CancelBanner},
    {"POST /api/advance_supporter/{id}/react/{slug}/", Access::Player, ReactToBanner},
    {"POST /api/advance_supporter/{id}/remove_reaction/", Access::Player, RemoveBannerReaction},
    {"GET /api/supporter/", Access::Player, ListPackages},
    {"GET /api/player/support_package/", Access::Player, ListOwnPackages},
    {"GET /api/player/{id}/support_package", Access::Player, ListPackagesOfPlayer},
    {"POST /api/supporter/{id}/use/", Access::Player, UsePackage},
};

}  // namespace

int GrantSupporterBanner(World& world, int playerId, std::string_view supportType, std::string_view reason) {
    const int id = world.NextId("supporterBanner");
    // Stored without approval_date, which is what makes the new banner unused until it is
    // published.
    Banners(world).Set(ToText(id),
                       {{"id", id}, {"owner", playerId}, {"support_type", supportType}, {"reason", reason}});
    return id;
}

}  // namespace dezaz::standin
