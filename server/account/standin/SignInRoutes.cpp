// Signing up and in, tokens, and linking a mobile number or an e-mail address.
#include "engine/base/Lists.h"
#include "foundation/startup/standin/Configuration.h"
#include "server/account/TestAccounts.h"
#include "server/account/standin/OneTimeCodes.h"
#include "shop/legacy/standin/VideoRoutes.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

// A kind of contact. Its member has the same name in requests and in the profile.
struct ContactKind {
    const char* member;
    // Compared as text with the "type" query of the reward package list.
    const char* rewardPackageType;
    const char* rewardCurrency;
    int rewardAmount;
};

// These two must have static storage, because the handler templates below take them by reference
// as template arguments.
constexpr ContactKind mobileContact{"mobile_number", "19", "gem", 300};
constexpr ContactKind emailContact{"email", "20", "coin", 500};

std::string ContactIn(const Request& request, const ContactKind& kind) {
    return NormalContact(request.body[kind.member].AsString());
}

// Turns "no such player" into 0, which stands for nobody throughout these handlers, so lookups can
// be chained and tested as plain numbers.
int IdOf(const JsonNode* player) {
    return player ? (*player)["id"].AsInt() : 0;
}

int OwnerOfContact(World& world, const Request& request, const ContactKind& kind) {
    return IdOf(world.players.FindBy(kind.member, ContactIn(request, kind)));
}

int GuestOfDevice(World& world, const Request& request) {
    return IdOf(world.players.FindBy("device_id", request.body["device_id"].AsString()));
}

// From now on the device's id alone opens nothing; with the password token it still serves as a name.
void LinkContact(World& world, int id, const Request& request, const ContactKind& kind) {
    JsonNode& player = world.players.Get(id);
    player.Set(kind.member, ContactIn(request, kind));
    // device refers into the player's own node, so it has to be recorded in "moved-devices" before
    // device_id is cleared below. Afterwards GuestOfDevice no longer finds this account and the
    // device can start a new guest, while SignIn still accepts the device's id along with the
    // password token.
    if (const std::string& device = player["device_id"].AsString(); !device.empty()) {
        world.State("moved-devices").Set(device, id);
    }
    player.Set("device_id", "");
}

// The common end of signing up and signing in: it counts the session and answers with the player's
// own profile.
Reply BeginSession(World& world, int id) {
    JsonNode& player = world.players.Get(id);
    player.Set("session_number", player["session_number"].AsInt() + 1);
    return world.players.OwnProfile(id);
}

Reply SignUpGuest(World& world, const Request& request) {
    const std::string& deviceId = request.body["device_id"].AsString();
    if (deviceId.empty()) return Reply::Refusal(400, "invalid", "device_id is required.");
    // Stands before the lookup, so switching guest play off also stops guests who already have an
    // account from coming back this way.
    if (!IsGuestPlayOn(world)) return Reply::Refusal(403, "permission_denied", "Guest play is switched off.");
    // Signing up again from a known device returns to its guest and does not create a second one.
    if (const int known = GuestOfDevice(world, request)) return BeginSession(world, known);
    JsonNode& guest = world.players.Create(deviceId);
    // The main menu asks him for one.
    guest.Set("profile_name", "");
    return BeginSession(world, IdOf(&guest));
}

// The name is the account's user name, its number, or a device that has been let into it.
Reply SignIn(World& world, const Request& request, std::string_view nameMember) {
    const std::string& name = request.body[nameMember].AsString();
    // The password token alone determines the account. The name is not used to search; it only has
    // to fit the account found.
    const int id = world.players.OwnerOf(Token::Password, request.body["password"].AsString());
    // An empty name must be turned away here, because LinkContact leaves device_id empty and an
    // empty name would then match it.
    if (id != 0 && !name.empty()) {
        const JsonNode& player = world.players.Get(id);
        // A name that is no contact normalizes to an empty text, which would equal the empty
        // number of an account without one. Hence the test for emptiness before the comparison.
        const bool isHisNumber = !NormalContact(name).empty() && player["mobile_number"] == NormalContact(name);
        const bool isHisDevice = player["device_id"] == name || world.State("moved-devices")[name].AsInt() == id;
        if (player["username"] == name || isHisNumber || isHisDevice) return BeginSession(world, id);
    }
    return Reply::Refusal(401, "authentication_failed", "No active account found with the given credentials");
}

// Only a new access token is issued; the reply carries no new refresh token, so the client goes on
// using the one it has.
Reply RefreshAccess(World& world, const Request& request) {
    const int id = world.players.OwnerOf(Token::Refresh, request.body["refresh"].AsString());
    if (id == 0) return Reply::ExpiredToken("refresh");
    return JsonNode{{"access", world.players.Issue(Token::Access, id)}};
}

