/*
 * Throws an emote across the scene and sees it through to its end. Throw picks a template by the
 * configuration's type, fills in its picture and starts Fly, which runs the move, an optional
 * swell and an optional turn as tweens of equal length. When the move completes, the arrival step
 * starts everything that follows. The subclasses supply the picture that fades, and the skeleton's
 * also reacts to the arrival.
 */
#include "match/emotes/EmotePresentation.h"

#include "data/items/EmotePresentationConfig.h"
#include "data/services/sound/PlayerVolumes.h"
#include "engine/audio/AudioSource.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::match {
namespace {

constexpr float emoteScaleAtTop = 1.25f;
constexpr float emoteFadeSeconds = 1;

EmotePresentation* CreateEmote(const data::EmotePresentationConfig& config, SceneObject& parent) {
    if (const auto* still = dynamic_cast<const data::SpriteEmotePresentationConfig*>(&config)) {
        auto* emote = Instantiate<SpriteEmotePresentation>(parent);
        emote->Setup(still->emoteSprite);
        return emote;
    }
    if (const auto* animated = dynamic_cast<const data::SpineEmotePresentationConfig*>(&config)) {
        auto* emote = Instantiate<SpineEmotePresentation>(parent);
        emote->Setup(animated->skeletonDataAsset, animated->hitAnimationName);
        return emote;
    }
    return nullptr;
}

}  // namespace

REFLECT(EmotePresentation, Base(Component), audioSource)
REFLECT(SpriteEmotePresentation, Base(EmotePresentation), emoteImage)
REFLECT(SpineEmotePresentation, Base(EmotePresentation), emoteSpine)

EmotePresentation* EmotePresentation::Throw(const data::EmotePresentationConfig& config, SceneObject& parent, Vec2 from,
                                            Vec2 to, Action onArrive) {
    EmotePresentation* emote = CreateEmote(config, parent);
    if (!emote) return nullptr;
    // Fly gives the move only its target, so the starting place has to be set first.
    emote->GetTransform().SetWorldPosition(from);
    emote->Fly(config, to, std::move(onArrive));
    return emote;
}

void EmotePresentation::Fly(const data::EmotePresentationConfig& config, Vec2 to, Action onArrive) {
    const float seconds = config.movingDurationInSeconds;
    // What the arrival needs is copied in here, so config need not outlive the flight. Without a
    // hit sound the clip stays empty and nothing is played.
    const auto arrive = [this, hitSfx = config.hasHitSound ? config.hitSfx : AudioClip(),
                         restSeconds = config.remainOnPlayerDurationInSeconds, onArrive = std::move(onArrive)] {
        OnReachDestination();
        if (hitSfx) PlayHitSfx(hitSfx);
        Tweens::DelayedCall(this, restSeconds, [this] { PlayDestroyAnimation(); }).InRealTime();
        // The caller hears of the arrival last, when the hit has started and the fade is already
        // scheduled.
        Call(onArrive);
    };
    Tweens::WorldMove(GetObject(), to, seconds).SetEase(Ease::OutCubic).OnComplete(arrive);
    // In a flight of 1 second it grows to 1.25 during the first half and shrinks back to 1 during
    // the second, slowing towards the top as a thrown thing does.
    if (config.hasZAxisAnimation) {
        Sequence(this)
            .Append(Tweens::Scale(GetObject(), emoteScaleAtTop, seconds / 2).SetEase(Ease::OutQuad))
            .Append(Tweens::Scale(GetObject(), 1.f, seconds / 2).SetEase(Ease::InQuad));
    }
    // The full 360 degrees must be turned as given, since the shortest way there is no turn at
    // all.
    if (config.hasRotationAnimation) Tweens::WorldRotate(GetObject(), 360, seconds, Tweens::Turn::AsGiven);
}

void EmotePresentation::PlayHitSfx(AudioClip clip) {
    audioSource->PlayOneShot(std::move(clip), data::PlayerEffectVolume());
}

void EmotePresentation::PlayDestroyAnimation() {
    Tweens::Fade(Picture(), 0, emoteFadeSeconds).OnComplete([this] { GetObject().Destroy(); });
}

void SpriteEmotePresentation::Setup(Sprite sprite) {
    emoteImage->SetSprite(std::move(sprite));
}

Graphic& SpriteEmotePresentation::Picture() const {
    return *emoteImage;
}

void SpineEmotePresentation::Setup(std::shared_ptr<const SkeletonData> skeletonDataAsset,
                                   const std::string& hitAnimationName) {
    emoteSpine->SetSkeleton(std::move(skeletonDataAsset));
    // A hit animation without any length is not started, and the skeleton keeps its pose.
    if (emoteSpine->Duration(hitAnimationName)) emoteSpine->Play(hitAnimationName, Playback::Once);
}

void SpineEmotePresentation::OnReachDestination() {
    emoteSpine->SetTimeScale(1);
}

Graphic& SpineEmotePresentation::Picture() const {
    return *emoteSpine;
}

}  // namespace dezaz::match
