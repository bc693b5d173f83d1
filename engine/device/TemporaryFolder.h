#pragma once

#include <string>

namespace dezaz {

// A new private folder that is removed, with all it holds, when this object goes.
class TemporaryFolder {
public:
    TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;
    ~TemporaryFolder();

    const std::string& Path() const { return path_; }

private:
    std::string path_;
};

}  // namespace dezaz
