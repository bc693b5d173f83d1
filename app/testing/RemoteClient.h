#pragma once

#include "app/testing/Killer.h"
#include "app/testing/RemoteProcess.h"
#include "engine/device/TemporaryFolder.h"

namespace dezaz {

// The whole client in a process of its own, without a window. PlayerSteps.h has what players often do.
class RemoteClient : public RemoteProcess {
public:
    // Begins the start-up as a new guest of that name.
    RemoteClient(const std::string& backendAddress, const std::string& profileName);
    // Begins with that scene instead, and without an account.
    struct InScene {
        std::string name;
    };
    RemoteClient(const std::string& backendAddress, const InScene& scene);
    // The process must end before its folder goes.
    ~RemoteClient() { process_.reset(); }

    // Taps each in turn, as soon as a finger could. Targets are those of the Driver. Throws when one never comes.
    void Tap(std::initializer_list<std::string_view> targets);
    // For "Row/button" where there are many rows: the one that shows this text.
    void TapInRowOf(const std::string& text, std::string_view target);
    void Fill(std::string_view field, const std::string& text);
    void AwaitShown(const std::string& target);
    // Plays the function, and kills the client at the moment, or else when the function has ended.
    Killer::Moment PlayUntilKilled(const std::function<void()>& play, Killer::Moment end);
    // Kills it, and starts it again on the same device.
    void Restart();
    // The same, for stand-ins that were started again too.
    void Restart(const std::string& backendAddress);
    // Ends it as an interrupt does; true when it ended in good order.
    bool Quit();

private:
    RemoteClient(const std::string& backendAddress, const std::string& option, const std::string& value);

    TemporaryFolder folder_;
    std::string backendAddress_;
    std::function<int(int socket)> main_;
};

// What a dezaz_standin that has just been started says its address is.
std::string ReadBackendAddress(ChildProcess& standIns);

}  // namespace dezaz
