/*
 * Shows votes at the seats: a voter's looping hand in a bubble, and a fading count of the votes
 * received.
 */
#include "match/board/votes/VoteViews.h"

#include "engine/async/Tasks.h"
#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "match/board/views/HandGraphic.h"

namespace dezaz::match {

REFLECT(MyVoteOptionView, Base(HandButtonView))
REFLECT(OtherVoteView, Base(BubbleView), hand)
REFLECT(PlayerVotesCountView, content, votesCount)

void OtherVoteView::ShowVote(float fadeDuration) {
    Grow(fadeDuration);
    hand->PlayGesture(Playback::Loop);
}

void OtherVoteView::SetHand(const HandItemAsset& handItem) {
    hand->SetHand(handItem);
    // HandGraphic::SetHand plays a new hand just once, so the loop has to be started again after
    // it.
    hand->PlayGesture(Playback::Loop);
}

Task<> PlayerVotesCountView::Show() {
    // Ends a fade left by Hide, which would otherwise compete with this one and could switch the
    // content off.
    Tweens::KillAll(content.Get());
    content->SetActive(true);
    content->SetAlpha(0);
    Tweens::Fade(*content, 1, 1);
    // Lasts as long as the fade of one second, so a caller who awaits it goes on with the count
    // fully visible.
    return Delay(1000);
}

void PlayerVotesCountView::Hide() {
    Tweens::KillAll(content.Get());
    Tweens::Fade(*content, 0, 0.5f).SetEase(Ease::InQuad).OnComplete([this] { content->SetActive(false); });
}

void PlayerVotesCountView::SetVotesCount(int playerVotesCount) {
    votesCount->SetText(PersianNumber(playerVotesCount));
}

}  // namespace dezaz::match
