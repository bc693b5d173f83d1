#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::data {

// The store that a build is published for.
enum class MarketType { Bazaar, MYKET, Website, Hillapay, GooglePlay_DEZAZ, Fallback, ZarinpalSandBox };
REFLECT_ENUM(MarketType, Bazaar, MYKET, Website, Hillapay, GooglePlay_DEZAZ, Fallback, ZarinpalSandBox)

}  // namespace dezaz::data
