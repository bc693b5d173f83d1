/*
 * Forks a child that holds one end of a socket pair while this object holds the other. The
 * constructor for programs delegates to the one for functions, with a function that turns its
 * output to the socket and calls execv. Reads block until data or the child's end comes, and the
 * status is fetched once and kept.
 */
#include "app/testing/ChildProcess.h"

#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>

#include "engine/base/Error.h"
#include "engine/base/Files.h"

namespace dezaz {

ChildProcess::ChildProcess(const std::string& program, std::vector<std::string> arguments)
    : ChildProcess([&](int socket) {
          std::string path = ProgramFolder() + "/" + program;
          std::vector<char*> words{path.data()};
          for (std::string& argument : arguments) words.push_back(argument.data());
          words.push_back(nullptr);
          // The copies made by dup2 lack the close-on-exec flag, so they survive execv while the
          // original ends close.
          dup2(socket, STDOUT_FILENO);
          dup2(socket, STDERR_FILENO);
          execv(path.c_str(), words.data());
          std::perror(path.c_str());
          return 1;
      }) {}

ChildProcess::ChildProcess(const std::function<int(int socket)>& main) {
    int ends[2];
    Expect(socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) == 0, "No socket for a child process");
    // Otherwise text still buffered here would be printed by both processes.
    std::fflush(nullptr);
    id_ = fork();
    Expect(id_ >= 0, "No child process could be made");
    if (id_ == 0) {
        close(ends[0]);
        const int exitCode = main(ends[1]);
        std::fflush(nullptr);
        _exit(exitCode);
    }
    // With this end left open, reads would never see the child's end.
    close(ends[1]);
    socket_ = ends[0];
}

ChildProcess::~ChildProcess() {
    Signal(SIGKILL);
    Wait();
    close(socket_);
}

std::optional<std::string> ChildProcess::ReadLine() {
    std::string line;
    for (char letter = 0; read(socket_, &letter, 1) == 1; line += letter) {
        if (letter == '\n') return line;
    }
    return std::nullopt;
}

std::string ChildProcess::ReadToEnd() {
    std::string text;
    char buffer[4096];
    for (ssize_t size; (size = read(socket_, buffer, sizeof buffer)) > 0;) text.append(buffer, size);
    return text;
}

void ChildProcess::Signal(int signal) const {
    // Once waited for, the id may belong to another process.
    if (!status_) kill(id_, signal);
}

int ChildProcess::Wait() {
    if (!status_) waitpid(id_, &status_.emplace(-1), 0);
    return *status_;
}

}  // namespace dezaz
