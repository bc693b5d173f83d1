/*
 * Shows the reactions that appear on a board for a moment, and the button that offers a challenge.
 * An emoji or a sticker is made visible, waits, calls the done action it was given and hides
 * itself. Bubbles and backs come from the holder's configuration in a version for each side of the
 * table. The emoji content can also act as a button, with an overlay that drains as a timer.
 */
#include "classic/boards/options/PlayerReactionContents.h"

#include "classic/views/InGameStaticConfigs.h"
#include "data/assets/stickers/StickerItemPresenter.h"
#include "data/services/wallet/InventoryContainer.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {
namespace {

// Its tail points at the board.
Sprite BubbleFor(const PlayerOptionDataHolder& holder) {
    return holder.isPlayerInRight ? holder.configs->emojiBackFlip : holder.configs->emojiBack;
}

}  // namespace

REFLECT(PlayerEmojiContent, Base(BasePlayerOptionContent), skeletonGraphic, emojiBack, Optional(overlay),
        Optional(button))
REFLECT(PlayerStickerContent, Base(BasePlayerOptionContent), back, stickerSprite, stickerSpine)
REFLECT(PlayerChallengeContent, Base(BasePlayerOptionContent), back, button, challenge, hint,
        Operation(OnAcceptChallenge))

void PlayerEmojiContent::Setup(const PlayerOptionDataHolder& holder) {
    emojiBack->SetSprite(BubbleFor(holder));
}

void PlayerEmojiContent::Setup(const std::string& emote, Sprite backSprite) {
    emojiBack->SetSprite(std::move(backSprite));
    skeletonGraphic->Play(emote, Playback::Once);
}

void PlayerEmojiContent::SendEmoji(int react, Action doneAction) {
    SetActive(true);
    // Only 0 means a like; any other number plays the dislike.
    skeletonGraphic->Play(react == 0 ? "Like" : "Dislike", Playback::Once);
    // Ends the wait of an earlier emoji, which would otherwise hide the new one too soon. The
    // earlier done action isn't called in that case.
    activeCoroutine.Stop();
    activeCoroutine = StartRoutine(HideLater(std::move(doneAction)));
}

Routine PlayerEmojiContent::HideLater(Action doneAction) {
    co_await RealSeconds(1);
    // The caller is told while the content is still active; it's hidden right after.
    Call(doneAction);
    SetActive(false);
}

void PlayerEmojiContent::SetUsable(bool state) {
    // Needs a template that has the optional button.
    button->SetInteractable(state);
}

void PlayerEmojiContent::StartTimer(float time) {
    draining_.Kill();
    // The overlay drains evenly from full: with a time of 10 it's half full after 5. A timer that
    // is still running is stopped first, so a restart begins from full again.
    overlay->SetFillAmount(1);
    draining_ = Tweens::Fill(*overlay, 0, time).SetEase(Ease::Linear);
}

void PlayerEmojiContent::OnEnabled() {
    // Showing the content clears what is left of an earlier timer. StartTimer therefore has to
    // come after the content is enabled, or its overlay would be emptied here.
    draining_.Kill();
    if (overlay) overlay->SetFillAmount(0);
}

void PlayerStickerContent::Setup(const PlayerOptionDataHolder& holder) {
    back->SetSprite(BubbleFor(holder));
}

void PlayerStickerContent::Show(const std::string& reactId, Action doneAction) {
    const auto& inventory = foundation::ServiceLocator::Find<data::InventoryContainer>();
    const std::shared_ptr<data::StickerAsset> sticker = inventory.StickerContainer().GetSticker(reactId);
    // An unknown sticker shows nothing, but the done action still runs, at once, so the caller
    // isn't left waiting.
    if (!sticker) return Call(doneAction);
    const bool isAnimated = sticker->GetSuitableType() == data::StickerType::Spine;
    // The last sticker may have been of the other kind, so both views are turned off before the
    // fitting one is filled and turned on.
    stickerSprite->SetActive(false);
    stickerSpine->SetActive(false);
    SetActive(true);
    data::StickerItemPresenter& view = isAnimated ? *stickerSpine : *stickerSprite;
    view.Setup(sticker);
    view.SetActive(true);
    activeCoroutine.Stop();
    // An animated sticker stays for 6, a still one for 2.
    Wait(isAnimated ? 6 : 2, [this, doneAction] {
        Call(doneAction);
        SetActive(false);
    });
}

void PlayerChallengeContent::Setup(const PlayerOptionDataHolder& holder) {
    // The local player's own challenge mark is smaller; the others keep the size from the
    // template.
    if (holder.isThisMe) GetTransform().SetScale(0.7f);
    back->SetSprite(holder.isPlayerInRight ? holder.configs->challengeBackFlip : holder.configs->challengeBack);
    Mirror(challenge->GetObject(), holder.isPlayerInRight);
    playerId = holder.playerId;
    acceptChallenge = holder.acceptChallenge;
}

void PlayerChallengeContent::ShowChallenge(bool canGiveChallenge) {
    // A challenge that can't be given is still shown and animated, but without the hint and
    // without taking touches.
    button->SetInteractable(canGiveChallenge);
    back->SetTakesTouches(canGiveChallenge);
    hint->SetActive(canGiveChallenge);
    challenge->Play("Challange", Playback::Once);
    SetActive(true);
}

}  // namespace dezaz::classic
