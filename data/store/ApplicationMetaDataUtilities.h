#pragma once

#include <string>

#include "engine/json/JsonNode.h"

// A description of the device for support texts and log uploads.
namespace dezaz::data::ApplicationMetaDataUtilities {

std::string GetDeviceInfoAsRawString();
JsonNode GetDeviceInfoAsJsonObject();

}  // namespace dezaz::data::ApplicationMetaDataUtilities
