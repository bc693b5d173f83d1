#pragma once

#include "foundation/startup/CommonConfigDto.h"

namespace dezaz::data {

// Writes each value that has a field in the data store.
void StoreConfigurationFields(const foundation::CommonConfigDto& config);

}  // namespace dezaz::data
