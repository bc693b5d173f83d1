#pragma once

#include <optional>
#include <string>
#include <vector>

// The bodies that the room client sends. An empty optional is left out.
namespace dezaz::rooms {

struct CreateRoomRequest {
    std::string Name;
    std::string RoomType;
    int RoomTypePricing = 0;
    std::string JoinType;
    bool DeepLinkAvailability = false;
    std::optional<std::string> Password;
};

struct UpdateRoomRequest {
    std::optional<std::string> Name;
    std::optional<std::string> JoinType;
    std::optional<std::string> Password;
    std::optional<std::string> State;
    std::optional<bool> DeeplinkAvailability;
    std::optional<bool> NeedConfirmRequest;
    std::optional<bool> IsReadyToPlay;
};

// The id is that of a price option.
struct UpgradeRoomRequest {
    std::optional<int> PlanId;
};

struct JoinViaPasswordRequest {
    std::string Password;
};

struct JoinViaDeepLinkRequest {
    std::string DeepLinkCode;
};

// The id is the player's own, as wherever a participant is named.
struct KickFromTableRequest {
    std::optional<int> ParticipantId;
};

struct SendEmoteRequest {
    int TargetPlayerId = 0;
    std::string ItemId;
};

struct SendReactionRequest {
    std::string Reaction;
};

struct SendStickerRequest {
    std::string ItemId;
};

// The role goes by its name: "player" or "spectator".
struct ChangePlayerRoleRequest {
    int PlayerId = 0;
    std::string RoleId;
};

struct KickPlayerRequest {
    int PlayerId = 0;
};

struct InviteRequest {
    int InviteeId = 0;
};

struct ReportRoomRequest {
    std::optional<int> ReasonId;
    std::optional<std::string> ReasonSlug;
};

struct PlayerReportRequest {
    std::string Description;
    int ReportedPlayerId = 0;
    std::vector<int> ReasonIds;
    std::optional<std::string> MatchUuid;
};

}  // namespace dezaz::rooms
