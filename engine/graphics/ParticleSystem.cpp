/*
 * Emits, moves and draws particles. BeginCycle and the rate add to a count of owed particles, and
 * Update pays out the whole ones after it has moved the living and removed the dead. Draw then
 * paints them all from one picture, scaled and faded by age. Positions are kept in the space that
 * ParticlesToLocal maps from, so Emit converts into it and Draw out of it.
 */
#include "engine/graphics/ParticleSystem.h"

#include <cmath>

#include "engine/base/Random.h"
#include "engine/graphics/DrawOrder.h"
#include "engine/graphics/Theme.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(ParticleSystem, Base(Graphic), sprite_, playOnEnable_, loop_, duration_, rate_, burst_, lifetime_, speed_,
        direction_, particleSize_, spin_, endScale_, gravity_, colors_, leavesTrail_, Operation(Play), Operation(Stop))

namespace {

constexpr int mostParticles = 1000;

float RandomWithin(Vec2 range) {
    return Lerp(range.x, range.y, Random::Value());
}

}  // namespace

void ParticleSystem::Play() {
    for (ParticleSystem* system : GetObject().GetComponentsInChildren<ParticleSystem>()) {
        // A system still in its cycle is left alone, so that playing twice does not owe a second
        // burst.
        if (!system->emitting_) system->BeginCycle();
    }
}

void ParticleSystem::Stop() {
    // Only emission ends; particles already in the air live out their time.
    for (ParticleSystem* system : GetObject().GetComponentsInChildren<ParticleSystem>()) system->emitting_ = false;
}

void ParticleSystem::Clear() {
    particles_.clear();
    MarkLookChanged();
}

void ParticleSystem::OnEnabled() {
    if (playOnEnable_) BeginCycle();
}

void ParticleSystem::OnDisabled() {
    emitting_ = false;
    Clear();
}

// The burst is only owed here: whoever makes an effect puts it in its place afterwards.
void ParticleSystem::BeginCycle() {
    emitting_ = true;
    cycleTime_ = 0;
    owed_ += burst_;
}

void ParticleSystem::Update() {
    if (!IsPlaying()) return;
    const float seconds = Time::Delta();
    for (Particle& particle : particles_) {
        particle.velocity.y -= gravity_ * seconds;
        particle.position += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
        particle.age += seconds;
    }
    // Done before emitting, so that the dead free their places under the limit. It also keeps each
    // age below its lifetime when Draw divides the two.
    std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.lifetime; });
    MarkLookChanged();
    if (!emitting_) return;

    owed_ += rate_ * seconds;
    Emit(static_cast<int>(owed_));
    // The fraction carries over: a rate of 50 over 0.03 seconds owes 1.5, so one is emitted and
    // 0.5 stays. Whole particles refused by the limit are dropped, not saved up.
    owed_ -= std::floor(owed_);
    // Tested after emitting, so even a duration of 0 pays out its burst.
    if ((cycleTime_ += seconds) < duration_) return;
    emitting_ = false;
    // The next cycle's burst is paid in the next update.
    if (loop_) BeginCycle();
}

void ParticleSystem::Emit(int count) {
    const Rect rect = GetTransform().LocalRect();
    const Affine toParticles = ParticlesToLocal().Inverse();
    for (; count > 0 && ParticleCount() < mostParticles; --count) {
        const float angle = RandomWithin(direction_) * pi / 180;
        const Vec2 place = rect.Min() + rect.Size() * Vec2{Random::Value(), Random::Value()};
        // Without spin particles start unturned, otherwise at a random angle. The least lifetime
        // of 0.01 keeps the division by it in Draw valid.
        particles_.push_back({.position = toParticles.Apply(place),
                              .velocity = Vec2{std::cos(angle), std::sin(angle)} * RandomWithin(speed_),
                              .size = RandomWithin(particleSize_),
                              .rotation = spin_ == Vec2{} ? 0 : RandomWithin({0, 360}),
                              .spin = RandomWithin(spin_),
                              .age = 0,
                              .lifetime = std::max(RandomWithin(lifetime_), 0.01f),
                              .color = colors_.empty() ? Color::White() : Random::Pick(colors_)});
    }
}

// A trail lives in the parent's space, where the emitter moves and the particles do not.
Affine ParticleSystem::ParticlesToLocal() const {
    return leavesTrail_ ? GetTransform().LocalToParent().Inverse() : Affine();
}

Rect ParticleSystem::DrawnRect() {
    // Particles fly out of the object's rectangle, so that gives no limit to what is drawn.
    return DrawState::everywhere;
}

void ParticleSystem::Draw(Painter& painter) {
    if (particles_.empty()) return;
    // One picture, at the largest size, serves all particles; without a sprite they are dots.
    const float largest = std::max({particleSize_.x, particleSize_.y, 1.0f});
    // The sprite's longer side is brought to the largest size: 64 by 32 with sizes up to 20
    // becomes 20 by 10, and a particle of size 10 is then drawn at scale 0.5.
    const Vec2 size =
        sprite_ ? sprite_.Size() * (largest / std::max(sprite_.Size().x, sprite_.Size().y)) : Vec2{largest, largest};
    const Rect rect{-size.x / 2, -size.y / 2, size.x, size.y};
    const Picture picture =
        sprite_ ? painter.PictureOf(sprite_, rect) : painter.PictureOf(Theme::GetSkin("round"), rect);

    Painter::State state = painter.GetState();
    // Taken once before the loop, because the loop overwrites the state's own transform for each
    // particle.
    const Affine toPixels = state.toPixels * ParticlesToLocal();
    for (const Particle& particle : particles_) {
        const float life = particle.age / particle.lifetime;
        const float scale = particle.size / largest * Lerp(1.0f, endScale_, life);
        const Color color = particle.color * GetColor();
        state.toPixels = toPixels * Affine::From(particle.position, particle.rotation, {scale, scale});
        painter.SetState(state);
        // Fades in over the first tenth of the life and out over the last 40 percent: at 0.05 and
        // at 0.8 the factor is 0.5, and from 0.1 to 0.6 it is 1.
        painter.Draw(picture, color.WithAlpha(color.a * Clamp01(std::min(life * 10, (1 - life) * 2.5f))));
    }
}

}  // namespace dezaz
