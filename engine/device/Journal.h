#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/device/FileHandle.h"

namespace dezaz {

// A file of records that only grows until its owner rewrites it. Each record is one line, written by one system call
// and checked on its own (by a checksum, or by the cipher's tag), so a kill costs at most the record being written and
// a damaged line harms no other. A file that cannot be written is logged, never fatal.
class Journal {
public:
    Journal(std::string path, std::string cipherKey);

    std::vector<std::string> Read();
    void Append(std::string_view record);
    void Rewrite(const std::vector<std::string>& records);

    // True once the file holds damage, has missed a record or is mostly made of superseded ones.
    bool WantsRewrite() const;
    bool IsEncrypted() const { return !cipherKey_.empty(); }

private:
    std::string ToLine(std::string_view record) const;
    std::optional<std::string> FromLine(std::string_view line) const;
    void NoteWriteFailure();

    std::string path_;
    std::string cipherKey_;
    FileHandle file_;
    size_t compactSize_ = 0;
    size_t appendedSize_ = 0;
    bool damaged_ = false;
};

}  // namespace dezaz
