/*
 * Answers the game master's requests during the day and carries out what has to wait. Most
 * requests pass through Offer, which checks the sender and the permission, and are then held to
 * the limits in today_. Skips, warnings and lost votes take effect at once, while a reserved
 * speech or a kick is only noted until the match script awaits the matching method. BeginDay must
 * come first each day, as it resets the limits and gives the permission. The players' scores for
 * him run beside this and need no permission.
 */
#include "standin/game/rules/GameMasterTools.h"

#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/GameMasterResponses.h"

namespace dezaz::standin::game {
namespace {

constexpr int votesTakenInADay = 2;
constexpr int ownSpeechesInADay = 2;
constexpr int kicksInADay = 1;

}  // namespace

// A request from another seat fails without a word; the game master himself, when he has no
// permission, is told of the rejection.
template <class Request>
void GameMasterTools::Offer(std::function<bool(const Request&)> act) {
    table_.Always<Request>([this, act](int seat, const Request& request) {
        return seat == gameMasterId && (isPermitted_ ? act(request) : Reject());
    });
}

template <class Request>
void GameMasterTools::OfferOnPlayer(std::function<bool(int target)> act) {
    Offer<Request>([this, act](const Request& request) {
        // The target comes from the request, so it is checked here before any action uses it as a
        // seat.
        return table_.seats.IsAlive(request.Target) ? act(request.Target) : Reject();
    });
}

GameMasterTools::GameMasterTools(Table& table, Fates& fates, Floor& floor)
    : table_(table), fates_(fates), floor_(floor) {
    OfferOnPlayer<GameMasterPrivateWarningRequest>([this](int target) {
        table_.Tell(target, GameMasterPrivateWarningResponse());
        return true;
    });
    OfferOnPlayer<GameMasterPublicWarningRequest>([this](int target) {
        table_.TellAll(GameMasterPublicWarningResponse{.Target = target});
        return true;
    });
    OfferOnPlayer<GameMasterRevokeVotePermissionRequest>([this](int target) { return TakeVoteAway(target); });
    OfferOnPlayer<GameMasterInstantEliminationRequest>([this](int target) { return PlanKick(target, kickNow_); });
    OfferOnPlayer<GameMasterNightEliminationRequest>(
        [this](int target) { return PlanKick(target, kickInTheMorning_); });
    Offer<GameMasterSkipTurnRequest>([this](auto&) { return Skip(); });
    Offer<GameMasterReserveChallengeSpeakingRequest>([this](auto&) { return Reserve(); });
    Offer<GameMasterRevokeChallengeSpeakingRequest>([this](auto&) { return CancelReservation(); });

    table_.Always<GameMasterScoreRequest>([this](int seat, const GameMasterScoreRequest& rating) {
        using enum GameMasterScoreType;
        const bool isKnown = rating.Score == Disqualified || rating.Score == Indifferent || rating.Score == Satisfied;
        // Scores are taken only between the opening and EndRating. A later one replaces the
        // earlier, and the game master cannot rate himself.
        if (!isRatingOpen_ || seat == gameMasterId || !isKnown) return false;
        scores_[seat] = static_cast<int>(rating.Score);
        return true;
    });
}

void GameMasterTools::BeginDay() {
    // Limits, lost votes and an unused reservation end with the day. The planned kicks lie outside
    // today_, so one meant for the morning survives this.
    today_ = {};
    // The exchange makes the opening happen once: on later days the rating is already open and no
    // message goes out.
    if (table_.seats.HasGameMaster() && !std::exchange(isRatingOpen_, true)) {
        table_.Tell(Audience::AllBut(gameMasterId), GameMasterScoreAvailabilityResponse{.IsAvailable = true},
                    Kept::Match);
    }
    Permit();
}

void GameMasterTools::EndRating() {
    if (!std::exchange(isRatingOpen_, false)) return;
    table_.Tell(Audience::AllBut(gameMasterId), GameMasterScoreAvailabilityResponse{.IsAvailable = false}, Kept::Match);
}

void GameMasterTools::Permit() {
    if (!table_.seats.HasGameMaster()) return;
    isPermitted_ = true;
    // Somebody must be alive here, since the first of the living is offered as the default target.
    table_.Tell(gameMasterId,
                GameMasterActionPermissionGrantedResponse{.DefaultSelectedTarget = table_.seats.Living().at(0)},
                Kept::Day);
}

void GameMasterTools::Revoke() {
    if (std::exchange(isPermitted_, false))
        table_.Tell(gameMasterId, GameMasterActionsPermissionRevokeResponse(), Kept::Day);
}

bool GameMasterTools::Reject() {
    table_.Tell(gameMasterId, GameMasterActionRejectedResponse());
    return false;
}

bool GameMasterTools::Skip() {
    if (!floor_.CutShort()) return Reject();
    // A turn can run without a speaker, and the speaker can be the game master himself; the notice
    // is only for a living player.
    if (table_.seats.IsAlive(floor_.Speaker())) table_.Tell(floor_.Speaker(), GameMasterPrivateSkippedTurnResponse());
    return true;
}

bool GameMasterTools::TakeVoteAway(int target) {
    // Asked before the limit, so naming the same player twice is a plain rejection. With two votes
    // taken, a third player brings the message that the ability is used up.
    if (today_.withoutVote[target]) return Reject();
    if (today_.withoutVote.count() >= votesTakenInADay) {
        table_.Tell(gameMasterId,
                    GameMasterUsedUpRevokeVotePermissionAbilityResponse{.MaximumUsage = votesTakenInADay});
        return false;
    }
    today_.withoutVote.set(target);
    table_.Tell(target, GameMasterPrivateRevokedVotePermissionResponse());
    table_.Tell(Audience::AllBut(target), GameMasterPublicRevokedVotePermissionResponse{.Target = target});
    return true;
}

bool GameMasterTools::Reserve() {
    // After EndSpeeches nothing can be reserved until the next day begins.
    if (!today_.maySpeak || today_.hasReserved) return Reject();
    // Speeches are counted when they are held, so a reservation that is cancelled costs nothing.
    if (today_.speeches >= ownSpeechesInADay) {
        table_.Tell(gameMasterId, GameMasterUsedUpChallengeAbilityResponse{.MaximumUsage = ownSpeechesInADay});
        return false;
    }
    today_.hasReserved = true;
    table_.Tell(gameMasterId, GameMasterReservedChallengeSpeakingResponse(), Kept::Step);
    return true;
}

bool GameMasterTools::CancelReservation() {
    if (!std::exchange(today_.hasReserved, false)) return Reject();
    table_.Tell(gameMasterId, GameMasterRevokedChallengeSpeakingResponse(), Kept::Step);
    return true;
}

Script GameMasterTools::SpeakIfReserved(int nextSpeaker) {
    // The reservation is cleared even when he is offline, but the speech is then not counted, and
    // he may reserve again.
    if (!std::exchange(today_.hasReserved, false) || !table_.seats[gameMasterId].isOnline) co_return;
    ++today_.speeches;
    const PlayerTurnDto turn = floor_.BeginSpeech(gameMasterId, nextSpeaker, lengths::extraSpeech);
    table_.TellAll(GameMasterChallengeSpeakingResponse{.PlayerTurnDto = turn}, Kept::Step);
    co_await floor_.AwaitTurn();
    Permit();
}

// Both kinds of kick share the day's one: after an instant kick, none can be planned for the
// morning. It is spent on the request, even if the target leaves before it is carried out.
bool GameMasterTools::PlanKick(int target, int& planned) {
    if (today_.kicks >= kicksInADay) {
        table_.Tell(gameMasterId, GameMasterUsedUpEliminationAbilityResponse{.MaximumUsage = kicksInADay});
        return false;
    }
    ++today_.kicks;
    planned = target;
    return true;
}

void GameMasterTools::Kick(int target) {
    // Set here and not through Fates::CarryOut, so a kicked player never becomes a ghost.
    table_.seats[target].life = Life::Dead;
    table_.seats[target].wasRemoved = true;
}

Script GameMasterTools::KickIfAsked() {
    // Taking the target out of the field makes the kick happen once. He may have left since he was
    // chosen, and then nothing follows.
    const int target = std::exchange(kickNow_, noPlayer);
    if (!table_.seats.IsAlive(target)) co_return;
    Kick(target);
    // The list is read after the kick, so it already holds the target.
    table_.TellAll(
        GameMasterInstantEliminationResponse{.DeadPlayerIds = table_.seats.Those(Life::Dead), .Target = target},
        Kept::Match);
    co_await FinishKick(target, lengths::report);
}

Script GameMasterTools::KickInTheMorning() {
    const int target = std::exchange(kickInTheMorning_, noPlayer);
    if (!table_.seats.IsAlive(target)) co_return;
    Kick(target);
    table_.TellAll(GameMasterNightEliminationResponse{.Targets = {target}}, Kept::Match);
    co_await FinishKick(target, lengths::notice);
}

Script GameMasterTools::FinishKick(int target, double seconds) {
    table_.Tell(target, GameMasterPrivateEliminationResponse());
    table_.Tell(target, PlayerDeathResponse(), Kept::Match);
    co_await table_.Pause(seconds);

    Exits byTheCurse;
    // The target is dead by now, so these exits serve to ask whether the curse strikes. If it
    // does, LeaveByDay passes over him as no longer living and reports the wizard alone.
    byTheCurse.Add(target);
    fates_.AddWizardIfCurseStrikes(byTheCurse);
    if (byTheCurse.forGood.any()) co_await fates_.LeaveByDay(byTheCurse);
    // Needed for the path without a curse: if the priest was the one kicked, the ghosts have
    // nobody left to bring them back. After LeaveByDay it finds no such ghosts and does nothing.
    fates_.EndGhostsIfNoneCanReturn();
}

}  // namespace dezaz::standin::game