Reply SendCode(World& world, const Request& request, const ContactKind& kind, Reply success = {}) {
    const std::string contact = ContactIn(request, kind);
    // Checked before sending, so that unreadable contacts do not all share one code under the
    // empty key.
    if (contact.empty()) return Reply::Refusal(400, "invalid", Format("{} is not valid.", kind.member));
    // The caller can choose the code only in a development world. Elsewhere the text is empty, and
    // Send draws one.
    OneTimeCodes(world).Send(contact, world.isDev ? request.Query("fake") : "");
    return success;
}

OneTimeCodes::Verdict CheckCode(World& world, const Request& request, const ContactKind& kind) {
    return OneTimeCodes(world).Check(ContactIn(request, kind), request.body["otp"].AsString());
}

// A number that has an account signs in to it. A new one goes to the guest, if there is one, else to a new account.
Reply VerifyMobile(World& world, const Request& request) {
    // A right code is used up by this call, so it must be checked once and the verdict kept.
    // Expiry has its own error code because the client shows a separate dialog for "otp_expired".
    const auto verdict = CheckCode(world, request, mobileContact);
    if (verdict == OneTimeCodes::Verdict::Expired) return Reply::Refusal(400, "otp_expired", "The code has expired.");
    if (verdict == OneTimeCodes::Verdict::Wrong) return Reply::Refusal(400, "otp_invalid", "The code is wrong.");
    // The order decides who gets the number. For a number without an owner, on a device whose
    // guest is 7, the first lookup gives 0, the second gives 7, and guest 7 keeps his progress
    // under the new number. Were the guest looked up first, a number that already has an account
    // would be moved to the guest.
    int id = OwnerOfContact(world, request, mobileContact);
    if (id == 0) id = GuestOfDevice(world, request);
    if (id == 0) id = IdOf(&world.players.Create(""));
    LinkContact(world, id, request, mobileContact);
    return BeginSession(world, id);
}

// Only sends the code and answers with the guest's profile as it stands. The number is linked
// later, when the guest_verify route runs VerifyMobile.
Reply SyncGuest(World& world, const Request& request) {
    const int id = GuestOfDevice(world, request);
    return id == 0 ? Reply::NotFound() : SendCode(world, request, mobileContact, world.players.OwnProfile(id));
}

template <const ContactKind& kind>
Reply SendSignInCode(World& world, const Request& request) {
    if (OwnerOfContact(world, request, kind) == 0) return Reply::NotFound();
    // Remembers which device asked, since VerifyEmailSignIn takes the device from here and not
    // from its own request.
    world.State("asking-devices").Set(ContactIn(request, kind), request.body["device_id"]);
    return SendCode(world, request, kind);
}

Reply VerifyEmailSignIn(World& world, const Request& request) {
    const int id = OwnerOfContact(world, request, emailContact);
    // An unknown address is refused before the code is looked at, so no miss is counted for it.
    // Wrong and expired codes get the same bare 403.
    if (id == 0 || CheckCode(world, request, emailContact) != OneTimeCodes::Verdict::Right) return Reply::Refusal(403);
    // Lets the asking device into the account, so that SignIn later accepts its id as a name.
    world.State("moved-devices").Set(world.State("asking-devices")[ContactIn(request, emailContact)].AsString(), id);
    return BeginSession(world, id);
}

// Any owner leads to 409, the asking player included, so linking one's own present contact again
// is refused as well.
template <const ContactKind& kind>
Reply SendLinkCode(World& world, const Request& request) {
    return OwnerOfContact(world, request, kind) != 0 ? Reply::Refusal(409) : SendCode(world, request, kind);
}

template <const ContactKind& kind>
Reply VerifyLink(World& world, const Request& request) {
    // Asked again although SendLinkCode did so, because someone else may have taken the contact
    // while the code was on its way. Coming before CheckCode, it leaves the code unused.
    if (OwnerOfContact(world, request, kind) != 0) return Reply::Refusal(409);
    if (CheckCode(world, request, kind) != OneTimeCodes::Verdict::Right) return Reply::Refusal(403);
    // Must be read before LinkContact fills the member in, or no link would ever count as the
    // first. A first mobile number brings 300 gems; replacing it later brings nothing.
    const bool isFirst = world.players.Get(request.playerId)[kind.member].AsString().empty();
    LinkContact(world, request.playerId, request, kind);
    if (isFirst) world.players.AddCurrency(request.playerId, kind.rewardCurrency, kind.rewardAmount);
    return world.players.OwnProfile(request.playerId);
}

