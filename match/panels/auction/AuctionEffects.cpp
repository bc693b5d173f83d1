/*
 * Builds the auction's passing effects from templates and tweens: a comet for a bid, confetti,
 * coins that leave a purse, and small motions of existing objects. The flying effects share one
 * pattern: Launch puts a copy into the layer at a world position, a Sequence bound to that copy
 * moves it, and DestroyAfter removes it at the end. Punch, Shake and Dip instead work on an object
 * that stays, so each takes care to bring it back to rest.
 */
#include "match/panels/auction/AuctionEffects.h"

#include <cmath>

#include "engine/base/Random.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::match {
namespace {

// Must stay below cometSeconds, because the difference is the time the comet has to shrink away.
constexpr float cometFlightSeconds = 1.4f;
constexpr float cometArcHeight = 160;
constexpr int cometGhostCount = 6;
constexpr int confettiPieceCount = 14;
constexpr float confettiGravity = 220;
constexpr int coinsPerCurrency = 5;
constexpr Color confettiColors[] = {
    {1, 0.85f, 0.35f, 1}, {1, 0.55f, 0.7f, 1}, {0.55f, 1, 0.7f, 1}, {0.4f, 0.85f, 1, 1}, {1, 0.7f, 0.4f, 1}};

SceneObject& Launch(const char* templateName, SceneObject& layer, Vec2 place) {
    SceneObject& flyer = *Instantiate(Template::Find(templateName), layer);
    flyer.GetTransform().SetWorldPosition(place);
    return flyer;
}

Tween FadeAway(SceneObject& object, float seconds, Ease ease) {
    return Tweens::Fade(object.EnsureComponent<CanvasGroup>(), 0, seconds).SetEase(ease);
}

Tween Spin(SceneObject& object, float degrees, float seconds) {
    return Tweens::Rotate(object, degrees, seconds, Tweens::Turn::AsGiven).SetRelative().SetEase(Ease::Linear);
}

void DestroyAfter(const Sequence& life, SceneObject& object) {
    life.OnComplete([&object] { object.Destroy(); });
}

Vec2 RandomDirection() {
    const float angle = Random::Range(0.f, 2 * pi);
    return {std::cos(angle), std::sin(angle)};
}

// Copies the comet as it is at this moment, size included, and shrinks the copy to 0.55 of that.
// Taking the comet's sibling index places the ghost behind it.
void LeaveGhostOf(SceneObject& comet) {
    SceneObject& ghost = *Instantiate(comet, comet.Parent());
    ghost.SetName("BidTrailGhost");
    ghost.SetSiblingIndex(comet.SiblingIndex());
    ghost.EnsureComponent<CanvasGroup>().SetAlpha(0.7f);
    const Vec2 shrunk = ghost.GetTransform().Scale() * 0.55f;
    DestroyAfter(Sequence(&ghost)
                     .Append(FadeAway(ghost, 0.55f, Ease::OutQuad))
                     .Join(Tweens::Scale(ghost, shrunk, 0.55f).SetEase(Ease::InQuad)),
                 ghost);
}

void PlayShockwave(SceneObject& layer, Vec2 place) {
    SceneObject& ring = Launch("BidShockwave", layer, place);
    DestroyAfter(Sequence(&ring)
                     .Append(Tweens::Scale(ring, 1.6f, 0.28f).SetEase(Ease::OutCubic))
                     .Join(FadeAway(ring, 0.28f, Ease::OutQuad)),
                 ring);
}

}  // namespace

void AuctionEffects::FlyComet(SceneObject& layer, Vec2 from, Vec2 to) {
    SceneObject& comet = Launch("BidEffectTraveler", layer, from);
    SceneObject& aura = *comet.Find("BidEffectAura");
    Tweens::Scale(aura, 0.85f, 0.45f).SetEase(Ease::InOutSine).SetLoops(Tween::endless, LoopType::Yoyo);
    Tweens::Fade(aura.EnsureComponent<CanvasGroup>(), 0.3f, 0.45f)
        .SetEase(Ease::InOutSine)
        .SetLoops(Tween::endless, LoopType::Yoyo);

    // The arc's height is in the layer's units and is converted to world units. In an unscaled
    // layer, a flight from (0, 0) to (400, 0) passes through (200, 160).
    const Vec2 summit = (from + to) / 2 + layer.GetTransform().LocalToWorld().ApplyToVector({0, cometArcHeight});
    const Sequence flight =
        Sequence(&comet)
            .Append(Tweens::Scale(comet, 1, cometFlightSeconds).SetEase(Ease::Linear))
            .Join(Tweens::Path(comet, {summit, to}, cometFlightSeconds).SetEase(Ease::InOutSine))
            .Join(Spin(comet, 270, cometFlightSeconds).SetEase(Ease::InOutSine))
            .Append(Tweens::Scale(comet, 0, cometSeconds - cometFlightSeconds).SetEase(Ease::InQuad))
            .AppendCallback([&layer, to] { PlayShockwave(layer, to); });
    // Dividing by one more than the count keeps ghosts away from both ends of the flight: 1.4 / 7
    // puts them at 0.2, 0.4 and so on up to 1.2 seconds.
    for (int ghost = 1; ghost <= cometGhostCount; ++ghost) {
        flight.InsertCallback(ghost * cometFlightSeconds / (cometGhostCount + 1), [&comet] { LeaveGhostOf(comet); });
    }
    DestroyAfter(flight, comet);
}

