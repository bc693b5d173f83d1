#pragma once

#include <optional>
#include <string>

#include "foundation/app/EventManager.h"
#include "foundation/ui/BasePopup.h"
#include "meta/achievements/AchievementManager.h"
#include "server/account/OtherUserProfileDataStructure.h"
#include "server/screens/AvatarChooser.h"
#include "social/hub/api/SocialServices.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {
class DissolveSkeletonGraphicView;
}

namespace dezaz::data {
class ProfileGoldenNameTogglePresenter;
class ProfileHiddingTagPresenter;
}  // namespace dezaz::data

namespace dezaz::shop {
class InventoryMain;
}

namespace dezaz::meta {

class AchievementsRow;
class EditProfileAvatarPopup;

// The player card. Each one is given exactly one of the four set-ups; the opener fetches what they need.
// The sign-up places one inside its own screen, as <ProfileCard with="Popup_Profile"/>.
class Popup_Profile final : public foundation::BasePopup,
                            public foundation::EventListener,
                            public server::AvatarChooser {
public:
    using OtherPlayer = server::OtherUserProfileDataStructure;

    // The player's own card. In all three, either list of achievements may be null.
    Popup_Profile* Setup(const server::ProfileDataStructure& profile, OwnedAchievements owned, AllAchievements all);
    // Another player's. Opened from a chat, it offers neither that chat nor the end of the friendship.
    Popup_Profile* Setup(const OtherPlayer& player, OwnedAchievements owned, AllAchievements all, bool notFromChatview);
    // From a row of the social lists; fails for a row that is no request, friend or play-mate.
    Popup_Profile* Setup(const OtherPlayer& player, SceneObject* clickedItem, social::socialTabItemType rowKind,
                         OwnedAchievements owned, AllAchievements all);
    // The first choice of an avatar. Nothing is sent: the callback hears every choice, and at once the preset one.
    void Setup(Callback<const std::string&> setCurrentSelectedAvatarId) override;

    // Opens the avatar choice, or leaves it when it is open.
    void OnEditAvatarButtonClick(bool closeOnConfirm = false);
    void OnEditNameButtonClick();
    void OpenInventory();
    bool CanChangeAvatar() const;

    void BackButtonOnclick();
    void FriendRequest();
    void Unfriend();
    void OpenPrivateChat();
    void OnReportButtonPressed();
    void OnClickSeeAllAchievements();

    void Back() override;
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    REFLECTED(Popup_Profile)

    void OnCreated() override;
    void OnDestroyed() override;
    void InitializeVariables();
    void DisableUnfriendBtn();
    void SetAvatar(const std::string& avatarId, bool isOwnedAvatar);
    void ShowName(const std::string& name, const std::string& theme);
    void ShowRecord(const server::ProfileDataStructure& profile);
    void ShowOwnXp();
    void OnBackPressed();
    void GoToEditAvatarState(bool state);
    void Report();

    Ref<classic::DissolveSkeletonGraphicView> avatarSpine;
    Ref<Label> id, profileName, trophyAmount, playerXpText;
    Ref<Label> playerWinsAsDezaz, playerWinsAsCity, playerWinAsKestrune;
    Ref<SceneObject> playerXpObject, myPlayerSection, otherPlayersSection, dataSection, editAvatarSection;
    Ref<SceneObject> friendStatus, unfriendBtn, reportOption, footer, velkorId, inventoryPanelParentScript;
    Ref<SceneObject> inventoryButton;
    Ref<shop::InventoryMain> inventory_;
    Ref<SceneObject> standing, friendActions, btnPrivateChat;
    Ref<Button> backButton;
    Ref<data::ProfileHiddingTagPresenter> profileHiddingTagPresenter;
    Ref<data::ProfileGoldenNameTogglePresenter> profileGoldenNameTogglePresenter;
    Ref<EditProfileAvatarPopup> editProfileAvatarPopup;
    Ref<AchievementsRow> achievementsRow;

    std::string currentAvatarId;
    int playerId = 0;
    std::optional<social::socialTabItemType> friendTabItemType;
    bool isEditingAvatar_ = false;
    bool itsMe = false;
    bool notFromChatView = true;
    std::optional<OtherPlayer> UserData;
};

struct ProfilePopupClosedEvent final : foundation::GameEvent {};

}  // namespace dezaz::meta
