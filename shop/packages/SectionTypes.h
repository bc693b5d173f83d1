#pragma once

#include "foundation/ui/navigation/SectionType.h"

namespace dezaz::shop {

// The coin and gem packages.
struct VirtualCurrencySectionType final : foundation::SectionType {};

}  // namespace dezaz::shop
