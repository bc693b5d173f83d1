#include "app/testing/RemoteClient.h"

#include <sys/socket.h>

#include <chrono>
#include <csignal>
#include <thread>

#include "engine/async/Task.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Driver.h"
#include "engine/host/Host.h"
#include "engine/host/Launch.h"
#include "engine/host/Targets.h"
#include "engine/json/JsonNode.h"
#include "engine/loop/Time.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/startup/NamedGuest.h"

namespace dezaz {
namespace {

constexpr auto remotePatience = std::chrono::seconds(60);
constexpr auto pauseBetweenQuestions = std::chrono::milliseconds(50);

const CommandLineOption testSocketOption("--test-socket", "NUMBER", "obey the test at the other end of this socket");
const CommandLineOption testGuestOption("--test-guest", "NAME", "sign up as a guest of this name");

// One tap, a step a frame. It waits for its target to be free and to stand still. The other clients act meanwhile, so
// something may come between the finger and a button: then it taps again, as a player would.
struct Finger {
    std::string Advance() {
        if (std::exchange(frame, Time::FrameNumber()) == Time::FrameNumber()) return state;
        if (state == "down") return Pointer::Release(*place), state = "lifted";
        if (state != "lifted") return state = Aim();
        if (!awaitsClick) return "done";
        Log::Warning("The tap on {} was lost: {}", target, Driver::Dump());
        place.reset();
        return state = "aiming";
    }

    std::string Aim() {
        const std::optional<Vec2> before = std::exchange(place, std::nullopt);
        for (const SceneObject* object : FindTargets(target)) {
            Control* control = object->GetComponentInParent<Control>();
            if (!Driver::IsWithinReach(*object) || (control && !control->AcceptsInput())) continue;
            place = Screen::FromWorld(object->GetTransform().WorldRect().Center());
            if (!before || (*before - *place).Length() >= 2) return "aiming";
            if (auto* button = dynamic_cast<Button*>(control)) AwaitClickOf(*button);
            Pointer::Press(*place);
            return "down";
        }
        return Driver::Dump();
    }

    // A silent button announces no tap, and one that replaces its listeners when clicked may drop ours.
    void AwaitClickOf(Button& button) {
        awaitsClick = true;
        button.onClick.Connect([] { Global<Finger>().awaitsClick = false; });
        Control::Tapped().Connect(&button, [&button](Control& tapped) {
            if (&tapped == &button) Global<Finger>().awaitsClick = false;
        });
    }

    std::string target, state;
    std::optional<Vec2> place;
    std::int64_t frame = -1;
    bool awaitsClick = false;
};

}  // namespace

// Travels as its bytes.
struct RemoteClient::Call {
    Order order = nullptr;
    Question question = nullptr;
    char argument[256] = "";
};

// The client's side. Each reply is a line of JSON.
class RemoteClient::Listener final : public Object {
public:
    Task<> Serve(int socket) {
        Log::AddListener(Bind(this, [this](const LogEntry& entry) {
            if (entry.kind == LogKind::Exception) exceptions_ += entry.text + "\n";
        }));
        while (true) {
            Call call;
            co_await Until([&] { return recv(socket, &call, sizeof call, MSG_DONTWAIT) == sizeof call; });
            const std::string reply = Run(call).Dump() + "\n";
            send(socket, reply.data(), reply.size(), MSG_NOSIGNAL);
        }
    }

private:
    JsonNode Run(const Call& call) {
        std::string answer;
        try {
            if (call.order) call.order(call.argument);
            if (call.question) answer = call.question();
        } catch (const std::exception& failure) {
            exceptions_ += failure.what();
        }
        return {{"answer", answer}, {"exceptions", std::exchange(exceptions_, {})}};
    }

    static void Begin(Launch& launch) {
        const CommandLine& line = launch.commandLine;
        if (!line.Has(testSocketOption)) return;
        if (line.Has(testGuestOption)) foundation::SignUpNamedGuest(line.Text(testGuestOption));
        Global<Listener>().Serve(static_cast<int>(line.Number(testSocketOption)));
    }

    static inline const LaunchStep step_{LaunchPhase::AfterFirstScene, Begin};
    std::string exceptions_;
};

RemoteClient::RemoteClient(const std::string& backendAddress, const std::string& profileName)
    : RemoteClient(backendAddress, "--test-guest", profileName) {}

RemoteClient::RemoteClient(const std::string& backendAddress, const InScene& scene)
    : RemoteClient(backendAddress, "--scene", scene.name) {}

RemoteClient::RemoteClient(const std::string& backendAddress, const std::string& option, const std::string& value)
    : backendAddress_(backendAddress),
      main_([=, this](int socket) {
          return RunClient(std::vector<std::string>{"--headless", "--log", "--data", folder_.Path(), "--backend",
                                                    backendAddress_, "--test-socket", ToText(socket), option, value});
      }),
      process_(std::in_place, main_) {}

void RemoteClient::Do(Order order, const std::string& argument) {
    Call call{.order = order};
    Expect(argument.size() < sizeof call.argument, "The argument is too long");
    argument.copy(call.argument, argument.size());
    Exchange(call);
}

std::string RemoteClient::Ask(Question question) {
    return Exchange({.question = question});
}

testing::AssertionResult RemoteClient::ComesToSay(Question question, const std::string& expected) {
    const auto deadline = std::chrono::steady_clock::now() + remotePatience;
    for (std::string answer; (answer = Ask(question)) != expected;) {
        if (std::chrono::steady_clock::now() > deadline) return testing::AssertionFailure() << "it says " << answer;
        std::this_thread::sleep_for(pauseBetweenQuestions);
    }
    return testing::AssertionSuccess();
}

void RemoteClient::Tap(std::initializer_list<std::string_view> targets) {
    for (const std::string_view target : targets) {
        Do([](const std::string& wanted) { Global<Finger>() = {wanted}; }, std::string(target));
        const auto outcome = ComesToSay([] { return Global<Finger>().Advance(); }, "done");
        Expect(static_cast<bool>(outcome), "Cannot tap {}: {}", target, outcome.message());
    }
}

void RemoteClient::Fill(std::string_view field, const std::string& text) {
    Tap({field});
    Do([](const std::string& typed) { Keyboard::Type(typed); }, text);
}

void RemoteClient::Restart() {
    process_.emplace(main_);
}

void RemoteClient::Restart(const std::string& backendAddress) {
    backendAddress_ = backendAddress;
    Restart();
}

bool RemoteClient::Quit() {
    process_->Signal(SIGTERM);
    return process_->Wait() == 0;
}

std::string RemoteClient::Exchange(const Call& call) {
    send(process_->Socket(), &call, sizeof call, MSG_NOSIGNAL);
    const std::optional<std::string> line = process_->ReadLine();
    if (!line) Fail("The client has ended with the status {}", process_->Wait());
    const JsonNode reply = *JsonNode::Parse(*line);
    Expect(reply["exceptions"].AsString().empty(), "The client failed: {}", reply["exceptions"].AsString());
    return reply["answer"].AsString();
}

std::string ReadBackendAddress(ChildProcess& standIns) {
    while (const std::optional<std::string> line = standIns.ReadLine()) {
        if (Contains(*line, "--backend ")) return Split(*line, " ").back();
    }
    Fail("The stand-ins did not start");
}

}  // namespace dezaz
