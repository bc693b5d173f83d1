#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "rooms/domain/RoomEnums.h"

namespace dezaz {
class Badge;
class Button;
class Image;
class Label;
}  // namespace dezaz

// The buttons and counters around a lobby's table. Each shows the lobby's state when it is handed it.
namespace dezaz::rooms {

class RoomLobbyViewModel;

// A shade over a button, which sinks away while the button rests.
class CooldownFill final : public Component {
public:
    void Run(float seconds);
    bool IsRunning() const { return sinking_.IsActive(); }

private:
    Tween sinking_;
};

// A button that stands for one action, and is there only for those who may take it.
class ExplicitPermissionView final : public Component {
public:
    RoomActionType ActionType() const { return roomActionType; }
    Button& GetButton() const;
    void Apply(const RoomLobbyViewModel& lobby);

private:
    REFLECTED(ExplicitPermissionView)
    RoomActionType roomActionType = RoomActionType::Settings;
};

class RoomReadyActionView final : public Component {
public:
    void Refresh(const RoomLobbyViewModel& lobby);
    CooldownFill& Cooldown() const { return *cooldown; }

private:
    REFLECTED(RoomReadyActionView)
    Ref<Label> labelText;
    Ref<SceneObject> priceContainer;
    Ref<Image> priceImage;
    // The full price, struck out beside a discount.
    Ref<Label> priceText;
    Ref<Label> priceAfterDiscountText;
    Ref<SceneObject> discountIndicatorImage;
    Ref<CooldownFill> cooldown;
};

// The owner's start button and the line above it.
class RoomStartView final : public Component {
public:
    void Refresh(const RoomLobbyViewModel& lobby);
    void ShowWaitingNotice();
    Button& GetButton() const { return *startGameButton; }

private:
    REFLECTED(RoomStartView)
    void ShowStatus();

    Ref<Button> startGameButton;
    Ref<Label> startGameButtonText;
    Ref<SceneObject> startGameButtonTextContainer;
    Tween waitingNotice_;
    bool canStart_ = false;
};

// How many are present, the first few faces, and for the owner the requests that wait.
class RoomPresenceView final : public Component {
public:
    void Refresh(const RoomLobbyViewModel& lobby);
    void Bounce();

private:
    REFLECTED(RoomPresenceView)
    std::vector<Ref<SceneObject>> previews;
    Ref<Label> roomInspectorLabel;
    Ref<Badge> roomInspectorBadge;
};

}  // namespace dezaz::rooms
