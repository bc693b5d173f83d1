#include "standin/backend/Players.h"

#include <charconv>

#include "engine/base/Error.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Encoding.h"
#include "engine/crypto/SecureRandom.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

constexpr int firstPlayerId = 1001;

std::string TokenName(Token kind) {
    constexpr const char* names[] = {"access", "refresh", "jwt", "token"};
    return names[static_cast<int>(kind)];
}

JsonNode NewProfile(int id, std::string_view deviceId, DateTime now) {
    JsonNode profile{
        {"id", id},
        {"uuid", NewUuid()},
        {"username", Format("player_{}", id)},
        {"device_id", deviceId},
        {"mobile_number", ""},
        {"email", ""},
        {"velkor_id", Format("VLK-{}", id)},
        {"app_id", Format("DVK-{}", id)},
        {"profile_name", Format("مهمان{}", id)},
        {"date_joined", now.ToIso()},
        {"created_time", now.ToUnixSeconds()},
        {"mode", "normal"},
        {"cohort", {{"name", "default"}}},
        {"maturity_level", {{"id", 1}, {"index", 1}, {"start_maturity", 0}}},
        {"is_searchable", true},
        {"live_logging", false},
        {"visible_name_theme", false},
        {"avatar", {{"current", "1"}}},
        {"frame", ""},
        {"nameplate", ""},
        {"profile_theme", nullptr},
        {"clan", nullptr},
    };
    for (const char* counter : {"session_number", "cup", "age_range", "ads_count", "maturity", "dezaz_wins",
                                "city_wins", "magician_wins", "dezaz_loses", "city_loses", "magician_loses"}) {
        profile.Set(counter, 0);
    }
    return profile;
}

// The third side's wins go by one name in the own profile and by another in the public one.
JsonNode WireProfile(JsonNode player) {
    player.Remove("device_id");
    player.Set("kestrune_wins", player["magician_wins"]);
    return player;
}

}  // namespace

JsonNode& Players::Create(std::string_view deviceId) {
    const int id = firstPlayerId + Count();
    Accounts().Set(std::to_string(id), NewProfile(id, deviceId, world_.Now()));
    if (world_.HasSamples()) SampleContent::WelcomeAll(world_, id);
    return Get(id);
}

JsonNode& Players::Get(int id) {
    JsonNode* player = Find(id);
    Expect(player != nullptr, "There is no player {}", id);
    return *player;
}

JsonNode* Players::Find(int id) {
    return (IsSamplePlayer(id) ? SampleAccounts() : Accounts()).Find(std::to_string(id));
}

JsonNode* Players::FindBy(std::string_view member, std::string_view value) {
    if (value.empty()) return nullptr;
    for (const int id : Ids()) {
        if (JsonNode& player = Get(id); player[member].AsString() == value) return &player;
    }
    return nullptr;
}

int Players::Count() {
    return static_cast<int>(Accounts().Size());
}

std::vector<int> Players::Ids() {
    std::vector<int> ids;
    for (const auto& [key, player] : Accounts().Members()) ids.push_back(player["id"].AsInt());
    for (int index = 0; world_.HasSamples() && index < samplePlayerCount; ++index) ids.push_back(SamplePlayerId(index));
    return ids;
}

JsonNode Players::OwnProfile(int id) {
    JsonNode profile = WireProfile(Get(id));
    const JsonNode owned = world_.holdings.Wallet(id);
    for (const auto& [member, list] : owned.Members()) profile.Set(member, list);
    JsonNode& credentials = profile.Set("credentials", JsonNode::Object());
    for (const Token kind : {Token::Access, Token::Refresh, Token::Jwt, Token::Password}) {
        credentials.Set(TokenName(kind), Issue(kind, id));
    }
    return profile;
}

JsonNode Players::PublicProfile(int id) {
    JsonNode profile = WireProfile(Get(id));
    for (const char* member : {"mobile_number", "email", "username", "age_range"}) profile.Remove(member);
    return profile;
}

bool Players::AddCurrency(int id, std::string_view currency, int amount) {
    if (amount < 0) return world_.holdings.Spend(id, {{std::string(currency), -amount}});
    world_.holdings.Grant(id, {{std::string(currency), amount}});
    return true;
}

// A token is the player's id, signed with the key of its kind, so no token is stored and a new key expires them all.
std::string Players::Issue(Token kind, int id) {
    if (!SigningKeys().Contains(TokenName(kind))) Expire(kind);
    const std::string owner = std::to_string(id);
    return owner + "." + ToBase64Url(HmacSha256(SigningKeys()[TokenName(kind)].AsString(), owner));
}

int Players::OwnerOf(Token kind, std::string_view token) {
    int id = 0;
    std::from_chars(token.data(), token.data() + token.size(), id);
    return Find(id) && SecretsEqual(token, Issue(kind, id)) ? id : 0;
}

int Players::OwnerOfAuthorization(std::string_view text) {
    constexpr std::string_view scheme = "Bearer ";
    return OwnerOf(Token::Access, text.substr(text.starts_with(scheme) ? scheme.size() : 0));
}

void Players::Expire(Token kind) {
    SigningKeys().Set(TokenName(kind), ToHex(SecureRandomBytes(32)));
}

JsonNode& Players::Accounts() {
    return world_.State("players");
}

// Kept apart, so that a request that meets none of them does not pay for saving them.
JsonNode& Players::SampleAccounts() {
    JsonNode& samples = world_.State("sample-players");
    for (int index = static_cast<int>(samples.Size()); index < samplePlayerCount; ++index) {
        const int id = SamplePlayerId(index);
        DressAsSamplePlayer(samples.Set(std::to_string(id), NewProfile(id, "", world_.Now())), world_.Now());
    }
    return samples;
}

JsonNode& Players::SigningKeys() {
    return world_.State("signing-keys");
}

}  // namespace dezaz::standin
