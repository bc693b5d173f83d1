#pragma once

#include <string>
#include <string_view>

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

class World;

enum class Token { Access, Refresh, Jwt, Password };

// The accounts. A player is his profile as the client reads it, and features change it in place, as a match does
// his "cup". What he owns is in World::holdings. A reference to a player holds until the next Create.
class Players {
public:
    explicit Players(World& world) : world_(world) {}

    JsonNode& Create(std::string_view deviceId);
    // Fails when there is no such player.
    JsonNode& Get(int id);
    JsonNode* Find(int id);
    // The player whose text member has this value, as in FindBy("mobile_number", number). Nobody has an empty one.
    JsonNode* FindBy(std::string_view member, std::string_view value);
    // Of real accounts.
    int Count();
    // With the sample players, once samples are on.
    std::vector<int> Ids();

    // With credentials and contacts, for the player himself.
    JsonNode OwnProfile(int id);
    JsonNode PublicProfile(int id);

    // Changes the amount of "coin" or "gem". False, and nothing changes, when the player has too little.
    bool AddCurrency(int id, std::string_view currency, int amount);

    std::string Issue(Token kind, int id);
    // The id of the token's player; 0 when the token is forged or expired.
    int OwnerOf(Token kind, std::string_view token);
    // The same for an access token, with or without "Bearer " before it.
    int OwnerOfAuthorization(std::string_view text);
    // All tokens of the kind that were issued so far stop being valid.
    void Expire(Token kind);

private:
    JsonNode& Accounts();
    JsonNode& SampleAccounts();
    JsonNode& SigningKeys();

    World& world_;
};

}  // namespace dezaz::standin
