#include "app/testing/RemoteClient.h"

#include <csignal>
#include <thread>

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Driver.h"
#include "engine/host/Host.h"
#include "engine/host/Launch.h"
#include "engine/host/Targets.h"
#include "engine/loop/Time.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/startup/NamedGuest.h"

namespace dezaz {
namespace {

const CommandLineOption testSocketOption("--test-socket", "NUMBER", "obey the test at the other end of this socket");
const CommandLineOption testGuestOption("--test-guest", "NAME", "sign up as a guest of this name");

const LaunchStep obeyTestStep(LaunchPhase::AfterFirstScene, [](Launch& launch) {
    const CommandLine& line = launch.commandLine;
    if (line.Has(testGuestOption)) foundation::SignUpNamedGuest(line.Text(testGuestOption));
    if (line.Has(testSocketOption)) RemoteProcess::Obey(static_cast<int>(line.Number(testSocketOption)));
});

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
        std::vector<SceneObject*> found = FindTargets(target);
        if (!rowText.empty()) std::erase_if(found, [this](const SceneObject* object) { return !IsInMyRow(*object); });
        for (const SceneObject* object : found) {
            Control* control = object->GetComponentInParent<Control>();
            if (!Driver::IsWithinReach(*object) || (control && !control->AcceptsInput())) continue;
            place = Screen::FromWorld(object->GetTransform().WorldRect().Center());
            if (!before || (*before - *place).Length() >= 2) return "aiming";
            if (auto* button = dynamic_cast<Button*>(control)) AwaitClickOf(*button);
            Pointer::Press(*place);
            return "down";
        }
        if (!found.empty()) ScrollIntoView(*found.front());
        return "out of reach";
    }

    bool IsInMyRow(const SceneObject& object) const {
        const SceneObject* row = &object;
        while (row->Name() != Split(target, "/").front()) row = row->Parent();
        return std::ranges::any_of(row->GetComponentsInChildren<Label>(),
                                   [this](const Label* label) { return Contains(label->Text(), rowText); });
    }

    // A silent button announces no tap, and one that replaces its listeners when clicked may drop ours.
    void AwaitClickOf(Button& button) {
        awaitsClick = true;
        button.onClick.Connect([] { Global<Finger>().awaitsClick = false; });
        Control::Tapped().Connect(&button, [&button](Control& tapped) {
            if (&tapped == &button) Global<Finger>().awaitsClick = false;
        });
    }

    std::string rowText, target, state;
    std::optional<Vec2> place;
    std::int64_t frame = -1;
    bool awaitsClick = false;
};

}  // namespace

RemoteClient::RemoteClient(const std::string& backendAddress, const std::string& profileName)
    : RemoteClient(backendAddress, "--test-guest", profileName) {}

RemoteClient::RemoteClient(const std::string& backendAddress, const InScene& scene)
    : RemoteClient(backendAddress, "--scene", scene.name) {}

RemoteClient::RemoteClient(const std::string& backendAddress, const std::string& option, const std::string& value)
    : backendAddress_(backendAddress), main_([=, this](int socket) {
          return RunClient(std::vector<std::string>{"--headless", "--log", "--data", folder_.Path(), "--backend",
                                                    backendAddress_, "--test-socket", ToText(socket), option, value});
      }) {
    Restart();
}

void RemoteClient::Tap(std::initializer_list<std::string_view> targets) {
    for (const std::string_view target : targets) TapInRowOf({}, target);
}

void RemoteClient::TapInRowOf(const std::string& text, std::string_view target) {
    const auto point = [](const std::string& both) {
        const size_t gap = both.find('\n');
        Global<Finger>() = {both.substr(0, gap), both.substr(gap + 1)};
    };
    Do(point, Format("{}\n{}", text, target));
    if (!ComesToSay([] { return Global<Finger>().Advance(); }, "done"))
        Fail("Cannot tap {}: {}", target, Ask(Driver::Dump));
}

void RemoteClient::Fill(std::string_view field, const std::string& text) {
    Tap({field});
    Do([](const std::string& typed) { Keyboard::Type(typed); }, text);
}

void RemoteClient::AwaitShown(const std::string& target) {
    const QuestionAbout isShown = [](const std::string& it) -> std::string { return Driver::IsShown(it) ? "yes" : ""; };
    if (!ComesToBe([&] { return Ask(isShown, target); }, "yes"))
        Fail("{} does not show: {}", target, Ask(Driver::Dump));
}

Killer::Moment RemoteClient::PlayUntilKilled(const std::function<void()>& play, Killer::Moment end) {
    Killer killer(folder_.Path());
    std::thread waiting([&] { killer.KillAt(end, *process_); });
    std::exception_ptr failure;
    try {
        play();
    } catch (const Error&) {
        failure = std::current_exception();
    }
    process_->Signal(SIGKILL);
    waiting.join();
    if (failure && !killer.hasKilled) std::rethrow_exception(failure);
    return killer.now;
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

std::string ReadBackendAddress(ChildProcess& standIns) {
    while (const std::optional<std::string> line = standIns.ReadLine()) {
        if (Contains(*line, "--backend ")) return Split(*line, " ").back();
    }
    Fail("The stand-ins did not start");
}

}  // namespace dezaz
