/*
 * Holds the one platform object and the two stores that the program reaches through Device. The
 * port functions return that same object, each as a different base class. The platform is settled
 * by Install or else by the first call of Current, and the stores open on first use in its data
 * folder.
 */
#include "engine/device/Device.h"

#include <fcntl.h>
#include <unistd.h>

#include "engine/base/Error.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/SecureRandom.h"
#include "engine/device/RecordingDevice.h"

namespace dezaz {
namespace {

constexpr size_t installationKeySize = 32;

// Members are destroyed in reverse order, so the stores go before the platform.
struct InstalledDevice {
    std::unique_ptr<DevicePlatform> platform;
    std::optional<KeyValueStore> preferences;
    std::optional<KeyValueStore> protectedStorage;
};

std::string LoadOrCreateInstallationKey(const std::string& path, const std::string& storePath) {
    // A file that cannot be opened reads as empty, so a missing, unreadable or damaged key all
    // fail the size test.
    std::string key = FileHandle(path, O_RDONLY).ReadToEnd();
    if (key.size() == installationKeySize) return key;
    // Stops only when both files exist: the store was then written under a key that can no longer
    // be read. If either is missing, a new key is made.
    Expect(access(path.c_str(), F_OK) != 0 || access(storePath.c_str(), F_OK) != 0,
           "{} cannot be read, and a new one would lose the account. Restore it, or delete it to begin anew", path);
    key = SecureRandomBytes(installationKeySize);
    if (!FileHandle::Replace(path, key))
        Log::Error("[Device] Cannot write {}; credentials last for this run only.", path);
    return key;
}

}  // namespace

void DevicePlatform::Install(std::unique_ptr<DevicePlatform> platform) {
    auto& installed = Global<InstalledDevice>();
    Expect(!installed.platform, "The device is already in use; install its platform right after creating the Engine");
    installed.platform = std::move(platform);
}

DevicePlatform& DevicePlatform::Current() {
    auto& installed = Global<InstalledDevice>();
    // From here on Install is refused, because ports and stores may already be in use on this
    // platform.
    if (!installed.platform) installed.platform = std::make_unique<RecordingDevice>();
    return *installed.platform;
}

namespace Device {

const std::string& DataFolder() {
    return DevicePlatform::Current().DataFolder();
}

KeyValueStore& Preferences() {
    auto& store = Global<InstalledDevice>().preferences;
    return store ? *store : store.emplace(DataFolder() + "/preferences");
}

KeyValueStore& ProtectedStorage() {
    auto& store = Global<InstalledDevice>().protectedStorage;
    if (store) return *store;
    const std::string path = DataFolder() + "/protected";
    const std::string installationKey = LoadOrCreateInstallationKey(path + ".key", path);
    // Neither the key file nor the device's secret is enough alone. The result has 32 bytes, a key
    // length that AES accepts.
    const std::string cipherKey = HmacSha256(installationKey, DevicePlatform::Current().DeviceSecret());
    return store.emplace(path, cipherKey);
}

ClipboardPort& Clipboard() {
    return DevicePlatform::Current();
}
SharePort& Sharing() {
    return DevicePlatform::Current();
}
LauncherPort& Launcher() {
    return DevicePlatform::Current();
}
PermissionPort& Permissions() {
    return DevicePlatform::Current();
}
NotificationPort& Notifications() {
    return DevicePlatform::Current();
}
InformationPort& Information() {
    return DevicePlatform::Current();
}
NetworkPort& Network() {
    return DevicePlatform::Current();
}
LinkInbox& Links() {
    return DevicePlatform::Current().links;
}

}  // namespace Device
}  // namespace dezaz
