#pragma once

#include "engine/base/Action.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::social {

struct GroupShopItemDto {
    // The asset's, which is what the group owns and its settings name.
    int Id = 0;
    int PackageId = 0;
    int Price = 0;
    int UnlockLevel = 0;
    Sprite Picture;
    bool IsLocked = false;
    bool IsOwned = false;
    bool IsSelected = false;
};

// An avatar or a banner in the group's shop.
class SetupItemComponent final : public Component {
public:
    void Execute(const GroupShopItemDto& item);

    // Only for a player who may change the group's look, on an item that its level allows.
    Action onChosen;

private:
    REFLECTED(SetupItemComponent)

    void OnCellClick();

    Ref<Image> ItemImage, BuyButton;
    Ref<Label> ItemStateText, MinimumLevelText;
    Ref<SceneObject> CurrencyImage, LockGameObject, SelectionGameObject;
    bool isLocked_ = false;
};

}  // namespace dezaz::social
