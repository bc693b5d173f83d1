#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/reflect/Enum.h"
#include "social/hub/link/SocialRecords.h"

// The readers take what is missing or null as its default, and throw on a value of the wrong kind.
namespace dezaz::social {

enum class GroupAccessibilityType { close, open, request_only };
REFLECT_ENUM(GroupAccessibilityType, close, open, request_only)

struct GroupLevelModel {
    // A group's is its level number from 1, a member's the position from 0.
    int ID = 0;
    std::string Name;
    int Threshold = 0;
    int AdditionalMemberReward = 0;
    std::string DiscountDuration;
    double Discount = 0;
};

struct GroupMemberRecord {
    bool IsOwner() const { return Role == "owner"; }
    bool IsAdmin() const { return Role == "admin"; }

    server::OtherUserProfileDataStructure User;
    std::string Role;
    int Status = 0;
    int XP = 0;
    GroupLevelModel CurrentLevel, NextLevel;
    std::string Nickname;
};

struct GroupInventory {
    static GroupInventory Read(const JsonNode& node);

    struct Asset {
        enum Kind { Avatar = 0, Sticker = 1, Banner = 3 };

        // What the settings are saved with. The picture's number is Data["id"].
        int Id = 0;
        JsonNode Data;
        std::string Name;
        int Priority = 0;
        int Type = 0;
    };

    int Id = 0;
    int Amount = 0;
    Asset Type;
};

struct GroupType {
    static GroupType Read(const JsonNode& node);

    struct Cost {
        int Id = 0, Amount = 0, Currency = 0;
    };

    int Id = 0;
    std::string Type, Name;
    int MembersLimit = 0, AdminLimit = 0, PinnedMessagesLimit = 0, OwnerMinimumCup = 0;
    bool IsSearchable = false;
    std::string InvitationLink;
    Cost GroupCreationCost, Change_Name_Cost;
};

// All of a group. Its level numbers come from the stored ladders.
struct GroupResponse {
    static GroupResponse Read(const JsonNode& node);

    // Null for an outsider, and for everybody when the members are hidden.
    const GroupMemberRecord* FindMember(int playerId) const;
    int OwnerId() const;

    int Id = 0;
    server::OtherUserProfileDataStructure Owner;
    std::vector<GroupMemberRecord> Members;
    GroupType Type;
    DateTime CreatedTime;
    std::string Name, Info, InviteLink, Image, PinnedMessages;
    std::vector<GroupInventory> Inventory;
    bool AllowMembersAddUser = false, IsSearchable = false, HideMembers = false;
    std::string Message, Code;
    GroupAccessibilityType JoinMemberState = GroupAccessibilityType::close;
    int Capacity = 0, MembersCount = 0, CurrentXp = 0, MinimumCup = 0;
    GroupLevelModel CurrentLevel, NextLevel;
    // "1" when the group has none.
    std::string BannerImage;
    bool HasDiscount = false;
    std::string DiscountExpirationTime;
    // The wallet's gems; without gems its last currency.
    int Gems = 0;
};

// A group in a list.
struct GroupData {
    static GroupData Read(const JsonNode& node);

    int Id = 0;
    std::string Name, Image, Info;
    // 0 in a game, 1 ready to play, 2 idle.
    int Status = 0;
    int Level = 0;
    int Active_matches = 0;
    int Xp = 0;
    // Off the price of its lobbies, as a fraction; 0 without one.
    double Discount = 0;
    std::string DiscountExpirationTime;
};

struct ReceivedInvitaitionDto {
    static ReceivedInvitaitionDto Read(const JsonNode& node);

    GroupData Group;
    ChatUser Inviter;
    DateTime CreatedTime;
};

struct GroupCreationDto {
    std::vector<int> PlayerIds;
    std::string AvatarId, GroupName, Info;
};

// Only what is set is sent.
struct UpdateGroupRequestDto {
    JsonNode Body() const;

    int GroupId = 0;
    std::optional<std::string> Name, Info;
    // Asset ids, not picture numbers.
    std::optional<int> ImageInventoryId, BannerInventoryId;
    std::optional<GroupAccessibilityType> JoinMemberState;
    std::optional<bool> HideMembers, IsSearchable;
    std::optional<int> MinimumCup;
};

// The settings after a change.
struct UpdateGroupDto {
    static UpdateGroupDto Read(const JsonNode& node);

    std::string Name, Avatar, Info;
    bool IsSearchable = false, HideMembers = false;
    int MinimumCup = 0;
    GroupAccessibilityType JoinMemberState = GroupAccessibilityType::close;
    // "1" when the group has none.
    std::string Banner;
};

}  // namespace dezaz::social
