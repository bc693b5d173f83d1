/*
 * Connects the menu's matchmaking page, the event that asks for a search and the matchmaker that
 * runs it. A start event passes the microphone check and, for ordinary players, the join check
 * before Join is called; the page's confirmed leave goes to Leave. OnStart has to run first,
 * because it makes the matchmaker that the other methods use without a check.
 */
#include "match/matchmaking/MatchMakingController.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/input/Keyboard.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/UiSound.h"
#include "match/link/GameServerClient.h"
#include "match/link/api/GameServerConnectionService.h"
#include "match/link/api/GameServerSocketReconnectionService.h"
#include "match/matchmaking/MatchMakingPage.h"
#include "match/matchmaking/SocketIoMatchMaker.h"
#include "match/matchmaking/api/StartServerAuthoritativeMatchmakingEvent.h"
#include "meta/matchentry/MatchJoinFlowHandlerService.h"
#include "meta/matchentry/MicrophoneAccess.h"

namespace dezaz::match {

REFLECT(MatchMakingController, Base(Component), page)

void MatchMakingController::OnStart() {
    GameServerClient* client = foundation::ServiceLocator::Find<GameServerConnectionService>().GetClient();
    // Without a client there is nothing to listen to, and the search through the lobby still
    // works.
    if (client) client->fakeMatchMade.Connect(this, &MatchMakingController::OnForcedMatch);
    matchMaker_ = std::make_shared<SocketIoMatchMaker>(page);
    page->leaveConfirmed.Connect(this, &MatchMakingController::LeaveMatchmaking);
    foundation::Events().Register(this);
    // The backend may still hold a search of an earlier scene or run.
    LeaveMatchmaking();
}

// A diagnostic for desktop runs.
void MatchMakingController::Update() {
    if (!Keyboard::IsHeld(Key::A)) return;
    const bool isLinked = foundation::ServiceLocator::Find<GameServerSocketReconnectionService>().IsSocketConnected();
    Log::Info("game server connection : {0}\nsocket io connection : {1}", isLinked, matchMaker_->IsConnected());
}

void MatchMakingController::OnEvent(const foundation::GameEvent& event, Object*) {
    if (const auto* start = event.As<StartServerAuthoritativeMatchmakingEvent>()) {
        StartMatchMaking(start->MatchType, start->PlayerType);
    }
}

void MatchMakingController::StartMatchMaking(const std::string& matchType, const std::string& playerType) {
    if (!meta::RequireMicrophone()) return;
    foundation::PlayUiSound(data::SoundType::PlayButton);
    // The strings are captured by value, because the join flow gets this action as a callback and
    // the event that owns them may be gone when it runs.
    const Action join = Bind(this, [=, this] { matchMaker_->Join(matchType, playerType); });
    // The game master skips the check that ordinary players go through.
    if (playerType == "god") return join();
    meta::OrdinaryJoinFlow().ZuraCheckIfCanUserCanJoinAMatch(join, [] {});
}

void MatchMakingController::OnForcedMatch(const FakeMatchMade& made) {
    foundation::ServiceLocator::Find<GameServerConnectionService>().SetMatchId(made.matchId);
    // Hiding the button also closes the way out: the page's Leave does nothing while the button is
    // inactive.
    page->PresentLeaveMatchmakingButton(false);
}

}  // namespace dezaz::match
