#pragma once

#include "engine/async/Task.h"
#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"

namespace dezaz {
class Button;
}

namespace dezaz::rooms {

// Starts the rooms in the main menu, takes a player back to his lobby after a match, and ends the feature when the
// application pauses or the menu goes.
class RoomBasedFeatureInitializer final : public Component, public foundation::EventListener {
public:
    // Asks for the microphone first.
    void ShowRoomListView();
    // The room client never renews its token, so a new one takes new services. Not while a lobby is open.
    void RenewServicesIfStale();
    bool IsReturningToRoom() const { return !returning_.IsDone(); }

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

    Ref<Button> roombasedMatchButton;
    Ref<SceneObject> loadingOverlay;

private:
    void OnCreated() override;
    void OnStart() override;
    void OnDestroyed() override;
    void OnApplicationPause(bool paused) override;
    void OnApplicationQuit() override { TearDown(); }

    Task<> RefreshFeatureAvailability();
    Task<> RequestMicrophone();
    void OpenRoomListView();
    Task<> TryOpenMyRoomLobbyAsync(std::string roomId);
    void TearDown();

    Task<> returning_;
    // A return to a room goes on only while this stays as it was.
    int tearDowns_ = 0;
    bool isAskingForMicrophone_ = false;
    bool isPaused_ = false;
    bool reopensListOnResume_ = false;
};

}  // namespace dezaz::rooms
