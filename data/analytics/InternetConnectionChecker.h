#pragma once

#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"

namespace dezaz::data {

// Keeps the beat for a connectivity check. It probes nothing: requests find out by failing.
class InternetConnectionChecker final : public Component, public foundation::Service, public foundation::EventListener {
public:
    void StartCheckingRoutine();
    void StopCheckingRoutione();

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    void OnCreated() override;
    void OnStart() override { foundation::Events().Register(this); }
    Routine Check();

    bool mustCheck = false;
    RoutineHandle checkCoroutine;
};

}  // namespace dezaz::data
