#pragma once

#include "classic/boards/PlayerTransformSide.h"
#include "data/services/widgets/BasePresenter.h"
#include "engine/gfx/Sprite.h"
#include "engine/templates/Template.h"

// What shows a player's state on his board.

namespace dezaz {
class Effect;
class Image;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::classic {

struct InGameStaticConfigs;

class AvatarPresenter final : public data::BasePresenter {
public:
    // An avatar that this build lacks shows as the default one.
    void Setup(const std::string& avatarId, bool isMine);
    Sprite GetAvatar() const;

private:
    REFLECTED(AvatarPresenter)

    Ref<Image> avatarFrame;
    Ref<Image> avatar;
};

// A ghost while the player may still come back, a skull when he is gone for good; and a mark on the table.
class DeadPresenter final : public data::BasePresenter {
public:
    void Show(const InGameStaticConfigs& art, const std::string& spineState, bool reAnimate);
    // Replaces the seat's earlier mark.
    void ShowOnTable(const std::string& spineState, const PlayerTransformSide& seat);
    void Hide();
    bool IsShown() const;

private:
    REFLECTED(DeadPresenter)

    Ref<SkeletonGraphic> onPlayerSpine;
    Ref<Effect> pallor;
    Template skeletonGraphic;
    Ref<SkeletonGraphic> _skeleton;
};

// The wings of a player who is brought back.
class RevivePresenter final : public Component {
public:
    // Off the screen it waits until it is shown.
    void SelectedToRevive(std::shared_ptr<const InGameStaticConfigs> art);
    void Hide();

private:
    REFLECTED(RevivePresenter)

    void OnEnabled() override;
    Routine SelectedToReviveProcess();

    Ref<SkeletonGraphic> reviveAnimation;
    // Null while there is no revival to show.
    std::shared_ptr<const InGameStaticConfigs> _inGameStaticConfigs;
};

}  // namespace dezaz::classic
