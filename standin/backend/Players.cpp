#include "standin/backend/Players.h"

#include <charconv>

#include "engine/base/Error.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Encoding.h"
#include "engine/crypto/SecureRandom.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

constexpr int firstPlayerId = 1001;
constexpr int startingCoins = 2000;
constexpr int startingGems = 100;

std::string TokenName(Token kind) {
    constexpr const char* names[] = {"access", "refresh", "jwt", "token"};
    return names[static_cast<int>(kind)];
}

JsonNode CountableItem(int id, std::string_view name, int amount) {
    return {{"currency", {{"id", id}, {"type", 0}, {"name", name}, {"image", {{"id", name}}}}}, {"amount", amount}};
}

JsonNode NewProfile(int id, std::string_view deviceId) {
    const DateTime now = World::Now();
    JsonNode profile{
        {"id", id},
        {"uuid", NewUuid()},
        {"username", Format("player_{}", id)},
        {"device_id", deviceId},
        {"mobile_number", ""},
        {"email", ""},
        {"velkor_id", Format("V{}", id)},
        {"app_id", "standin"},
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
        {"wallet", JsonNode::Array({CountableItem(1, "coin", startingCoins), CountableItem(2, "gem", startingGems)})},
    };
    for (const char* counter : {"session_number", "cup", "age_range", "ads_count", "maturity", "dezaz_wins",
                                "city_wins", "magician_wins", "dezaz_loses", "city_loses", "magician_loses"}) {
        profile.Set(counter, 0);
    }
    JsonNode& assets = profile.Set("asset", JsonNode::Object());
    for (const char* kind : {"avatar", "sticker", "frame", "nameplate", "token"}) assets.Set(kind, JsonNode::Array());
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
    return Accounts().Set(std::to_string(id), NewProfile(id, deviceId));
}

JsonNode& Players::Get(int id) {
    JsonNode* player = Find(id);
    Expect(player != nullptr, "There is no player {}", id);
    return *player;
}

JsonNode* Players::Find(int id) {
    return Accounts().Find(std::to_string(id));
}

JsonNode* Players::FindBy(std::string_view member, std::string_view value) {
    if (value.empty()) return nullptr;
    for (const auto& [id, player] : Accounts().Members()) {
        if (player[member].AsString() == value) return Accounts().Find(id);
    }
    return nullptr;
}

int Players::Count() {
    return static_cast<int>(Accounts().Size());
}

JsonNode Players::OwnProfile(int id) {
    JsonNode profile = WireProfile(Get(id));
    JsonNode& credentials = profile.Set("credentials", JsonNode::Object());
    for (const Token kind : {Token::Access, Token::Refresh, Token::Jwt, Token::Password}) {
        credentials.Set(TokenName(kind), Issue(kind, id));
    }
    return profile;
}

JsonNode Players::PublicProfile(int id) {
    JsonNode profile = WireProfile(Get(id));
    for (const char* member : {"mobile_number", "email", "username", "wallet", "age_range"}) profile.Remove(member);
    return profile;
}

bool Players::AddCurrency(int id, std::string_view currency, int amount) {
    JsonNode& player = Get(id);
    std::vector<JsonNode> wallet = player["wallet"].Items();
    for (JsonNode& item : wallet) {
        const std::int64_t total = item["amount"].AsLong() + amount;
        if (item["currency"]["name"].AsString() != currency || total < 0) continue;
        item.Set("amount", total);
        player.Set("wallet", JsonNode::Array(std::move(wallet)));
        return true;
    }
    return false;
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

void Players::Expire(Token kind) {
    SigningKeys().Set(TokenName(kind), ToHex(SecureRandomBytes(32)));
}

JsonNode& Players::Accounts() {
    return world_.State("players");
}

JsonNode& Players::SigningKeys() {
    return world_.State("signing-keys");
}

}  // namespace dezaz::standin
