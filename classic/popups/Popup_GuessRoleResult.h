#pragma once

#include "classic/model/Enums.h"
#include "engine/gfx/Sprite.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

class PlayerInfoPresenterController;
class PublicRolePresenter;

// The narrator's thumb, up or down. It closes by itself.
class Popup_GuessRoleResult final : public foundation::BasePopup {
public:
    // The answer to an inquiry.
    void Setup(bool isSuccess);
    // The outcome of a guess, with the player's board and the role on the plate of its side.
    void Setup(bool isSuccess, const PlayerInfoPresenterController& boards, int playerId, RoleList role, Sprite plate);

private:
    REFLECTED(Popup_GuessRoleResult)

    void Show(bool isSuccess, std::string message, float showTime);

    Ref<SceneObject> parent;
    Ref<PublicRolePresenter> rolePresenter;
    Ref<Label> text;
    Ref<Image> narrator;
    Sprite successExpression, failureExpression;
};

}  // namespace dezaz::classic
