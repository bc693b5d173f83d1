/*
 * Animates one card through its flight to a seat, its showing to all and its removal. All three
 * share motion_, and whichever of the last two comes next kills what still runs, so that two
 * animations don't pull at the same card. Random spreads in the path, time and turn keep the cards
 * of one draw from moving alike.
 */
#include "match/phases/lastmove/LastMoveDistributeCardView.h"

#include "engine/base/Random.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {
namespace {

constexpr float arcHeight = 58;
constexpr Vec2 arcVariance{58, 10};
constexpr float flightTimeVariance = 0.1f;
constexpr float rotationDuringFlightVariance = 90;
constexpr float finalRotationVariance = 15;
constexpr float finalRotationDuration = 0.3f;
constexpr float cardMoveDuration = 1.5f;
constexpr float cardScaleDuration = 1.5f;

float EitherWay(float variance) {
    return Random::Range(-variance, variance);
}

}  // namespace

REFLECT(LastMoveDistributeCardView, Base(UnityView), card, rays)

Task<> LastMoveDistributeCardView::MoveToTarget(Vec2 target, float duration) {
    SceneObject& object = GetObject();
    const Transform& layer = object.Parent()->GetTransform();
    // The target comes in world space but the flight moves the local position, so it is brought
    // into the parent's space first.
    const Vec2 from = GetTransform().LocalPosition(), to = layer.WorldToLocal().Apply(target);
    // From (0, 0) to (200, 0) the crest lies between 42 and 158 across and between 48 and 68 up.
    const Vec2 crest = (from + to) / 2 + Vec2{EitherWay(arcVariance.x), arcHeight + EitherWay(arcVariance.y)};
    // A duration of 0.2 gives a flight of 0.1 to 0.3 seconds, so the duration has to be longer
    // than the variance.
    const float seconds = duration + EitherWay(flightTimeVariance);
    const auto fly = [this, path = std::vector{from, crest, to}](float progress) {
        GetTransform().SetLocalPosition(PointOnPath(path, progress));
    };
    motion_ =
        Sequence(this)
            .Append(Tweens::FromTo(this, 0.f, 1.f, seconds, fly).SetEase(Ease::InOutQuad))
            .Join(
                Tweens::Rotate(object, EitherWay(rotationDuringFlightVariance), 0.8f * seconds).SetEase(Ease::OutSine))
            .Append(Tweens::Rotate(object, EitherWay(finalRotationVariance), finalRotationDuration));
    co_await motion_;
}

void LastMoveDistributeCardView::ShowCard(CardFace face, float duration) {
    motion_.Kill();
    GetTransform().SetRotation(0);
    // With a duration of 10 the card moves for 1.5 seconds, grows for 1.5, lies open for 7 and
    // then turns down. A duration under 3 leaves no interval, and the card turns down right after
    // it is revealed.
    motion_ = Sequence(this)
                  .Append(Tweens::LocalMove(GetObject(), {}, cardMoveDuration))
                  .Append(Tweens::Scale(GetObject(), 1, cardScaleDuration))
                  .AppendCallback([this, face = std::move(face)] {
                      rays->SetActive(true);
                      card->Reveal(face);
                  })
                  .AppendInterval(std::max(0.f, duration - cardMoveDuration - cardScaleDuration))
                  .AppendCallback([this] { card->TurnFaceDown(); });
}

void LastMoveDistributeCardView::ResetView() {
    // Also drops the callbacks of a showing that hasn't finished, so the card doesn't turn while
    // it shrinks.
    motion_.Kill();
    Tweens::Scale(GetObject(), 0, 0.5f).SetEase(Ease::OutBounce).OnComplete([this] { GetObject().Destroy(); });
}

}  // namespace dezaz::match
