/*
 * Starts and ends the child process and writes one line of JSON per order to its standard input.
 * Send calls Start first, so a child that has died is replaced by the next order.
 */
#include "standin/realtime/AgentProcess.h"

#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <utility>

namespace dezaz::standin {

bool AgentProcess::CanRun() {
    const std::string_view program = program_invocation_short_name;
    return program == "dezaz_client" || program == "dezaz_standin";
}

void AgentProcess::Start() {
    // Zero from waitpid means still running. Otherwise it has been reaped here, so the id is
    // cleared before Stop can wait for it again.
    if (process_ != 0 && waitpid(process_, nullptr, WNOHANG) == 0) return;
    process_ = 0;
    Stop();
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0) return;

    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, ends[1], STDIN_FILENO);
    // It must not keep the stand-ins' ports open.
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
    const char* arguments[] = {"dezaz_agents", option, nullptr};
    if (posix_spawn(&process_, "/proc/self/exe", &files, nullptr, const_cast<char**>(arguments), environ) != 0)
        process_ = 0;
    posix_spawn_file_actions_destroy(&files);
    // With only the child holding this end, sending to a dead child fails.
    close(ends[1]);
    orders_ = ends[0];
}

// An order that is lost shows as a match that could not start.
void AgentProcess::Send(const JsonNode& order) {
    Start();
    const std::string line = order.Dump() + "\n";
    send(orders_, line.data(), line.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
}

void AgentProcess::Stop() {
    // Closing comes first: the child ends on it, and waiting before that would hang.
    if (orders_ >= 0) close(std::exchange(orders_, -1));
    if (process_ != 0) waitpid(std::exchange(process_, 0), nullptr, 0);
}

}  // namespace dezaz::standin
