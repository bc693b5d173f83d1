#pragma once

#include "foundation/app/LayerManagerConfig.h"
#include "foundation/platform/SettingData.h"

namespace dezaz::foundation {

// The settings' entry in the first layer. Its values are not authored: the manager keeps them equal to the live ones.
struct SettingManagerConfig final : BaseFeatureConfig, SettingData {};

}  // namespace dezaz::foundation
