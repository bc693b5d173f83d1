#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz::classic {

// The curse: a figure that stands at the cursed player's seat, and walks to the next one. Places are in the world.
class WizardCursedPresenter final : public Component {
public:
    void InitialDisplay(Vec2 targetPosition);
    void MoveToTarget(Vec2 targetPosition);
    // The object stays, shrunk to nothing.
    void Destroy();

private:
    REFLECTED(WizardCursedPresenter)

    void SetWalking(bool isWalking);

    // Turns round; holds the two below.
    Ref<SceneObject> figure;
    Ref<SceneObject> wizardMove;
    Ref<SceneObject> wizardSelect;
    Tween walk_;
};

}  // namespace dezaz::classic
