#pragma once

#include <gtest/gtest.h>

#include "app/testing/ChildProcess.h"
#include "engine/device/TemporaryFolder.h"

namespace dezaz {

// The whole client in a process of its own, in real time and without a window. The test hands it functions, which it
// runs between two frames. It is a copy of the test's process, so they are at the same addresses there; but they can
// capture nothing, and the test itself must have no Engine.
class RemoteClient {
public:
    using Order = void (*)(const std::string& argument);
    using Question = std::string (*)();

    // Begins the start-up as a new guest of that name.
    RemoteClient(const std::string& backendAddress, const std::string& profileName);
    // Begins with that scene instead, and without an account.
    struct InScene {
        std::string name;
    };
    RemoteClient(const std::string& backendAddress, const InScene& scene);

    // Both throw when the client has ended, or has logged an exception since the last call.
    void Do(Order order, const std::string& argument = {});
    std::string Ask(Question question);
    // Asks until the answer is the expected one.
    testing::AssertionResult ComesToSay(Question question, const std::string& expected);
    // Taps each in turn, as soon as a finger could. Targets are those of the Driver. Throws when one never comes.
    void Tap(std::initializer_list<std::string_view> targets);
    void Fill(std::string_view field, const std::string& text);
    // Kills it, and starts it again on the same device.
    void Restart();
    // The same, for stand-ins that were started again too.
    void Restart(const std::string& backendAddress);
    // Ends it as an interrupt does; true when it ended in good order.
    bool Quit();

private:
    struct Call;
    class Listener;

    RemoteClient(const std::string& backendAddress, const std::string& option, const std::string& value);
    std::string Exchange(const Call& call);

    TemporaryFolder folder_;
    std::string backendAddress_;
    std::function<int(int socket)> main_;
    std::optional<ChildProcess> process_;
};

// What a dezaz_standin that has just been started says its address is.
std::string ReadBackendAddress(ChildProcess& standIns);

}  // namespace dezaz
