/*
 * Describes one backend request as plain data: which route, what fills the gaps of its path, and
 * what body it sends. Method and Path derive the HTTP side from the route, so a caller never
 * spells out a URL. The same route and arguments also serve CachedZezuvEviApi as the key under
 * which it keeps answers.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::rooms {

// A new value needs a row in the table of ApiCall.cpp. It also counts as a write in
// CachedZezuvEviApi, and is not cached, unless it is listed there among the kept routes.
enum class Route {
    CreateRoom,
    GetRoomList,
    GetRoomById,
    GetMyRoom,
    GetMyRoomParticipants,
    GetMyRole,
    CanJoin,
    JoinRoom,
    JoinRoomWithPassword,
    JoinRoomWithDeepLink,
    UpdateRoom,
    UpgradeRoom,
    DeleteRoom,
    ExitRoom,
    OwnerLeave,
    OwnerRejoin,
    GetRoomTypes,
    GetRoomTypeById,
    GetConfiguration,
    GetTable,
    SyncTable,
    CanJoinTable,
    GetTableConfigList,
    GetJoinTableRequests,
    SubmitTableJoinRequest,
    DeletePlayerJoinRequest,
    AcceptTableJoinRequest,
    RejectTableJoinRequest,
    ForceJoinTable,
    KickFromTable,
    LeaveTable,
    MarkReady,
    MarkNotReady,
    OwnerStart,
    SendEmote,
    SendReaction,
    SendSticker,
    PayForAll,
    CanPayForAll,
    GetGodhoodRequests,
    SendGodhoodRequest,
    AcceptGodhoodRequest,
    DenyGodhoodRequest,
    CancelGodhoodRequest,
    DemoteGod,
    KickPlayer,
    Ban,
    UnBan,
    GetBanList,
    TransferOwnership,
    ChangePlayerRole,
    GetRoles,
    GetReportReasons,
    ReportRoom,
    InviteToRoom,
    GetRoomInvitationList,
    // Takes two arguments: the room's first, then the invitation's.
    DeleteRoomInvitation,
    GetRoomRequestList,
    SendJoinToRoomRequest,
    AcceptRoomRequest,
    DeclineRoomRequest,
    GetPlayerInvitationList,
    AcceptPlayerInvitation,
    DeclinePlayerInvitation,
    GetPlayer,
    GetPlayerProfile,
    GetMyProfile,
    AddFriend,
    GetPlayerReportReasons,
    CreatePlayerReport,
};

// One request of the room client, before it is on the wire.
struct ApiCall {
    std::string_view Method() const;
    // Below "/api/".
    std::string Path() const;

    // Has no default, so it must be given. {Route::GetMyRoom} alone is a complete call, with no
    // arguments and a null body.
    Route route;
    // What fills the gaps of the route's path.
    std::vector<std::string> arguments;
    // Null for none.
    JsonNode body;
};

}  // namespace dezaz::rooms
