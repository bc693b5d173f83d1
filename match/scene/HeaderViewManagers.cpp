/*
 * Passes titles, times and day names on to the header's views, which are fetched from the scene at
 * each call. Titles are ordered by ticket, so a late writer cannot undo a newer title.
 */
#include "match/scene/HeaderViewManagers.h"

#include "match/board/header/HeaderDayIndicatorView.h"
#include "match/board/header/HeaderTimerView.h"
#include "match/board/header/HeaderTitleView.h"
#include "match/bootstrap/MatchScene.h"

namespace dezaz::match {

void HeaderTitleViewManager::SetTitle(std::string title, TitleTicket ticket) {
    // With ticket 4 shown, a write with ticket 3 is dropped. An equal ticket passes, so its holder
    // may write more than once.
    if (IsOvertaken(ticket)) return;
    shownTicket_ = ticket;
    title_ = std::move(title);
    scene_.Get<HeaderTitleView>().SetTitle(title_);
}

void HeaderTimerViewManager::StartTimer(DateTime startTime, DateTime endTime) {
    // The floor of 0.1 keeps the total above zero when start and end coincide. Joining a 30-second
    // phase after 12 seconds plays 18 of 30.
    const double totalSeconds = std::max(0.1, (endTime - startTime).TotalSeconds());
    const double remainingSeconds = std::max(0.0, (endTime - scene_.Now()).TotalSeconds());
    ResetTimer();
    scene_.Get<HeaderTimerView>().PlayTimer(static_cast<float>(remainingSeconds), static_cast<float>(totalSeconds));
}

void HeaderTimerViewManager::ResetTimer() {
    scene_.Get<HeaderTimerView>().StopTimer();
}

void HeaderDayIndicatorViewManager::PresentHeaderDayIndicator(const std::string& text, bool isNight) {
    auto& view = scene_.Get<HeaderDayIndicatorView>();
    isNight ? view.SetNightIndicator() : view.SetDayIndicator();
    view.SetDayIndicatorText(text);
}

}  // namespace dezaz::match
