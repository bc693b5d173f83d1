#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"

namespace dezaz::social::clans {

enum class ClanRole { NoneRole, NormalMember, Leader };
enum class ClanMemberAdditionPolicy { AddEveryonePolicy, CloseToJoinPolicy, RequestOnlyPolicy };

struct ClanPlayer {
    int id = 0;
    std::string name;
    std::string avatarId;
    std::string profileTheme;
    int cups = 0;
};

struct Member {
    // Of the membership, which kicks and transfers name; the player has another.
    int id = 0;
    ClanPlayer player;
    ClanRole role = ClanRole::NoneRole;
    bool isTagHidden = false;
};

struct ClanJoinRequest {
    int id = 0;
    ClanPlayer player;
};

struct ClanAvatarAsset {
    int id = 0;
    std::string imageUrl;
};

struct ClanTag {
    // As the server counts them, in UTF-16 units.
    int LetterCount() const;

    int id = 0;
    std::string name;
    DateTime expiration;
    std::optional<DateTime> reservationEnd;
};

struct Clan {
    Member* FindMember(int membershipId);
    const Member* MembershipOf(int playerId) const;
    void AddMemberToClan(Member member);
    void RemoveMemberFromClan(int membershipId);

    // Paths take this one.
    int id = 0;
    // What players type and copy, and the name of the chat's room.
    std::string organizationId;
    std::string name;
    ClanMemberAdditionPolicy policy = ClanMemberAdditionPolicy::CloseToJoinPolicy;
    ClanAvatarAsset avatar;
    std::optional<ClanTag> tag;
    // The rows of lists have the count alone.
    int memberCount = 0;
    std::vector<Member> members;
};

template <class Item>
struct PaginatedData {
    std::vector<Item> items;
    // None on the last page.
    std::optional<int> nextPage;
    // On all pages together.
    int total = 0;
};

}  // namespace dezaz::social::clans
