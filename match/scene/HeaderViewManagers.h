#pragma once

#include <string>

#include "engine/base/DateTime.h"

// The three things that the header shows.
namespace dezaz::match {

class MatchScene;

// A place in the order of titles. A presenter that waits before it writes its title takes one when its message comes,
// and so cannot write over the title of a later message.
enum class TitleTicket : int {};

class HeaderTitleViewManager {
public:
    explicit HeaderTitleViewManager(MatchScene& scene) : scene_(scene) {}

    void SetTitle(std::string title) { SetTitle(std::move(title), TakeTicket()); }
    void SetTitle(std::string title, TitleTicket ticket);
    TitleTicket TakeTicket() { return TitleTicket{++ticketCount_}; }
    bool IsOvertaken(TitleTicket ticket) const { return ticket < shownTicket_; }
    void ResetTitle() { SetTitle({}); }
    // The whole text, however much of it has been typed.
    const std::string& Title() const { return title_; }

private:
    MatchScene& scene_;
    std::string title_;
    int ticketCount_ = 0;
    TitleTicket shownTicket_{};
};

class HeaderTimerViewManager {
public:
    explicit HeaderTimerViewManager(MatchScene& scene) : scene_(scene) {}

    // The bar starts as far drained as the time has run.
    void StartTimer(DateTime startTime, DateTime endTime);
    void ResetTimer();

private:
    MatchScene& scene_;
};

class HeaderDayIndicatorViewManager {
public:
    explicit HeaderDayIndicatorViewManager(MatchScene& scene) : scene_(scene) {}

    void PresentHeaderDayIndicator(const std::string& text, bool isNight);

private:
    MatchScene& scene_;
};

}  // namespace dezaz::match
