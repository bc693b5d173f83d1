#pragma once

#include <map>
#include <string>
#include <string_view>

namespace dezaz::data {

// The bytes of each entry, by its name without any folder.
using ArchiveEntries = std::map<std::string, std::string>;

namespace ZipArchiveReader {

inline constexpr int maximumEntries = 1024;
inline constexpr std::size_t maximumUnpackedBytes = 64 << 20;

// Unpacks in memory only, so no entry's name ever reaches the file system. Fails on a broken or too large archive.
ArchiveEntries Read(std::string_view bytes);

}  // namespace ZipArchiveReader
}  // namespace dezaz::data
