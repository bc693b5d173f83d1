/*
 * Brings the table into the introductory night and shows the player which roles he may know. The
 * live announcement runs as a coroutine through sound, backdrop and header, while a catch-up goes
 * straight to the same final picture. Seats are marked by a separate message that is handled alike
 * in both cases, apart from a sound played only live. The current day section in the model tells
 * the coroutine whether its night still holds.
 */
#include "match/phases/night/AnnounceIntroNightPresenter.h"

#include "match/board/header/DayAndNightView.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/roles/RoleMarks.h"

namespace dezaz::match {

void AnnounceIntroNightPresenter::Listen(Handlers& handlers) {
    handlers.Live<IntroNightAnnouncementResponse>(&AnnounceIntroNightPresenter::Announce)
        .CatchUp<IntroNightAnnouncementResponse>(&AnnounceIntroNightPresenter::CatchUp)
        .Both<IntroNightVisiblePlayersResponse>(&AnnounceIntroNightPresenter::Introduce)
        .Live<IntroNightVisiblePlayersResponse>([this] { Play(Sound::DezazWakeUpSoundAsset); });
}

Task<> AnnounceIntroNightPresenter::Announce() {
    const TitleTicket ticket = Header().TakeTicket();
    Model().Edit<CurrentDayTimeSection>().DayTimeSection = DayTimeSection::Night;
    // The whole section is copied, Indicator included, so after each wait a night with another
    // Indicator also counts as a newer one, and the rest is dropped.
    const CurrentDayTimeSection night = Model().Read<CurrentDayTimeSection>();
    Clean({BlindDaySpeakingState});
    co_await Play(Sound::IntroNightExceptMurrovaneSoundAsset);
    if (Model().Read<CurrentDayTimeSection>() != night) co_return;
    Clean({BlindDaySpeakingState});
    co_await scene.Get<DayAndNightView>().SetTime(false);
    if (Model().Read<CurrentDayTimeSection>() == night) WriteHeader(ticket);
}

void AnnounceIntroNightPresenter::CatchUp() {
    Clean({BlindDaySpeakingState});
    scene.Get<DayAndNightView>().SetTimeWithFastForward(false);
    WriteHeader(Header().TakeTicket());
}

void AnnounceIntroNightPresenter::WriteHeader(TitleTicket ticket) {
    scene.Get<HeaderDayIndicatorViewManager>().PresentHeaderDayIndicator("ناآگاهی", true);
    Header().SetTitle("شب معارفه", ticket);
}

void AnnounceIntroNightPresenter::Introduce(const IntroNightVisiblePlayersResponse& message) {
    const PlayerRoleDto me{Me(), Model().Read<MyCurrentRoleAttribute>().Role};
    if (Model().Read<MySideAttribute>().Side == WinnerSide::Dezaz) {
        Model().Edit<MyTeammatesAttribute>().SetTeammates(message.visiblePlayers);
        for (const PlayerRoleDto& teammate : message.visiblePlayers) MarkSeat(teammate);
    }
    // His own seat is marked whatever his side, but the visible players count as teammates only
    // for a dezaz.
    MarkSeat(me);
    if (me.Role == RoleType::Wizard) ShowWizardLook();
}

void AnnounceIntroNightPresenter::MarkSeat(PlayerRoleDto player) {
    ColourSeatByRole(scene, player);
    // A role that is already revealed keeps its seat colour but gets no cosmetic from here.
    if (!Model().Read<RevealedRolesAttribute>().RevealedRoles.contains(player.PlayerId))
        PutOnRoleCosmetic(scene, player);
}

void AnnounceIntroNightPresenter::ShowWizardLook() {
    // A wizard who is already out gets no crow.
    if (Table().IsOut(Me())) return;
    if (auto* crow = Table().GetOrCreate<PlayerCrowView>(Me())) {
        crow->Show();
        scene.Ui().RegisterViewToGetClean(WizardCrowState, crow);
    }
}

}  // namespace dezaz::match
