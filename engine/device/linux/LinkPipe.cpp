/*
 * Carries links from a sending process to a listening thread over a named pipe. The constructor
 * creates the pipe and starts Listen, which cuts the byte stream into lines and passes them to the
 * receiver.
 */
#include "engine/device/linux/LinkPipe.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <climits>

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace dezaz {
namespace {

std::string LinkPipePath(const std::string& folder) {
    return folder + "/links";
}

}  // namespace

LinkPipe::LinkPipe(const std::string& folder, std::function<void(std::string)> receiver)
    : receiver_(std::move(receiver)) {
    const std::string path = LinkPipePath(folder);
    // mkfifo fails on an existing path, so a pipe left by an earlier run has to go first.
    unlink(path.c_str());
    // Open for writing too: reading then waits instead of ending whenever a sender leaves.
    if (mkfifo(path.c_str(), S_IRUSR | S_IWUSR) == 0) pipe_ = FileHandle(path, O_RDWR);
    if (pipe_) {
        listener_ = std::jthread([this](const std::stop_token& stop) { Listen(stop); });
    } else {
        Log::Warning("[Device] Cannot create {}; links reach this client only when it starts.", path);
    }
}

LinkPipe::~LinkPipe() {
    // Listen blocks in read, so the stop request is set first and the newline then wakes it; an
    // empty line is no link. listener_ is declared last and thus joined while pipe_ still exists.
    if (listener_.request_stop()) pipe_.Write("\n");
}

bool LinkPipe::Send(const std::string& folder, const std::string& link) {
    // With O_NONBLOCK, opening a pipe that nobody reads fails at once instead of waiting for a
    // reader.
    FileHandle pipe(LinkPipePath(folder), O_WRONLY | O_NONBLOCK);
    if (!pipe) return false;
    // Up to PIPE_BUF bytes are written in one piece, so two senders cannot mix their links.
    Expect(link.size() < PIPE_BUF && link.find('\n') == link.npos,
           "The running client takes only links of one line and fewer than {} bytes", PIPE_BUF);
    return pipe.Write(link + '\n');
}

void LinkPipe::Listen(const std::stop_token& stop) {
    std::string pending;
    char chunk[PIPE_BUF];
    while (!stop.stop_requested()) {
        const ssize_t size = TEMP_FAILURE_RETRY(read(pipe_.Descriptor(), chunk, sizeof chunk));
        if (size <= 0) return;
        pending.append(chunk, size);
        // A read may end inside a link: "one\ntw" delivers "one" and keeps "tw" for the next
        // chunk.
        for (size_t end; (end = pending.find('\n')) != pending.npos; pending.erase(0, end + 1)) {
            if (end > 0) receiver_(pending.substr(0, end));
        }
    }
}

}  // namespace dezaz
