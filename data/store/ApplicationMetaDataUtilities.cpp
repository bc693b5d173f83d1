/*
 * Describes the device in two forms, lines of text and a JSON object. Both ask the device anew on
 * each call and carry the same five values, so a value added to one belongs in the other.
 */
#include "data/store/ApplicationMetaDataUtilities.h"

#include "engine/device/Device.h"

namespace dezaz::data::ApplicationMetaDataUtilities {

std::string GetDeviceInfoAsRawString() {
    const DeviceDescription device = Device::Information().Describe();
    // The memory size is a bare number of megabytes.
    return Format(
        "Device Model: {}\nDevice Name: {}\nOperating System: {}\nSystem Memory Size: {}\nClient Version: {}\n",
        device.model, device.name, device.operatingSystem, device.memoryMegabytes, device.applicationVersion);
}

JsonNode GetDeviceInfoAsJsonObject() {
    const DeviceDescription device = Device::Information().Describe();
    return {{"device_model", device.model},
            {"device_name", device.name},
            {"os", device.operatingSystem},
            {"system_memory_size", device.memoryMegabytes},
            {"client_version", device.applicationVersion}};
}

}  // namespace dezaz::data::ApplicationMetaDataUtilities
