/*
 * Checks that a device's own identifier is returned unchanged for authentication, and that a
 * device reporting none gets a different value from one call to the next, so two such devices
 * cannot share an account.
 */
#include "engine/device/RecordingDevice.h"
#include "engine/testing/EngineTest.h"
#include "realtime/link/NakamaManager.h"

namespace dezaz::realtime {
namespace {

using DeviceIdentityTest = EngineTest;

TEST_F(DeviceIdentityTest, DevicesWithoutAnIdentifierDoNotShareOne) {
    std::string& identifier = RecordingDevice::Current().description.uniqueIdentifier;
    identifier = "phone-1";
    EXPECT_EQ(NakamaManager::GetDeviceIDToAuthenticate(), "phone-1");
    identifier = DeviceDescription::noIdentifier;
    EXPECT_NE(NakamaManager::GetDeviceIDToAuthenticate(), NakamaManager::GetDeviceIDToAuthenticate());
}

}  // namespace
}  // namespace dezaz::realtime
