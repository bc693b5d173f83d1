/*
 * Shows the wait for a match: a clock, the number of players found, the music and the button to
 * leave. Present starts a wait and EndWaiting ends it, with isWaiting_ keeping the two in step
 * however often the end is asked for. Leaving goes through a popup to Leave, which emits
 * leaveConfirmed for whoever runs the search; the page itself does not stop that search.
 */
#include "match/matchmaking/MatchMakingPage.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/sound/AudioManager.h"
#include "engine/async/Waits.h"
#include "engine/base/Random.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "match/link/FlowLogger.h"
#include "match/link/api/LinkEvents.h"
#include "meta/matchentry/search/SearchPanel.h"

namespace dezaz::match {
namespace {

// In seconds, so the clock stands still after 20 minutes. The wait itself is not ended by it.
constexpr int longestShownWait = 1200;
constexpr int maxPlayersToShowFake = 10;

void SwitchMusic(data::SoundType music) {
    auto& audio = foundation::ServiceLocator::Find<data::AudioManager>();
    audio.StopMusic();
    audio.PlayMusic(music, 1, true);
}

}  // namespace

REFLECT(MatchMakingPage, Base(foundation::SinglePageController), panel, leaveMatchmakingButton,
        Operation(OpenPopupToNavigateMeta))

void MatchMakingPage::Present() {
    foundation::Events().Propagate(foundation::ChangePageEvent(foundation::GamePages::SERVER_AUTHORITATIVE_MATCHMAKING),
                                   this);
    isWaiting_ = true;
    SwitchMusic(data::SoundType::MatchmakingBGM);
    PresentLeaveMatchmakingButton(true);
    panel->Begin();
    // A second Present without an end between would otherwise leave two timers writing to the
    // panel.
    timer_.Stop();
    timer_ = StartRoutine(RunTimer());
}

void MatchMakingPage::EndWaiting() {
    // Only the first call after a Present gets past this, so the menu's music does not start over
    // when Leave and then the page change both end the wait.
    if (!std::exchange(isWaiting_, false)) return;
    StopAllRoutines();
    panel->End();
    SwitchMusic(data::SoundType::MainmenuMusics);
}

void MatchMakingPage::OnBeforeStateChange(Action onFinished) {
    EndWaiting();
    onFinished();
}

void MatchMakingPage::OnDestroyed() {
    auto* audio = foundation::ServiceLocator::TryFind<data::AudioManager>();
    // Outside a wait the music playing is not this page's to stop. The manager is looked up with
    // TryFind because it may already be gone during teardown.
    if (isWaiting_ && audio) audio->StopMusic();
}

void MatchMakingPage::PresentLeaveMatchmakingButton(bool isShown) {
    leaveMatchmakingButton->SetActive(isShown);
}

void MatchMakingPage::UpdateInPoolPlayers(std::size_t count) {
    panel->ShowFound(static_cast<int>(count));
}

Routine MatchMakingPage::RunTimer() {
    for (int seconds = 1; seconds <= longestShownWait; ++seconds) {
        panel->ShowSeconds(seconds);
        co_await Seconds(1);
    }
}

void MatchMakingPage::ContinueFillingPoolPlayers(std::size_t count) {
    StopFillingPoolPlayers();
    // A count above 10 is cut to 10, and then the routine shows it once and ends.
    fill_ = StartRoutine(FillWithMadeUpPlayers(std::min<int>(count, maxPlayersToShowFake)));
}

void MatchMakingPage::StopFillingPoolPlayers() {
    fill_.Stop();
}

Routine MatchMakingPage::FillWithMadeUpPlayers(int count) {
    panel->ShowFound(count);
    while (count < maxPlayersToShowFake) {
        // The step is 1 to 3 but not more than the free places, given that Range leaves out its
        // upper bound. At 8 players the call is Range(1, 3), which adds 1 or 2 and so stops at 10.
        count += Random::Range(1, std::min(3, maxPlayersToShowFake - count) + 1);
        panel->ShowFound(count);
        co_await Seconds(Random::Range(1.5f, 30.0f));
    }
}

void MatchMakingPage::OpenPopupToNavigateMeta() {
    data::OpenMessagePopup().Setup({.Title = data::DialogTexts::title_StopMatchmaking,
                                    .Content = data::DialogTexts::message_StopMatchmaking,
                                    .ConfirmButtonAction = Bind(this, &MatchMakingPage::Leave),
                                    .CancelButtonAction = [] {}});
}

void MatchMakingPage::Leave() {
    // The match was made while the question stood.
    if (!leaveMatchmakingButton->IsActiveSelf()) return;
    // Done before the page change, whose OnBeforeStateChange then finds the wait already over.
    EndWaiting();
    foundation::Events().Propagate(foundation::ChangePageEvent(foundation::GamePages::HOME), this);
    leaveConfirmed.Emit();
    FlowLog().AddLogToState(FlowStep::LeaveMatchmaking, "[Success] Leave matchmaking]");
}

void MatchMakingPage::OnApplicationPause(bool paused) {
    foundation::Events().Propagate(ApplicationPausedOnMatchmaking(paused), this);
}

}  // namespace dezaz::match
