/*
 * Carries the earned acts to the server and back. On the way out, outcomes are translated into act
 * codes, grouped by player and posted for the running match. On the way in, the codes of the local
 * player are turned into rows of the act table and stored in the model. Both ways rely on the
 * XpRepository, which must hold the table before either is used.
 */
#include "classic/xp/MatchHighlights.h"

#include <algorithm>

#include "classic/model/GameModel.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchmaker.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::classic {
namespace {

struct SubmitPlayerGameActionsRequest final : server::GeneralPurposeMainServerRequest<> {
    SubmitPlayerGameActionsRequest(const std::string& matchUuid, JsonNode playerActs)
        : GeneralPurposeMainServerRequest(Post(server::Link("/api/match/{}/act/", matchUuid), std::move(playerActs))) {
        // Failures are left to the callback given at sending, which logs them.
        SetHandleError(false);
    }
};

struct GetMatchGameActionsRequestResponse {
    explicit GetMatchGameActionsRequestResponse(const JsonNode& reply) : players_acts(reply["players_acts"]) {}

    // The reply's key is players_acts, while the submission writes player_acts; the two are not
    // interchangeable.
    JsonNode players_acts;
};

struct GetMatchGameActionsRequest final : server::GeneralPurposeMainServerRequest<GetMatchGameActionsRequestResponse> {
    explicit GetMatchGameActionsRequest(const std::string& matchUuid)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/match/result/{}/highlight/", matchUuid))) {
        SetHandleError(false);
    }
};

std::string UuidOfRunningMatch() {
    return foundation::ServiceLocator::Find<realtime::NakamaManager>().Matchmaker().GetCleanedMatchID();
}

// Empty for a watcher.
std::string UuidAtSeat(const GameModel& model, int seat) {
    // The range is tested before the list is indexed, so a seat outside the match gives an empty
    // text and no bad access.
    return SeatRange{model.playerCount}.Has(seat) ? model.playerController.players[seat].playerData.uuid : "";
}

MatchActResult ActsInTableOrder(const JsonNode& codes) {
    MatchActResult result;
    // Goes through the table, not the codes: with rows A and B, the codes B, A, B give A, B, B. A
    // code without a row adds nothing.
    for (const ActXpDto& row : foundation::ServiceLocator::Find<XpRepository>().GetServerActData())
        result.ActXp.insert(result.ActXp.end(), std::ranges::count(codes.Items(), JsonNode(row.act->code)), row);
    return result;
}

}  // namespace

JsonNode CompileMatchHighlights(const GameModel& model, const Outcomes& outcomes, const ActCodes& codes) {
    SeatMap<JsonNode> actsBySeat;
    for (const auto& [owner, type] : outcomes) {
        // An outcome without a code or a player without a uuid is left out. The test also keeps
        // the at() below from throwing.
        if (!codes.contains(type) || UuidAtSeat(model, owner).empty()) continue;
        // A seat's list is made at its first act, so players who earned nothing don't appear in
        // the result. Repeated acts stay repeated.
        if (!actsBySeat.Find(owner)) actsBySeat[owner] = JsonNode::Array();
        actsBySeat[owner].Add(codes.at(type));
    }
    JsonNode players = JsonNode::Array();
    for (const auto& [seat, acts] : actsBySeat) players.Add({{"player", UuidAtSeat(model, seat)}, {"acts", acts}});
    return {{"player_acts", players}};
}

void SendMatchHighlights(const GameModel& model, const Outcomes& outcomes) {
    const XpRepository& repository = foundation::ServiceLocator::Find<XpRepository>();
    ActCodes known;
    for (const auto& [owner, type] : outcomes) {
        const auto code = repository.actCodes.find(type);
        // A code alone isn't enough: the table must also have an act for it, or the outcome is
        // skipped with a warning and the rest still go out.
        if (code != repository.actCodes.end() && repository.FindAct(code->second)) {
            known.insert(*code);
        } else {
            Log::Warning("[GAME_ACTION_PROCESSOR] There is no act for {}, skipping", EnumName(type));
        }
    }
    const auto onFailure = [](const std::string& text) {
        Log::Error("[SendMatchHighlights] OnFailure called with error: {}", text);
    };
    // Sent even if no outcome is left, with an empty list of players.
    std::make_shared<SubmitPlayerGameActionsRequest>(UuidOfRunningMatch(),
                                                     CompileMatchHighlights(model, outcomes, known))
        ->SendRequest(server::IgnoringReply({}), onFailure);
}

void FetchGameActionsFromServer(GameModel& model, Action onComplete) {
    // Completes at once, before returning, so the caller must be ready for the callback by then.
    if (!model.matchChannel || !model.ActionProcessor) return onComplete();
    const auto onReply = [model = Ref(&model), onComplete](const GetMatchGameActionsRequestResponse& reply) {
        // The match may have been left while the request was under way. Then there is nothing to
        // fill, and onComplete isn't called.
        if (!model) return;
        for (const JsonNode& player : reply.players_acts.Items()) {
            // Replaces the earlier result; if the reply doesn't name the local player, the model
            // keeps what it had.
            if (player["player_uuid"] == JsonNode(UuidAtSeat(*model, model->playerController.myId)))
                model->MatchResultActs = ActsInTableOrder(player["acts"]);
        }
        onComplete();
    };
    const auto onFailure = [onComplete](const std::string& text) {
        Log::Error("[FetchGameActionsFromServer] : {}", text);
        // A failure completes too, so whoever waits goes on without new acts.
        onComplete();
    };
    std::make_shared<GetMatchGameActionsRequest>(UuidOfRunningMatch())->SendRequest(onReply, onFailure);
}

}  // namespace dezaz::classic
