/*
 * Names the choices that the views' configurations are looked up by. Two of the enums are also
 * registered for reflection, and those lists must repeat the enumerators.
 */
#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::classic {

enum class PlayerSelectorType {
    Heal,
    ShotTarget,
    Inquiry,
    Silence,
    LastMove,
    Kestrune,
    Tavrosk,
    Default,
    Bomber,
    Revive,
    Slaughter,
    Negotiation,
    Juggle,
};

// Default doesn't mean no glow: GetPlayerGlow answers it as it does White.
enum class PlayerGlowType { Default, White, Green, Yellow, Orange, Cyan };

// The edge of the table at which a board stands.
enum class Side { Left, Right, Up, Down };

enum class ButtonSpriteType { Green, Red, Yellow, Deactive };
REFLECT_ENUM(ButtonSpriteType, Green, Red, Yellow, Deactive)

enum class ButtonSoundType { Click, Cancel, Confirm, Inquiry, SelectPlayer, SelectPlayerError, Close, Back };

enum class ToggleId { Default, BlankBullet, RealBullet };
REFLECT_ENUM(ToggleId, Default, BlankBullet, RealBullet)

}  // namespace dezaz::classic
