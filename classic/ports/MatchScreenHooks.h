#pragma once

#include "classic/model/Choices.h"

namespace dezaz::classic {

// The few places where the match reaches into its screen past the three ports. A copy without a screen keeps this
// base, which shows nothing.
class MatchScreenHooks {
public:
    virtual ~MatchScreenHooks() = default;

    virtual void ShowWatcherCount(int /*count*/) {}
    virtual void SetBoardRole(int /*seat*/, RoleList) {}
    virtual void SetGodScoreVisible(bool /*visible*/) {}
    // The entry fee has been paid by the time the roles are dealt.
    virtual void RefreshWallet() {}

    // The game master's own screen. He has no board on it, and a marker on the others'.
    virtual void ShowTableToGod(int /*godSeat*/) {}
    virtual void RefreshGodPresenter() {}
    virtual void MarkGodTarget(int /*seat*/, bool /*isMarked*/) {}
    virtual void ResetHoldToChallenge() {}
    virtual void CloseClosablePopups() {}

    // The notices of what the game master has done, which the match has applied by then, and the players' ratings.
    virtual void HandleGodAction(const GodActionData&) {}
    virtual void ShowEndOfNightKickNotice() {}
    virtual void StartGodRating(std::string_view /*act*/, std::string_view /*actName*/, int /*target*/) {}
};

}  // namespace dezaz::classic
