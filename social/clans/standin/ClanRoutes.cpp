/*
 * Answers the clan endpoints for a player. A handler finds the clan through the caller or the
 * path, checks rights and input, takes the price if there is one, changes the book through
 * ClanBook and adds a notice. That order matters, because a failed check leaves the handler at
 * once and nothing is undone: what can be refused has to be refused before payment, and payment
 * comes before the change. The codes and details given here are what the client's lists of
 * refusals are matched against.
 */
#include <algorithm>

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "social/clans/standin/ClanBook.h"
#include "social/clans/standin/ClanPrices.h"
#include "social/clans/standin/ClanWire.h"
#include "social/clans/standin/SampleClans.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin::clans {

namespace {

constexpr int clanPageSize = 10;

// ClanOf gives null for a player without a clan, and Found deals with that, so handlers can go on
// with a reference.
JsonNode& CallersClan(World& world, const Request& request) {
    return Found(ClanOf(world, request.playerId));
}

JsonNode& ClanInPath(World& world, const Request& request) {
    return Found(AllClans(world).Find(request.Parameter("id")));
}

// False for a player who is not in the clan at all, so the same check covers strangers who name a
// clan in the path.
bool IsOwnerOf(const JsonNode& clan, const Request& request) {
    const JsonNode* member = MembershipIn(clan, request.playerId);
    return member && (*member)["role"].AsString() == "owner";
}

// Hands the clan back so that it can wrap the lookup. The lookup runs first, which means that a
// missing clan is noticed before missing rights.
JsonNode& AsItsOwner(JsonNode& clan, const Request& request) {
    Require(IsOwnerOf(clan, request), 400, "access_denied", "not_owner");
    return clan;
}

// Sends the complaint as a list under the field's name, without a code. The client shows the first
// entry for "name" and "tag", so renaming complains about "name" although the request's field is
// "new_name".
void RequireOfField(bool condition, std::string_view field, const char* complaint) {
    if (!condition) throw Refused(Reply(400, JsonNode{{std::string(field), JsonNode::Array({complaint})}}.Dump()));
}

// Spend both tests and pays, so this belongs after the other checks and directly before the change
// that is paid for.
void ChargeCaller(World& world, const Request& request, const Lot& price) {
    Require(world.holdings.Spend(request.playerId, {price}), 400, "insufficient_funds");
}

std::string CheckedClanName(const JsonNode& typed) {
    // Trimmed before it is measured, and it is the trimmed name that gets stored: " ab " counts as
    // two and is refused. The length is in UTF-16 units, so a character outside the basic plane
    // counts as two.
    const std::string name = Trim(typed.AsString());
    const size_t length = Utf16Length(name);
    RequireOfField(length >= 3 && length <= 20, "name", "نام اتحاد باید بین ۳ تا ۲۰ حرف باشد.");
    return name;
}

std::string CheckedJoinState(const JsonNode& sent) {
    const std::string& state = sent.AsString();
    Require(state == "open" || state == "close" || state == "request_only", 400, "invalid_state");
    return state;
}

// Only the records of the page that is asked for are written out.
template <class ToWire>
JsonNode WirePageOf(World& world, const Request& request, const std::vector<JsonNode>& records, ToWire toWire) {
    // PageOf cuts the stored records to one page; its results are then replaced by their wire
    // form, and the rest of the page stays as it was.
    JsonNode page = PageOf(world, request, records, clanPageSize), results = JsonNode::Array();
    for (const JsonNode& record : page["results"].Items()) results.Add(toWire(world, record));
    page.Set("results", std::move(results));
    return page;
}

Reply ListClans(World& world, const Request& request) {
    const std::string search = ToLower(request.Query("search"));
    std::vector<JsonNode> found = ValuesOf(AllClans(world));
    // The clan's public id has to match in full and its name in part, both without regard to case:
    // "c1007" finds the clan C1007, while "c100" finds just clans with that in their name.
    std::erase_if(found, [&](const JsonNode& clan) {
        return !EqualsIgnoringCase(clan["clan_id"].AsString(), search) &&
               !Contains(ToLower(clan["name"].AsString()), search);
    });
    return WirePageOf(world, request, found, ClanRowToWire);
}

Reply GetMyClan(World& world, const Request& request) {
    return ClanToWire(world, CallersClan(world, request));
}

Reply GetClan(World& world, const Request& request) {
    return ClanToWire(world, ClanInPath(world, request));
}

Reply GetClanMembers(World& world, const Request& request) {
    return WirePageOf(world, request, ValuesOf(CallersClan(world, request)["members"]), MemberToWire);
}

Reply GetClanInventory(World& world, const Request& request) {
    return InventoryToWire(world, CallersClan(world, request));
}

Reply GetClanJoinRequests(World& world, const Request& request) {
    const JsonNode& clan = CallersClan(world, request);
    const auto toWire = [](World& world, const JsonNode& asked) {
        return JsonNode{{"id", asked["id"]}, {"player", world.players.PublicProfile(asked["player"].AsInt())}};
    };
    // Members who are not the owner get an empty page rather than a refusal.
    return WirePageOf(world, request, IsOwnerOf(clan, request) ? ValuesOf(clan["requests"]) : std::vector<JsonNode>(),
                      toWire);
}

Reply GetClanNotices(World& world, const Request& request) {
    const std::vector<JsonNode>& notices = CallersClan(world, request)["notices"].Items();
    // Stored oldest first and sent newest first, so that the first page has the latest notices.
    return WirePageOf(world, request, std::vector(notices.rbegin(), notices.rend()), NoticeToWire);
}

Reply CreateClan(World& world, const Request& request) {
    Require(!ClanOf(world, request.playerId), 400, "in_another_clan");
    const std::string name = CheckedClanName(request.body["name"]);
    const std::string joinState = CheckedJoinState(request.body["clan_join_state"]);
    ChargeCaller(world, request, foundingPrice);
    const JsonNode& clan = FoundClan(world, request.playerId, name, joinState);
    SendSampleApplicants(world, clan["id"].AsInt());
    return ClanToWire(world, clan);
}

Reply RenameClan(World& world, const Request& request) {
    JsonNode& clan = AsItsOwner(ClanInPath(world, request), request);
    const std::string name = CheckedClanName(request.body["new_name"]);
    // Compared after trimming and before payment, so the same name with spaces around it costs
    // nothing. A change of case alone counts as a new name.
    Require(name != clan["name"].AsString(), 400, "invalid_name", "نام اتحاد همین حالا هم همین است.");
    ChargeCaller(world, request, renamingPrice);
    clan.Set("name", name);
    AddNotice(world, clan, "name_changed", request.playerId);
    return {};
}

Reply ChangeJoinState(World& world, const Request& request) {
    JsonNode& clan = AsItsOwner(ClanInPath(world, request), request);
    // The check runs before Set is called, so a refused state leaves the old one in place.
    clan.Set("clan_join_state", CheckedJoinState(request.body["new_state"]));
    AddNotice(world, clan, "join_changed", request.playerId, 0, {{"clan_join_state", clan["clan_join_state"]}});
    return {};
}

Reply SelectEmblem(World& world, const Request& request) {
    JsonNode& clan = AsItsOwner(CallersClan(world, request), request);
    // Path ids are inventory entries, counted from the clan's entry 0. If that were 700, then 703
    // would be emblem 3, and 709 would be refused because there are eight. The subtraction is done
    // in 64 bits so that an extreme id cannot overflow.
    const std::int64_t emblem = std::int64_t{request.NumberParameter("id")} - InventoryEntryId(clan, 0);
    Require(emblem >= 1 && emblem <= emblemCount, 404);
    // Choosing the current emblem again succeeds but adds no notice.
    if (emblem == clan["avatar"].AsInt()) return {};
    clan.Set("avatar", emblem);
    AddNotice(world, clan, "asset_selected", request.playerId);
    return {};
}

Reply DisbandClan(World& world, const Request& request) {
    // No notice follows, as the history goes with the clan and the reference no longer holds.
    Disband(world, AsItsOwner(ClanInPath(world, request), request));
    return {};
}

Reply JoinOpenClan(World& world, const Request& request) {
    JsonNode& clan = ClanInPath(world, request);
    Require(!ClanOf(world, request.playerId), 400, "in_another_clan");
    Require(clan["clan_join_state"].AsString() == "open", 400, "access_denied", "not_open");
    // AddMember does not look at the limit, so it has to be checked here.
    Require(!IsFull(clan), 400, "clan_is_full");
    AddMember(world, clan, request.playerId);
    AddNotice(world, clan, "user_joined", request.playerId);
    return {};
}

Reply AskToJoinClan(World& world, const Request& request) {
    JsonNode& clan = ClanInPath(world, request);
    Require(!ClanOf(world, request.playerId), 400, "already_in_clan");
    // An open, closed or full clan gives the same code, so the caller cannot tell which it was.
    Require(clan["clan_join_state"].AsString() == "request_only" && !IsFull(clan), 400, "not_accepting_request");
    AddJoinRequest(world, clan, request.playerId);
    LetSampleLeaderAnswer(world, clan["id"].AsInt(), request.playerId);
    return {};
}

Reply LeaveClan(World& world, const Request& request) {
    JsonNode& clan = ClanInPath(world, request);
    Require(MembershipIn(clan, request.playerId), 400, "access_denied", "not_member");
    // Before the owner check, because a sole member is normally the owner too and would otherwise
    // be told "owner_of_clan".
    Require(clan["members"].Size() > 1, 400, "last_member");
    Require(!IsOwnerOf(clan, request), 400, "owner_of_clan");
    RemoveMember(world, clan, request.playerId);
    AddNotice(world, clan, "user_left", request.playerId);
    return {};
}

// Both callers have made sure that the player is the owner, so finding himself here means that the
// owner tries to kick himself or to hand the clan to himself.
JsonNode& OtherMemberOf(JsonNode& clan, const std::string& membershipId, const Request& request) {
    JsonNode& member = Found(Child(clan, "members").Find(membershipId));
    Require(member["player"].AsInt() != request.playerId, 400, "owner_of_clan");
    return member;
}

// The caller has to be a member, as the result of MembershipIn is used without a test. It is
// looked up again by id because MembershipIn gives a const entry.
JsonNode& CallersMembership(JsonNode& clan, const Request& request) {
    return Child(Child(clan, "members"), (*MembershipIn(clan, request.playerId))["id"].Dump());
}

Reply KickClanMember(World& world, const Request& request) {
    JsonNode& clan = AsItsOwner(CallersClan(world, request), request);
    // The player's id is copied out, since the entry is gone after RemoveMember and the notice
    // still needs it.
    const int playerId = OtherMemberOf(clan, request.Parameter("id"), request)["player"].AsInt();
    RemoveMember(world, clan, playerId);
    AddNotice(world, clan, "user_kicked", request.playerId, playerId);
    return {};
}

Reply TransferClan(World& world, const Request& request) {
    JsonNode& clan = AsItsOwner(ClanInPath(world, request), request);
    // Members are keyed by text, so the number in the body is written out as the key.
    JsonNode& heir = OtherMemberOf(clan, request.body["new_owner"].Dump(), request);
    heir.Set("role", "owner");
    // OtherMemberOf has ruled out that the two are the same, so this does not take the role back
    // from the heir. Profiles carry the role, hence the update that follows.
    CallersMembership(clan, request).Set("role", "member");
    UpdateProfiles(world, clan);
    AddNotice(world, clan, "ownership_transferred", request.playerId, heir["player"].AsInt());
    return {};
}

int ApplicantInPath(JsonNode& clan, const Request& request) {
    return Found(Child(clan, "requests").Find(request.Parameter("id")))["player"].AsInt();
}

Reply AcceptApplicant(World& world, const Request& request) {
    JsonNode& clan = AsItsOwner(CallersClan(world, request), request);
    // Joining elsewhere is the one other way in which a request ends.
    Require(clan["requests"].Contains(request.Parameter("id")), 400, "access_denied", "in_another_clan");
    Require(!IsFull(clan), 400, "access_denied", "clan_is_full");
    // Read before AddMember, which removes the player's requests, this one included.
    const int playerId = ApplicantInPath(clan, request);
    const JsonNode member = AddMember(world, clan, playerId);
    AddNotice(world, clan, "join_req_accept", request.playerId, playerId);
    return JsonNode{{"member", MemberToWire(world, member)}};
}

Reply DeclineApplicant(World& world, const Request& request) {
    JsonNode& clan = AsItsOwner(CallersClan(world, request), request);
    // Read first, as the next step removes the request that names him.
    const int playerId = ApplicantInPath(clan, request);
    Child(clan, "requests").Remove(request.Parameter("id"));
    AddNotice(world, clan, "join_req_decline", request.playerId, playerId);
    return {};
}

Reply GetMyTag(World& world, const Request& request) {
    const JsonNode& tag = CallersClan(world, request)["tag"];
    // An expired tag is still sent during its seven days of grace, with the clan keeping its
    // letters.
    return tag.IsNull() ? Reply::NotFound() : Reply(TagToWire(tag));
}

Reply ListReleasedTags(World& world, const Request& request) {
    // Called for its effect: tags whose grace has ended move to the released ones before these are
    // listed.
    AllClans(world);
    std::vector<JsonNode> found;
    for (const auto& [letters, id] : ReleasedTags(world).Members()) {
        // Released letters are in capitals, so the search is brought to the same form.
        if (Contains(letters, ToUpper(request.Query("search")))) found.push_back({{"id", id}, {"tag", letters}});
    }
    return PageOf(world, request, found, clanPageSize);
}

Reply BuyTag(World& world, const Request& request) {
    JsonNode& clan = CallersClan(world, request);
    Require(IsOwnerOf(clan, request), 400, "not_owner");
    Require(clan["tag"].IsNull(), 400, "already_has_tag");
    const std::string& letters = request.body["tag"].AsString();
    // Lower case is refused rather than converted. Empty text passes here and fails at the letter
    // count below.
    RequireOfField(std::ranges::all_of(letters, [](char letter) { return letter >= 'A' && letter <= 'Z'; }), "tag",
                   "تگ فقط می‌تواند حروف انگلیسی داشته باشد.");
    const TagOffer* offer =
        FindIf(tagOffers, [&](const TagOffer& each) { return each.id == request.body["tag_type"].AsInt(); });
    // The number of letters has to be the offer's own: offer 1 takes "AB" but not "ABC".
    Require(offer && offer->letterCount == std::ssize(letters), 400, "invalid_tag_type");
    for (const auto& [id, other] : AllClans(world).Members()) {
        // Clans keep an expired tag until it is released, so its letters stay taken during the
        // grace period.
        RequireOfField(other["tag"]["tag"].AsString() != letters, "tag", "این تگ را اتحاد دیگری ثبت کرده است.");
    }
    ChargeCaller(world, request, {"gem", offer->gems});
    GiveTag(world, clan, letters, tagLifeDays * secondsPerDay);
    AddNotice(world, clan, "tag_submitted", request.playerId);
    return TagToWire(clan["tag"]);
}

JsonNode& ClanOfTagInPath(World& world, const Request& request) {
    JsonNode& clan = AsItsOwner(CallersClan(world, request), request);
    // Tag ids are counted up from 70000, so the -1 of a clan without a tag equals none of them.
    Require(clan["tag"]["id"].AsInt(-1) == request.NumberParameter("id"), 404);
    return clan;
}

// An extension counts from the tag's end, a renewal from now.
template <bool isRenewal>
Reply ProlongTag(World& world, const Request& request) {
    JsonNode& clan = ClanOfTagInPath(world, request);
    const TagOffer* offer = FindIf(
        tagOffers, [&](const TagOffer& each) { return each.extensionId == request.body["extension_type"].AsInt(); });
    // Extensions belong to a tag length: 11 is for two letters and 12 for three.
    Require(offer && offer->letterCount == std::ssize(clan["tag"]["tag"].AsString()), 400, "invalid_extension_type");
    // The two routes divide the cases between them: extending needs a tag that still runs,
    // renewing one that has expired.
    Require(clan["tag"]["has_expired"].AsBool() == isRenewal, 400, isRenewal ? "tag_is_active" : "tag_has_expired");
    const int seconds = offer->extensionDays * secondsPerDay;
    // For a running tag the later of the two times is its end, for an expired one it is now. With
    // 70 days left, 15 more make 85 and pass; with 80 left they make 95, over the limit of 90. A
    // renewal brings at most 30 days and stays below it.
    const std::int64_t now = world.Now().ToUnixSeconds(),
                       end = std::max(now, clan["tag"]["expiration"].AsLong()) + seconds;
    Require(end - now <= longestTagLifeDays * secondsPerDay, 400, "extension_overflow");
    ChargeCaller(world, request, {"gem", offer->extensionGems});
    SetTagExpiration(world, clan, end);
    AddNotice(world, clan, "tag_extended", request.playerId, 0, {{"extend_duration", seconds}, {"expiration", end}});
    return {};
}

Reply RelinquishTag(World& world, const Request& request) {
    JsonNode& clan = ClanOfTagInPath(world, request);
    // Given up at once, without the grace period that an expired tag has, so the letters can be
    // bought again straight away.
    ReleaseTag(world, clan);
    AddNotice(world, clan, "tag_revoked", request.playerId);
    return {};
}

Reply ChangeTagStatus(World& world, const Request& request) {
    JsonNode& clan = CallersClan(world, request);
    const std::string& status = request.body["new_status"].AsString();
    Require(status == "show" || status == "hidden", 400, "invalid_status");
    // Kept per member, so this needs no ownership, and it can be set while the clan has no tag.
    // UpdateProfiles then brings the change to his profile.
    CallersMembership(clan, request).Set("tag_state", status);
    UpdateProfiles(world, clan);
    return {};
}

// The client's clan requests build these same paths by hand, so a path changed here has to be
// changed there too.
const Routes clanRoutes{
    {"GET /v1/api/clan/", Access::Player, ListClans},
    {"GET /v1/api/clan/me/", Access::Player, GetMyClan},
    {"GET /v1/api/clan/{id}/", Access::Player, GetClan},
    {"GET /v1/api/clan/member/", Access::Player, GetClanMembers},
    {"GET /v1/api/clan/inventory/", Access::Player, GetClanInventory},
    {"GET /v1/api/clan/requests/", Access::Player, GetClanJoinRequests},
    {"GET /v1/api/clan/notifications/", Access::Player, GetClanNotices},
    {"GET /v1/api/clan/tag/", Access::Player, GetMyTag},
    {"GET /v1/api/clan/tag/released/", Access::Player, ListReleasedTags},
    {"POST /v1/api/clan/", Access::Player, CreateClan},
    {"POST /v1/api/clan/{id}/change_name/", Access::Player, RenameClan},
    {"POST /v1/api/clan/{id}/change_join_state/", Access::Player, ChangeJoinState},
    {"POST /v1/api/clan/{id}/disband/", Access::Player, DisbandClan},
    {"POST /v1/api/clan/{id}/join/", Access::Player, JoinOpenClan},
    {"POST /v1/api/clan/{id}/join_request/", Access::Player, AskToJoinClan},
    {"POST /v1/api/clan/{id}/leave/", Access::Player, LeaveClan},
    {"POST /v1/api/clan/{id}/transfer_ownership/", Access::Player, TransferClan},
    {"POST /v1/api/clan/inventory/{id}/set/", Access::Player, SelectEmblem},
    {"POST /v1/api/clan/member/{id}/kick/", Access::Player, KickClanMember},
    {"POST /v1/api/clan/member/change_tag_status/", Access::Player, ChangeTagStatus},
    {"POST /v1/api/clan/requests/{id}/accept/", Access::Player, AcceptApplicant},
    {"POST /v1/api/clan/requests/{id}/decline/", Access::Player, DeclineApplicant},
    {"POST /v1/api/clan/tag/buy/", Access::Player, BuyTag},
    {"POST /v1/api/clan/tag/{id}/extend/", Access::Player, ProlongTag<false>},
    {"POST /v1/api/clan/tag/{id}/renew/", Access::Player, ProlongTag<true>},
    {"POST /v1/api/clan/tag/{id}/relinquish/", Access::Player, RelinquishTag},
};

}  // namespace

}  // namespace dezaz::standin::clans
