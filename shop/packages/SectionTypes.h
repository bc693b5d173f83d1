#pragma once

#include "foundation/ui/navigation/SectionType.h"

namespace dezaz::shop {

using foundation::VirtualCurrencySectionType;

}  // namespace dezaz::shop
