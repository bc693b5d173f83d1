/*
 * Takes players out of the game when a day, a night or the end of the ghosts says so. Each path
 * first records the departures in the model and then marks the seats. Live messages put a sound or
 * a banner between the two steps, while a replay goes straight through in Rebuild. Ghosts and dead
 * are kept apart all the way, since a ghost can still change his state before his seat is marked.
 */
#include "match/phases/day/AnnounceEliminatedPlayersPresenter.h"

#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/SeatMarks.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/phases/PhaseAnnouncerViewManager.h"

namespace dezaz::match {

void AnnounceEliminatedPlayersPresenter::Listen(Handlers& handlers) {
    using Day = EliminatedPlayerAnnouncementResponse;
    using Night = NightEliminationResponse;
    handlers.Live<Day>(&AnnounceEliminatedPlayersPresenter::AnnounceDay)
        .CatchUp<Day>([this](const Day& day) {
            // Those who left earlier come first, so the seats are built up in the order in which
            // the match went.
            Rebuild({day.AlreadyDeadPlayers, day.AlreadyGhostPlayers});
            Rebuild({day.NewDeadPlayers, day.NewGhostPlayers});
        })
        .Live<Night>(&AnnounceEliminatedPlayersPresenter::AnnounceNight)
        .CatchUp<Night>([this](const Night& night) {
            Rebuild({night.AlreadyDeadPlayers, night.AlreadyGhostPlayers});
            Rebuild({night.NewEliminatedPlayers, night.NewGhostPlayers});
        })
        .Paced(&AnnounceEliminatedPlayersPresenter::EliminateGhosts);
}

Task<> AnnounceEliminatedPlayersPresenter::AnnounceDay(EliminatedPlayerAnnouncementResponse message) {
    const Departures left{message.NewDeadPlayers, message.NewGhostPlayers};
    Clean({ProsecutionState, VotingTurnState});
    // Recorded before the first wait, so whoever reads the model while the banner is up already
    // finds the departures.
    Record(left);
    co_await Play(Sound::VotingKillAnnounceSoundAsset);
    // Not awaited, so this sound runs alongside the banner, whereas the one before it holds the
    // banner back.
    if (message.IsWizardEliminated) Play(Sound::MurrovaneLeftGameSoundAsset);
    co_await Announcer().AnnounceEliminatedPlayers(left.dead, left.ghosts, Banner::DayEliminatedPlayers);
    MarkSeats(left, Pace::Live);
}

Task<> AnnounceEliminatedPlayersPresenter::AnnounceNight(NightEliminationResponse message) {
    Departures left{message.NewEliminatedPlayers, message.NewGhostPlayers};
    // The message's order could tell who was killed by whom.
    std::ranges::sort(left.dead);
    std::ranges::sort(left.ghosts);
    Record(left);
    co_await Announcer().AnnounceEliminatedPlayers(left.dead, left.ghosts, Banner::NightEliminatedPlayers);
    MarkSeats(left, Pace::Live);
}

void AnnounceEliminatedPlayersPresenter::EliminateGhosts(const EliminatedGhostedPlayerResponse& message, Pace pace) {
    Departures left;
    for (int id : message.allEliminatedPlayers) {
        // Erasing tells at once whether he was a ghost and ends that state. With 2 in his grave, 5
        // a ghost and 7 still playing, a list of 2, 5 and 7 leaves 5 and 7 to be marked.
        const bool wasGhost = Model().Edit<GhostPlayersAttribute>().ghostPlayerLogicalIds.erase(id) > 0;
        // The list also names those who have lain in their graves for days.
        if (wasGhost || !Table().IsEliminated(id)) left.dead.push_back(id);
    }
    Record(left);
    // The same path serves live and replayed messages; the pace tells the seats which of them it
    // is.
    MarkSeats(left, pace);
}

void AnnounceEliminatedPlayersPresenter::Rebuild(const Departures& departures) {
    Record(departures);
    MarkSeats(departures, Pace::FastForward);
    // The night's report, which lifts it for those who see it, is not repeated.
    if (Table().IsOut(Model().Read<PlayerSilenceAttribute>().PlayerSilenceId)) Clean({PlayerSilenceState});
}

void AnnounceEliminatedPlayersPresenter::Record(const Departures& departures) {
    const auto& [dead, ghosts] = departures;
    // Sets, so a player named again by a later message is held once.
    Model().Edit<EliminatedPlayersAttribute>().eliminatedPlayerLogicalIds.insert(dead.begin(), dead.end());
    Model().Edit<GhostPlayersAttribute>().ghostPlayerLogicalIds.insert(ghosts.begin(), ghosts.end());
}

void AnnounceEliminatedPlayersPresenter::MarkSeats(const Departures& departures, Pace pace) {
    for (int id : departures.ghosts) {
        // He may have been revived, or died for good, while the banner was up.
        if (!Table().IsOut(id) || Table().IsEliminated(id)) continue;
        // Find touches views that exist already; the ghost's own view is the one created when
        // missing.
        if (auto* connection = Table().Find<PlayerConnectionView>(id)) connection->ResetView();
        if (auto* wing = Table().Find<PlayerWingView>(id)) wing->ResetView();
        if (auto* ghost = Table().GetOrCreate<PlayerGhostView>(id)) ghost->SetGhostWithDelay(0);
    }
    // Comes after the ghosts, so a player named in both lists ends up shown as dead.
    for (int id : departures.dead) Table().ShowAsDead(id, pace);
}

}  // namespace dezaz::match
