/*
 * Draws a speaker's ring and empties it by a routine that reads the match clock afresh at each
 * step, so a late step causes no drift. Hiding the view or starting another countdown stops the
 * routine, so two never write to one ring.
 */
#include "match/board/turns/PlayerSpeakView.h"

#include "engine/async/Waits.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "match/board/views/CountdownRing.h"
#include "match/bootstrap/MatchScene.h"

namespace dezaz::match {

REFLECT(PlayerSpeakView, Base(ButtonView), ring, playerSpeaker, muteIcon, timerUpdateIntervalInMs)

void PlayerSpeakView::ShowView() {
    SetMuteState(false);
    SetRemainingPercent(1);
    Show();
}

void PlayerSpeakView::Hide() {
    StopAllRoutines();
    ButtonView::Hide();
}

void PlayerSpeakView::StartCountdown(DateTime start, DateTime end) {
    StopAllRoutines();
    StartRoutine(CountDown(start, end));
}

Routine PlayerSpeakView::CountDown(DateTime start, DateTime end) {
    // With 30 seconds in all and 7.5 gone, the share is 22.5 / 30 = 0.75. A start that is not
    // before the end skips the loop, which avoids dividing by zero, and empties the ring.
    while (start < end && MatchScene::Now() < end) {
        SetRemainingPercent((end - MatchScene::Now()).TotalSeconds() / (end - start).TotalSeconds());
        co_await Seconds(timerUpdateIntervalInMs / 1000.0);
    }
    SetRemainingPercent(0);
}

void PlayerSpeakView::SetRemainingPercent(float share) {
    ring->SetRemaining(share);
}

float PlayerSpeakView::RemainingPercent() const {
    return ring->Remaining();
}

void PlayerSpeakView::SetSpeaker(const Sprite& speaker) {
    playerSpeaker->SetSprite(speaker);
}

}  // namespace dezaz::match
