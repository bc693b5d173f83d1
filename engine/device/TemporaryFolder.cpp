/*
 * Creates a folder under the system's temporary path.
 */
#include "engine/device/TemporaryFolder.h"

#include <cstdlib>
#include <filesystem>

#include "engine/base/Error.h"

namespace dezaz {

TemporaryFolder::TemporaryFolder() : path_(std::filesystem::temp_directory_path() / "dezaz-XXXXXX") {
    // mkdtemp replaces the six X inside path_ itself, so Path() gives the real name.
    Expect(mkdtemp(path_.data()) != nullptr, "Cannot create the temporary folder {}", path_);
}

TemporaryFolder::~TemporaryFolder() {
    // Taking the error code keeps the destructor from throwing.
    std::error_code ignored;
    std::filesystem::remove_all(path_, ignored);
}

}  // namespace dezaz
