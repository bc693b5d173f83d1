#pragma once

#include <sys/types.h>

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace dezaz {

// Another process, at the other end of a socket. It is killed when this object goes.
class ChildProcess {
public:
    // Runs one of the build's programs; what it prints comes through the socket.
    ChildProcess(const std::string& program, std::vector<std::string> arguments);
    // Runs the function in a copy of this process, which must have no Engine and no other thread. It is given its end
    // of the socket and returns the exit code.
    explicit ChildProcess(const std::function<int(int socket)>& main);
    ChildProcess(const ChildProcess&) = delete;
    ChildProcess& operator=(const ChildProcess&) = delete;
    ~ChildProcess();

    int Socket() const { return socket_; }
    // Nothing once the process has ended.
    std::optional<std::string> ReadLine();
    std::string ReadToEnd();
    void Signal(int signal) const;
    // The status as waitpid gives it: 0 for a good end.
    int Wait();

private:
    pid_t id_ = 0;
    int socket_ = -1;
    std::optional<int> status_;
};

}  // namespace dezaz
