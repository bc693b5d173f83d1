#pragma once

#include "data/user/tags/PlayerTag.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

// The clan tag in the profile popup.
namespace dezaz::data {

class ToggleButton;
class UserTagPresenter;

class ProfileTagPresenter final : public Component {
    REFLECTED(ProfileTagPresenter)

public:
    void SetupProfileTag(const PlayerTagProfileData& playerTagProfileData);
    // Only the text is known of another player's tag, so it has no crown.
    void SetupProfileTag(const std::string& tagName);

private:
    Ref<UserTagPresenter> userTagPresenter;
};

// The toggle is on while others can see the tag.
class ProfileTagToggleButtonPresenter final : public Component {
    REFLECTED(ProfileTagToggleButtonPresenter)

public:
    void SetupProfileTagToggleButton(bool isTagHidden);
    void ChangeTagVisibility(bool isTagShown);

private:
    void HideTagToggleButtonOnChange(bool isTagShown);

    Ref<ToggleButton> tagHiddenToggleButton;
    Ref<SceneObject> userTagPresenterGameObject;
};

class ProfileHiddingTagPresenter final : public Component, public PlayerTagDataPropagatorSecondaryPort {
    REFLECTED(ProfileHiddingTagPresenter)

public:
    // For this player: fetches his tag and follows it from then on.
    void Setup();
    void SetupOtherUserTag(const std::string& tagName);

    void PropagateData(const PlayerTagProfileData* playerTagProfileData) override;

private:
    void OnDestroyed() override;
    void RegisterProfileHiddingTagPresenter();
    void UnRegisterProfileHiddingTagPresenter();
    void ActivateProfileHiddingTagSections();
    void DeactivateProfileHiddingTagSections();

    Ref<ProfileTagPresenter> profileTagPresenter;
    Ref<ProfileTagToggleButtonPresenter> profileTagToggleButtonPresenter;
    Ref<SceneObject> tagHiddenToggleButtonSection;
    Ref<SceneObject> userTagPresenterSection;
    bool isRegistered_ = false;
};

}  // namespace dezaz::data
