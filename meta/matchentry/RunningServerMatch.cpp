/*
 * Decides from two stored GUIDs, the match's and the client's, whether there is a server-run match
 * to go back to, and asks the game server if it still runs. The stored pair is the only state: a
 * negative answer clears it, while an exception leaves it in place, so that a later call can ask
 * again.
 */
#include "meta/matchentry/RunningServerMatch.h"

#include "data/analytics/dispatch/AnalyticsSdks.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/GameServerClient.h"
#include "match/link/api/GameServerConnectionService.h"
#include "match/link/api/GameServerSocketReconnectionService.h"

namespace dezaz::meta {

using data::Field;

bool HasStoredServerMatch() {
    const std::optional<std::string> client = match::ParseGuid(Field<data::ClientGuid>().value);
    return match::ParseGuid(Field<data::ZuraMatchId>().value) && client && *client != match::zeroGuid;
}

void ForgetServerMatch() {
    Field<data::ZuraMatchId>().SetValue("");
    Field<data::ClientGuid>().SetValue("");
}

Task<bool> CanUserRejoinToZura() {
    const std::string matchId = match::ParseGuid(Field<data::ZuraMatchId>().value).value_or("");
    const std::string clientId = match::ParseGuid(Field<data::ClientGuid>().value).value_or("");
    try {
        auto& link = foundation::ServiceLocator::Find<match::GameServerSocketReconnectionService>();
        // If reconnecting throws, both catch branches below leave the stored match alone.
        if (!link.IsSocketConnected()) co_await link.Reconnect();
        const Ref client = foundation::ServiceLocator::Find<match::GameServerConnectionService>().GetClient();
        const match::RunningMatchesResponse answer = co_await client->QueryRunningMatchesAsync(clientId);
        const auto isStoredMatch = [&](const match::MatchData& running) {
            // A GUID that does not parse gives an empty optional, which equals no string, so it
            // cannot match the empty fallback of matchId.
            return match::ParseGuid(running.matchGuid) == matchId;
        };
        if (match::ParseGuid(answer.clientId) == clientId && FindIf(answer.runningMatches, isStoredMatch))
            co_return true;
        Log::Info("_#202 User cant rejoin");
        ForgetServerMatch();
    } catch (const match::ReconnectionFailedException& failure) {
        // A lost connection is only logged; other failures also go to analytics.
        Log::Warning("{}", failure.what());
    } catch (const std::exception& failure) {
        Log::Warning("{}", failure.what());
        data::Analytics().gameAnalytics->NewErrorEvent("Error", Format("{} \n ", failure.what()));
    }
    co_return false;
}

}  // namespace dezaz::meta
