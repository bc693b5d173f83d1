/*
 * Runs the page shown during a search: PrepareState starts the search, the panel and the counting
 * routine, and OnBeforeStateChange stops them when the page is left. Flow and StartSearch are the
 * two points where the game master page puts in its own service; the rest is shared. Cancelling
 * only asks to go home and reports the event, while the join flow itself is terminated in
 * OnBeforeStateChange.
 */
#include "meta/matchentry/search/MatchJoinFlowPage.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "meta/matchentry/GodModeMatchJoinFlowHandlerService.h"
#include "meta/matchentry/search/SearchPanel.h"
#include "server/support/Utility.h"

namespace dezaz::meta {

using foundation::Events;
using foundation::ServiceLocator;

REFLECT(MatchJoinFlowPage, Base(foundation::SinglePageController), panel, backButton, Operation(BackButtonPressed))
REFLECT(GodModeMatchJoinFlowPage, Base(MatchJoinFlowPage))

MatchJoinFlowHandlerService& MatchJoinFlowPage::Flow() const {
    return OrdinaryJoinFlow();
}

void MatchJoinFlowPage::StartSearch(SearchListener listener) {
    Flow().PrepareTheGameplayAndRequestToFindMatch(std::move(listener));
}

MatchJoinFlowHandlerService& GodModeMatchJoinFlowPage::Flow() const {
    return ServiceLocator::Find<GodModeMatchJoinFlowHandlerService>();
}

void GodModeMatchJoinFlowPage::StartSearch(SearchListener listener) {
    // Called on the concrete service, because Flow returns it only as the base type.
    ServiceLocator::Find<GodModeMatchJoinFlowHandlerService>().PrepareTheGameplayAndRequestToFindMatchGodMode(
        std::move(listener));
}

void MatchJoinFlowPage::PrepareState(Action onPrepared) {
    SetIsFocused(true);
    backButton->SetActive(true);
    // DisableBackButton is handed over as well, so the flow can lock the page apart from reporting
    // success.
    StartSearch({Bind(this, &MatchJoinFlowPage::OnMatchFindSuccessfully),
                 Bind(this, &MatchJoinFlowPage::OnMatchFindFail), Bind(this, &MatchJoinFlowPage::DisableBackButton)});
    panel->Begin();
    StartRoutine(CountSeconds());
    Call(onPrepared);
}

// Whatever takes the player off the page, a link as well as his own wish, ends the search.
void MatchJoinFlowPage::OnBeforeStateChange(Action onFinished) {
    // Focus marks a running search. It is cleared first, so a second call skips the teardown and
    // only reports that it has finished.
    if (IsFocused()) {
        SetIsFocused(false);
        StopAllRoutines();
        panel->End();
        Flow().TerminateMatchJoinFlow();
        Events().Propagate(foundation::MatchMakingStateClosed(), this);
    }
    Call(onFinished);
}

Routine MatchJoinFlowPage::CountSeconds() {
    constexpr int longestSearch = 1200;
    constexpr float findsPerSecond = 0.2f;
    data::Field<data::StartMatchmakingTick>().SetValue(server::Utility::GetCurrentUnixTime());
    // The count rises in the body, after the display, so the first number shown is 1. The loop
    // ends when the match is ready, or earlier when leaving the page stops the routine.
    for (int seconds = 1; Flow().GetJoinFlowState() != MatchJoinFlowState::ReadyToEnterTheMatch;) {
        panel->ShowSeconds(seconds);
        // With a chance of 0.2 in each one-second pass, a new seat fills about every five seconds,
        // until the cap is reached.
        if (panel->FoundCount() < data::Field<data::MatchmakingIndicatorCap>().value &&
            Random::Value() < findsPerSecond)
            panel->ShowFound(panel->FoundCount() + 1);
        // Comparing for equality opens the notice once, on the pass that shows 1199, nearly twenty
        // minutes in. The counting goes on behind it until the player confirms and the page is
        // left.
        if (++seconds == longestSearch) CancelTheFlowBecauseMatchmakingTookTooLong();
        co_await Seconds(1);
    }
}

// The table is full from this moment, and its seats have the players' gathering to fill in.
void MatchJoinFlowPage::DisableBackButton() {
    backButton->SetActive(false);
    panel->CompleteTheRemainingFoundPlayersIndicator();
}

void MatchJoinFlowPage::OnMatchFindSuccessfully() {
    DisableBackButton();
    foundation::PlayUiSound(data::SoundType::MatchFound);
    // The page stays for one more second, and as the back button is already gone, it cannot be
    // used to leave in between.
    RunAfter(1, [this] { Flow().ChangeToGameplayScene(); });
}

void MatchJoinFlowPage::OnMatchFindFail(const std::string& source) {
    // The way home is passed along as an action, so this page does not leave by itself when the
    // search fails.
    ShowStartFailure(source, Bind(this, &MatchJoinFlowPage::ReturnHome));
}

void MatchJoinFlowPage::OnBackButtonPressed() {
    // The button's visibility is also the permission: once DisableBackButton has hidden it, this
    // path does nothing either.
    if (backButton->IsActiveSelf()) BackButtonPressed();
}

void MatchJoinFlowPage::BackButtonPressed() {
    const auto confirm = [this] {
        foundation::PlayUiSound(data::SoundType::CancelButton);
        Cancel();
    };
    // The search runs on while the question is open; only confirming cancels it.
    data::OpenMessagePopup().Setup({.Title = data::DialogTexts::title_StopMatchmaking,
                                    .Content = data::DialogTexts::message_StopMatchmaking,
                                    .ConfirmButtonAction = Bind(this, confirm),
                                    .CancelButtonAction = [] {}});
}

void MatchJoinFlowPage::CancelTheFlowBecauseMatchmakingTookTooLong() {
    data::OpenMessagePopup().Setup({.Title = data::DialogTexts::title_MatchmakingTookTooLong,
                                    .Content = data::DialogTexts::message_MatchmakingTookTooLong,
                                    .ConfirmButtonAction = Bind(this, &MatchJoinFlowPage::ReturnHome)});
}

void MatchJoinFlowPage::OnApplicationPause(bool paused) {
    // Pausing the application counts as cancelling. Without the focus check, a pause on another
    // page would send the player home and report a cancelled search.
    if (paused && IsFocused()) Cancel();
}

void MatchJoinFlowPage::Cancel() {
    ReturnHome();
    Events().Propagate(foundation::micro_events::MatchmakingCanceled(), this);
    // The spent time is reported only for a cancel; a search that fails or takes too long goes
    // through ReturnHome alone.
    Events().Propagate(foundation::micro_events::MatchmakingCanceledWithSpentTime(Flow().EndSearchClock()), this);
}

void MatchJoinFlowPage::ReturnHome() {
    Events().Propagate(foundation::ReturnToHomeEvent(), this);
}

}  // namespace dezaz::meta
