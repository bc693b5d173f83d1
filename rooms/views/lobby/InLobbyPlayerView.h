#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/tween/Tween.h"
#include "rooms/views/lobby/MemberCardView.h"

namespace dezaz {
class Button;
}

namespace dezaz::rooms {

// A member on a seat of the table. The view stays his, whichever seat it is moved to.
class InLobbyPlayerView : public MemberCardView {
public:
    virtual void Refresh(const PlayerDto& player, const RoomLobbyViewModel& lobby);
    void RefreshSpeakerState();
    void SetEmoteIcon(Sprite icon);
    void PlayLoadInAnimation();
    // Fades and then destroys itself. It takes no more taps.
    void PlayHideAnimation();

    Action onInfo;
    Action onSpeaker;
    Action onEmote;

private:
    REFLECTED(InLobbyPlayerView)
    void OnCreated() override;

    Ref<Button> avatarButton;
    Ref<Button> bubbleBtn;
    Ref<Button> speakerButton;
    Ref<Button> emoteBtn;
    Ref<Image> emoteIcon;
    Ref<SceneObject> infoMark;
    Ref<SceneObject> speakerOnObject;
    Ref<SceneObject> speakerOffObject;
    Ref<SceneObject> readyObject;
    Ref<SceneObject> tagObject;
    Ref<SceneObject> tagOwnerObject;
    Ref<Label> tagText;
    float loadInSeconds = 0.35f;
    float loadInScale = 0;
    float hideSeconds = 0.18f;
    Sequence transition_;
    Sequence emoteSwap_;
};

// The same for the game master.
class InLobbyObserverView final : public InLobbyPlayerView {
public:
    void Refresh(const PlayerDto& player, const RoomLobbyViewModel& lobby) override;

private:
    REFLECTED(InLobbyObserverView)

    Ref<Image> roleChip;
};

}  // namespace dezaz::rooms
