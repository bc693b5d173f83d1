#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class AudioSource;
class Graphic;
class Image;
class SkeletonGraphic;
struct SkeletonData;
}  // namespace dezaz

namespace dezaz::data {
struct EmotePresentationConfig;
}

namespace dezaz::match {

// An emote in the air. It rests on its target for a while, fades and destroys itself.
class EmotePresentation : public Component {
public:
    // Between two places in the world. A configuration that is neither a sprite's nor a skeleton's shows nothing and
    // gives null.
    static EmotePresentation* Throw(const data::EmotePresentationConfig& config, SceneObject& parent, Vec2 from,
                                    Vec2 to, Action onArrive = {});

    void PlayHitSfx(AudioClip clip);
    void PlayDestroyAnimation();
    virtual void OnReachDestination() {}

private:
    REFLECTED(EmotePresentation)

    virtual Graphic& Picture() const = 0;
    void Fly(const data::EmotePresentationConfig& config, Vec2 to, Action onArrive);

    Ref<AudioSource> audioSource;
};

class SpriteEmotePresentation final : public EmotePresentation {
public:
    void Setup(Sprite sprite);

private:
    REFLECTED(SpriteEmotePresentation)

    Graphic& Picture() const override;

    Ref<Image> emoteImage;
};

// Its template's time scale holds the hit's first frame until it arrives.
class SpineEmotePresentation final : public EmotePresentation {
public:
    void Setup(std::shared_ptr<const SkeletonData> skeletonDataAsset, const std::string& hitAnimationName);
    void OnReachDestination() override;

private:
    REFLECTED(SpineEmotePresentation)

    Graphic& Picture() const override;

    Ref<SkeletonGraphic> emoteSpine;
};

}  // namespace dezaz::match
