#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/base/Object.h"

namespace dezaz::devtools {

// The ways into a match of the realtime test. Every match that is entered is remembered for a rejoin.
class Nakama_TestMetaController final : public Object {
public:
    // Is told the matchmaker's current match. A refusal only goes to the log.
    using Entered = Callback<const std::string&>;

    // Takes the matchmaker's success callback.
    Nakama_TestMetaController();

    void MakeMatch(Entered onComplete);
    void JoinMatch(const std::string& id, Entered onComplete);
    void RejoinPreviousMatch(Entered onComplete);
    void RequestToJoinAMatch(int min, int max);
    void MakeOfflineMatch(int lobbySize);
    // Empty until the matchmaking is done.
    std::string GetMatchmakedMatchID() const;
    bool IsTheLobbyFullAndReady() const;

    static void OpenGameplay();

private:
    static void OnMatchmakingSuccess();
};

}  // namespace dezaz::devtools
