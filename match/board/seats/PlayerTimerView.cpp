/*
 * Empties a player's ring frame by frame and then calls an action. Starting a timer creates the
 * player's view if need be, while hiding one only looks for a view that exists.
 */
#include "match/board/seats/PlayerTimerView.h"

#include "engine/async/Waits.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "match/board/seats/Seats.h"
#include "match/board/views/CountdownRing.h"
#include "match/bootstrap/MatchScene.h"

namespace dezaz::match {

REFLECT(PlayerTimerView, Base(ShownOrHiddenView), ring)

void PlayerTimerView::StartCountdown(DateTime startTime, DateTime endTime, Action onFinished) {
    // An earlier countdown would otherwise keep writing to the same ring.
    StopAllRoutines();
    Show();
    // The time left is measured from the scene's clock and the duration from the start time, so a
    // timer of 30 seconds that arrives 10 seconds late begins at 20/30.
    StartRoutine(CountDown((endTime - MatchScene::Now()).TotalSeconds(), (endTime - startTime).TotalSeconds(),
                           std::move(onFinished)));
}

void PlayerTimerView::Hide() {
    StopAllRoutines();
    ShownOrHiddenView::Hide();
}

Routine PlayerTimerView::CountDown(float secondsLeft, float duration, Action onFinished) {
    // If the end has already passed, the loop is skipped and the action is still called. A
    // duration of zero or less shows a full ring instead of dividing by it.
    for (; secondsLeft > 0; secondsLeft -= Time::Delta()) {
        ring->SetRemaining(duration > 0 ? secondsLeft / duration : 1);
        co_await NextFrame();
    }
    ring->SetRemaining(0);
    Call(onFinished);
}

void PlayerTimerViewManager::StartPlayerTimer(DateTime startTime, DateTime endTime, int playerId, Action onFinished) {
    if (auto* timer = scene_.Get<Seats>().GetOrCreate<PlayerTimerView>(playerId)) {
        timer->StartCountdown(startTime, endTime, std::move(onFinished));
    }
}

void PlayerTimerViewManager::HidePlayerTimer(int playerId) {
    if (auto* timer = scene_.Get<Seats>().Find<PlayerTimerView>(playerId)) timer->Hide();
}

}  // namespace dezaz::match
