/*
 * Describes a coach mark as plain data: which id it has, on which screen it belongs, which key it
 * points at, how it looks and what ends it. Steps can be loaded from a resource, so the enums are
 * reflected by name. The view uses the two questions at the end of the struct to decide on
 * buttons, touches and what its continue button does.
 */
#pragma once

#include <string>

#include "engine/reflect/Enum.h"

namespace dezaz::rooms {

// Stored by number. The order of the tour is that of its list, not this one.
// clang-format off
enum class RoomTutorialStepId {
    // New ids go at the end: one put in between would shift the numbers behind it, and a stored 2
    // would no longer mean RoomCardInfo.
    None, RoomListIntro, RoomCardInfo, CreateRoomButton, PrivacyToggle, ConfirmCreateRoom, LobbyIntro, InspectorPanel,
    RequestSeat, InviteFriends, VoiceChat, Ready, Sponsor, StartMatch, Requests, PlayerActionEntry, PlayerManagement,
    CreateRoomName, InviteLinkToggle, JoinRoomButton, RoomTypeSelection, RoomTypeDuration, RoomTypePayment,
    RoomTypeCreateButton, Spectators, SettingsButton, RoomSettings, RoomSettingsExit, FillTable, ReadyAllPlayers,
    AssignGod, GodPlayerEntry, DemoteGod, StartMatchWithFewerPlayers,
};
// clang-format on
enum class RoomTutorialContext {
    None,
    RoomList,
    CreateRoom,
    ChooseRoomType,
    Lobby,
    Inspector,
    PlayerAction,
    RoomSettings
};
enum class RoomTutorialAdvanceMode { ManualContinue, WaitForTargetClick, WaitForContext, AutoAfterDelay };
enum class RoomTutorialPlacement { Top, Bottom, Left, Right, Center };
enum class RoomTutorialTooltipAlignment { Center, Left, Right };
enum class RoomTutorialTooltipVariant { Default, Large };

// Repeats the enumerators by hand, so a new one has to be entered here as well.
REFLECT_ENUM(RoomTutorialStepId, None, RoomListIntro, RoomCardInfo, CreateRoomButton, PrivacyToggle, ConfirmCreateRoom,
             LobbyIntro, InspectorPanel, RequestSeat, InviteFriends, VoiceChat, Ready, Sponsor, StartMatch, Requests,
             PlayerActionEntry, PlayerManagement, CreateRoomName, InviteLinkToggle, JoinRoomButton, RoomTypeSelection,
             RoomTypeDuration, RoomTypePayment, RoomTypeCreateButton, Spectators, SettingsButton, RoomSettings,
             RoomSettingsExit, FillTable, ReadyAllPlayers, AssignGod, GodPlayerEntry, DemoteGod,
             StartMatchWithFewerPlayers)
REFLECT_ENUM(RoomTutorialContext, None, RoomList, CreateRoom, ChooseRoomType, Lobby, Inspector, PlayerAction,
             RoomSettings)
REFLECT_ENUM(RoomTutorialAdvanceMode, ManualContinue, WaitForTargetClick, WaitForContext, AutoAfterDelay)
REFLECT_ENUM(RoomTutorialPlacement, Top, Bottom, Left, Right, Center)
REFLECT_ENUM(RoomTutorialTooltipAlignment, Center, Left, Right)
REFLECT_ENUM(RoomTutorialTooltipVariant, Default, Large)

// One coach mark.
struct RoomTutorialStep {
    RoomTutorialStepId Id = RoomTutorialStepId::None;
    RoomTutorialContext Context = RoomTutorialContext::None;
    // Looked up in any letter case, but Validate accepts it only as spelt in
    // RoomTutorialTargetKeys.
    std::string TargetKey;
    std::string Title;
    std::string Body;
    RoomTutorialPlacement PreferredPlacement = RoomTutorialPlacement::Top;
    RoomTutorialTooltipAlignment TooltipAlignment = RoomTutorialTooltipAlignment::Center;
    RoomTutorialAdvanceMode AdvanceMode = RoomTutorialAdvanceMode::ManualContinue;
    bool Skippable = true;
    // Without it the view looks for no target: it neither waits for one nor highlights or lifts
    // one.
    bool RequiresTarget = true;
    bool ShowSpotlight = false;
    // Matters for steps that do not wait for their target; the others leave it touchable anyway.
    bool AllowTargetInteraction = false;
    RoomTutorialTooltipVariant TooltipVariant = RoomTutorialTooltipVariant::Default;
    float ShowDelaySeconds = 0;
    bool Enabled = true;

    bool WaitsForClick() const { return AdvanceMode == RoomTutorialAdvanceMode::WaitForTargetClick; }
    bool WaitsForTarget() const { return WaitsForClick() || AdvanceMode == RoomTutorialAdvanceMode::WaitForContext; }
};

}  // namespace dezaz::rooms
