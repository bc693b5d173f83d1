/*
 * Works out at start which build runs on which device, and puts the answers into data fields. The
 * constructor takes the configuration, fills the version and device fields and then compares the
 * bundle version with the one stored by the last start. Two configurations are held: the one in
 * force, which can be replaced, and the original, from which the versions are read.
 */
#include "data/store/ApplicationMetaDataContainer.h"

#include "data/store/DataFields.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/crypto/SecureRandom.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {
namespace {

constexpr const char* lastVersionKey = "lastVersion";

// The id is a guest's only key to his account, so one that we had to make lies where no wipe reaches it.
std::string LoadOrMakeDeviceId() {
    const std::string path = Device::DataFolder() + "/device-id";
    // An empty file counts as no id, and a new one is made.
    if (auto kept = ReadFile(path); kept && !kept->empty()) return *kept;
    std::string made = NewUuid();
    // A failed write does not stop the start: the new id serves this run, but the next start finds
    // no file and makes another.
    if (const Result<> written = WriteFileAtomically(path, made, FileAccess::OwnerOnly); !written) {
        Log::Error("[ApplicationMetaDataContainer] The device id cannot be kept: {}", written.Message());
    }
    return made;
}

}  // namespace

REFLECT(ApplicationMetaDataConfig, Base(foundation::ScriptableConfiguration), Required(bundleVersion),
        minimumNakamaMatchmakingVersion, minimumZuraMatchmakingVersion, Required(marketType),
        marketVerificationCodeName, marketServerId, purchaseKey)
PLAIN_INSTALLER(ApplicationMetaDataContainer_ServiceInstaller, ApplicationMetaDataContainer)

void ApplicationMetaDataConfig::Configure(ApplicationMetaDataContainer& entity) const {
    // Shares ownership, so the configuration lives as long as the container refers to it.
    entity.SaveConfig(Shared(this), /*setAsOriginal=*/true);
}

ApplicationMetaDataContainer::ApplicationMetaDataContainer() {
    // Has to come first: CheckVersion reads the bundle version through originalConfig, which is
    // null until SaveConfig has run.
    foundation::ConfigureService(*this);
    const DeviceDescription device = Device::Information().Describe();
    Field<ApplicationVersion>().SetValue(device.applicationVersion);
    // Also kept in the member, because GetDeviceId falls back on it once the field is emptied.
    deviceId =
        device.uniqueIdentifier == DeviceDescription::noIdentifier ? LoadOrMakeDeviceId() : device.uniqueIdentifier;
    Field<DeviceID>().SetValue(deviceId);
    CheckVersion();
}

// Leaving an account empties these two fields, but the build and the device stay what they are.
std::string ApplicationMetaDataContainer::GetApplicationVersion() const {
    const std::string& stored = Field<ApplicationVersion>().value;
    return stored.empty() ? Device::Information().Describe().applicationVersion : stored;
}

std::string ApplicationMetaDataContainer::GetDeviceId() const {
    const std::string& stored = Field<DeviceID>().value;
    return stored.empty() ? deviceId : stored;
}

void ApplicationMetaDataContainer::SaveConfig(std::shared_ptr<const ApplicationMetaDataConfig> newConfig,
                                              bool setAsOriginal) {
    // The getters dereference both pointers without a check, so null must not get in.
    Expect(newConfig, "[ApplicationMetaDataContainer] The configuration is missing");
    config = std::move(newConfig);
    // Copies config, since newConfig has been moved from.
    if (setAsOriginal) originalConfig = config;
}

void ApplicationMetaDataContainer::CheckVersion() const {
    constexpr int never = -1;
    const int lastVersion = Device::Preferences().GetInt(lastVersionKey, never);
    if (lastVersion == GetBundleVersion()) return;
    // If 41 was stored and the build is 42, the field gets 41, the popup flag is raised and 42 is
    // stored, so the next start of 42 returns above. With nothing stored, the field gets the
    // current version.
    Field<LastVersionBeforeUpdate>().SetValue(lastVersion == never ? GetBundleVersion() : lastVersion);
    foundation::Flags().ShowGameUpdatePopup = true;
    Device::Preferences().SetInt(lastVersionKey, GetBundleVersion());
}

}  // namespace dezaz::data
