#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::shop::packages {

class MenuShop;
class PlayerInfoUnityView;
class RTLDropDownWithAnimation;
class ShopImage;

// The strip in which the player chooses the shop's mode, and which names the receiver while he is gifting. It also
// gives the page the background of the mode.
class ShopModeSwitcherController final : public Component {
public:
    // At every visit, once the configuration is there. Without gifting the strip gives its room to the cards.
    void Present(MenuShop& shop);

private:
    REFLECTED(ShopModeSwitcherController)

    void OnCreated() override;
    Task<> OnChangeShopMode(std::string shopModeSlug);
    void OnCancelGifting();
    void ShowMode();

    Ref<SceneObject> modeStrip;
    Ref<RTLDropDownWithAnimation> dropDown;
    Ref<SceneObject> giftedPlayerPanel;
    Ref<PlayerInfoUnityView> giftedPlayer;
    Ref<Label> giftedPanelTitleText;
    Ref<Label> cancelButtonText;
    Ref<ShopImage> pageBackground;
    Ref<MenuShop> shop_;
};

}  // namespace dezaz::shop::packages
