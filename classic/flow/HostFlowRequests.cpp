/*
 * Handles the host's requests outside the match script: ending the match on the server, kicking a
 * player, and taking a spectator out. The kill request and the spectator's exit both finish in
 * ReturnToMeta, which changes the scene and has the match id wiped.
 */
#include "classic/flow/HostFlow.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/matchentry/GameplayRequestsAndResponses.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchmaker.h"

namespace dezaz::classic {
namespace {

realtime::NakamaMatchmaker& Matchmaker() {
    return foundation::ServiceLocator::Find<realtime::NakamaMatchmaker>();
}

void ReturnToMeta() {
    foundation::SceneController().ChangeSceneToMetaAfterGameplaySession(/*mustWipeMatchId=*/true);
}

}  // namespace

void HostFlow::SendKillRequest() {
    // Without a match channel no request is sent, and the player goes straight back to the meta
    // scene.
    if (!gameModel.matchChannel) return ReturnToMeta();
    // The scene changes only after the server has confirmed, so the match id is not wiped while
    // the request is still under way.
    const auto onSuccess = [] {
        Log::Info("[WIPER] Kill Request Sent Successfully");
        ReturnToMeta();
    };
    meta::GameplayRequestsAndResponses::SendKillRequest(Matchmaker().GetCleanedMatchID(),
                                                        data::Field<data::UUID>().value, onSuccess, {});
}

void HostFlow::SendKickRequest(int playerId) {
    const PlayerModel* player = players.GetPlayerById(playerId);
    // The seat must belong to a known player, because his uuid is read from the model just below.
    Expect(player, "There is no player {} to kick", playerId);
    meta::GameplayRequestsAndResponses::SendKickRequest(
        Matchmaker().GetCleanedMatchID(), player->user.uuid, [] { Log::Info("Kick Request Successful!"); },
        [] { Log::Warning("Kick Request Failed!"); });
}

void HostFlow::ExitSpectatorFromGamePlay() {
    auto& connection = foundation::ServiceLocator::Find<realtime::NakamaManager>();
    // The answer to leaving is not awaited; the return to the meta scene follows at once, whatever
    // the result.
    connection.GetSocket().LeaveMatch(data::Field<data::LastFriendlyRoomName>().value, [](const Result<>&) {});
    Log::Info("exited spectator form game play");
    ReturnToMeta();
}

}  // namespace dezaz::classic
