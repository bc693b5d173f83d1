#pragma once

#include "engine/templates/Template.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/BasePopup.h"
#include "meta/friendly/SetupLobby.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {
class CustomMatch;
}

namespace dezaz::realtime {
struct RoomPlayerInfo;
}

namespace dezaz::meta {

class AddedFriendItemPresenter;
struct StartMatchResponseData;

// The waiting room of the lobby that the player is in. However it closes before the match, he leaves the lobby.
class Popup_Lobby final : public foundation::BasePopup, public foundation::EventListener {
public:
    // Does nothing when the lobby has ended meanwhile.
    static void Open(SetupLobby kind);
    // The owner is shown like this until the list of members names him.
    static void OpenAsGuest(SetupLobby kind, const std::string& ownerName, const std::string& ownerAvatarId);

    void Back() override { ClosePopup(); }
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    REFLECTED(Popup_Lobby)
    using Members = std::vector<realtime::RoomPlayerInfo>;

    void OnDestroyed() override;
    void Setup(SetupLobby kind);
    void SetupButtons();
    void UpdateLobbyPanel();
    void UpdateOwnerViewDetails(const std::string& name, const std::string& avatarId);
    void ShowGuests(const Members& guests);
    void UpdateView(const Members& guests);
    void UpdateStartButton();
    void ShowFriendsCount();

    void StartGame();
    void HandleStartGameResponse(const StartMatchResponseData& response);
    void HandleStartGameFailure(const std::string& reply);
    void PlayerReady() { ReportReadiness(true); }
    void NotReady() { ReportReadiness(false); }
    void ReportReadiness(bool isReady);
    void ShowReadiness(bool isReady);
    void OpenFriendStatusPopup();
    void OpenLastChangedPopup();
    void OpenSettingPopup();
    void ClosePopup();
    void OnClosePopupConfirmed();

    Ref<Image> adminAvatarFace, userImage;
    Ref<Label> adminNameText, friendsAmountText, onlineFriendsText;
    Ref<Button> onlineFriendsButton, startGameButton, readyButton, notReadyButton;
    Ref<SceneObject> friendsContent;
    Template addedFriendItemPresenter;
    // With the owner.
    int maxPlayers = 11;

    SetupLobby identifier = SetupLobby::FriendlyMatch;
    // Absent once the lobby has ended, or its match has begun.
    Ref<classic::CustomMatch> lobby_;
    std::vector<Ref<AddedFriendItemPresenter>> seats_;
    bool isEverybodyReady_ = false;
    bool isStarting_ = false;
};

}  // namespace dezaz::meta
