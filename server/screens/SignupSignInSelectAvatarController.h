#pragma once

#include "engine/async/Task.h"
#include "engine/base/DateTime.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz {
class Button;
}  // namespace dezaz

namespace dezaz::data {
class AssetProvider;
}

namespace dezaz::server {

class SingleAvatarController;

// The avatars that the server offers, in a men's and a women's tab, the player's own first. In a template:
//
//   <AvatarChoice name="choice" confirmButton="save" height="640"/>
class SignupSignInSelectAvatarController final : public Component {
public:
    // With the avatar's id, and whether the player owns it.
    using SelectCallback = Callback<const std::string&, bool>;

    // Clicks are ignored while canChange, if given, says no.
    SignupSignInSelectAvatarController* Setup(SelectCallback onSelect, std::function<bool()> canChange);

    void OnMenButtonClick() { OnGenderButtonClickFunction(true); }
    void OnWomenButtonClick() { OnGenderButtonClickFunction(false); }
    void OnAvatarClick(const std::string& avatarId);
    // Marks it and opens its tab; Setup does so for the one that the player wears.
    void ShowAsCurrent(const std::string& avatarId);
    void SetConfirmButtonActive(bool state);

private:
    REFLECTED(SignupSignInSelectAvatarController)

    void OnGenderButtonClickFunction(bool isMen);
    void InstantiateAvatars();
    void InstantiateAvatarsInParents(const std::vector<std::string>& avatarIds, bool isSelectable);
    Task<> ShowLoanCountdown(Ref<SingleAvatarController> cell, DateTime expiresAt);

    Template avatarPrefab;
    Ref<SceneObject> womenAvatarParent, womenAvatarContent, WomenSelectedBg, WomenUnSelectedBg;
    Ref<SceneObject> menAvatarParent, menAvatarContent, menSelectedBg, menUnSelectedBg;
    Ref<Button> confirmButton;
    Ref<data::AssetProvider> localAssetProvider, remoteAssetProvider;

    std::vector<Ref<SingleAvatarController>> avatarGameObjects;
    bool isMenEnabled = true;
    SelectCallback onThisAvatarSelectCallback;
    std::function<bool()> canChangeAvatar;
};

}  // namespace dezaz::server
