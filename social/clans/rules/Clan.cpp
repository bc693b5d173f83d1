/*
 * Finds, adds and removes members of a clan and measures the length of a tag. Adding and removing
 * recount memberCount from the list, so they need a clan with its members loaded: a list row with
 * a count of 30 and no members would drop to 1 after one addition.
 */
#include "social/clans/rules/Clan.h"

#include "engine/base/Lists.h"
#include "engine/base/Utf8.h"

namespace dezaz::social::clans {

int ClanTag::LetterCount() const {
    // A Persian letter is one unit, while an emoji such as U+1F600 is two.
    return static_cast<int>(Utf16Length(name));
}

// Null if nobody has this membership. The pointer leads into the vector, so it must not be kept
// across additions or removals.
Member* Clan::FindMember(int membershipId) {
    return FindIf(members, [&](const Member& member) { return member.id == membershipId; });
}

const Member* Clan::MembershipOf(int playerId) const {
    return FindIf(members, [&](const Member& member) { return member.player.id == playerId; });
}

void Clan::AddMemberToClan(Member member) {
    // A reload may have brought him already.
    if (!FindMember(member.id)) members.push_back(std::move(member));
    memberCount = static_cast<int>(members.size());
}

void Clan::RemoveMemberFromClan(int membershipId) {
    std::erase_if(members, [&](const Member& member) { return member.id == membershipId; });
    memberCount = static_cast<int>(members.size());
}

}  // namespace dezaz::social::clans
