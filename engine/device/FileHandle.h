#pragma once

#include <string>
#include <string_view>

namespace dezaz {

// An open file of the operating system. What it creates, only the owner can read.
class FileHandle {
public:
    FileHandle() = default;
    FileHandle(const std::string& path, int openFlags);
    FileHandle(FileHandle&& other) noexcept;
    FileHandle& operator=(FileHandle&& other) noexcept;
    ~FileHandle();

    // Puts the content in the file's place whole or not at all, even across a power cut; open for appending.
    static FileHandle Replace(const std::string& path, std::string_view content);

    explicit operator bool() const { return descriptor_ >= 0; }
    int Descriptor() const { return descriptor_; }

    std::string ReadToEnd();
    bool Write(std::string_view bytes);

private:
    int descriptor_ = -1;
};

}  // namespace dezaz
