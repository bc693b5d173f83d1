/*
 * Brings the table into day: the model gets the new section first, then the day-and-night view
 * changes, and last the header shows the day number and title. Live the change is awaited, on
 * catch-up it is fast-forwarded.
 */
#include "match/phases/day/DayAnnouncerPresenter.h"

#include "match/board/header/DayAndNightView.h"
#include "match/bootstrap/GameStateAttributes.h"

namespace dezaz::match {

void DayAnnouncerPresenter::Listen(Handlers& handlers) {
    handlers.Live<DayAnnouncementResponse>(&DayAnnouncerPresenter::Announce)
        .CatchUp<DayAnnouncementResponse>(&DayAnnouncerPresenter::CatchUp);
}

Task<> DayAnnouncerPresenter::Announce(DayAnnouncementResponse day) {
    // Taken before the wait, so the title is written with the ticket from when the message came.
    const TitleTicket ticket = Header().TakeTicket();
    const CurrentDayTimeSection today = Model().Set(CurrentDayTimeSection{DayTimeSection::Day, day.Day});
    co_await scene.Get<DayAndNightView>().SetTime(true);
    // If the section has changed during the animation, the header now belongs to the newer one.
    if (Model().Read<CurrentDayTimeSection>() != today) co_return;
    WriteHeader(day.Day, ticket);
    Clean({HideRoleCosmeticViewsState});
}

void DayAnnouncerPresenter::CatchUp(const DayAnnouncementResponse& day) {
    Model().Set(CurrentDayTimeSection{DayTimeSection::Day, day.Day});
    scene.Get<DayAndNightView>().SetTimeWithFastForward(true);
    WriteHeader(day.Day, Header().TakeTicket());
}

void DayAnnouncerPresenter::WriteHeader(int dayNumber, TitleTicket ticket) {
    scene.Get<HeaderDayIndicatorViewManager>().PresentHeaderDayIndicator(Format("روز {}", dayNumber), false);
    Header().SetTitle("روز میشه", ticket);
}

}  // namespace dezaz::match
