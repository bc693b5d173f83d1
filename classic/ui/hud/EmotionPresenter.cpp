/*
 * Shows the local player's reaction buttons and lets them rest after use. SetState picks the
 * visible buttons and makes them usable, and a press then reaches the callbacks that Setup has
 * stored. Like and dislike rest together, whichever was pressed, while the sticker button's rest
 * begins only when OnCloseStickerPopup is called.
 */
#include "classic/ui/hud/EmotionPresenter.h"

#include "classic/boards/options/PlayerReactionContents.h"
#include "classic/views/InGameStaticConfigs.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/FlagsHolder.h"

namespace dezaz::classic {
namespace {

constexpr float reactionRestSeconds = 3;

}  // namespace

REFLECT(EmotionPresenter, Base(Component), like, dislike, challenge, stickerButton, stickerCover, Operation(OnLike),
        Operation(OnDislike), Operation(OnRequestChallenge), Operation(OnStickerButtonPressed))

void EmotionPresenter::Setup(const InGameStaticConfigs& art, ReactionActions actions) {
    like->Setup(art.likeSpine, art.myEmoteBack);
    dislike->Setup(art.dislikeSpine, art.myEmoteBack);
    challenge->Setup(art.challengeSpine, art.myEmoteBack);
    actions_ = std::move(actions);
}

// The bar's own visibility comes from state alone; the other two flags only choose what it holds.
// Stickers also need their feature flag.
void EmotionPresenter::SetState(bool state, bool canEmotion, bool canChallenge) {
    like->SetActive(canEmotion);
    dislike->SetActive(canEmotion);
    stickerButton->SetActive(canEmotion && foundation::Flags().IsStickersFeatureAvailable);
    challenge->SetActive(canChallenge);
    Active(true);
    SetActive(state);
}

void EmotionPresenter::DeactiveChallengeOption() {
    challenge->SetActive(false);
}

void EmotionPresenter::OnCloseStickerPopup() {
    // A hidden bar needs no rest, since OnEnabled makes the sticker button ready when it comes
    // back.
    if (!IsActive()) return;
    stickerButton->SetInteractable(false);
    // The cover starts full and drains evenly over three seconds, so it shows the time left: half
    // covered means 1.5 seconds.
    stickerCover->SetFillAmount(1);
    stickerRest_.Kill();
    stickerRest_ = Tweens::Fill(*stickerCover, 0, reactionRestSeconds).SetEase(Ease::Linear).OnComplete([this] {
        stickerButton->SetInteractable(true);
    });
}

// Without this, a rest that was running when the bar was hidden could leave the button covered and
// dead.
void EmotionPresenter::OnEnabled() {
    stickerRest_.Kill();
    stickerCover->SetFillAmount(0);
    stickerButton->SetInteractable(true);
}

void EmotionPresenter::OnRequestChallenge() {
    challenge->SetUsable(false);
    Wait(reactionRestSeconds, [this] { challenge->SetUsable(true); });
    Call(actions_.requestChallenge);
}

void EmotionPresenter::React(const std::string& react) {
    Active(false);
    like->StartTimer(reactionRestSeconds);
    dislike->StartTimer(reactionRestSeconds);
    Wait(reactionRestSeconds, [this] { Active(true); });
    Call(actions_.reactCallback, react);
}

void EmotionPresenter::Active(bool state) {
    like->SetUsable(state);
    dislike->SetUsable(state);
    // Switching off leaves the challenge button alone, so a like or dislike doesn't block a
    // request for a challenge.
    if (state) challenge->SetUsable(true);
}

}  // namespace dezaz::classic
