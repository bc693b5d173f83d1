#pragma once

#include <string>
#include <utility>

#include "engine/base/DateTime.h"

// The date texts of the chat screens. A DateTime is taken as the clock reading it holds; no zone is applied to it.
namespace dezaz::server::DateTimeTool {

// "14:05" within a day, "Monday" within a week, else "2026/01/31".
std::string ConvertForChatListDate(DateTime dateTime);
// The day, in the Persian calendar, and the time.
std::pair<std::string, std::string> ConvertDateForChatMessage(DateTime dateTime);
std::string AdjustHourMin(int time);

// Both names are a day off: the first means today, the second yesterday within the same Persian month.
bool IsYesterday(DateTime date);
bool IsDayBeforeYesterday(DateTime date);
bool IsAfterLastWeek(DateTime date);

}  // namespace dezaz::server::DateTimeTool
