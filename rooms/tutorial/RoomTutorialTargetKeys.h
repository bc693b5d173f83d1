/*
 * Holds the strings by which steps and scene objects find each other: a step names a key, a binder
 * carries it, and the registry matches the two without regard to letter case. The array at the end
 * repeats the constants so that Validate can report a step whose key is not among them. A binder's
 * key is not checked against it, so one misspelt in markup leaves its step without that target.
 */
#pragma once

#include <string_view>

// What a step of the tour can point at. Several objects may carry one key.
namespace dezaz::rooms::RoomTutorialTargetKeys {

// Character arrays rather than string views, as Attach takes a std::string, to which a view does
// not convert by itself. They still pass as a view where the registry asks for one.
inline constexpr char RoomListRoot[] = "room_list_root";
inline constexpr char FirstRoomCard[] = "first_room_card";
inline constexpr char JoinRoomButton[] = "join_room_button";
inline constexpr char CreateRoomButton[] = "create_room_button";
inline constexpr char CreateRoomNameInput[] = "create_room_name_input";
inline constexpr char RoomInviteToggle[] = "room_invite_toggle";
inline constexpr char RoomPrivacyToggle[] = "room_privacy_toggle";
inline constexpr char CreateRoomConfirmButton[] = "create_room_confirm_button";
inline constexpr char RoomTypeSelection[] = "room_type_selection";
inline constexpr char RoomTypeDuration[] = "room_type_duration";
inline constexpr char RoomTypePayment[] = "room_type_payment";
inline constexpr char RoomTypeCreateButton[] = "room_type_create_button";
inline constexpr char LobbyRoot[] = "lobby_root";
inline constexpr char RoomInspectorButton[] = "room_inspector_button";
inline constexpr char RequestSeatButton[] = "request_seat_button";
inline constexpr char InviteFriendsButton[] = "invite_friends_button";
inline constexpr char MicrophoneButton[] = "microphone_button";
// Markup writes the value out, as in targetKey="ready_button", so changing a string here means
// changing it there too.
inline constexpr char ReadyButton[] = "ready_button";
inline constexpr char SponsorButton[] = "sponsor_button";
inline constexpr char RoomSettingsButton[] = "room_settings_button";
inline constexpr char RoomSettingsPanel[] = "room_settings_panel";
inline constexpr char RoomSettingsExitButton[] = "room_settings_exit_button";
inline constexpr char StartMatchButton[] = "start_match_button";
inline constexpr char SpectatorsRow[] = "spectators_row";
inline constexpr char RequestsRow[] = "requests_row";
inline constexpr char RequestAcceptButton[] = "request_accept_button";
inline constexpr char PlayerActionEntry[] = "player_action_entry";
inline constexpr char PlayerManagementPanel[] = "player_management_panel";
inline constexpr char GodPlayerSeat[] = "god_player_seat";
inline constexpr char TablePlayers[] = "table_players";
inline constexpr char DemoteFromGodButton[] = "demote_from_god_button";

// A new key has to be entered here by hand. Left out, it still works as a target, but Validate
// reports each step that uses it. The comparison there is exact: lobby_root is found, Lobby_Root
// is not, although the registry would match both. The order is of no account.
inline constexpr std::string_view all[] = {RoomListRoot,        FirstRoomCard,
                                           JoinRoomButton,      CreateRoomButton,
                                           CreateRoomNameInput, RoomInviteToggle,
                                           RoomPrivacyToggle,   CreateRoomConfirmButton,
                                           RoomTypeSelection,   RoomTypeDuration,
                                           RoomTypePayment,     RoomTypeCreateButton,
                                           LobbyRoot,           RoomInspectorButton,
                                           RequestSeatButton,   InviteFriendsButton,
                                           MicrophoneButton,    ReadyButton,
                                           SponsorButton,       RoomSettingsButton,
                                           RoomSettingsPanel,   RoomSettingsExitButton,
                                           StartMatchButton,    SpectatorsRow,
                                           RequestsRow,         RequestAcceptButton,
                                           PlayerActionEntry,   PlayerManagementPanel,
                                           GodPlayerSeat,       TablePlayers,
                                           DemoteFromGodButton};

}  // namespace dezaz::rooms::RoomTutorialTargetKeys
