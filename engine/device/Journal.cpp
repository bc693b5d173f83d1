/*
 * Stores records as lines of a file that grows by appending. Read comes first and measures the
 * file, Append adds to it, and once WantsRewrite says so, the caller passes the current records to
 * Rewrite, which starts the count anew. A line is either sealed with the cipher key or plain with
 * a checksum.
 */
#include "engine/device/Journal.h"

#include <fcntl.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstring>

#include "engine/base/Log.h"
#include "engine/crypto/Aes.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Encoding.h"

namespace dezaz {
namespace {

constexpr size_t checksumDigits = 8;
constexpr size_t journalSlack = 256 * 1024;

// The fixed width, with leading zeros, lets FromLine find the record without searching.
std::string ChecksumText(std::string_view text) {
    char digits[checksumDigits + 1];
    std::snprintf(digits, sizeof digits, "%08x", Crc32(text));
    return digits;
}

// A raw line break would split the record in two. Backslashes are doubled so that a backslash
// followed by n in the text is not read back as a line break.
std::string EscapeLineBreaks(std::string_view text) {
    std::string escaped;
    escaped.reserve(text.size());
    for (const char c : text) {
        if (c == '\n' || c == '\\') escaped += '\\';
        escaped += c == '\n' ? 'n' : c;
    }
    return escaped;
}

std::string RestoreLineBreaks(std::string_view escaped) {
    std::string text;
    text.reserve(escaped.size());
    for (size_t i = 0; i < escaped.size(); ++i) {
        const bool isEscape = escaped[i] == '\\' && i + 1 < escaped.size();
        if (isEscape) ++i;
        text += isEscape && escaped[i] == 'n' ? '\n' : escaped[i];
    }
    return text;
}

}  // namespace

Journal::Journal(std::string path, std::string cipherKey)
    : path_(std::move(path)), cipherKey_(std::move(cipherKey)), file_(path_, O_RDWR | O_CREAT | O_APPEND) {}

std::vector<std::string> Journal::Read() {
    // This reads on from the file's current position, so it must run once, before the first
    // Append.
    const std::string content = file_.ReadToEnd();
    compactSize_ = content.size();
    // After an unfinished line the next record would be glued to it.
    damaged_ = !content.empty() && content.back() != '\n';

    std::vector<std::string> records;
    for (size_t start = 0; start < content.size();) {
        const size_t end = std::min(content.find('\n', start), content.size());
        if (auto record = FromLine(std::string_view(content).substr(start, end - start))) {
            records.push_back(std::move(*record));
        } else {
            Log::Warning("[Preferences] Skipped an unreadable entry of {}.", path_);
            // Asks for a rewrite, which leaves the bad line out.
            damaged_ = true;
        }
        start = end + 1;
    }
    return records;
}

void Journal::Append(std::string_view record) {
    const std::string line = ToLine(record);
    appendedSize_ += line.size();
    if (!file_.Write(line)) NoteWriteFailure();
}

void Journal::Rewrite(const std::vector<std::string>& records) {
    std::string content;
    for (const std::string& record : records) content += ToLine(record);
    FileHandle fresh = FileHandle::Replace(path_, content);
    if (!fresh) return NoteWriteFailure();
    // The old handle still refers to the replaced file, and anything appended there would be lost.
    file_ = std::move(fresh);
    compactSize_ = content.size();
    appendedSize_ = 0;
    damaged_ = false;
}

bool Journal::WantsRewrite() const {
    // After a compact size of 100 KiB, a rewrite is due when more than 356 KiB have been appended.
    return damaged_ || appendedSize_ > compactSize_ + journalSlack;
}

std::string Journal::ToLine(std::string_view record) const {
    // Base64 contains no line breaks, so no escaping is needed. A key of the wrong length makes
    // value() throw.
    if (IsEncrypted()) return ToBase64(Aes::SealGcm(cipherKey_, record).value()) + '\n';
    const std::string escaped = EscapeLineBreaks(record);
    return ChecksumText(escaped) + ' ' + escaped + '\n';
}

std::optional<std::string> Journal::FromLine(std::string_view line) const {
    // Malformed Base64 becomes an empty message, too short for OpenGcm to accept.
    if (IsEncrypted()) return Aes::OpenGcm(cipherKey_, FromBase64(line).value_or(""));
    // An empty record still has nine characters: eight digits and the space.
    if (line.size() <= checksumDigits) return std::nullopt;
    const std::string_view escaped = line.substr(checksumDigits + 1);
    if (!line.starts_with(ChecksumText(escaped))) return std::nullopt;
    return RestoreLineBreaks(escaped);
}

void Journal::NoteWriteFailure() {
    // Once damaged_ is set, further failures stay silent, so a full disk does not log every
    // change. The flag also keeps WantsRewrite true until a rewrite succeeds.
    if (!damaged_)
        Log::Error("[Preferences] Cannot write {} ({}); changes stay in memory.", path_, std::strerror(errno));
    damaged_ = true;
}

}  // namespace dezaz
