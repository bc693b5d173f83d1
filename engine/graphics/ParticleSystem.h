#pragma once

#include "engine/graphics/Graphic.h"

namespace dezaz {

// Small sprites that are born in the object's rectangle, fly, and fade. Pairs are the ends of a random range.
//
//   <ParticleSystem sprite="effects/sparkle" rate="0" burst="24" loop="false" speed="200 500" gravity="600"/>
class ParticleSystem : public Graphic {
public:
    // Play and Stop reach the systems below this object too. Stopping lets the living particles run their course.
    void Play();
    void Stop();
    void Clear();
    // While it emits or has particles.
    bool IsPlaying() const { return emitting_ || !particles_.empty(); }
    int ParticleCount() const { return static_cast<int>(particles_.size()); }

    // Turning it off lets the running cycle end.
    void SetLoop(bool loop) { loop_ = loop; }
    float LongestLifetime() const { return std::max(lifetime_.x, lifetime_.y); }
    void SetSprite(Sprite sprite) { SetLook(sprite_, std::move(sprite)); }

    Rect DrawnRect() override;
    void Draw(Painter& painter) override;

private:
    REFLECTED(ParticleSystem)

    struct Particle {
        Vec2 position, velocity;
        float size, rotation, spin, age, lifetime;
        Color color;
    };

    void OnEnabled() override;
    void OnDisabled() override;
    void Update() override;
    void BeginCycle();
    void Emit(int count);
    Affine ParticlesToLocal() const;

    Sprite sprite_;
    bool playOnEnable_ = true;
    bool loop_ = true;
    float duration_ = 1;
    // Particles a second, and at the start of each cycle.
    float rate_ = 12;
    int burst_ = 0;
    Vec2 lifetime_{0.6f, 1.2f};
    Vec2 speed_{40, 160};
    // Degrees, counter-clockwise from the right.
    Vec2 direction_{0, 360};
    Vec2 particleSize_{24, 48};
    Vec2 spin_{-90, 90};
    float endScale_ = 0.4f;
    float gravity_ = 0;
    // Each particle takes one of these, if there are any.
    std::vector<Color> colors_;
    // Particles stay behind when the object moves.
    bool leavesTrail_ = false;

    std::vector<Particle> particles_;
    bool emitting_ = false;
    float cycleTime_ = 0;
    float owed_ = 0;
};

}  // namespace dezaz
