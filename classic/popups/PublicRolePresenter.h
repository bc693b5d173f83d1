#pragma once

#include "classic/model/Enums.h"
#include "data/services/widgets/BasePresenter.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

// The roles that a reported player might have revealed, and the one he has.
struct PublicRole {
    Roles roles;
    int correctRoleIndex = -1;
    Sprite cityBack, dezazBack, kestruneBack;

    RoleList GetTrueRole() const { return correctRoleIndex < 0 ? RoleList::Default : roles.at(correctRoleIndex); }
    const Sprite& BackOf(RoleList role) const;
};

// A role's name on the plate of its side, as a button.
class PublicRolePresenter final : public data::BasePresenter {
public:
    void Setup(RoleList selectedRole, Sprite sprite, Callback<RoleList> onChosen = {});

private:
    REFLECTED(PublicRolePresenter)

    void OnButtonClick() { Call(doneAction, _selectedRole); }

    Ref<Label> _buttonText;
    Ref<Image> image;
    RoleList _selectedRole = RoleList::Default;
    Callback<RoleList> doneAction;
};

}  // namespace dezaz::classic
