#pragma once

#include <string_view>

// What groups cost and what their levels give.
namespace dezaz::standin {

inline constexpr int groupCreationGems = 20;
inline constexpr int groupRenamingCoins = 200;
inline constexpr int groupMembersLimit = 30;
inline constexpr int groupAdminLimit = 3;

// An asset's id is one of these and its picture's number. A shop package has the id of its asset.
inline constexpr int groupAvatarAssets = 100, groupStickerAssets = 200, groupBannerAssets = 300;
inline constexpr int startingGroupAvatars = 4;

// In gems, by the package's id from 1.
inline constexpr int donationPrices[] = {5, 10, 20, 50, 100, 200};
inline constexpr int xpPerDonatedGem = 10;

struct GroupLevelTerms {
    int threshold = 0;
    int extraPlaces = 0;
    double discount = 0;
    std::string_view reward = "coin";
    int amount = 0;
    // What the group's inventory gains.
    int stickerAsset = 0;
};

inline constexpr GroupLevelTerms groupLevels[] = {
    {0, 0, 0, "coin", 50},
    {100, 5, 0, "coin", 200},
    {300, 5, 0.1, "sticker_spine_2", 1, groupStickerAssets + 2},
    {700, 10, 0, "gem", 20},
    {1500, 10, 0.2, "sticker_7", 1},
    {3000, 15, 0, "avatar_12", 1},
    {6000, 20, 0.3, "gem", 100},
};
inline constexpr GroupLevelTerms memberLevels[] = {{0}, {50}, {120}, {300}};

// The positions in groupLevels at which the options unlock.
inline constexpr int searchableLevel = 1, hiddenMembersLevel = 0, nicknameLevel = 2;

struct GroupShopTerms {
    int asset = 0;
    int gems = 0;
    int level = 0;
};

inline constexpr GroupShopTerms groupShop[] = {
    {101}, {102}, {103},     {104},        {105, 10},     {106, 120, 4},
    {301}, {302}, {303, 10}, {304, 50, 1}, {305, 100, 4}, {306, 200, 5},
};

}  // namespace dezaz::standin
