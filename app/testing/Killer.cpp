/*
 * Watches a data folder and a client's socket together, and kills the client once a given time or
 * number of writes is reached. The watch starts with the constructor, so a Killer made before the
 * client misses none of its early writes. KillAt leaves in `now` how far the run got, which can
 * serve as the range for a random moment in a later run.
 */
#include "app/testing/Killer.h"

#include <poll.h>
#include <sys/inotify.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <random>

#include "app/testing/ChildProcess.h"
#include "engine/base/Strings.h"

namespace dezaz {

Killer::Moment Killer::Moment::RandomUpTo() const {
    std::random_device random;
    const auto upTo = [&random](int last) { return std::uniform_int_distribution(1, last)(random); };
    // One draw in three goes by the clock. The field not drawn keeps its maximum and so does not
    // end the wait.
    return upTo(3) == 1 ? Moment{.milliseconds = upTo(milliseconds)} : Moment{.writes = upTo(writes)};
}

Killer::Killer(const std::string& dataFolder) : watch_(inotify_init1(IN_CLOEXEC)) {
    for (const char* place : {"", "/StandIn"})
        inotify_add_watch(watch_, (dataFolder + place).c_str(), IN_CREATE | IN_MODIFY | IN_MOVED_TO);
}

Killer::~Killer() {
    close(watch_);
}

void Killer::KillAt(Moment end, const ChildProcess& client) {
    const auto start = std::chrono::steady_clock::now();
    pollfd sources[] = {{.fd = watch_, .events = POLLIN}, {.fd = client.Socket(), .events = POLLRDHUP}};
    while (now.milliseconds < end.milliseconds && now.writes < end.writes && !sources[1].revents) {
        poll(sources, std::size(sources), end.milliseconds - now.milliseconds);
        // One read may fetch several events but counts as one write.
        if (char events[4096]; sources[0].revents) now.writes += read(watch_, events, sizeof events) > 0;
        now.milliseconds = (std::chrono::steady_clock::now() - start) / std::chrono::milliseconds(1);
    }
    hasKilled = !sources[1].revents;
    if (hasKilled) client.Signal(SIGKILL);
}

int KillCount() {
    const char* setting = std::getenv("DEZAZ_KILLS");
    return setting ? ParseInt(setting).value() : 20;
}

void AllowTimeForOneMoreKill() {
    alarm(300);
}

}  // namespace dezaz
