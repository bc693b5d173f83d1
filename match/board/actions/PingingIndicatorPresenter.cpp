/*
 * Carries a ping from a tap to a badge. The constructor offers two selectable buttons to the
 * action panel; once one is armed, a tapped seat reaches Execute, which sends a request, and the
 * server's response comes back through Present to the view.
 */
#include "match/board/actions/PingingIndicatorPresenter.h"

#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/board/MatchTable.h"
#include "match/board/actions/BottomActionPanelPresenter.h"
#include "match/board/actions/PingingIndicatorView.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameplayTestMode.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/api/GameServer.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/ReactionResponses.h"
#include "match/scene/MatchFeatureSwitches.h"

namespace dezaz::match {
namespace {

bool IsPingingActive() {
    return foundation::ServiceLocator::Find<PingingActivationService>().IsActive();
}

}  // namespace

PingingIndicatorPresenter::PingingIndicatorPresenter(MatchScene& matchScene)
    : MatchPresenter(matchScene), view_(Instantiate<PingingIndicatorView>(scene.Get<MatchTable>().flights)) {
    scene.Ui().RegisterViewToGetClean(GameplayState::DayActionsState, view_);
    // Tested here once for the buttons: if the feature is off now, switching it on later shows
    // others' pings but adds no buttons.
    if (IsPingingActive()) OfferTheStances();
}

void PingingIndicatorPresenter::OfferTheStances() {
    auto* panel = scene.Find<BottomActionPanelPresenter>();
    // Without a panel the presenter can still show pings. The panel has to exist by now, as the
    // offer is not repeated.
    if (!panel) return;
    panel->RegisterSegment({.Id = "pinging",
                            .Label = "موضع",
                            .Icon = "icons/scales",
                            .IsExpandable = true,
                            .ExpandAutomaticallyWhenEnabled = true,
                            .ActionTipText = "یک موضع را انتخاب کنید، سپس بازیکن را انتخاب کنید.",
                            .DisableWhenLocalPlayerEliminated = true});
    // Captures by reference because it is used up within this method; the handler inside copies
    // the type, since it lives on with the button.
    const auto offer = [&](const char* id, const char* label, const char* icon, PingType type) {
        panel->RegisterButton("pinging",
                              {.Id = id,
                               .Label = label,
                               .Icon = icon,
                               .IsSelectable = true,
                               .TargetAction = Bind(this, [this, type](int target) { Execute(type, target); })});
    };
    offer("ping.accuse", "اتهام", "icons/dagger", PingType::Accuse);
    offer("ping.vindicate", "دفاع", "icons/shield", PingType::Vindicate);
}

void PingingIndicatorPresenter::Listen(Handlers& handlers) {
    // Pings are momentary, so those from before a rejoin are not replayed.
    handlers.Live<PlayerPingResponse>(&PingingIndicatorPresenter::Present).IgnoreCatchUp<PlayerPingResponse>();
}

void PingingIndicatorPresenter::Execute(PingType pingType, int receiverId) {
    const Seats& seats = scene.Get<Seats>();
    const int me = seats.Me();
    // The method is public, so it repeats checks that the panel makes for seat taps.
    if (!IsPingingActive() || me == noPlayer || seats.IsEliminated(me) || receiverId == me) return;
    // If the hook declines by returning false, the ping still goes to the server.
    if (GameplayTestMode::IsActive() && trySimulateServerResponse &&
        trySimulateServerResponse(me, receiverId, pingType))
        return;
    scene.Send(PlayerPingRequest{{}, receiverId, pingType});
}

void PingingIndicatorPresenter::Present(const PlayerPingResponse& ping) {
    const Seats& seats = scene.Get<Seats>();
    const auto* receiver = seats.Find<PlayerInfoParentView>(ping.ReceiverId);
    // Both ends must be seated: the receiver gives the badge its place, while the sender is only
    // checked.
    if (IsPingingActive() && receiver && seats.IsSeated(ping.PlayerId))
        view_->TryIndicate(receiver->GetObject(), ping.PingType);
}

}  // namespace dezaz::match
