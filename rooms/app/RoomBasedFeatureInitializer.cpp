/*
 * Ties the rooms to the life of the main menu. Creation clears old services and readies the
 * button, start asks the server whether the feature is available and may lead the player back to
 * his room, and TearDown ends it all on pause, quit, account change or the menu's end. A move to a
 * match is spared by pause and destruction, so the services outlive the menu until the next one is
 * created. Waiting work compares tearDowns_ with its own copy to learn that its visit is over.
 */
#include "rooms/app/RoomBasedFeatureInitializer.h"

#include "engine/async/Promise.h"
#include "engine/async/Tasks.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "rooms/app/InvitationLinkHandler.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/navigation/RoomSettingsNavigation.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/views/ViewFactory.h"

namespace dezaz::rooms {
namespace {

// Null unless a lobby is open.
RoomLobbyNavigation* OpenLobbyNavigation() {
    // IsBuilt comes first because Services() would build a whole container just to find no lobby
    // in it.
    if (!Global<RoomComposition>().IsBuilt() || !Services().lobbyNavigation->CurrentLobby()) return nullptr;
    return Services().lobbyNavigation.get();
}

bool IsMovingToMatch() {
    const RoomLobbyNavigation* lobby = OpenLobbyNavigation();
    return lobby && lobby->IsCurrentRoomTransitioningToGameplayAfterMatchMade();
}

}  // namespace

REFLECT(RoomBasedFeatureInitializer, Optional(roombasedMatchButton), loadingOverlay)

void RoomBasedFeatureInitializer::OnCreated() {
    using foundation::ServiceLocator;
    // What was left standing for a match belongs to a lobby that is gone.
    Global<RoomComposition>().Clear();
    LoadingOverlayPresenter::SetHost(loadingOverlay);
    // Registered by the first menu only; later ones find it there, so a link that is waiting keeps
    // its handler.
    if (!ServiceLocator::TryFind<DeeplinkJoinHandler>())
        ServiceLocator::Register(std::make_shared<InvitationLinkHandler>());
    foundation::Events().Register(this);
    Tutorial().Skipped.Connect(this, [] { Services().settingsNavigation->ShowRoomList(); });
    // The button is optional, and all that follows is about it.
    if (!roombasedMatchButton) return;
    roombasedMatchButton->SetInteractable(false);
    roombasedMatchButton->onClick.Connect(this, &RoomBasedFeatureInitializer::ShowRoomListView);
}

void RoomBasedFeatureInitializer::OnStart() {
    RefreshFeatureAvailability();
    // Taken out as it is read, so that the next load of the menu does not return to the same room
    // again.
    const RoomReturnIntent intent = std::exchange(Global<RoomReturnIntent>(), {});
    if (intent.ShouldOpenMyRoomOnMetaLoad()) returning_ = TryOpenMyRoomLobbyAsync(intent.RoomId);
}

// The server must not see the players of a match drop out of their room.
void RoomBasedFeatureInitializer::OnDestroyed() {
    if (!IsMovingToMatch()) TearDown();
}

void RoomBasedFeatureInitializer::OnEvent(const foundation::GameEvent& event, Object*) {
    if (!event.Is<foundation::AccountChanged>()) return;
    // The lobby and services of the old account go first, then the stored room id, which TearDown
    // leaves alone.
    TearDown();
    RoomMembershipPrefs::ClearJoinedRoomId();
}

void RoomBasedFeatureInitializer::OnApplicationPause(bool paused) {
    isPaused_ = paused;
    // Set only by a pause that closed an open lobby, and used up by the first resume.
    if (!paused && std::exchange(reopensListOnResume_, false)) OpenRoomListView();
    // The system's question for the microphone pauses the application too.
    if (!paused || isAskingForMicrophone_ || IsMovingToMatch()) return;
    // The leave has to be requested before TearDown, which disposes the lobby and its services.
    if (RoomLobbyNavigation* lobby = OpenLobbyNavigation()) {
        reopensListOnResume_ = true;
        lobby->RequestCurrentRoomLeaveForShutdown();
    }
    TearDown();
}

// Until the server has told it, the button stays off.
Task<> RoomBasedFeatureInitializer::RefreshFeatureAvailability() {
    constexpr int millisecondsBetweenTries = 10'000;
    // The wait stands in the loop's step: the first try runs at once, while an answer without data
    // and an error both wait ten seconds before the next.
    for (;; co_await RealDelay(millisecondsBetweenTries)) {
        try {
            const auto configuration = co_await Services().api->GetConfiguration();
            if (!configuration.Data) continue;
            // The composition keeps it, so containers built later get it too.
            Global<RoomComposition>().ApplyConfiguration(*configuration.Data);
            if (roombasedMatchButton) roombasedMatchButton->SetInteractable(configuration.Data->IsFeatureAvailable);
            co_return;
        } catch (const Error& error) {
            Log::Warning("[RoomBasedFeatureInitializer] Failed to read feature availability: {}", error.what());
        }
    }
}

void RoomBasedFeatureInitializer::ShowRoomListView() {
    if (Device::Permissions().IsGranted(Permission::RecordAudio)) return OpenRoomListView();
    // A second tap while the question is open does nothing.
    if (!isAskingForMicrophone_) RequestMicrophone();
}

Task<> RoomBasedFeatureInitializer::RequestMicrophone() {
    isAskingForMicrophone_ = true;
    // Turns the callback of the permission request into something that can be awaited.
    const PermissionAnswer answer = co_await Answer<PermissionAnswer>([](Promise<PermissionAnswer> done) {
        Device::Permissions().Request(Permission::RecordAudio, [done](PermissionAnswer given) { done.Resolve(given); });
    });
    while (isPaused_) co_await RealDelay(1);
    // Lowered only once the application runs again; before that, OnApplicationPause would take the
    // question's own pause for a real one and tear the rooms down.
    isAskingForMicrophone_ = false;
    if (answer == PermissionAnswer::Granted) co_return OpenRoomListView();
    Services().toast->Show("برای ورود به بازی دوستانه اجازه دسترسی به میکروفون لازم است.", ToastType::Error);
}

void RoomBasedFeatureInitializer::RenewServicesIfStale() {
    if (!Global<RoomComposition>().IsCurrent() && !OpenLobbyNavigation()) TearDown();
}

// Stale services are replaced first, since everything below reaches the rooms through them. The
// profile cache is dropped so that the list does not start from old data.
void RoomBasedFeatureInitializer::OpenRoomListView() {
    RenewServicesIfStale();
    Views().ClearCategory(ViewCategory::Shared);
    Views().ClearCategory(ViewCategory::RoomLobby);
    Services().api->InvalidateProfileCache();
    Services().listNavigation->OpenRoomList();
    Services().settingsNavigation->ShowOwnerRejoinPromptIfNeeded();
}

Task<> RoomBasedFeatureInitializer::TryOpenMyRoomLobbyAsync(std::string roomId) {
    // Compared after each wait. If this is 2 and the application pauses meanwhile, tearDowns_
    // becomes 3 and the return ends without showing a lobby.
    const int tearDowns = tearDowns_;
    std::optional<RoomSummary> room;
    try {
        const LoadingOverlayPresenter::Scope overlay;
        room = co_await Services().roomListService->GetMyRoom();
        if (tearDowns != tearDowns_) co_return;
        // The match may have ended with the player in another room or in none; this goes the way
        // of an error and forgets the stored room.
        Expect(room && EqualsIgnoringCase(room->RoomId, roomId), "he is no longer in that room");
        co_await Services().EnterRoom(roomId);
    } catch (const Error& error) {
        // An error that comes after a teardown belongs to a visit that is over, so the stored id
        // is left as it is.
        if (tearDowns != tearDowns_) co_return;
        Log::Warning("[RoomBasedFeatureInitializer] TryOpenMyRoomLobby failed: {}", error.what());
        co_return RoomMembershipPrefs::ClearJoinedRoomId();
    }
    if (tearDowns == tearDowns_) Services().listNavigation->ShowRoomLobby(*room);
}

// The lobby is disposed before its view goes, so that the view does not leave the room on its own account.
void RoomBasedFeatureInitializer::TearDown() {
    // Raised before anything is taken down, so that a return still waiting finds the change when
    // it resumes.
    ++tearDowns_;
    Tutorial().NotifyContext(RoomTutorialContext::None);
    LoadingOverlayPresenter::Hide();
    // Without this check a teardown with nothing built would build the services here.
    if (OpenLobbyNavigation()) {
        BackgroundMusicService::ResumeBackgroundMusic();
        Services().lobbyNavigation->DisposeCurrentRoomLobby();
    }
    for (const ViewCategory category : EnumValues<ViewCategory>()) Views().ClearCategory(category);
    // Comes last, as a later call of Services() would build a new container.
    Global<RoomComposition>().Clear();
}

}  // namespace dezaz::rooms
