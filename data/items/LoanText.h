#pragma once

#include <string>

#include "engine/base/DateTime.h"

namespace dezaz::data {

// "برای ۳ روز و ۵ ساعت"
std::string LoanText(TimeSpan duration);

}  // namespace dezaz::data
