/*
 * Turns an invitation link into a visit to the room's lobby. TryJoin parses the link and shares
 * one join between repeats of it; JoinWhenInMenu waits for a menu that is free, and Join does the
 * server's part and shows the lobby. Failures travel as exceptions from Join up to JoinWhenInMenu,
 * which shows them over the room list and answers false.
 */
#include "rooms/app/InvitationLinkHandler.h"

#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "rooms/app/RoomBasedFeatureInitializer.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/navigation/RoomSettingsNavigation.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomBaseAnalyticsEvents.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {

namespace {

// For a join whose answer was lost.
Task<bool> IsMemberOf(std::string roomId) {
    // A cached answer could date from before the join.
    Services().api->InvalidateMyRoomCache();
    const auto room = co_await Services().api->GetMyRoom();
    co_return EqualsIgnoringCase(room.Data.value_or(GetRoomResponse()).RoomId, roomId);
}

}  // namespace

Task<bool> InvitationLinkHandler::TryJoin(std::string url) {
    constexpr double repeatSeconds = 3;
    const std::optional<InviteDeepLinkPayload> invitation = InviteShareService::TryParse(url);
    if (!invitation) co_return false;
    // Counts as recent while the join runs and for three seconds after its end. If it ended at
    // second 12, the same link at 14 gets the same result, and at 15 it joins anew. Another
    // invitation starts its own join at once.
    const bool isRecent = !latestJoin_.IsDone() || Time::RealNow() - latestEnd_ < repeatSeconds;
    if (!isRecent || latestInvitation_ != *invitation) {
        latestInvitation_ = *invitation;
        latestJoin_ = JoinWhenInMenu(*invitation);
    }
    co_return co_await latestJoin_;
}

Task<bool> InvitationLinkHandler::JoinWhenInMenu(InviteDeepLinkPayload invitation) {
    RoomBasedFeatureInitializer* feature = nullptr;
    // Looked up anew on each pass, since the menu can go and come back during the wait.
    while (!(feature = Scene::Find<RoomBasedFeatureInitializer>()) || feature->IsReturningToRoom() ||
           foundation::PagesHolderAndNavigator::IsOnSearchPage())
        co_await RealDelay(100);
    // The rooms lie below the menu's popups.
    foundation::Popups().CloseAllClosablePopup();
    // Comes before the first use of Services() here, so that the join runs with the present token.
    feature->RenewServicesIfStale();
    const bool isThere = EqualsIgnoringCase(Services().lobbyNavigation->CurrentRoomId(), invitation.RoomId);
    std::optional<std::string> failure;
    try {
        if (!isThere) co_await Join(invitation);
    } catch (const Cancelled&) {
        // A cancelled join shows no message and does not count as an end for the repeat check.
        co_return false;
    } catch (const Error& error) {
        failure = error.what();
    }
    latestEnd_ = Time::RealNow();
    if (!failure) co_return true;
    Log::Warning("Deeplink join failed: {}", Log::OneLine(*failure));
    // A lobby that he has left for the link answers no button any more.
    if (const auto lobby = Services().lobbyNavigation->CurrentLobby(); lobby && lobby->HasEnded())
        Services().settingsNavigation->ShowRoomList();
    Services().listNavigation->ShowJoinFailed(*failure);
    co_return false;
}

Task<bool> InvitationLinkHandler::Join(InviteDeepLinkPayload invitation) {
    std::optional<RoomSummary> room;
    {
        const LoadingOverlayPresenter::Scope overlay;
        // The server takes him out of the room that he is in, which its lobby must not take for a kick.
        Services().settingsNavigation->PrepareRoomLeave();
        const auto joined = co_await Services().api->JoinRoomWithDeepLink(invitation.RoomId, {invitation.DeepLinkCode});
        // Status 0 means that no answer came, so the player's own room decides whether the join
        // took place. Any other failure is taken as a refusal.
        const bool hasJoined = joined.Success || (joined.StatusCode == 0 && co_await IsMemberOf(invitation.RoomId));
        // He stays in his old room, so the announced leave is taken back before Expect throws.
        if (!hasJoined) Services().settingsNavigation->CancelRoomLeave();
        Expect(hasJoined, "{}", joined.Error);
        co_await Services().EnterRoom(invitation.RoomId);
        room = co_await Services().ReadJoinedRoom(invitation.RoomId);
    }
    // Checked outside the block, when the overlay's scope has already ended.
    Expect(room, "Room joined but failed to load lobby data.");
    RoomBaseAnalyticsEvents::PropagateRoomJoin(room->IsVip);
    Services().listNavigation->ShowRoomLobby(*room);
    co_return true;
}

}  // namespace dezaz::rooms
