/*
 * Passes the test's match requests to the connection's matchmaker and keeps no state itself.
 * Creating and joining both end in ReportEntry, which saves the match's id and then tells the
 * caller; rejoining reads a saved id and goes through JoinMatch. A search ends elsewhere, in the
 * success callback, which opens the gameplay scene.
 */
#include "devtools/harnesses/realtime/Nakama_TestMetaController.h"

#include "data/store/PlayerPrefsKeyManager.h"
#include "devtools/harnesses/TestOperations.h"
#include "devtools/harnesses/TestServices.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchmaker.h"

namespace dezaz::devtools {
namespace {

realtime::NakamaMatchmaker& TestMatchmaker() {
    return TestServices::Connection().Matchmaker();
}

// The id is read from the matchmaker and not from its callback's arguments, so both ways in report
// it alike. It is saved before the caller hears of it.
void ReportEntry(const Nakama_TestMetaController::Entered& onComplete) {
    const std::string id = TestMatchmaker().GetMatchID();
    realtime::NakamaMatchmaker::SaveCurrentMatchId(id);
    Call(onComplete, id);
}

}  // namespace

Nakama_TestMetaController::Nakama_TestMetaController() {
    // The callback is a static method, so it does not depend on this object's lifetime.
    TestMatchmaker().RegisterCallbackForMatchMakeSuccess(OnMatchmakingSuccess);
}

void Nakama_TestMetaController::MakeMatch(Entered onComplete) {
    TestMatchmaker().CreateMatch([onComplete](const std::string&) { ReportEntry(onComplete); });
}

void Nakama_TestMetaController::JoinMatch(const std::string& id, Entered onComplete) {
    TestMatchmaker().JoinMatchOfID(id, [onComplete](bool isIn, bool) {
        // When the join fails, onComplete is not called at all.
        if (isIn) ReportEntry(onComplete);
    });
}

void Nakama_TestMetaController::RejoinPreviousMatch(Entered onComplete) {
    const std::string id = data::PlayerPrefsKeyManager::Get_LastOngoingMatchId();
    // Ends here without calling onComplete.
    if (id.empty()) return Log::Warning("There is no match to rejoin");
    JoinMatch(id, std::move(onComplete));
}

void Nakama_TestMetaController::RequestToJoinAMatch(int min, int max) {
    TestMatchmaker().RequestToFindAMatch(TestMatchSettings(min, max));
}

void Nakama_TestMetaController::MakeOfflineMatch(int lobbySize) {
    // Only stores the size; no scene is opened.
    data::PlayerPrefsKeyManager::Set_OfflineGameLobbyCount(lobbySize);
}

std::string Nakama_TestMetaController::GetMatchmakedMatchID() const {
    const bool isDone = TestMatchmaker().GetMatchmakingStatus() == realtime::NakamaMatchmakingStatus::Done;
    return isDone ? TestMatchmaker().GetMatchID() : "";
}

bool Nakama_TestMetaController::IsTheLobbyFullAndReady() const {
    return TestMatchmaker().IsTheLobbyFull();
}

void Nakama_TestMetaController::OpenGameplay() {
    Scene::Load("Nakama__TestingGameplay");
}

void Nakama_TestMetaController::OnMatchmakingSuccess() {
    Log::Info("Match found successfully...");
    OpenGameplay();
}

}  // namespace dezaz::devtools
