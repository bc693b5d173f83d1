#pragma once

#include <memory>
#include <string>

#include "engine/device/Device.h"

namespace dezaz {

// One platform's form of all the ports. A port to another operating system derives from this and calls Install.
class DevicePlatform : public ClipboardPort,
                       public SharePort,
                       public LauncherPort,
                       public PermissionPort,
                       public NotificationPort,
                       public InformationPort,
                       public NetworkPort {
public:
    // Must come before the first use of the device in the life of an Engine.
    static void Install(std::unique_ptr<DevicePlatform> platform);
    static DevicePlatform& Current();

    // An existing folder that only this installation of the client uses.
    virtual const std::string& DataFolder() = 0;

    // Enters the key of the protected storage, so that a copy of the data folder opens nowhere else.
    virtual std::string DeviceSecret() = 0;

    LinkInbox links;
};

}  // namespace dezaz
