/*
 * Works down a chain of checks, server-run match first, then classic, then friendly, and goes on
 * to the next kind only when the one before has nothing to return to. A server-run match needs
 * just a countdown and a scene change, while classic and friendly ones meet in Return, which
 * drives the three steps of a Road. Spectating stores the match id first and then takes the
 * classic road. The two flags mark a return under way across the awaits, since other calls can
 * arrive between frames.
 */
#include "meta/matchentry/MatchRejoin.h"

#include <cmath>

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/async/Tasks.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/GeneralStaticTexts.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"
#include "meta/matchentry/MatchJoinFlowHandlerService.h"
#include "meta/matchentry/RunningServerMatch.h"
#include "meta/matchentry/modes/Popup_RejoinSpectator.h"

namespace dezaz::meta {

using data::Field;
using data::Overlay;

namespace {

constexpr std::int64_t ticksPerDay = TimeSpan::ticksPerSecond * 24 * 60 * 60;

// The time within the UTC day, with the date dropped, so a difference between two of these has to
// allow for midnight.
std::int64_t TicksOfDay() {
    return Time::UtcNow().ticks % ticksPerDay;
}

}  // namespace

Task<bool> MatchRejoin::RejoinToZura() {
    // True also stands for a return already under way, which keeps CheckRejoin from going on to
    // the classic check.
    if (IsProcessingRejoin()) co_return true;
    if (!HasStoredServerMatch()) {
        ForgetServerMatch();
        co_return false;
    }
    // Set before the first await, so that a second call during the backend's check turns back
    // above.
    processingRejoin = true;
    Overlay().StopShowingLoadingOverlay();
    Overlay().StartShowingLoadingOverlay();
    Log::Info("_#201 Checking if user can rejoin to zura");
    const bool isRunning = co_await CanUserRejoinToZura();
    Overlay().StopShowingLoadingOverlay();
    co_await NextFrame();
    if (isRunning) {
        co_await CountDown(1);
        Log::Info("_# loading zura scene seconds ");
        foundation::SceneController().RequestToChangeSceneToGameplay();
    }
    processingRejoin = false;
    co_return isRunning;
}

// The overlay is everybody's, and a reply to the page's start may lower it, so it does not keep the time.
Task<> MatchRejoin::CountDown(int seconds) {
    Overlay().StopShowingLoadingOverlay();
    int shown = 0;
    // Real time decides the end, so slow frames skip numbers instead of stretching the wait. With
    // 5 seconds the ceiling shows 5 first, and 1 during the last second.
    for (const double end = Time::RealNow() + seconds; Time::RealNow() < end; co_await NextFrame()) {
        const int left = static_cast<int>(std::ceil(end - Time::RealNow()));
        // Raises the overlay again when the number changes or when somebody else has lowered it.
        // The exchange stands first so that the new number is remembered in either case.
        if (std::exchange(shown, left) != left || !Overlay().IsLoadingOverlayBeingShown())
            Overlay().StartShowingLoadingOverlay(foundation::GeneralStaticTexts::RetryingConnection, left);
    }
}

Task<> MatchRejoin::CheckRejoin() {
    if (!co_await RejoinToZura()) CheckRejoinAutomatically();
}

Task<> MatchRejoin::CheckRejoinOnceOnline() {
    while (IsProcessingRejoin()) co_await NextFrame();
    // What the player has begun meanwhile has its own match.
    if (!foundation::PagesHolderAndNavigator::IsOnSearchPage() && !FriendlyFlow().Lobby()) CheckRejoin();
}

void MatchRejoin::CheckRejoinAutomatically() {
    // The friendly check is handed on as the action for "nothing to rejoin", so it waits for the
    // classic answer and the two never run side by side.
    CheckClassicRejoin(Bind(this, &MatchRejoin::CheckRejoinFriendlyMatchAutomatically));
}

void MatchRejoin::CheckClassicRejoin(Action onNothingToRejoin) {
    if (isReturning_) return;
    OrdinaryJoinFlow().CheckIfCanUserCanRejoinAMatch(
        Bind(this, [this] { OnAllowedToRejoinMatchClientAuthoritative({}); }), std::move(onNothingToRejoin));
}

// Return runs these three in order. The refusal action is empty for a plain rejoin; a spectator's
// clears the stored ids.
void MatchRejoin::OnAllowedToRejoinMatchClientAuthoritative(Action onRefused) {
    MatchJoinFlowHandlerService* flow = &OrdinaryJoinFlow();
    Return({Bind(flow, &MatchJoinFlowHandlerService::PrepareTheGameplayToRejoin),
            Bind(flow, &MatchJoinFlowHandlerService::RejoinPreviousMatch),
            Bind(flow, &MatchJoinFlowHandlerService::ChangeToGameplayScene)},
           std::move(onRefused));
}

void MatchRejoin::CheckRejoinFriendlyMatchAutomatically() {
    using Flow = FriendlyMatchJoinFlowHandlerService;
    // Asked again here because the classic check took its time, and another return may have begun
    // meanwhile.
    if (isReturning_ || Field<data::LastFriendlyMatchID>().value.empty()) return;
    Flow* flow = &FriendlyFlow();
    const Road road{Bind(flow, &Flow::PrepareTheGameplayToRejoin), Bind(flow, &Flow::RejoinPreviousFriendlyMatch),
                    Bind(flow, &Flow::ChangeSceneToGameScene)};
    const auto warn = [] {
        Log::Error("[ CheckRejoinFriendlyMatchAutomatically ] : fail to rejoin to friendly match ");
    };
    flow->CheckIfCanUserRejoinAFriendlyMatch(Bind(this, [this, road] { Return(road); }), data::AfterOverlay(warn));
}

// Both arguments are taken by value because the coroutine outlives the call that started it.
Task<> MatchRejoin::Return(Road road, Action onRefused) {
    constexpr int patienceMilliseconds = 20'000;
    // Tests and sets in one step. Of two checks that both allow a return, the second ends here
    // without touching the session of the first.
    if (std::exchange(isReturning_, true)) co_return;
    road.prepare();
    co_await CountDown(5);

    // Shared with the ready action, which may still run after the wait has given up and this
    // coroutine has ended.
    const auto isReady = std::make_shared<bool>(false);
    road.rejoin([isReady] { *isReady = true; }, data::AfterOverlay());
    // A refusal of the realtime service only lowers the overlay, and a service that is down says nothing at all.
    const bool wasAnswered = co_await Within(patienceMilliseconds,
                                             [isReady] { return *isReady || !Overlay().IsLoadingOverlayBeingShown(); });
    if (*isReady) co_await Seconds(1);
    Overlay().StopShowingLoadingOverlay();
    // The flag stays set on this way out, so no further return starts from this object while the
    // scene changes.
    if (*isReady) co_return road.enter();

    // The session ends before the flag falls, so a new return cannot begin on top of the old
    // session.
    OrdinaryJoinFlow().AbandonRejoin();
    isReturning_ = false;
    // An answer without readiness is a refusal and runs the caller's action. After 20 seconds of
    // silence the match may still be running, so only the connection message appears and a
    // spectator's stored ids remain.
    wasAnswered ? Call(onRefused) : ShowNoConnection();
}

void MatchRejoin::CheckLobbyDeepLink() {
    if (Field<data::OpenedUsingLobbyDeepLink>().value.empty()) return;
    // A stored match of either kind goes before the lobby, and its check decides what happens
    // next.
    if (Field<data::LastFriendlyMatchID>().value.empty() && Field<data::LastMatchID>().value.empty()) {
        // A lobby's session would take the place of a search's.
        if (!foundation::PagesHolderAndNavigator::IsOnSearchPage()) FriendlyFlow().TryJoinLobbyWithDeepLink();
    } else {
        CheckRejoin();
    }
}

void MatchRejoin::JoinAsSpectator(const std::string& matchID, Action onEnded) {
    if (isReturning_) return;
    // The classic flow works on the match in this field, so it has to be set before the check and
    // the return.
    Field<data::LastMatchID>().SetValue(matchID);
    Field<data::LastSpectatingID>().SetValue(matchID);
    Field<data::LastSpectatingTime>().SetValue(ToText(TicksOfDay()));
    // Runs on a refusal by the check or by the return. With both ids empty, the spectator popup is
    // not offered for this match again.
    const Action forget = [onEnded] {
        Field<data::LastMatchID>().SetValue("");
        Field<data::LastSpectatingID>().SetValue("");
        Call(onEnded);
    };
    const Action watch = Bind(this, [this, forget] { OnAllowedToRejoinMatchClientAuthoritative(forget); });
    // When this holds, the backend is not asked and the return starts at once.
    if (MatchJoinFlowHandlerService::CheckingTrueTheHostAndPortBeforeJoinOfSpectatorToTheMatch()) return watch();
    OrdinaryJoinFlow().CheckIfCanUserCanJoinAMatchAsASpectator(watch, forget);
}

void MatchRejoin::RejoinSpectatorAfterReopeningGame() {
    // No server sends another yet.
    constexpr int usualTimeoutMinutes = 15;
    const std::optional<std::int64_t> since = ParseLong(Field<data::LastSpectatingTime>().value);
    if (Field<data::LastSpectatingID>().value.empty() || !since) return;
    // Adding a day before the last remainder carries the difference over midnight. From 23:55 to
    // 00:05 it is 5 - 1435 + 1440 = 10 minutes, and from 10:00 to 10:10 the added day drops out
    // again.
    const TimeSpan elapsed{(TicksOfDay() - *since % ticksPerDay + ticksPerDay) % ticksPerDay};
    const int timeoutMinutes = Field<data::SpectatorRejoinTimeout>().value;
    // Whole minutes count: with a limit of 15, a pause of 14:59 still gets the popup and 15:00
    // does not. A negative setting means the usual limit, while 0 turns the offer off.
    if (std::floor(elapsed.TotalMinutes()) >= (timeoutMinutes < 0 ? usualTimeoutMinutes : timeoutMinutes)) return;
    if (auto* popup = foundation::Popups().OpenPopup<Popup_RejoinSpectator>())
        popup->Setup(Bind(this, [this](const std::string& matchId) { JoinAsSpectator(matchId); }));
}

}  // namespace dezaz::meta