void AuctionEffects::ThrowConfetti(SceneObject& layer, Vec2 from) {
    const Affine layerToWorld = layer.GetTransform().LocalToWorld();
    for (int index = 0; index < confettiPieceCount; ++index) {
        SceneObject& piece = Launch("AuctionConfetti", layer, from);
        piece.GetTransform().SetRotation(Random::Range(0.f, 360.f));
        piece.GetComponent<Image>()->SetColor(
            confettiColors[Random::Range(0, static_cast<int>(std::size(confettiColors)))]);

        const Vec2 reach = RandomDirection() * Vec2{1, 1.2f} * Random::Range(90.f, 180.f);
        const float seconds = Random::Range(0.7f, 1.1f);
        // Two points imitate a throw under gravity. With a reach of (100, 60) and one second, the
        // piece passes (50, 55) and ends at (100, -50), in layer units: longer flights fall
        // further.
        const Vec2 middle = from + layerToWorld.ApplyToVector(reach / 2 + Vec2{0, 25});
        const Vec2 end = from + layerToWorld.ApplyToVector(reach - Vec2{0, confettiGravity * seconds / 2});
        DestroyAfter(Sequence(&piece)
                         .Append(Tweens::Path(piece, {middle, end}, seconds))
                         .Join(Spin(piece, Random::Range(-540.f, 540.f), seconds))
                         .Join(FadeAway(piece, seconds, Ease::InQuad)),
                     piece);
    }
}

void AuctionEffects::DrainCoins(SceneObject& layer, const Sprite& sprite, Vec2 from, Vec2 to) {
    constexpr float growing = 0.2f, bursting = 0.22f, gathering = 0.7f, vanishing = 0.18f;
    for (int index = 0; index < coinsPerCurrency; ++index) {
        SceneObject& coin = Launch("CurrencyDrainFlyer", layer, from);
        coin.GetTransform().SetRotation(Random::Range(0.f, 360.f));
        coin.GetComponent<Image>()->SetSprite(sprite);

        const Vec2 direction = RandomDirection();
        // The absolute value turns every burst upwards, and 0.7 flattens it: direction (0.6, -0.8)
        // at length 50 becomes (30, 28).
        const Vec2 burst = Vec2{direction.x, std::abs(direction.y) * 0.7f} * Random::Range(40.f, 90.f);
        const float delay = 0.025f * index;
        // The coins start 0.025 seconds apart. The last, delayed by 0.1, is grown at 0.3, has
        // burst out by 0.52, arrives at 1.22 and is gone at 1.4. The spin is inserted at an
        // absolute time, so it has to add the delay itself; it ends on arrival.
        DestroyAfter(Sequence(&coin)
                         .AppendInterval(delay)
                         .Append(Tweens::Scale(coin, 1, growing).SetEase(Ease::OutBack))
                         .Append(Tweens::WorldMove(coin, from + burst, bursting))
                         .Append(Tweens::WorldMove(coin, to, gathering).SetEase(Ease::InOutSine))
                         .Append(Tweens::Scale(coin, 0.35f, vanishing).SetEase(Ease::InQuad))
                         .Join(FadeAway(coin, vanishing, Ease::InQuad))
                         .Insert(delay + growing, Spin(coin, Random::Range(-540.f, 540.f), bursting + gathering)),
                     coin);
    }
}

// Ends all tweens on the object and resets its scale first, so quick repeats do not build on a
// half-finished punch. The strength is a share of the resting scale.
Tween AuctionEffects::Punch(SceneObject& object, float restingScale, float share, float seconds) {
    Tweens::KillAll(&object);
    object.GetTransform().SetScale(restingScale);
    return Tweens::PunchScale(object, Vec2{1, 1} * (share * restingScale), seconds, 6, 0.4f);
}

// The factor (1 - progress) lets the swing die out exactly at the rest position. The two axes
// swing at different rates, so the path is no straight line. With 0.35 seconds and a vibrato of
// 12, x makes about two full swings.
Tween AuctionEffects::Shake(SceneObject& object, Vec2 strength, float seconds, int vibrato) {
    const Vec2 rest = object.GetTransform().AnchoredPosition();
    const auto displace = [=, &object](float progress) {
        const float swing = progress * seconds * vibrato * pi;
        const Vec2 offset = strength * Vec2{std::sin(swing), std::sin(swing * 1.7f)} * (1 - progress);
        object.GetTransform().SetAnchoredPosition(rest + offset);
    };
    return Tweens::FromTo(&object, 0.f, 1.f, seconds, displace).SetEase(Ease::Linear);
}

// The alpha to return to is read while the sequence is built, before the fade down begins. Call it
// when the group is at its resting alpha.
Tween AuctionEffects::Dip(SceneObject& object, float alpha, float downSeconds, float upSeconds) {
    CanvasGroup& group = object.EnsureComponent<CanvasGroup>();
    return Sequence(&group)
        .Append(Tweens::Fade(group, alpha, downSeconds))
        .Append(Tweens::Fade(group, group.Alpha(), upSeconds).SetEase(Ease::InQuad));
}

}  // namespace dezaz::match
