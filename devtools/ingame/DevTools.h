#pragma once

#include "devtools/options/DevOptionRegistry.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/contract/Response.h"
#include "match/link/contract/RoleType.h"

// The operations that play the game server's part in a match. They end with the scene that they are given.
namespace dezaz::devtools {

void AddMatchStartTools(DevOptionRegistry& options, match::MatchScene& scene);
void AddPhaseFlowTools(DevOptionRegistry& options, match::MatchScene& scene);
void AddLastMoveTools(DevOptionRegistry& options, match::MatchScene& scene);
void AddMatchEndTools(DevOptionRegistry& options, match::MatchScene& scene);
void AddGameMasterTools(DevOptionRegistry& options, match::MatchScene& scene);
void AddPanelTools(DevOptionRegistry& options, match::MatchScene& scene);
void AddRoleTools(DevOptionRegistry& options, match::MatchScene& scene);
void AddBoardTools(DevOptionRegistry& options, match::MatchScene& scene);

using PlayerIds = std::vector<int>;

// To all presenters that take it; throws when there is none.
void Deliver(const match::Message& message);
// To that presenter alone, registered or not.
void DeliverTo(match::MatchPresenter& presenter, const match::Message& message);

template <class T>
void Live(T response) {
    Deliver(match::Message::Live(std::move(response)));
}

template <class T>
void Rejoin(T response) {
    Deliver(match::Message::CatchUp(std::move(response)));
}

// An operation that sends a message without content.
template <class T>
void AddSignal(DevOptionRegistry& options, std::string label) {
    options.Add(std::move(label), {}, [] { Live(T{}); });
}

// An operation that sends a message whose one member is its argument.
template <class T, class Argument = int>
DevMethod& AddMessage(DevOptionRegistry& options, std::string label, std::string parameterName) {
    return options.Add(std::move(label), {std::move(parameterName)}, [](Argument value) { Live(T{{}, value}); });
}

// By the server's clock.
DateTime Now();
DateTime In(double seconds);
match::PlayerTurnDto Turn(int current, int next, double seconds = 10);
// "Doctor" or "DoctorRoleType"; throws for anything else.
match::RoleType GetRoleTypeFromString(const std::string& roleName);

}  // namespace dezaz::devtools
