#include "app/testing/RemoteProcess.h"

#include <sys/socket.h>

#include <chrono>
#include <thread>

#include "engine/base/Bind.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/host/MainLoop.h"
#include "engine/json/JsonNode.h"

namespace dezaz {

// Travels as its bytes.
struct RemoteProcess::Call {
    Call& With(const std::string& text) {
        Expect(text.size() < sizeof argument, "The argument is too long");
        text.copy(argument, text.size());
        return *this;
    }

    Order order = nullptr;
    Question question = nullptr;
    QuestionAbout questionAbout = nullptr;
    char argument[256] = "";
};

// The other process's side. Each reply is a line of JSON.
class RemoteProcess::Listener final : public Object {
public:
    void Begin(int socket) {
        Log::AddListener(Bind(this, [this](const LogEntry& entry) {
            if (entry.kind == LogKind::Exception) exceptions_ += entry.text + "\n";
        }));
        BetweenFrames().Connect(this, [this, socket](Engine& running) {
            engine = &running;
            while (Serve(socket) && isClockHeld) {
            }
        });
    }

    Engine* engine = nullptr;
    bool isClockHeld = false;

private:
    bool Serve(int socket) {
        Call call;
        if (recv(socket, &call, sizeof call, isClockHeld ? 0 : MSG_DONTWAIT) != sizeof call) return false;
        const std::string reply = Run(call).Dump() + "\n";
        send(socket, reply.data(), reply.size(), MSG_NOSIGNAL);
        return true;
    }

    JsonNode Run(const Call& call) {
        std::string answer;
        try {
            if (call.order) call.order(call.argument);
            if (call.question) answer = call.question();
            if (call.questionAbout) answer = call.questionAbout(call.argument);
        } catch (const std::exception& failure) {
            exceptions_ += failure.what();
        }
        return {{"answer", answer}, {"exceptions", std::exchange(exceptions_, {})}};
    }

    std::string exceptions_;
};

void RemoteProcess::Do(Order order, const std::string& argument) {
    Send(Call{.order = order}.With(argument));
    TakeAnswer();
}

std::string RemoteProcess::Ask(Question question) {
    Pose(question);
    return TakeAnswer();
}

std::string RemoteProcess::Ask(QuestionAbout question, const std::string& argument) {
    Send(Call{.questionAbout = question}.With(argument));
    return TakeAnswer();
}

void RemoteProcess::Pose(Question question) {
    Send({.question = question});
}

testing::AssertionResult RemoteProcess::ComesToSay(Question question, const std::string& expected) {
    return ComesToBe([&] { return Ask(question); }, expected);
}

void RemoteProcess::Await(Question question, const std::string& expected) {
    const auto outcome = ComesToSay(question, expected);
    Expect(static_cast<bool>(outcome), "Not \"{}\": {}", expected, outcome.message());
}

void RemoteProcess::Await(QuestionAbout question, const std::string& argument, const std::string& expected) {
    const auto outcome = ComesToBe([&] { return Ask(question, argument); }, expected);
    Expect(static_cast<bool>(outcome), "Not \"{}\" of {}: {}", expected, argument, outcome.message());
}

void RemoteProcess::HoldClock() {
    Do([](const std::string&) { Global<Listener>().isClockHeld = true; });
}

void RemoteProcess::ReleaseClock() {
    Do([](const std::string&) { Global<Listener>().isClockHeld = false; });
}

void RemoteProcess::Obey(int socket) {
    Global<Listener>().Begin(socket);
}

Engine& RemoteProcess::OwnEngine() {
    return *Global<Listener>().engine;
}

void RemoteProcess::Send(const Call& call) {
    send(process_->Socket(), &call, sizeof call, MSG_NOSIGNAL);
}

std::string RemoteProcess::TakeAnswer() {
    const std::optional<std::string> line = process_->ReadLine();
    if (!line) Fail("The process has ended with the status {}", process_->Wait());
    const JsonNode reply = *JsonNode::Parse(*line);
    Expect(reply["exceptions"].AsString().empty(), "The process failed: {}", reply["exceptions"].AsString());
    return reply["answer"].AsString();
}

testing::AssertionResult ComesToBe(const std::function<std::string()>& ask, const std::string& expected) {
    std::string answer;
    for (int questions = 0; questions < 1000; ++questions) {
        if ((answer = ask()) == expected) return testing::AssertionSuccess();
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
    return testing::AssertionFailure() << "it says " << answer;
}

}  // namespace dezaz
