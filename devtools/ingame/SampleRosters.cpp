/*
 * Builds the start responses of a sample match from two constant tables. StartWith turns each row
 * into a profile whose id is the row's index, and SampleInventory gives it a chair, table items
 * and decorations. Pictures are put into the image cache while the inventory is built, so the
 * ImageLoadManager must be in the ServiceLocator before a sample start is asked for.
 */
#include "devtools/ingame/SampleRosters.h"

#include "data/assets/images/ImageLoadManager.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::devtools {
namespace {

// Rows are filled by position, and the two clan fields may be left out. A row that ends with "SMG"
// makes its player the clan's owner; one that ends with "SMG", "member" does not.
struct SamplePlayer {
    const char* name;
    const char* avatarId;
    // The numbers of the sprites, by falling priority.
    std::string_view tableItems;
    int speaker, frame, hand, grave;
    // Null means no clan, and clanRole is then ignored.
    const char* clanTag = nullptr;
    const char* clanRole = "owner";
};

// The index is the player's id, and SampleStart makes index 3 the local player, so a row inserted
// above it changes who that is. The rows at 4 and 5 share name and avatar but not their items; an
// empty tableItems gives a player none.
constexpr SamplePlayer plainRoster[] = {
    {"Dariushhhhhhhhhhhhhhhh", "1", "1111", 2, 2, 1, 1, "SMG"},
    {"Niloofarrrrrrrrrrrrrrr", "2", "2222", 2, 2, 1, 2, "SMG", "member"},
    {"Armannnnnnnnnnnnnnnnn", "11", "1111", 1, 1, 2, 1},
    {"بهرامممممممممممممممممممممممممم", "5", "1111", 1, 2, 1, 2},
    {"Sam سینا", "8", "", 1, 1, 1, 1},
    {"Sam سینا", "8", "2121", 2, 2, 1, 2},
    {"Kourosh Bakhshi", "9", "1121", 1, 2, 1, 1},
    {"Mahsa", "12", "1121", 2, 1, 1, 2},
    {"Parsa", "3", "", 1, 1, 1, 1, "LMG"},
    {"ترانه", "6", "2121", 2, 2, 1, 2},
    {"ترانهSinger", "6", "2121", 2, 2, 1, 1},
};

// Twelve rows, ids 0 to 11. The local id comes from match::gameMasterId and is not checked against
// this table, so keep the two in step when rows are removed.
constexpr SamplePlayer gameMasterRoster[] = {
    {"Dariush", "1", "2121", 1, 1, 1, 2},         {"Niloofar", "2", "2121", 1, 1, 1, 2},
    {"Arman", "11", "2121", 1, 1, 1, 1},          {"بهرام", "5", "2121", 1, 1, 1, 2},
    {"Sam سینا", "8", "2121", 1, 1, 1, 1},        {"Sam سینا", "8", "2121", 1, 1, 1, 2},
    {"Kourosh Bakhshi", "9", "2121", 1, 1, 1, 1}, {"Mahsa", "12", "2121", 1, 1, 1, 2},
    {"Parsa", "3", "2121", 1, 1, 1, 1},           {"ترانه", "6", "2121", 1, 1, 1, 2},
    {"یلدا", "4", "2121", 1, 1, 1, 1, "LNG"},     {"ترانabcdefghijklه", "6", "2121", 2, 2, 1, 2},
};

match::InventoryItem SampleItem(int type, std::string slot, std::map<std::string, std::string> pictures) {
    const match::CurrencyData currency{.Config = std::move(pictures), .Type = type, .SecondaryTypeId = std::move(slot)};
    return {.Item = match::ItemData{.Currency = currency}};
}

std::vector<match::InventoryItem> SampleInventory(const SamplePlayer& player) {
    constexpr int decoration = 4, tableItem = 5;
    std::map<std::string, std::string> chair;
    // The key keeps its capital while the sprite's name is in lower case: "North" leads to
    // "chairs/1_north".
    for (const char* side : {"North", "South", "West", "East"}) {
        chair[side] = SamplePictureAddress("chairs/1_" + ToLower(side));
    }
    std::vector items{SampleItem(decoration, "chair", chair)};
    int priority = 0;
    // Each character is one sprite number, so only single digits work. "2121" gives sprites 2, 1,
    // 2, 1 with priorities 1 to 4. The priority goes into the item's own Config, not into the
    // currency's, which holds the pictures.
    for (const char number : player.tableItems) {
        items.push_back(SampleItem(tableItem, "", {{"None", SamplePictureAddress(Format("tableitems/{}", number))}}));
        items.back().Config.Set("priority", ++priority);
    }
    // The hand is passed as a bare number; the other three become addresses of cached pictures.
    const std::pair<const char*, std::string> decorations[] = {
        {"speaker", SamplePictureAddress(Format("speakers/{}", player.speaker))},
        {"frame", SamplePictureAddress(Format("frames/{}", player.frame))},
        {"hand", ToText(player.hand)},
        {"grave", SamplePictureAddress(Format("graves/{}", player.grave))},
    };
    for (const auto& [slot, value] : decorations) items.push_back(SampleItem(decoration, slot, {{"None", value}}));
    return items;
}

template <class Start>
Start StartWith(std::span<const SamplePlayer> roster, int localPlayer) {
    Start start;
    start.playerLogicalId = localPlayer;
    for (const SamplePlayer& player : roster) {
        // Taken before the profile is added, so it equals the profile's index. The fourth row gets
        // playerId 3 and sId 4.
        const int id = static_cast<int>(start.profiles.size());
        match::Profile profile{.playerId = id, .name = player.name, .avatarId = player.avatarId, .sId = id + 1};
        if (player.clanTag) profile.clan = match::Clan{player.clanTag, player.clanRole};
        profile.inventoryItems = SampleInventory(player);
        start.allPlayerLogicalIds.push_back(id);
        start.profiles.push_back(std::move(profile));
    }
    return start;
}

}  // namespace

match::StartGameSuccessResponseModel SampleStart() {
    using enum match::RoleType;
    auto start = StartWith<match::StartGameSuccessResponseModel>(plainRoster, 3);
    start.roles = {Dravok, Negotiator, Trickster, Doctor, Professional, Martyr, Priest, Wizard, Citizen};
    return start;
}

match::GameMasterModeStartGameSuccessResponseModel SampleGameMasterStart() {
    auto start = StartWith<match::GameMasterModeStartGameSuccessResponseModel>(gameMasterRoster, match::gameMasterId);
    start.gameMasterLogicalId = match::gameMasterId;
    return start;
}

std::string SamplePictureAddress(const std::string& spriteName) {
    // The .invalid domain is reserved and never resolves, so the address can stand for a picture
    // without reaching a real host.
    const std::string address = "http://samples.invalid/" + spriteName;
    auto& images = foundation::ServiceLocator::Find<data::ImageLoadManager>();
    // The key must come from the manager's own hash of the address, and the texture is saved
    // before the address is returned, so a caller can use it at once. A repeated call saves the
    // same sprite under the same key.
    images.SaveTextureInCache(images.GetHashNameFromUrl(address), Texture::Find(spriteName));
    return address;
}

}  // namespace dezaz::devtools
