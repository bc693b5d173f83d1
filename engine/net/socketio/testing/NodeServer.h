/*
 * Runs the Node script as a child process for as long as the object lives. The constructor blocks
 * until the script prints its port, and address stays empty if it ends without doing so.
 */
#pragma once

#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/base/Files.h"
#include "engine/base/Strings.h"

namespace dezaz {

// The real server, from the package that the build installed.
class NodeServer {
public:
    NodeServer() {
        const std::string script = ProgramFolder() + "/socketio-server/server.cjs";
        int ends[2];
        socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends);
        process_ = fork();
        if (process_ == 0) {
            dup2(ends[1], STDIN_FILENO);
            dup2(ends[1], STDOUT_FILENO);
            _exit(execlp("node", "node", script.c_str(), nullptr));
        }
        // With this copy open, read would not see the end when the child dies early.
        close(ends[1]);
        pipe_ = ends[0];
        char line[16] = "";
        if (read(pipe_, line, sizeof line - 1) > 0) address = "http://127.0.0.1:" + Trim(line);
    }
    ~NodeServer() {
        // Closing comes first: it is the only sign to finish that the child gets.
        close(pipe_);
        waitpid(process_, nullptr, 0);
    }

    std::string address;

private:
    pid_t process_;
    int pipe_;
};

}  // namespace dezaz
