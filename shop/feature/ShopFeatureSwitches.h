/*
 * Gives each feature a type of its own, by which it is looked up.
 */
#pragma once

#include "foundation/app/FeatureSwitch.h"

namespace dezaz::shop {

struct GiftingFeatureActivationService final : foundation::FeatureSwitch {};
struct InGameShopActivationService final : foundation::FeatureSwitch {};

}  // namespace dezaz::shop
