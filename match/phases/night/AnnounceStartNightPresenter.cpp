/*
 * Starts a numbered night. The model, the timer and the cleaning of the day come first, then the
 * backdrop, and last the header, the cosmetics and the microphone. Live, the backdrop is awaited
 * and the night is checked again before anything is shown; a catch-up runs the same steps without
 * a wait. The title ticket is taken before the wait, so a title set meanwhile can be told from
 * this one.
 */
#include "match/phases/night/AnnounceStartNightPresenter.h"

#include "match/board/header/DayAndNightView.h"
#include "match/board/seats/Seats.h"
#include "match/board/turns/OwnMicrophone.h"
#include "match/board/votes/PlayerSelectors.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/roles/RoleMarks.h"

namespace dezaz::match {

void AnnounceStartNightPresenter::Listen(Handlers& handlers) {
    handlers.Live<NightAnnouncementResponse>(&AnnounceStartNightPresenter::Announce)
        .CatchUp<NightAnnouncementResponse>(&AnnounceStartNightPresenter::CatchUp);
}

Task<> AnnounceStartNightPresenter::Announce(NightAnnouncementResponse night) {
    const TitleTicket ticket = Header().TakeTicket();
    EndTheDay(night);
    co_await scene.Get<DayAndNightView>().SetTime(false);
    // Comparing the number as well as the section stops night 2 from finishing its display when
    // night 3 has already begun.
    if (Model().Read<CurrentDayTimeSection>() != CurrentDayTimeSection{DayTimeSection::Night, night.NightNumber})
        co_return;
    // EndTheDay cleaned these two already, but during the wait other messages may have filled them
    // again.
    Clean({DaySpeakingState, DayState});
    ShowTheNight(night.NightNumber, ticket);
}

void AnnounceStartNightPresenter::CatchUp(const NightAnnouncementResponse& night) {
    EndTheDay(night);
    scene.Get<DayAndNightView>().SetTimeWithFastForward(false);
    ShowTheNight(night.NightNumber, Header().TakeTicket());
}

void AnnounceStartNightPresenter::EndTheDay(const NightAnnouncementResponse& night) {
    Model().Set(NightPartOneAttribute{{night.StartTime, night.EndTime}});
    Model().Set(CurrentDayTimeSection{DayTimeSection::Night, night.NightNumber});
    Clean({ProsecutionState, VotingTurnState, VoteResultAnnouncementState, MyVoteOptionState, DaySpeakingState,
           DayState, GameMasterActionPermissionGrantedState});
    scene.Get<GameMasterPlayerSelectorViewManager>().ResetSelection();
    // Before the backdrop has changed: afterwards it would replace the timer of a part that has begun meanwhile.
    StartTimer(night.StartTime, night.EndTime);
}

void AnnounceStartNightPresenter::ShowTheNight(int nightNumber, TitleTicket ticket) {
    scene.Get<HeaderDayIndicatorViewManager>().PresentHeaderDayIndicator(Format("شب {}", nightNumber), true);
    Header().SetTitle("شروع شب", ticket);
    RevealRoleCosmetics();
    // Only a living dezaz gets the button; it is shown under DezazNightSpeakState, so cleaning
    // that state takes it away.
    if (Model().Read<MySideAttribute>().Side == WinnerSide::Dezaz && !Table().IsOut(Me())) {
        scene.Get<OwnMicrophone>().ShowButton(DezazNightSpeakState);
    }
}

void AnnounceStartNightPresenter::RevealRoleCosmetics() {
    // This is a copy, so adding the player himself does not change the stored teammates.
    std::vector<PlayerRoleDto> team = Model().Read<MyTeammatesAttribute>().GetTeammates();
    team.push_back({Me(), Model().Read<MyCurrentRoleAttribute>().Role});
    for (const PlayerRoleDto& member : team) {
        const bool isPublic = Model().Read<RevealedRolesAttribute>().RevealedRoles.contains(member.PlayerId);
        // A citizen's own entry is in the list too, and this test drops it; publicly revealed
        // members are skipped as well.
        if (IsDezaz(member.Role) && !isPublic) PutOnRoleCosmetic(scene, member);
    }
}

}  // namespace dezaz::match
