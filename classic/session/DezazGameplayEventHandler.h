#pragma once

#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"

namespace dezaz::classic {

// Plays the sounds of the match screen's buttons.
class DezazGameplayEventHandler final : public Component, public foundation::EventListener {
public:
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    void OnStart() override { foundation::Events().Register(this); }
};

}  // namespace dezaz::classic
