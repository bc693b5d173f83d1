/*
 * Plays the reactions on a seat, each of which ends itself: a hand runs through one tween sequence
 * that finally switches its content off, and a sticker grows in a bubble and shrinks on a timer.
 */
#include "match/board/reactions/ReactionViews.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "match/board/reactions/StickerViews.h"
#include "match/board/views/HandGraphic.h"

namespace dezaz::match {

REFLECT(OtherLikeAndDislikeView, content, hand)
REFLECT(OtherLikeView, Base(OtherLikeAndDislikeView))
REFLECT(OtherDislikeView, Base(OtherLikeAndDislikeView))
REFLECT(PlayerStickerReactionView, Base(BubbleView), picture, fadeDuration)

void OtherLikeAndDislikeView::Show(const HandItemAsset& handItem, float seconds) {
    content->SetActive(true);
    content->GetTransform().SetScale(0);
    hand->SetHand(handItem);
    hand->PlayGesture(Playback::Once);
    // An earlier sequence would go on scaling the content, and its completion would switch off the
    // new hand.
    animation_.Kill();
    // The hand overshoots to 1.05, and settles at 1 after 0.72 seconds. The shrink is placed at an
    // absolute time: with 2 seconds it runs from 2 to 2.4. A time under 0.72 would make it overlap
    // the growth.
    animation_ = Sequence(this)
                     .Append(Tweens::Scale(*content, 1.05f, 0.32f))
                     .Append(Tweens::Scale(*content, 1, 0.4f).SetEase(Ease::OutBack))
                     .Insert(seconds, Tweens::Scale(*content, 0, 0.4f).SetEase(Ease::InBack));
    animation_.InRealTime().OnComplete([this] { content->SetActive(false); });
}

void PlayerStickerReactionView::Show(const StickerAsset& sticker, float seconds) {
    picture->Show(sticker);
    Grow(fadeDuration);
    RunAfter(seconds, [this] { Shrink(fadeDuration); });
}

}  // namespace dezaz::match
