/*
 * Ties the fields of the request bodies to their JSON keys, so that ToJson can write them for
 * ZezuvEviApi. Each key is spelled out, so a field can be renamed without changing what is sent.
 */
#include "rooms/rest/RoomRequests.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::rooms {

// Keys do not always follow the field names: ReportedPlayerId goes out as "reported" and the list
// ReasonIds as "reason". DeepLinkAvailability here and DeeplinkAvailability in UpdateRoomRequest
// share one key.
REFLECT(CreateRoomRequest, As(Name, "name"), As(RoomType, "room_type"), As(RoomTypePricing, "room_type_pricing"),
        As(JoinType, "join_type"), As(DeepLinkAvailability, "deeplink_availability"), As(Password, "password"))
REFLECT(UpdateRoomRequest, As(Name, "name"), As(JoinType, "join_type"), As(Password, "password"), As(State, "state"),
        As(DeeplinkAvailability, "deeplink_availability"), As(NeedConfirmRequest, "need_confirm_request"),
        As(IsReadyToPlay, "is_ready_to_play"))
REFLECT(UpgradeRoomRequest, As(PlanId, "plan_id"))
REFLECT(JoinViaPasswordRequest, As(Password, "password"))
REFLECT(JoinViaDeepLinkRequest, As(DeepLinkCode, "deeplink_code"))
REFLECT(KickFromTableRequest, As(ParticipantId, "participant_id"))
REFLECT(SendEmoteRequest, As(TargetPlayerId, "target_player_id"), As(ItemId, "item_id"))
REFLECT(SendReactionRequest, As(Reaction, "reaction"))
REFLECT(SendStickerRequest, As(ItemId, "item_id"))
REFLECT(ChangePlayerRoleRequest, As(PlayerId, "player_id"), As(RoleId, "role_id"))
REFLECT(KickPlayerRequest, As(PlayerId, "player_id"))
REFLECT(InviteRequest, As(InviteeId, "invitee_id"))
REFLECT(ReportRoomRequest, As(ReasonId, "reason_id"), As(ReasonSlug, "reason_slug"))
REFLECT(PlayerReportRequest, As(Description, "description"), As(ReportedPlayerId, "reported"), As(ReasonIds, "reason"),
        As(MatchUuid, "match_uuid"))

}  // namespace dezaz::rooms
