#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "match/link/contract/EndResponses.h"

// The records of the GameModel. Players are known by their logical ids; -1 is nobody.
namespace dezaz::match {

enum class DayTimeSection { Day, Night };
enum class PartOfDay { Day, MidDay, Night };
// The side of the table that a seat is on.
enum class Direction { North, South, West, East, None };
REFLECT_ENUM(Direction, North, South, West, East, None)
enum class CosmeticItemsType { TableItem, ChairItem, SpeakerItem, AvatarFrameItem, HandItem, GraveItem };

struct MyLogicalIdAttribute {
    int LogicalId = -1;
};

struct MyCurrentRoleAttribute {
    RoleType Role{};
};

struct MySideAttribute {
    WinnerSide Side = WinnerSide::Citizen;
};

class MyTeammatesAttribute {
public:
    const std::vector<PlayerRoleDto>& GetTeammates() const { return teammates_; }
    // Adds to those that are known; a player who is known already takes the new role.
    void SetTeammates(const std::vector<PlayerRoleDto>& teammates);

private:
    std::vector<PlayerRoleDto> teammates_;
};

struct GameMasterIdAttribute {
    int LogicalId = -1;
};

struct IsGameMasterModeAttribute {
    bool IsGameMasterMode = false;
};

struct CosmeticUrlsForDirections {
    std::map<Direction, std::string> urlsByDirection;
};

struct PlayersDecorativeItemsAttribute {
    std::map<int, std::map<CosmeticItemsType, std::vector<CosmeticUrlsForDirections>>> PlayersDecorativeItems;
};

struct PlayerVisualAttributes {
    std::string AvatarId;
    std::string Name;
    std::string ProfileTheme;
    // As players see it: the logical id + 1.
    int Number = 0;
    std::string PlayerUuid;
    int ServerId = 0;
    match::Direction Direction = match::Direction::None;
};

struct PlayerVisualAttributesContainer {
    // Null for a player who has no seat yet.
    const PlayerVisualAttributes* Find(int logicalId) const;

    std::map<int, PlayerVisualAttributes> PlayersAttributes;
};

struct CurrentTimeOfDayAttribute {
    int DayNumber = 0;
    match::PartOfDay PartOfDay = match::PartOfDay::Day;
};

struct CurrentDayTimeSection {
    bool operator==(const CurrentDayTimeSection&) const = default;

    match::DayTimeSection DayTimeSection = match::DayTimeSection::Day;
    int Indicator = 0;
};

struct NightPartWindow {
    DateTime StartTime;
    DateTime EndTime;
};
struct NightPartOneAttribute : NightPartWindow {};
struct NightPartTwoAttribute : NightPartWindow {};
struct NightPartThreeAttribute : NightPartWindow {};

struct DaySpeakingAttribute {
    int CurrentSpeakerId = -1;
};

struct VotingStateAttribute {
    bool IsVotingState = false;
};

struct ChallengeRemainingCountAttribute {
    int Count = 0;
};

struct InquiryVoteResultAttribute {
    int CitizenCount = 0;
    int DezazCount = 0;
    int IndependentCount = 0;
};

struct PlayerSilenceAttribute {
    int PlayerSilenceId = -1;
};

struct ChatRoomIdAttribute {
    std::string ChannelId;
};

struct EliminatedPlayersAttribute {
    std::set<int> eliminatedPlayerLogicalIds;
};

// Ghosts may still be revived.
struct GhostPlayersAttribute {
    std::set<int> ghostPlayerLogicalIds;
};

struct MatchAvailableRolesAttribute {
    // Each role once, in the order in which they first occur.
    std::vector<RoleType> DistinctRoles() const;

    std::vector<RoleType> Roles;
};

struct MatchRemovedRolesAttribute {
    std::vector<RoleType> Roles;
};

// Only the game master has it.
struct PlayersRoleAttribute {
    std::map<int, RoleType> PlayerRoles;
};

struct RevealedRolesAttribute {
    std::map<int, RoleType> RevealedRoles;
};

}  // namespace dezaz::match
