#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::match {

// The root of the part <MatchTable/>: the places where other features put their views.
class MatchTable final : public Component {
public:
    // A row at the header's left end, for buttons of 92.
    Ref<SceneObject> headerButtons;
    // The middle of the player's footer: a row for buttons 150 high.
    Ref<SceneObject> footerButtons;
    // The right end of the player's footer, 190 square.
    Ref<SceneObject> footerCorner;
    // The felt, above the header's timer and title and below the seats.
    Ref<SceneObject> tableTop;
    // The whole screen, above the seats: for what flies from one to another.
    Ref<SceneObject> flights;
};

}  // namespace dezaz::match
