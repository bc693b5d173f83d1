#pragma once

#include "meta/matchentry/JoinRefusals.h"
#include "meta/matchentry/MatchRejoin.h"
#include "meta/matchentry/modes/ServerModeChoice.h"

namespace dezaz::meta {

// Every road from the home page into a new match: the questions about its kind, the checks, and the hand-over to the
// search of one of the two engines. An unfinished match comes before any of them. Each home page has its own.
class MatchEntry final : public Object {
public:
    MatchRejoin& Rejoin() { return rejoin_; }

    // What the play button leads to.
    Task<> JoinMatchMaking();
    Task<> PlayWithoutGod();
    void PlayWithGod();
    void AskForSeat(ServerModeChoice engine);
    void StartNormalMatchmaking(ServerModeChoice engine);
    void StartGodMatchmaking(ServerModeChoice engine, JoinSeat seat);

    // A classic match without a game master, unless one is waiting for the player.
    void RequestToRejoinMatchClientAuthoritative();
    Task<> StartLiveOpsMatch();
    static void CreateFriendlyMatch();

private:
    void AskForEngine(GameMode mode, Callback<ServerModeChoice> onChosen);
    void StartClassicMatchmaking();
    void RequestToFindAMatch();
    void RequestToFindGodModeMatch(JoinSeat seat);
    void RequestToFindAMatchAsAGodZura();

    MatchRejoin rejoin_;
};

}  // namespace dezaz::meta
