#pragma once

#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"

namespace dezaz::classic {

// Answers the events of a friendly lobby, in whichever scene they come: its start, and the ways a join can fail.
class LobbyManager final : public Component, public foundation::Service, public foundation::EventListener {
public:
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;
    // Deletes every persisted preference, and the credentials with them.
    static void ClearCacheAll();

private:
    void OnCreated() override;
    void OnSceneLoaded(const std::string& name) const;
    static void HandleLoadGameScene();
};

}  // namespace dezaz::classic
