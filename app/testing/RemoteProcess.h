#pragma once

#include <gtest/gtest.h>

#include "app/testing/ChildProcess.h"

namespace dezaz {

class Engine;

// An engine in a process of its own, in real time. The test hands it functions, which it runs between two frames. It
// is a copy of the test's process, so they are at the same addresses there; but they can capture nothing, and the test
// itself must have no Engine.
class RemoteProcess {
public:
    using Order = void (*)(const std::string& argument);
    using Question = std::string (*)();
    using QuestionAbout = std::string (*)(const std::string& argument);

    // All throw when the process has ended, or has logged an exception since the last call.
    void Do(Order order, const std::string& argument = {});
    std::string Ask(Question question);
    std::string Ask(QuestionAbout question, const std::string& argument);
    // Ask in two halves, so that several processes can work at once.
    void Pose(Question question);
    std::string TakeAnswer();
    // Asks until the answer is the expected one.
    testing::AssertionResult ComesToSay(Question question, const std::string& expected);
    // The same, but they throw when it never is.
    void Await(Question question, const std::string& expected);
    void Await(QuestionAbout question, const std::string& argument, const std::string& expected);

    // Until it is released, time passes there only when a function steps the engine. Several that are stepped in
    // turn play a match in seconds, and none runs away from the others on a busy machine.
    void HoldClock();
    void ReleaseClock();

    // Inside the process, before its main loop: answers the test at the other end of the socket.
    static void Obey(int socket);
    // Inside the process, for a function that steps it.
    static Engine& OwnEngine();

protected:
    std::optional<ChildProcess> process_;

private:
    struct Call;
    class Listener;

    void Send(const Call& call);
};

// Asks a thousand times at most: for a minute, or longer where a busy machine is slow to answer.
testing::AssertionResult ComesToBe(const std::function<std::string()>& ask, const std::string& expected);

}  // namespace dezaz
