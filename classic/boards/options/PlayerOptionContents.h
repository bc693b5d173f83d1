#pragma once

#include "classic/boards/options/BasePlayerOption.h"
#include "engine/gfx/Sprite.h"
#include "engine/graphics/animation/Clip.h"
#include "engine/tween/Tween.h"

// The marks that the match puts on a board.

namespace dezaz {
class Button;
class CanvasGroup;
class Image;
class Label;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::classic {

class PlayerImageContent : public BasePlayerOptionContent {
public:
    void SetImage(Sprite sprite);

private:
    REFLECTED(PlayerImageContent)

    Ref<Image> image;
};

class PlayerImageTextContent final : public PlayerImageContent {
public:
    void SetNumber(bool state, int number);

private:
    REFLECTED(PlayerImageTextContent)

    Ref<Label> text;
};

class PlayerSpineContent final : public BasePlayerOptionContent {
public:
    void SetAnimation(const std::string& animationName, Playback playback, bool isShown);

private:
    REFLECTED(PlayerSpineContent)

    Ref<SkeletonGraphic> spine;
};

// The name's bar and the seat's number. The name itself is drawn by the board's user presenter.
class PlayerNameIdContent final : public BasePlayerOptionContent {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
    // The disc behind the number tells the side, as far as the local player knows it.
    void ShowSide(Sprite idBackSprite);
    void SetDim(bool state);
    void SetIdActive(bool state);

private:
    REFLECTED(PlayerNameIdContent)

    Ref<Image> nameBack;
    Ref<CanvasGroup> namePlace;
    Ref<Image> idBack;
    Ref<Label> id;
    Ref<Image> idOverlayShadow;
    Tween dimming_;
};

// The role's plate below the name, and its hat, which shows without the plate too.
class PlayerRoleContent final : public BasePlayerOptionContent {
public:
    using BasePlayerOptionContent::Setup;
    void Setup(Sprite plate, std::string name, Sprite hatSprite);
    void SetHatActive(bool state);
    void Show(bool state, bool onlyTeamsidePresentation);

private:
    REFLECTED(PlayerRoleContent)

    Ref<Image> hat;
    Ref<Image> roleColor;
    Ref<Label> roleName;
    Ref<Label> onlySideText;
};

// Marks the speaker; a tap silences him on this device.
class PlayerSpeakerContent final : public BasePlayerOptionContent {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
    void SetMuteState(bool isMute);
    void SetCanMute(bool state);

private:
    REFLECTED(PlayerSpeakerContent)

    void OnSpeakerClick();

    Ref<SkeletonGraphic> spine;
    Ref<Button> button;
    int playerId = 0;
};

// A finger, and the number of the player it points at.
class PlayerHandshakeContent final : public BasePlayerOptionContent {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
    void SetId(int number, bool state);

private:
    REFLECTED(PlayerHandshakeContent)

    Ref<SkeletonGraphic> hand;
    Ref<Image> textBack;
    Ref<Label> text;
    std::string animation_;
};

// A raised hand: on a voter's board, and on the local player's button.
class PlayerVoteContent final : public BasePlayerOptionContent {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
    void Setup(Sprite back, std::string animation, Playback playback);
    SceneObject& GetVoteImageGameObject() const;

private:
    REFLECTED(PlayerVoteContent)

    void OnEnabled() override { PlayAnimation(); }
    void PlayAnimation();

    Ref<Image> backImage;
    Ref<SkeletonGraphic> VoteImage;
    std::string vote;
    Playback playback_ = Playback::Once;
};

}  // namespace dezaz::classic
