/*
 * Owns a file descriptor and closes it on destruction; -1 stands for no file. Replace builds on
 * the constructor and Write to swap a file's whole content.
 */
#include "engine/device/FileHandle.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <utility>

namespace dezaz {

FileHandle::FileHandle(const std::string& path, int openFlags)
    : descriptor_(open(path.c_str(), openFlags | O_CLOEXEC, S_IRUSR | S_IWUSR)) {}

FileHandle::FileHandle(FileHandle&& other) noexcept : descriptor_(std::exchange(other.descriptor_, -1)) {}

FileHandle& FileHandle::operator=(FileHandle&& other) noexcept {
    // The old file passes to the other handle, whose destructor closes it.
    std::swap(descriptor_, other.descriptor_);
    return *this;
}

FileHandle::~FileHandle() {
    if (descriptor_ >= 0) close(descriptor_);
}

FileHandle FileHandle::Replace(const std::string& path, std::string_view content) {
    const std::string aside = path + ".new";
    FileHandle file(aside, O_WRONLY | O_CREAT | O_TRUNC | O_APPEND);
    // The order matters: the data must be on disk before the rename, or a power cut could leave
    // the name on an incomplete file.
    if (file && file.Write(content) && fdatasync(file.descriptor_) == 0 && rename(aside.c_str(), path.c_str()) == 0) {
        return file;
    }
    return {};
}

std::string FileHandle::ReadToEnd() {
    std::string content;
    char chunk[16 * 1024];
    // End and error both stop the loop, so a handle without a file gives an empty string.
    for (ssize_t size; (size = TEMP_FAILURE_RETRY(read(descriptor_, chunk, sizeof chunk))) > 0;) {
        content.append(chunk, size);
    }
    return content;
}

bool FileHandle::Write(std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = TEMP_FAILURE_RETRY(write(descriptor_, bytes.data(), bytes.size()));
        if (written <= 0) return false;
        // The system may take only part of the bytes.
        bytes.remove_prefix(written);
    }
    return true;
}

}  // namespace dezaz
