#pragma once

#include "foundation/app/GameMicroEvent.h"

namespace dezaz::foundation {

struct ApplicationManagerEvent : GameEvent {};

struct GameFeaturesSetupSuccess final : ApplicationManagerEvent {};
struct GameIsLoadedAndReady final : ApplicationManagerEvent {};
struct MetaSceneWasLoaded final : ApplicationManagerEvent {};
struct MatchMakingStateLoaded final : ApplicationManagerEvent {};
struct MatchMakingStateClosed final : ApplicationManagerEvent {};
struct MatchFinished final : ApplicationManagerEvent {};
struct UserLogout final : ApplicationManagerEvent {};
// The player has logged out or moved to another account: a service forgets all it holds of him and closes his sockets.
// It must ask for nothing yet; the new account's start-up follows.
struct AccountChanged final : ApplicationManagerEvent {};
struct WalletDataWasUpdated final : ApplicationManagerEvent {};
struct UserProfileWasUpdated final : ApplicationManagerEvent {};
struct CitizenWin final : ApplicationManagerEvent {};
struct WitchWin final : ApplicationManagerEvent {};

// Raised by the host of a classic match, whichever side won.
struct DezazWin final : GameEvent, ICustomDesignAnalytics {
    DezazWin(const std::string& winningSide, const std::string& reason)
        : ICustomDesignAnalytics(winningSide + ":" + reason) {}
};

}  // namespace dezaz::foundation
