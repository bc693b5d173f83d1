/*
 * Declares the header as a component that is driven from three sides: by its buttons, by events,
 * and through data::CurrencyHeader by code that shows coins or gems on their way. Both currencies
 * use the same Counter type, and the item name picks which one is meant.
 */
#pragma once

#include "data/services/wallet/CurrencyHeader.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"

namespace dezaz {
class Label;
}

namespace dezaz::meta {

// The main menu's header. The name and the avatar in it follow the user model by themselves.
class MetaHUDController final : public Component, public foundation::EventListener, public data::CurrencyHeader {
public:
    void UpdateHUDData();
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

    void ShowWalletLess(std::int64_t underWay, std::string_view itemName, bool isAnimated) override;
    void IncreseCoinOrGemCount(int amount, std::string_view itemName, bool isAnimated);
    void SetCurrencyRefreshSuspended(bool suspended) override;
    Vec2 GetCoinOrGemPosition(std::string_view itemName) override;
    Vec2 GetPlayerAvatarPosition() const { return playerAvatar->GetTransform().WorldPosition(); }
    SceneObject& PlayerInfo() const { return *playerInfo; }
    SceneObject& GemSection() const { return *gem.section; }
    SceneObject& CoinSection() const { return *coin.section; }

    // onComplete runs once the profile has opened.
    void OnProfileClick(Action onComplete);
    // Stands in for OnProfileClick as the reflected operation, which has no callback to pass.
    void OnProfileClickForUi() { OnProfileClick({}); }
    void OnCoinItemClicked();
    // Gems lead to the same shop section as coins.
    void OnGemItemClicked() { OnCoinItemClicked(); }
    void OnTrophyItemClicked();
    void OnInboxButtonPressed();
    void OnHamburgerMenuButtonPressed();

    struct Counter {
        void Show(std::int64_t newCount);
        void Pulse() const;

        Ref<SceneObject> section;
        Ref<SceneObject> image;
        Ref<Label> countText;
        // The figure on the label, which may differ from the wallet; ShowWalletLess works out its
        // step from it.
        std::int64_t count = 0;
    };

private:
    REFLECTED(MetaHUDController)

    void OnCreated() override;
    void OnStart() override;
    Counter* CounterOf(std::string_view itemName);

    Ref<SceneObject> playerInfo;
    Ref<SceneObject> playerAvatar;
    Ref<Label> winCountText;
    Ref<SceneObject> inboxButton;
    Ref<SceneObject> hamburgerMenuParent;
    Counter coin;
    Counter gem;
    // Above 0, UpdateHUDData leaves coin and gem as they are. Each suspension adds one, each
    // release takes one off, and it never falls below 0.
    int suspendCurrencyRefreshCount_ = 0;
    // True for half a second after an accepted press on the profile.
    bool alreadyClicked_ = false;
};

}  // namespace dezaz::meta
