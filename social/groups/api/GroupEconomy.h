#pragma once

#include "data/store/GroupRecords.h"
#include "social/groups/api/GroupResponse.h"

namespace dezaz::social {

// What a member can give.
struct Donation {
    static Donation Read(const JsonNode& node);

    int Id = 0;
    std::string Name;
    // The price in gems.
    int Amount = 0;
    float XpFactor = 0;
    data::CurrencyModel Currency;
    std::string DonationImage;
};

struct DonationHistoryModel {
    static DonationHistoryModel Read(const JsonNode& node);

    int Id = 0;
    DateTime CreatedTime;
    Donation Package;
    server::OtherUserProfileDataStructure Player;
    bool IsForThisPlayer = false;
};

struct GroupMemberLeaderboardDto {
    static GroupMemberLeaderboardDto Read(const JsonNode& node);

    server::OtherUserProfileDataStructure User;
    std::string Role;
    int Xp = 0;
    std::string Nickname;
    int Rank = 0;
};

enum class ShopPackageType { Avatar, Sticker, Banner, Frame };

struct groupShopPackageItem {
    std::string PackageName;
    ShopPackageType Type = ShopPackageType::Avatar;
    std::string AssetName;
    int Priority = 0;
    // The picture's number, and the asset's own id.
    std::string AssetId, Id;
    int Amount = 0;
};

struct GroupShopPackageModel {
    static GroupShopPackageModel Read(const JsonNode& node);
    // Made-up avatars and banners, for work on the shop without a backend.
    static std::vector<GroupShopPackageModel> Samples();

    int Id = 0;
    std::string Name, Image;
    int Priority = 0;
    ShopPackageType Type = ShopPackageType::Avatar;
    int DisplayPrice = 0, Price = 0, Discount = 0;
    // A position on the stored ladder.
    int UnlockLevel = 0;
    std::vector<groupShopPackageItem> package_items;
};

}  // namespace dezaz::social
