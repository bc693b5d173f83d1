#pragma once

#include "engine/async/Task.h"
#include "match/board/views/BubbleView.h"
#include "match/board/views/HandButtonView.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::match {

// The one vote button of the footer:  scene.Get<MyVoteOptionView>()
class MyVoteOptionView final : public HandButtonView {
public:
    void SetVoteClickAction(Action action) { SetClickAction(std::move(action)); }
};

// A voter's raised hand, on his seat.
class OtherVoteView final : public BubbleView {
public:
    void ShowVote(float fadeDuration = 0.5f);
    void HideVote(float fadeDuration = 0.5f) { Shrink(fadeDuration); }
    void SetHand(const HandItemAsset& handItem);
    void ResetView() override { HideVote(); }

private:
    REFLECTED(OtherVoteView)
    Ref<HandGraphic> hand;
};

// How many votes the seat's player has got.
class PlayerVotesCountView final : public UnityView {
public:
    Task<> Show();
    void Hide();
    void SetVotesCount(int playerVotesCount);
    void ResetView() override { Hide(); }

private:
    REFLECTED(PlayerVotesCountView)
    Ref<CanvasGroup> content;
    Ref<Label> votesCount;
};

}  // namespace dezaz::match
