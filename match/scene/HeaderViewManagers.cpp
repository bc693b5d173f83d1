#include "match/scene/HeaderViewManagers.h"

namespace dezaz::match {

void HeaderTitleViewManager::SetTitle(std::string title) {
    title_ = std::move(title);
}

void HeaderTimerViewManager::StartTimer(DateTime, DateTime) {}
void HeaderTimerViewManager::ResetTimer() {}
void HeaderDayIndicatorViewManager::PresentHeaderDayIndicator(const std::string&, bool) {}

}  // namespace dezaz::match
