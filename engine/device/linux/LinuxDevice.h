#pragma once

#include <string>

namespace dezaz {

struct LinuxDeviceOptions {
    std::string dataFolder;  // Empty: "dezaz" in the user's data folder.
    std::string startLink;
    // Off when the backend is a remote one: a machine with nothing but its loopback is then offline.
    bool loopbackIsNetwork = true;
};

// Makes Device reach the real machine. Call it right after creating the Engine.
// Fails when the folder cannot be created or another client is using it.
void InstallLinuxDevice(const LinuxDeviceOptions& options);

// Hands the link to the client that runs on this data folder; false when none does.
bool SendLinkToRunningClient(const std::string& dataFolder, const std::string& link);

}  // namespace dezaz
