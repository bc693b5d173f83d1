#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/device/KeyValueStore.h"
#include "engine/device/Ports.h"

namespace dezaz {

// The links that open the application.
struct LinkInbox {
    std::string startLink;          // The one the process was started with; empty when there is none.
    Signal<std::string> activated;  // One that arrives while it runs.
};

// The way to the device: `Device::Preferences().SetInt("key", 1)`, `Device::Clipboard().SetText(code)`.
// Until a host installs the real forms (linux/LinuxDevice.h) they are a RecordingDevice on a temporary folder.
// Either lasts until the Engine ends.
namespace Device {

const std::string& DataFolder();
KeyValueStore& Preferences();
KeyValueStore& ProtectedStorage();  // For credentials: encrypted with a key that is of no use on another device.

ClipboardPort& Clipboard();
SharePort& Sharing();
LauncherPort& Launcher();
PermissionPort& Permissions();
NotificationPort& Notifications();
InformationPort& Information();
NetworkPort& Network();
LinkInbox& Links();

}  // namespace Device
}  // namespace dezaz
