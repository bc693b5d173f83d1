/*
 * Reads, writes, lists and removes files through POSIX calls and std::filesystem. Writing goes to
 * a temporary file that is then renamed over the target, so a reader meets either the old file or
 * the new one. Reading and writing report failure in their results, while removing and the start
 * of a listing pass over errors.
 */
#include "engine/base/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <filesystem>

namespace dezaz {
namespace {

namespace fs = std::filesystem;

// One write may take only part of the bytes, or none when a signal interrupts it, so it goes on
// with the rest.
bool WriteAllBytes(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) bytes.remove_prefix(written);
    }
    return true;
}

}  // namespace

std::optional<std::string> ReadFile(const std::string& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return std::nullopt;
    std::string bytes;
    char buffer[1 << 16];
    ssize_t size = 0;
    while ((size = read(file, buffer, sizeof buffer)) > 0) bytes.append(buffer, size);
    close(file);
    // A read error discards what was read so far; an empty file gives an empty string instead.
    if (size < 0) return std::nullopt;
    return bytes;
}

Result<> WriteFileAtomically(const std::string& path, std::string_view bytes, FileAccess access) {
    std::error_code ignored;  // A folder that cannot be made shows when the file is opened.
    fs::create_directories(fs::path(path).parent_path(), ignored);
    // The file lies beside its target because a rename works only within one file system. The
    // thread id keeps two threads from writing to the same one.
    const std::string aside = Format("{}.{}.tmp", path, gettid());
    const mode_t mode = access == FileAccess::OwnerOnly ? 0600 : 0644;
    const int file = open(aside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, mode);
    const bool written = file >= 0 && WriteAllBytes(file, bytes);
    if (file >= 0 && close(file) == 0 && written && rename(aside.c_str(), path.c_str()) == 0) return {};
    Failure failure{Format("Could not write {}: {}", path, std::strerror(errno))};
    unlink(aside.c_str());
    return failure;
}

bool FileExists(const std::string& path) {
    return access(path.c_str(), F_OK) == 0;
}

void RemovePath(const std::string& path) {
    std::error_code ignored;
    fs::remove_all(path, ignored);
}

std::vector<std::string> ListFiles(const std::string& folder) {
    std::vector<std::string> files;
    std::error_code ignored;
    // A folder that cannot be opened gives an empty list.
    for (const auto& entry : fs::recursive_directory_iterator(folder, ignored)) {
        if (entry.is_regular_file(ignored)) files.push_back(entry.path().lexically_relative(folder));
    }
    std::sort(files.begin(), files.end());
    return files;
}

const std::string& ProgramFolder() {
    static const std::string folder = fs::read_symlink("/proc/self/exe").parent_path();
    return folder;
}

std::string AssetsFolder() {
    return ProgramFolder() + "/assets";
}

}  // namespace dezaz
