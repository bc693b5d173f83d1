#pragma once

#include "data/items/ItemCountdownView.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Image;
}  // namespace dezaz

namespace dezaz::server {

// One avatar in a grid or a list of players.
class SingleAvatarController final : public Component {
public:
    using IdCallback = Callback<const std::string&>;
    using ClickOperation = Callback<const std::string&, Object*>;

    // An avatar that is not selectable is dimmed, and still reports its clicks.
    void Setup(std::string id, Sprite picture, IdCallback getAvatarId, bool selectable);
    void Setup(std::string id, Sprite picture, bool selectable, ClickOperation operation, Object* item);
    void SetupExpiration(const data::LoanItemExpiry& expiry, const data::TimerVisual& timer);

    // Marks it as the chosen one, and takes the mark away.
    void EnableAvatar();
    void DisableAvatar();
    // Looks chosen, and can still be picked.
    void MarkAsCurrent();
    bool IsSelectable() const { return isSelectable; }
    const std::string& AvatarId() const { return avatarId; }

    void OnAvatarClick();

private:
    REFLECTED(SingleAvatarController)

    void ShowChosen(bool isChosen);

    Ref<Button> button;
    Ref<Image> avatarImage;
    Ref<Image> circle;
    Ref<SceneObject> lockIcon;
    Ref<data::ItemCountdownView> countdown;
    // The ring's skins.
    std::string enableAvatar;
    std::string disableAvatar;

    std::string avatarId;
    bool isSelectable = false;
    IdCallback GetAvatarId;
    ClickOperation onClickOperation;
    Ref<Object> clickedItem;
};

}  // namespace dezaz::server
