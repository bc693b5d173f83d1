/*
 * Shows the players whom the game master has removed. Live kicks are recorded in the model first,
 * then announced with a banner, and the seats are shown as dead only when the banner is over.
 * Catching up applies the same end state at once, with no banner and no poll. After an instant
 * kick everyone but the game master gets a poll, which can lead on to a rating and a report.
 */
#include "match/gamemaster/GameMasterEliminationPresenter.h"

#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/gamemaster/RateGodPresenter.h"
#include "match/link/Handlers.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/panels/dialogs/MessageDialogBuilder.h"
#include "match/panels/player/InGameReportRequesters.h"
#include "match/phases/PhaseAnnouncerViewManager.h"

namespace dezaz::match {

void GameMasterEliminationPresenter::Listen(Handlers& handlers) {
    using Instant = GameMasterInstantEliminationResponse;
    using Night = GameMasterNightEliminationResponse;
    handlers.Live<Instant>(&GameMasterEliminationPresenter::KickAtOnce)
        .CatchUp<Instant>([this](const Instant& kick) {
            // The replay also carries players who were dead already. The target may be among them;
            // recording an id twice changes nothing.
            CatchUpWith(kick.DeadPlayerIds);
            CatchUpWith({kick.Target});
        })
        .Live<Night>(&GameMasterEliminationPresenter::KickInTheMorning)
        .CatchUp<Night>([this](const Night& kick) { CatchUpWith(kick.Targets); });
}

// The response is taken by value because the coroutine reads it again after waiting for the
// banner, when a reference might no longer hold.
Task<> GameMasterEliminationPresenter::KickAtOnce(GameMasterInstantEliminationResponse kick) {
    Seats& seats = scene.Get<Seats>();
    if (!seats.IsSeated(kick.Target)) co_return;
    // Recorded before the wait, so whatever reads the model during the banner already counts him
    // as eliminated.
    CacheDeadPlayer(kick.Target);
    seats.Grey(kick.Target, Pace::Live);
    co_await scene.Get<PhaseAnnouncerViewManager>().AnnounceEliminatedPlayers(
        {kick.Target}, {}, PhaseAnnouncerViewManager::Banner::GameMasterInstantElimination);
    seats.ShowAsDead(kick.Target, Pace::Live);
    // The poll is not awaited, so handling the kick does not wait for the player's answer.
    if (!seats.AmIGameMaster()) OpenPoll(kick.Target);
}

Task<> GameMasterEliminationPresenter::KickInTheMorning(GameMasterNightEliminationResponse kick) {
    // Sorted so that the banner names the players in rising order, whatever order the server sent.
    std::ranges::sort(kick.Targets);
    for (const int id : kick.Targets) CacheDeadPlayer(id);
    co_await scene.Get<PhaseAnnouncerViewManager>().AnnounceEliminatedPlayers(
        kick.Targets, {}, PhaseAnnouncerViewManager::Banner::GameMasterNightElimination);
    for (const int id : kick.Targets) scene.Get<Seats>().ShowAsDead(id, Pace::Live);
}

void GameMasterEliminationPresenter::CatchUpWith(const std::vector<int>& dead) {
    for (const int id : dead) {
        CacheDeadPlayer(id);
        scene.Get<Seats>().ShowAsDead(id, Pace::FastForward);
    }
}

void GameMasterEliminationPresenter::CacheDeadPlayer(int id) {
    scene.Model().Edit<EliminatedPlayersAttribute>().eliminatedPlayerLogicalIds.insert(id);
}

Task<> GameMasterEliminationPresenter::OpenPoll(int playerId) {
    // The report reasons are fetched first, so the dialog appears only once they are here.
    const auto reasons =
        co_await foundation::ServiceLocator::Find<InGameReportOptionsGetterRequestService>().GetOrSendRequest(
            /*isIncludeGod=*/true);
    const auto rate = [this] { scene.Get<RateGodPresenter>().OpenRateGod(); };
    // The reasons are copied in, since this coroutine has ended by the time a button is tapped.
    const auto rateAndReport = [this, rate, reasons] {
        rate();
        // The reason is found by its exact displayed name. If the list has no such entry, the
        // player still gets to rate, but no report is sent.
        const auto unfair = std::ranges::find(reasons, "رفتار نا عادلانه", &InGameReportOption::Name);
        if (unfair != reasons.end()) ReportGameMaster(unfair->Index);
    };
    MessageDialogBuilder(scene)
        .SetTitle("نظرسنجی")
        .SetMessage(Format("به نظر شما اخراج بازیکن {} توسط گرداننده درست بود؟", PersianNumber(playerId + 1)))
        .SetButtonsLayout(ButtonsLayoutStyle::Vertical)
        .AddMessageDialogButton({"بله", ButtonAssetIdentifier::Green, Bind(this, rate)})
        .AddMessageDialogButton({"خیر", ButtonAssetIdentifier::Red, Bind(this, rateAndReport)})
        .SetCanForceClose(true)
        .Build()
        .Show();
}

void GameMasterEliminationPresenter::ReportGameMaster(int reason) {
    const Seats& seats = scene.Get<Seats>();
    if (!seats.IsSeated(seats.GameMaster())) return;
    // The report names the game master by his ServerId, not by the seat id used elsewhere here.
    foundation::ServiceLocator::Find<InGameReportSubmitRequesterService>().SendRequest(
        {{reason}, seats.AttributesOf(seats.GameMaster()).ServerId, data::Field<data::ID>().value},
        data::Field<data::ZuraMatchId>().value);
}

}  // namespace dezaz::match
