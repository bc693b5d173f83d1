#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Result.h"

namespace dezaz {

enum class FileAccess { Everyone, OwnerOnly };

std::optional<std::string> ReadFile(const std::string& path);
// Creates missing folders. Whenever the process is killed, the file holds either its old or its new bytes.
Result<> WriteFileAtomically(const std::string& path, std::string_view bytes, FileAccess access = FileAccess::Everyone);
bool FileExists(const std::string& path);
// A file, or a folder with all that is in it.
void RemovePath(const std::string& path);
// The files at any depth below the folder, relative to it and sorted.
std::vector<std::string> ListFiles(const std::string& folder);

// Where the running program lies, and where its art, sounds and resources lie; without a closing slash.
const std::string& ProgramFolder();
std::string AssetsFolder();

}  // namespace dezaz
