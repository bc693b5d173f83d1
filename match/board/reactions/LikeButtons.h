#pragma once

#include "engine/tween/Tween.h"
#include "match/board/views/HandButtonView.h"

namespace dezaz {
class Image;
}  // namespace dezaz

namespace dezaz::match {

class MatchScene;

class LikeAndDislikeOptionView : public HandButtonView {
public:
    // The share of the cooldown that is left; while there is any, the button cannot be pressed.
    void ShowCoolDown(float share);

private:
    REFLECTED(LikeAndDislikeOptionView)
    Ref<Image> cooldownImage;
};

class LikeOptionView final : public LikeAndDislikeOptionView {};
class DislikeOptionView final : public LikeAndDislikeOptionView {};

// A listener's two answers to a speech. They share one cooldown, which runs on into the next turn.
class LikeButtons final : public Object, public View {
public:
    explicit LikeButtons(MatchScene& scene);

    void SetVisible(bool isVisible);
    void ResetView() override { SetVisible(false); }

private:
    template <class Request>
    void Send();

    MatchScene& scene_;
    Ref<LikeAndDislikeOptionView> like_;
    Ref<LikeAndDislikeOptionView> dislike_;
    Tween coolDown_;
};

}  // namespace dezaz::match
