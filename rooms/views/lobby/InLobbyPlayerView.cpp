/*
 * Shows a seated member of the lobby and reports taps through onInfo, onSpeaker and onEmote, which
 * whoever creates the view sets. Refresh redraws what depends on the member and the lobby and may
 * be called at every change, since the ready mark pops only when it turns on. The observer variant
 * runs the same Refresh and then picks the skin of its chip. Appearing and swapping the emote each
 * keep their own sequence, so that a later call can end it.
 */
#include "rooms/views/lobby/InLobbyPlayerView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {
namespace {

constexpr float hiddenSeatScale = 0.92f;

}  // namespace

REFLECT(InLobbyPlayerView, Base(MemberCardView), avatarButton, bubbleBtn, speakerButton, emoteBtn, emoteIcon, infoMark,
        speakerOnObject, speakerOffObject, readyObject, tagObject, tagOwnerObject, tagText, loadInSeconds, loadInScale,
        hideSeconds)
REFLECT(InLobbyObserverView, Base(InLobbyPlayerView), roleChip)

void InLobbyPlayerView::OnCreated() {
    // The listeners look the action up when the tap comes, so it can be set after OnCreated. The
    // avatar and the bubble share one action.
    avatarButton->SetListener(this, [this] { Call(onInfo); });
    bubbleBtn->SetListener(this, [this] { Call(onInfo); });
    speakerButton->SetListener(this, [this] { Call(onSpeaker); });
    emoteBtn->SetListener(this, [this] { Call(onEmote); });
}

void InLobbyPlayerView::Refresh(const PlayerDto& player, const RoomLobbyViewModel& lobby) {
    // Comes first, since RefreshSpeakerState below works on Player() and not on the argument.
    ShowMember(player, lobby);
    const std::string tag = BuildClanTag(player);
    tagText->SetText(tag);
    tagObject->SetActive(!IsBlank(tag));
    tagOwnerObject->SetActive(IdentityMatches(player.Uuid, lobby.OwnerId()));

    // Only one's own card can lack a menu, and for the owner not even that. An owner can tap his
    // own card and a guest's; the guest can tap the owner's but not his own.
    const bool hasMenu = !lobby.IsLocalPlayer(player) || lobby.IsLocalOwner();
    avatarButton->SetInteractable(hasMenu);
    bubbleBtn->SetInteractable(hasMenu);
    infoMark->SetActive(hasMenu);
    speakerButton->SetActive(!lobby.IsLocalPlayer(player));
    RefreshSpeakerState();

    const bool isReady = lobby.Members().IsPlayerReady(player.Uuid);
    // The active flag still holds the state last shown, so it has to be read before SetActive
    // below. A member who stays ready does not pop again at each refresh.
    if (isReady && !readyObject->IsActiveSelf()) {
        Tweens::KillAll(readyObject.Get());
        readyObject->GetTransform().SetScale(0);
        Tweens::Scale(*readyObject, 1, 0.25f).SetEase(Ease::OutBack);
    }
    readyObject->SetActive(isReady);
}

void InLobbyObserverView::Refresh(const PlayerDto& player, const RoomLobbyViewModel& lobby) {
    InLobbyPlayerView::Refresh(player, lobby);
    roleChip->SetSkin(IdentityMatches(player.Uuid, lobby.OwnerId()) ? "priceTag" : "violetChip");
}

void InLobbyPlayerView::RefreshSpeakerState() {
    // The mute state is asked of the voice chat each time and not kept here, so this has to be
    // called after every toggle.
    const bool isMuted = Services().voiceChat->IsPlayerMutedLocally(Player().Uuid);
    speakerOnObject->SetActive(!isMuted);
    speakerOffObject->SetActive(isMuted);
}

void InLobbyPlayerView::SetEmoteIcon(Sprite icon) {
    // An emote that arrives during a swap ends it, and the new one shrinks the icon from the scale
    // it has reached.
    emoteSwap_.Kill();
    emoteSwap_ = Sequence(this)
                     .Append(Tweens::Scale(emoteIcon->GetObject(), 0, 0.5f))
                     .AppendCallback([this, icon] {
                         // The picture changes at scale 0, where the change can't be seen. White
                         // at full alpha shows the sprite in its own colours.
                         emoteIcon->SetSprite(icon);
                         emoteIcon->SetColor({1, 1, 1, 1});
                     })
                     .Append(Tweens::Scale(emoteIcon->GetObject(), 2, 0.5f).SetEase(Ease::InQuad));
}

void InLobbyPlayerView::PlayLoadInAnimation() {
    auto& group = GetObject().EnsureComponent<CanvasGroup>();
    group.SetAlpha(0);
    GetTransform().SetScale(loadInScale);
    transition_ = Sequence(this)
                      .Join(Tweens::Scale(GetObject(), 1, loadInSeconds).SetEase(Ease::OutBack, 1.5f))
                      .Join(Tweens::Fade(group, 1, loadInSeconds));
    transition_.InRealTime();
}

void InLobbyPlayerView::PlayHideAnimation() {
    auto& group = GetObject().EnsureComponent<CanvasGroup>();
    // Touches are cut off at the start, because the view stays on screen for hideSeconds while it
    // fades.
    group.SetBlocksTouches(false);
    // An appearance still running would pull scale and alpha toward 1 against the fade.
    transition_.Kill();
    // The object is destroyed when this sequence completes, so the caller must let go of its
    // pointer to the view by then.
    Sequence(this)
        .Join(Tweens::Scale(GetObject(), hiddenSeatScale, hideSeconds).SetEase(Ease::InBack))
        .Join(Tweens::Fade(group, 0, hideSeconds))
        .InRealTime()
        .OnComplete([this] { GetObject().Destroy(); });
}

}  // namespace dezaz::rooms
