#pragma once

#include <functional>
#include <string>
#include <thread>

#include "engine/device/FileHandle.h"

namespace dezaz {

// A named pipe in the data folder through which a second process hands links to the running client, one a line.
class LinkPipe {
public:
    // The receiver is called on the pipe's own thread.
    LinkPipe(const std::string& folder, std::function<void(std::string)> receiver);
    ~LinkPipe();

    // False when no client runs. Fails for a link that the pipe cannot carry.
    static bool Send(const std::string& folder, const std::string& link);

private:
    void Listen(const std::stop_token& stop);

    std::function<void(std::string)> receiver_;
    FileHandle pipe_;
    std::jthread listener_;
};

}  // namespace dezaz
