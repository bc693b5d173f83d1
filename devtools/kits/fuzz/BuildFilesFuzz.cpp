/*
 * Runs arbitrary input through one of the two build file parsers and writes it out again, so that
 * reading and regenerating are both exercised. A leading "<" chooses the manifest parser.
 */
#include <fstream>

#include "devtools/kits/AndroidManifestParser.h"
#include "devtools/kits/LauncherTemplateParser.h"
#include "engine/base/Error.h"
#include "engine/device/TemporaryFolder.h"
#include "engine/fuzz/FuzzTarget.h"

namespace dezaz::devtools {
namespace {

class BuildFilesFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {
            R"(<m xmlns:a="urn:x" z="&quot;&#10;"><!-- c --><app><kept a:n="1"/></app></m>)",
            R"(defaultConfig { /* c */ manifestPlaceholders = [a: "x://y]", b:'1,2', c: f(3)] } defaultConfig { })"};
    }

    void Run(std::string_view input) override try {
        const std::string path = folder_.Path() + "/input";
        // The stream is a temporary that closes at the end of this statement, so the parser finds
        // the whole input on disk. Each run overwrites the file of the last.
        std::ofstream(path, std::ios::binary) << input;
        input.starts_with('<')
            ? AndroidManifestParser::RegenerateAndroidManifest(*AndroidManifestParser::ParseAndroidManifest(path))
            : LauncherTemplateParser(path).RegenerateLauncher();
    } catch (const Error&) {
        // This is how both report a malformed file.
    }

    TemporaryFolder folder_;
};

const FuzzRegistration buildFiles("build_files", MakeFuzzTarget<BuildFilesFuzz>);

}  // namespace
}  // namespace dezaz::devtools
