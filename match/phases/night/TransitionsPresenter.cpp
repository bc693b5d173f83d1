/*
 * Clears away what one phase leaves behind before the next begins. The ends of day and night
 * differ between live and catch-up: live they come with a sound, and the night is cleared only
 * after that sound, while a catch-up clears at once. The changes between night parts are the same
 * both ways. Title tickets keep a slow ending from overwriting a newer title.
 */
#include "match/phases/night/TransitionsPresenter.h"

#include "match/board/votes/PlayerSelectors.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/link/contract/PhaseResponses.h"

namespace dezaz::match {

void TransitionsPresenter::Listen(Handlers& handlers) {
    handlers
        .Live<DayToNightTransitionResponse>([this] {
            Clean({MayorAbilityState});
            EndDay();
            Play(Sound::DayIsOverAndNightStartSoundAsset);
        })
        .CatchUp<DayToNightTransitionResponse>(&TransitionsPresenter::EndDay)
        .Both<NightPartOneToTwoTransitionResponse>(
            [this] { EndNightPart({NightPartOneState, IntroNightState, InGameReportState}); })
        .Both<NightPartTwoToThreeTransitionResponse>([this] { EndNightPart({NightPartTwoState, InGameReportState}); })
        .Live<NightToDayTransitionResponse>(&TransitionsPresenter::EndNightAfterItsSound)
        .CatchUp<NightToDayTransitionResponse>(&TransitionsPresenter::EndNight)
        .Live<IntroNightToDayTransitionResponse>(&TransitionsPresenter::EndNightAfterItsSound)
        .CatchUp<IntroNightToDayTransitionResponse>(&TransitionsPresenter::EndNight);
}

// Shared by both ways, so it stays silent; the sound and the mayor's state are left to the live
// handler.
void TransitionsPresenter::EndDay() {
    Clean({InGameReportState});
    Model().Set(VotingStateAttribute{false});
}

void TransitionsPresenter::EndNightPart(std::initializer_list<GameplayState> states) {
    Clean(states);
    Header().ResetTitle();
    scene.Get<PlayerSelectorViewManager>().ResetSelection();
}

Task<> TransitionsPresenter::EndNightAfterItsSound() {
    // The ticket must be taken before the sound, or a title set while it plays would not count as
    // newer.
    const TitleTicket ticket = Header().TakeTicket();
    co_await Play(Sound::NightIsOverAndDayStartSoundAsset);
    // By now the microphone button and the selection may belong to the day.
    if (Header().IsOvertaken(ticket)) co_return Clean({HideRoleCosmeticViewsState, NightPartOneState, IntroNightState});
    ClearNightAway(ticket);
    Clean({DoctorHalvenorHealState, DezazShotState});
}

// Nothing is awaited here, so a fresh ticket is enough.
void TransitionsPresenter::EndNight() {
    ClearNightAway(Header().TakeTicket());
}

void TransitionsPresenter::ClearNightAway(TitleTicket ticket) {
    Clean({DezazNightSpeakState, HideRoleCosmeticViewsState, InGameReportState, NightPartOneState, IntroNightState});
    Header().SetTitle("پایان شب", ticket);
    scene.Get<PlayerSelectorViewManager>().ResetSelection();
}

}  // namespace dezaz::match
