// Kills the real program while it starts, signs in and saves. tools/kill-test asks for more kills than an ordinary run.
#include <gtest/gtest.h>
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
#include "engine/device/TemporaryFolder.h"
#include "engine/json/JsonNode.h"

namespace dezaz {
namespace {

constexpr int laneCount = 4;
constexpr int ordinaryKillCount = 20;
constexpr unsigned secondsPerKill = 120;

// Every device is killed once in each of these, which follow each other as they do for a player.
enum class Visit { First, Later };

std::string StepsOf(Visit visit) {
    if (visit == Visit::Later) {
        return "until homeTab; tap menuButton; tap settings; tap music/minus; tap narrator/toggle; back; wait 1";
    }
    return "until saveName; tap profileNameInputField; type نیلوفر; tap acceptRules; tap saveName; gone saveName";
}

// A point in a run: whichever of the two is reached first.
struct Moment {
    int milliseconds = std::numeric_limits<int>::max();
    int writes = std::numeric_limits<int>::max();
};

// A data folder, which holds the client's own stand-in too, so that is killed with it.
class Phone {
public:
    Phone() { std::filesystem::create_directory(folder_.Path() + "/StandIn"); }

    // Plays until the moment comes or the steps end, and tells how far it got.
    Moment PlayUntilKilled(const std::string& steps, Moment end) {
        const int watch = inotify_init1(IN_CLOEXEC);
        for (const char* place : {"", "/StandIn"}) {
            inotify_add_watch(watch, (folder_.Path() + place).c_str(), IN_CREATE | IN_MODIFY | IN_MOVED_TO);
        }
        const auto start = std::chrono::steady_clock::now();
        ChildProcess client("dezaz_client", {"--data", folder_.Path(), "--do", steps});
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

    testing::AssertionResult StartsIntoItsAccount() const {
        const std::vector<std::string> before = Accounts();
        ChildProcess client("dezaz_client", {"--data", folder_.Path(), "--do", "until homeTab; wait 1; dump"});
        const std::string screen = client.ReadToEnd();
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

    bool HasNamedPlayer() const { return Contains(StoredPlayers(), "نیلوفر"); }

    bool wasKilled = false;

private:
    std::string StoredPlayers() const { return ReadFile(folder_.Path() + "/StandIn/players.json").value_or("{}"); }

    std::vector<std::string> Accounts() const {
        std::vector<std::string> uuids;
        const JsonNode players = *JsonNode::Parse(StoredPlayers());
        for (const auto& [id, player] : players.Members()) uuids.push_back(player["uuid"].AsString());
        return uuids;
    }

    TemporaryFolder folder_;
};

// The lanes share the kills, and the runner plays them side by side.
class KilledClientTest : public testing::TestWithParam<int> {
protected:
    KilledClientTest() {
        const char* setting = std::getenv("DEZAZ_KILLS");
        const int total = setting ? ParseInt(setting).value() : ordinaryKillCount;
        killsLeft = total / laneCount + (GetParam() < total % laneCount);
    }

    // By the clock alone a kill would hardly ever fall between two writes that belong together.
    Moment RandomMoment(Moment wholeRun) {
        const auto upTo = [this](int last) { return std::uniform_int_distribution(1, last)(random_); };
        return upTo(3) == 1 ? Moment{.milliseconds = upTo(wholeRun.milliseconds)}
                            : Moment{.writes = upTo(wholeRun.writes)};
    }

    int killsLeft;

private:
    std::mt19937 random_{std::random_device()()};
};

INSTANTIATE_TEST_SUITE_P(Lanes, KilledClientTest, testing::Range(0, laneCount));

TEST_P(KilledClientTest, TheNextStartReachesTheMainMenuWithTheSameAccount) {
    std::map<Visit, Moment> wholeRuns;
    Phone spared;
    for (const Visit visit : {Visit::First, Visit::Later})
        wholeRuns[visit] = spared.PlayUntilKilled(StepsOf(visit), {});
    ASSERT_TRUE(spared.HasNamedPlayer());

    while (killsLeft > 0 && !HasFailure()) {
        Phone phone;
        for (const Visit visit : {Visit::First, Visit::Later}) {
            if (killsLeft == 0) break;
            // The runner's limit is meant for one piece of work, not for any number of them.
            alarm(secondsPerKill);
            if (visit == Visit::Later && !phone.HasNamedPlayer()) phone.PlayUntilKilled(StepsOf(Visit::First), {});
            const Moment end = phone.PlayUntilKilled(StepsOf(visit), RandomMoment(wholeRuns[visit]));
            killsLeft -= phone.wasKilled;
            ASSERT_TRUE(phone.StartsIntoItsAccount())
                << Format("Killed after {} ms and {} writes of: {}", end.milliseconds, end.writes, StepsOf(visit));
        }
    }
}

}  // namespace
}  // namespace dezaz
