#pragma once

#include <string>
#include <vector>

namespace dezaz::devtools {

// Reads and rewrites the manifestPlaceholders list in the defaultConfig block of the launcher's build template.
class LauncherTemplateParser {
public:
    // In their order. A value is what stands between its quotes, with its escapes as they are written.
    using Placeholders = std::vector<std::pair<std::string, std::string>>;

    // Fails for a missing file, and for one without such a block or whose list does not end.
    explicit LauncherTemplateParser(std::string templateFilePath);

    Placeholders& GetManifestPlaceHolders() { return manifestPlaceHolders_; }
    // The file as it is now, with the present pairs in the first block, and in any further one that has no list.
    std::string RegenerateLauncher() const;

private:
    std::string templateFilePath_;
    Placeholders manifestPlaceHolders_;
};

}  // namespace dezaz::devtools
