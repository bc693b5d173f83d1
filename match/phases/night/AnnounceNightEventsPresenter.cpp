/*
 * Reports the deaths of the night. Live, it replaces the previous report popup with a new one and
 * picks the sound by whether anyone died; on a catch-up it skips popup and sound and puts the dead
 * on the table at once. Both ways join the two lists of the result into one and use it to lift the
 * silence of a player who has died.
 */
#include "match/phases/night/AnnounceNightEventsPresenter.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "match/board/seats/Seats.h"
#include "match/roles/abilities/GameplayPopupViewFactory.h"

namespace dezaz::match {
namespace {

constexpr double nightReportSeconds = 5;

// Takes the list by value because the ids are overwritten with seat numbers: ids 2, 4, 7 read as
// 3, 5, 8. One player takes the singular ending, several the plural.
std::string Sentence(std::vector<int> players, std::string_view ofOne, std::string_view ofSeveral) {
    for (int& player : players) player = SeatNumber(player);
    return Format("شماره {}{}", Join(players, " و "), players.size() == 1 ? ofOne : ofSeveral);
}

std::vector<int> DeadOf(const NightActionResultResponse& result) {
    std::vector<int> dead = result.PlayersEliminatedByNightActions;
    dead.insert(dead.end(), result.PlayersEliminatedByInactivity.begin(), result.PlayersEliminatedByInactivity.end());
    return dead;
}

}  // namespace

void AnnounceNightEventsPresenter::Listen(Handlers& handlers) {
    handlers.Live<NightActionResultResponse>(&AnnounceNightEventsPresenter::Report)
        .CatchUp<NightActionResultResponse>(&AnnounceNightEventsPresenter::CatchUp);
}

std::string AnnounceNightEventsPresenter::BuildNightAnnouncement(const NightActionResultResponse& result) {
    const std::vector<int>& killed = result.PlayersEliminatedByNightActions;
    const std::vector<int>& absent = result.PlayersEliminatedByInactivity;
    std::string text = "کسی کشته نشد!";
    if (!killed.empty()) text = Sentence(killed, " کشته شد و جمع ما را ترک کرد.", " کشته شدند و جمع ما را ترک کردند.");
    // The absent get a paragraph of their own, so a night with only absent players still opens
    // with the line that nobody was killed.
    if (absent.empty()) return text;
    return text + "\n\n" +
           Sentence(absent, " به دلیل تاخیر در بازگشت به بازی کشته شد.", " به دلیل تاخیر در بازگشت به بازی کشته شدند.");
}

void AnnounceNightEventsPresenter::Report(const NightActionResultResponse& result) {
    Clean({InGameReportState});
    // The last report may still be open, and its reference is about to be overwritten.
    if (popupView_) popupView_->ClosePopup();
    const DateTime now = MatchScene::Now();
    popupView_ = &scene.Get<GameplayPopupViewFactory>().Create(
        GameplayPopupIdentifier::NightReportPopup,
        {.window = {now, now.AddSeconds(nightReportSeconds)}, .message = BuildNightAnnouncement(result)});
    popupView_->OpenPopup();

    const std::vector<int> dead = DeadOf(result);
    LiftSilenceOf(dead);
    Play(dead.empty() ? Sound::NoKillInNightSoundAsset : Sound::NightDeathAnnounceSoundAsset);
}

void AnnounceNightEventsPresenter::CatchUp(const NightActionResultResponse& result) {
    const std::vector<int> dead = DeadOf(result);
    LiftSilenceOf(dead);
    // Seats are changed here only on a catch-up; the live report leaves the figures alone.
    for (int id : dead) {
        Model().Edit<EliminatedPlayersAttribute>().eliminatedPlayerLogicalIds.insert(id);
        Table().ShowAsDead(id, Pace::FastForward);
    }
}

void AnnounceNightEventsPresenter::LiftSilenceOf(const std::vector<int>& dead) {
    // Silence belongs to a single player id, so the mark stays when someone else died.
    if (Contains(dead, Model().Read<PlayerSilenceAttribute>().PlayerSilenceId)) Clean({PlayerSilenceState});
}

}  // namespace dezaz::match
