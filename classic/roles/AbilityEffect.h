#pragma once

#include "classic/rules/NightResultsData.h"

namespace dezaz::classic {

enum class AbilityType { Heal, Kill, Silence, Suppress, info, Shield, Challenge, React, Inquiry, Neutral };

// What an ability leaves on a player.
struct AbilityEffect {
    AbilityType abilityType;
};

class LastingEffect : public AbilityEffect {
public:
    void SetOwner(int id) { ownerId = id; }
    int GetOwner() const { return ownerId; }
    // In nights.
    int Duration() const { return duration_; }

protected:
    LastingEffect(AbilityType type, int duration) : AbilityEffect{type}, duration_(duration) {}

private:
    int duration_;
    int ownerId = nobody;
};

class Buff : public LastingEffect {
protected:
    using LastingEffect::LastingEffect;
};

class HealBuff final : public Buff {
public:
    HealBuff() : Buff(AbilityType::Heal, 1) {}
};

class Debuff : public LastingEffect {
public:
    // The effect stays on this device; only the use itself travels between the players.
    struct HinderedUse : AbilityUse {
        const Debuff* effect;
    };

    Debuff(AbilityType type, int duration) : LastingEffect(type, duration) {}

    HinderedUse ExecuteDebuffEffect() const { return {{.isUsed = false, .success = false}, this}; }
};

}  // namespace dezaz::classic
