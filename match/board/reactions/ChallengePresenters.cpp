/*
 * Carries a challenge from a listener's request to the speaker's answer. The footer button sends
 * the request; the demand that comes back raises a hand on the asker's seat. A press on that hand
 * sends the acceptance, and the response to it replaces the hands with a mark. Both seat views are
 * registered for cleaning under the day-speaking state.
 */
#include "match/board/reactions/ChallengePresenters.h"

#include "match/board/reactions/ChallengeViews.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/SeatMarks.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/api/GameServer.h"
#include "match/link/contract/ChallengeResponses.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/PhaseResponses.h"

namespace dezaz::match {

void ShowChallengeButton(MatchScene& scene, bool isVisible) {
    auto& button = scene.Get<ChallengeRequestView>();
    button.SetHand(HandOf(scene, scene.Me()));
    button.SetVisible(isVisible);
    button.SetClickAction(Bind(&scene, [&scene, &button] {
        scene.Send(ChallengeDemandRequest{});
        button.Hide();
    }));
}

void PlayerChallengePresenter::Listen(Handlers& handlers) {
    handlers.Both<ChallengeDemandResponse>(&PlayerChallengePresenter::ShowDemand)
        .Both<ChallengeAcceptResponse>(&PlayerChallengePresenter::ShowAcceptance);
}

void PlayerChallengePresenter::ShowDemand(const ChallengeDemandResponse& demand) {
    const Seats& seats = scene.Get<Seats>();
    auto* hand = seats.GetOrCreate<PlayerChallengeView>(demand.playerId);
    if (!hand) return;
    hand->SetHand(HandOf(scene, demand.playerId));
    // True makes the hand pressable, in spite of the method's name, so only the speaker of the
    // moment the demand arrives can answer it. It has to be set for each demand, because hiding a
    // hand leaves its button disabled.
    hand->SetIntractableState(scene.Model().Read<DaySpeakingAttribute>().CurrentSpeakerId == seats.Me());
    hand->SetClickAction(
        Bind(this, [this, asker = demand.playerId] { scene.Send(ChallengeAcceptRequest{{}, asker}); }));
    hand->Show();
    scene.Ui().RegisterViewToGetClean(GameplayState::DaySpeakingState, hand);
}

void PlayerChallengePresenter::ShowAcceptance(const ChallengeAcceptResponse& acceptance) {
    const Seats& seats = scene.Get<Seats>();
    auto* mark = seats.GetOrCreate<PlayerChallengeAcceptedView>(acceptance.playerId);
    if (!mark) return;
    // Find passes over the seats that have no hand, where GetOrCreate would make one. The hands of
    // all the askers go, not just that of the accepted player.
    for (int id : seats.All()) {
        if (auto* hand = seats.Find<PlayerChallengeView>(id)) hand->Hide();
    }
    mark->Show();
    scene.Ui().RegisterViewToGetClean(GameplayState::DaySpeakingState, mark);
}

void ChallengeRequestPresenter::Present(const DayPlayerSpeakingResponse& message) {
    ShowChallengeButton(scene, message.PlayerTurnDto.CurrentTurn != scene.Me());
}

}  // namespace dezaz::match
