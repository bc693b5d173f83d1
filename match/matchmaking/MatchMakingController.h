#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"
#include "match/matchmaking/MatchMaker.h"

namespace dezaz::match {

class MatchMakingPage;
struct FakeMatchMade;

// Turns the main page's wish for a server-run match into a search. It and its matchmaker end with the menu's scene.
class MatchMakingController final : public Component, public foundation::EventListener {
public:
    void StartMatchMaking(const std::string& matchType, const std::string& playerType);
    void LeaveMatchmaking() { matchMaker_->Leave(); }

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    REFLECTED(MatchMakingController)

    void OnStart() override;
    void Update() override;
    void OnForcedMatch(const FakeMatchMade& made);

    Ref<MatchMakingPage> page;
    std::shared_ptr<MatchMaker> matchMaker_;
};

}  // namespace dezaz::match
