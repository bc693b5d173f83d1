/*
 * Gives each kind of user attribute a component that can show it. The classes are Components, so
 * they can sit on objects made from templates, and UserPresenters, so the builder and the updater
 * can drive them through Show without knowing which one they hold. Apart from the plate's, they
 * keep the values of the last Setup for Present.
 */
#pragma once

#include "data/user/presenters/UserPresentations.h"
#include "data/user/presenters/UserPresenter.h"

namespace dezaz::data {

// A declaration is enough here, as a shared_ptr may point to an incomplete type.
struct TopAssetSpriteRepository;

// A player who wears no avatar, or one that this build lacks, shows as the empty frame.
class UserAvatarPresenter final : public Component, public UserPresenter {
    REFLECTED(UserAvatarPresenter)

public:
    void Setup(const UserAttribute& userAttribute) override;
    void Present() override;

private:
    Ref<UserAvatarPresentation> userAvatarPresentation;
    UserSpritePresentationDTO dto_;
};

// Needs a UserProgression. OtherUserLook makes none, so the builder passes over a row for this
// class when it shows such a look.
class UserCupPresenter final : public Component, public UserPresenter {
    REFLECTED(UserCupPresenter)

public:
    void Setup(const UserAttribute& userAttribute) override;
    void Present() override;

private:
    Ref<UserCupPresentation> userCupPresentation;
    UserTextPresentationDTO dto_;
};

// Name and theme come from the same profile, but the theme is applied to this presenter's object
// and does not go through the presentation.
class UserNamePresenter final : public Component, public UserPresenter {
    REFLECTED(UserNamePresenter)

public:
    void Setup(const UserAttribute& userAttribute) override;
    void Present() override;

private:
    Ref<UserNamePresentation> userNamePresentation;
    UserTextPresentationDTO dto_;
    std::string profileTheme_;
};

// Shows the plate of its template, whichever one the player wears.
class UserPlatePresenter final : public Component, public UserPresenter {
    REFLECTED(UserPlatePresenter)

public:
    // The kind is not checked, so this presenter accepts whatever attribute its row names.
    void Setup(const UserAttribute&) override {}
    void Present() override {}

private:
    Ref<UserPlatePresentation> userPlatePresentation;
};

class UserTagPresenter final : public Component, public UserPresenter {
    REFLECTED(UserTagPresenter)

public:
    void Setup(const UserAttribute& userAttribute) override;
    void Present() override;

private:
    Ref<UserTagPresentation> userTagPresentation;
    std::shared_ptr<const TopAssetSpriteRepository> topAssetSpriteRepository;
    UserTagPresentationDTO dto_;
    // Shares ownership, so the cosmetic is still there in Present even if the attribute has gone.
    std::shared_ptr<const TagCosmetic> tagCosmetic_;
};

}  // namespace dezaz::data