Reply ListRewardPackages(World&, const Request& request) {
    if (request.Query("type").empty()) return market::VideoRewardPackages();
    JsonNode packages = JsonNode::Array();
    // Built from the same constants that VerifyLink pays out, so the announced reward and the real
    // one agree. Type "19" gives one package of 300 gems, and a type that fits neither kind gives
    // an empty list.
    for (const ContactKind& kind : {mobileContact, emailContact}) {
        const JsonNode item{{"amount", kind.rewardAmount}, {"currency", {{"name", kind.rewardCurrency}}}};
        if (request.Query("type") == kind.rewardPackageType) packages.Add({{"items", JsonNode::Array({item})}});
    }
    return packages;
}

// A missing player is a normal answer with "detail" false, not a NotFound, so the client can tell
// a no from a failed request.
Reply Existence(const JsonNode* player) {
    return JsonNode{{"detail", player != nullptr}};
}

template <const ContactKind& kind>
Reply ContactExists(World& world, const Request& request) {
    return Existence(world.players.FindBy(kind.member, NormalContact(request.Query(kind.member))));
}

Reply DeviceExists(World& world, const Request& request) {
    return Existence(world.players.FindBy("device_id", request.Query("device_id")));
}

Reply SignInByName(World& world, const Request& request) {
    return SignIn(world, request, "username");
}
Reply SignInByDevice(World& world, const Request& request) {
    return SignIn(world, request, "device_id");
}
Reply SignInByNumber(World& world, const Request& request) {
    const std::string& number = request.body["mobile_number"].AsString();
    // All three conditions must hold: a development world, a password equal to the number, and a
    // number on the test list. Otherwise the ordinary check by password token below applies.
    if (world.isDev && request.body["password"] == number && Contains(server::TestPhoneNumbers(), number)) {
        // Test accounts are found by a made-up device id, "test-" plus the number, so signing in
        // again returns to the same account.
        const JsonNode* known = world.players.FindBy("device_id", "test-" + number);
        return BeginSession(world, IdOf(known ? known : &world.players.Create("test-" + number)));
    }
    return SignIn(world, request, "mobile_number");
}
Reply SendSignUpCode(World& world, const Request& request) {
    return SendCode(world, request, mobileContact);
}

// Of these handlers only VerifyLink reads request.playerId, and both of its routes demand
// Access::Player. A handler that comes to need the caller's id must be given that access too.
// VerifyMobile serves two routes, because it finds out for itself whether a guest is involved.
const Routes signInRoutes{
    {"POST /api/player/signup/guest/", Access::Open, SignUpGuest},
    {"POST /api/player/signin/username/", Access::Open, SignInByName},
    {"POST /api/player/signin/mobile/", Access::Open, SignInByNumber},
    {"POST /api/player/signin/guest/", Access::PlayerOrNobody, SignInByDevice},
    {"POST /api/player/token/refresh/", Access::Open, RefreshAccess},
    {"POST /api/player/signup/mobile/", Access::PlayerOrNobody, SendSignUpCode},
    {"POST /api/player/resend/mobile/", Access::PlayerOrNobody, SendSignInCode<mobileContact>},
    {"POST /api/player/signup/mobile/verify/", Access::PlayerOrNobody, VerifyMobile},
    {"POST /api/player/guest/sync/", Access::PlayerOrNobody, SyncGuest},
    {"POST /api/player/signup/mobile/guest_verify/", Access::PlayerOrNobody, VerifyMobile},
    {"POST /api/player/resend/email/", Access::PlayerOrNobody, SendSignInCode<emailContact>},
    {"POST /api/player/signup/email/verify/", Access::PlayerOrNobody, VerifyEmailSignIn},
    {"POST /api/player/sync-mobile-number/", Access::Player, SendLinkCode<mobileContact>},
    {"POST /api/player/sync-mobile-number-verify/", Access::Player, VerifyLink<mobileContact>},
    {"POST /api/player/sync_email/", Access::Player, SendLinkCode<emailContact>},
    {"POST /api/player/sync_email/verify/", Access::Player, VerifyLink<emailContact>},
    {"GET /api/player/exists/mobile/", Access::PlayerOrNobody, ContactExists<mobileContact>},
    {"GET /api/player/exists/email/", Access::PlayerOrNobody, ContactExists<emailContact>},
    {"GET /api/player/exists/device_id/", Access::PlayerOrNobody, DeviceExists},
    {"GET /api/reward/package/list_with_item/", Access::Player, ListRewardPackages},
};

}  // namespace
}  // namespace dezaz::standin
