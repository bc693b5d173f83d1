/*
 * Sends a like or a dislike from the footer, then drives both buttons from one cooldown tween, so
 * that either answer blocks the other as well.
 */
#include "match/board/reactions/LikeButtons.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "match/board/seats/Cosmetics.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/api/GameServer.h"
#include "match/link/contract/DayRequests.h"

namespace dezaz::match {
namespace {

constexpr float likeCoolDownSeconds = 3;

}  // namespace

REFLECT(LikeAndDislikeOptionView, Base(HandButtonView), cooldownImage)
REFLECT(LikeOptionView, Base(LikeAndDislikeOptionView))
REFLECT(DislikeOptionView, Base(LikeAndDislikeOptionView))

void LikeAndDislikeOptionView::ShowCoolDown(float share) {
    cooldownImage->SetFillAmount(share);
    // Only a share of exactly 0 frees the button, so the cooldown has to run right down to its end
    // value.
    button->SetInteractable(share == 0);
}

template <class Request>
void LikeButtons::Send() {
    // The running tween is itself the lock, so there is no separate flag to keep in step with it.
    if (coolDown_.IsActive()) return;
    scene_.Send(Request{});
    // Linear easing keeps the share in step with the time left: 1.5 seconds after a press both
    // buttons show 0.5.
    coolDown_ = Tweens::FromTo(this, 1.f, 0.f, likeCoolDownSeconds, [this](float share) {
                    like_->ShowCoolDown(share);
                    dislike_->ShowCoolDown(share);
                }).SetEase(Ease::Linear);
}

LikeButtons::LikeButtons(MatchScene& scene)
    : scene_(scene), like_(&scene.Get<LikeOptionView>()), dislike_(&scene.Get<DislikeOptionView>()) {
    like_->SetClickAction(Bind(this, &LikeButtons::Send<PlayerLikeRequest>));
    dislike_->SetClickAction(Bind(this, &LikeButtons::Send<PlayerDisLikeRequest>));
}

void LikeButtons::SetVisible(bool isVisible) {
    for (const auto& option : {like_, dislike_}) {
        // The hand is looked up only when the buttons appear; hiding them leaves the cooldown
        // tween alone.
        if (isVisible) option->SetHand(HandOf(scene_, scene_.Me()));
        option->SetVisible(isVisible);
    }
}

}  // namespace dezaz::match
