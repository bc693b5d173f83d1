#include "app/testing/Phone.h"

#include <poll.h>
#include <sys/inotify.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <filesystem>
#include <random>

#include "app/testing/ChildProcess.h"
#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "engine/device/KeyValueStore.h"
#include "engine/loop/Engine.h"
#include "standin/backend/Backend.h"

namespace dezaz {

Phone::Moment Phone::Moment::RandomUpTo() const {
    std::random_device random;
    const auto upTo = [&random](int last) { return std::uniform_int_distribution(1, last)(random); };
    return upTo(3) == 1 ? Moment{.milliseconds = upTo(milliseconds)} : Moment{.writes = upTo(writes)};
}

Phone::Phone(std::vector<std::string> options) : options_(std::move(options)) {
    std::filesystem::create_directory(folder_.Path() + "/StandIn");
}

Phone::Phone(const Phone& original) : options_(original.options_) {
    for (const std::string& file : ListFiles(original.folder_.Path())) {
        const std::string bytes = ReadFile(original.folder_.Path() + "/" + file).value();
        EXPECT_TRUE(WriteFileAtomically(folder_.Path() + "/" + file, bytes));
    }
}

Phone::Moment Phone::PlayUntilKilled(const std::string& steps, Moment end) {
    const int watch = inotify_init1(IN_CLOEXEC);
    for (const char* place : {"", "/StandIn"}) {
        inotify_add_watch(watch, (folder_.Path() + place).c_str(), IN_CREATE | IN_MODIFY | IN_MOVED_TO);
    }
    const auto start = std::chrono::steady_clock::now();
    ChildProcess client("dezaz_client", ArgumentsFor(steps));
    Moment now{0, 0};
    pollfd sources[] = {{.fd = watch, .events = POLLIN}, {.fd = client.Socket(), .events = POLLRDHUP}};
    while (now.milliseconds < end.milliseconds && now.writes < end.writes && !sources[1].revents) {
        poll(sources, std::size(sources), end.milliseconds - now.milliseconds);
        if (char events[4096]; sources[0].revents) now.writes += read(watch, events, sizeof events) > 0;
        now.milliseconds = (std::chrono::steady_clock::now() - start) / std::chrono::milliseconds(1);
    }
    wasKilled = !sources[1].revents;
    if (wasKilled) client.Signal(SIGKILL);
    const std::string output = client.ReadToEnd();
    EXPECT_TRUE(wasKilled || client.Wait() == 0) << output;
    close(watch);
    return now;
}

testing::AssertionResult Phone::StartsIntoItsAccount() {
    const std::vector<std::string> before = Accounts();
    ChildProcess client("dezaz_client", ArgumentsFor("until homeTab; wait 1; dump"));
    screen = client.ReadToEnd();
    if (client.Wait() != 0 || !Contains(screen, "Scene Meta\n") || Contains(screen, "Popup_Message")) {
        return testing::AssertionFailure() << "The main menu did not come:\n" << screen;
    }
    const std::vector<std::string> after = Accounts();
    const std::string signedIn =
        KeyValueStore(folder_.Path() + "/preferences").GetString("CoreAuth_Features.Core.DataManagement.UUID");
    if (after == std::vector{signedIn} && (before.empty() || before == after)) return testing::AssertionSuccess();
    return testing::AssertionFailure() << Format("The accounts were [{}] and are [{}]; the client has {}",
                                                 Join(before, " "), Join(after, " "), signedIn);
}

bool Phone::HasPlayerNamed(std::string_view name) const {
    return Contains(StoredPlayers(), name);
}

void Phone::WithWorld(const Callback<standin::World&>& use) const {
    const Engine engine;
    standin::Backend backend({.folder = folder_.Path() + "/StandIn"});
    use(*backend.Lock());
}

std::vector<std::string> Phone::ArgumentsFor(const std::string& steps) const {
    std::vector<std::string> arguments = options_;
    arguments.insert(arguments.end(), {"--data", folder_.Path(), "--do", steps});
    return arguments;
}

std::string Phone::StoredPlayers() const {
    return ReadFile(folder_.Path() + "/StandIn/players.json").value_or("{}");
}

std::vector<std::string> Phone::Accounts() const {
    std::vector<std::string> uuids;
    const JsonNode players = *JsonNode::Parse(StoredPlayers());
    for (const auto& [id, player] : players.Members()) uuids.push_back(player["uuid"].AsString());
    return uuids;
}

int KillCount() {
    const char* setting = std::getenv("DEZAZ_KILLS");
    return setting ? ParseInt(setting).value() : 20;
}

void AllowTimeForOneMoreKill() {
    alarm(300);
}

}  // namespace dezaz
