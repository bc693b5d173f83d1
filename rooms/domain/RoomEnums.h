/*
 * Gives the rooms code its closed sets of values and declares the functions that translate between
 * them and text. Status, role and join type can be parsed from text. WireName goes the other way
 * for roles and join types, so a RoomStatus is read but has no way back to text declared here.
 */
#pragma once

#include <string_view>

namespace dezaz::rooms {

enum class RoomStatus { Active, Starting, InMatch, Closed };
enum class JoinType { Public, Private };
enum class RoleType { Player, Spectator };
enum class RoomListTabType { All, ReadyToPlay, Vip, WithGod };
enum class CurrencyType { Gem, Coin };
enum class RoomReportSubmissionResult { Failed, Success, AlreadyReported };

enum class JoinRoomFailureReason {
    None,
    RoomIsRunning,
    RoomIsClosed,
    RoomTimeExpired,
    RoomRequestRejected,
    Unknown,
    NotFound,
    AlreadyInRoom,
    RoomIsNotOpenType,
    RoomIsFull,
};

enum class RoomActionType {
    ToggleMicrophone,
    ReportUser,
    ReportRoom,
    SendFriendRequest,
    ViewUserProfile,
    LeaveRoom,
    DeleteRoom,
    LeaveTable,
    Like,
    Dislike,
    SendSticker,
    SendEmote,
    ReadyForGame,
    PayGameFee,
    KickPlayer,
    BanPlayer,
    PromoteToGod,
    DemoteFromGod,
    TransferOwnership,
    ShowJoinTableRequests,
    RequestToJoinTable,
    Settings,
    InviteToRoomViaDeepLink,
    KickFromTable,
    InviteToTable,
};

namespace RoomStatusParser {
RoomStatus FromState(std::string_view state);
// Readiness is asked of the state text separately because RoomStatus has no value for it:
// FromState alone would lose it.
bool IsReadyToPlay(std::string_view state);
}  // namespace RoomStatusParser

// The owner and the game master count as players; any unknown name is a spectator.
RoleType ToRoleType(std::string_view roleName);
JoinType ToJoinType(std::string_view name);
// As the server spells them.
std::string_view WireName(RoleType role);
std::string_view WireName(JoinType joinType);

}  // namespace dezaz::rooms
