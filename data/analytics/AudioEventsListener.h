#pragma once

#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"

namespace dezaz::data {

struct PopupWasOpenedEvent final : foundation::GameEvent {};
struct PopupWasClosedEvent final : foundation::GameEvent {};

// Makes the music follow the player between the main menu and the search for a match, and ends it on logout.
class AudioEventsListener final : public Component, public foundation::EventListener {
public:
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    void OnStart() override { foundation::Events().Register(this); }
};

}  // namespace dezaz::data
