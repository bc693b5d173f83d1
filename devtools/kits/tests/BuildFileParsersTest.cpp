/*
 * Checks that build files survive being parsed, edited and regenerated, and that malformed ones
 * throw. Samples are written to real files, since both parsers take a path. Most checks compare
 * whole results, and regenerated text is parsed again to show that nothing shifts on a second
 * pass.
 */
#include <gtest/gtest.h>

#include "devtools/kits/AndroidManifestParser.h"
#include "devtools/kits/LauncherTemplateParser.h"
#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "engine/device/TemporaryFolder.h"

namespace dezaz::devtools {
namespace {

using namespace AndroidManifestParser;
using Placeholders = LauncherTemplateParser::Placeholders;

class BuildFileParsersTest : public testing::Test {
protected:
    std::string FileOf(std::string_view text) {
        // A new number for each file keeps the earlier ones intact, which matters because
        // RegenerateLauncher reads its file again.
        const std::string path = Format("{}/{}", folder.Path(), ++fileCount);
        EXPECT_TRUE(WriteFileAtomically(path, text));
        return path;
    }

    TemporaryFolder folder;
    int fileCount = 0;
};

TEST_F(BuildFileParsersTest, AnEditedManifestKeepsItsOtherValues) {
    const auto manifest = ParseAndroidManifest(FileOf(
        R"(<?xml version="1.0"?><m xmlns:a="urn:x" z="&quot;&lt;&amp;&#10;"><!-- gone --><app><old/><kept a:n="1"/></app></m>)"));
    ManifestNode* old = manifest->SearchNode([](const ManifestNode& node) { return node.Name == "old"; });
    // The new node is added while the old one is still attached, as its parent is reached through
    // it. It lands behind "kept", at the end.
    old->ParentNode->AddNodeAsChild(std::make_shared<ManifestNode>(ManifestNode{"new"}));
    old->RemoveNode();

    const std::string text = RegenerateAndroidManifest(*manifest);
    EXPECT_EQ(
        text,
        "<m xmlns:a=\"urn:x\" z=\"&quot;&lt;&amp;&#10;\">\n  <app>\n    <kept a:n=\"1\"/>\n    <new/>\n  </app>\n</m>\n");
    EXPECT_EQ(RegenerateAndroidManifest(*ParseAndroidManifest(FileOf(text))), text);
}

TEST_F(BuildFileParsersTest, PlaceholdersSurviveTheirSeparatorsAndOtherListsStay) {
    LauncherTemplateParser parser(FileOf(R"(android {
  defaultConfig { // it's the default
    manifestPlaceholders = [link: "app://x:1/]}", sizes:'1,2', plain:3, said: "\"hi\"", plain: 4, junk, ]
  }
  release { manifestPlaceholders = [other: "kept"] }
  defaultConfig { }
})"));
    // "plain" has the later value 4 in its first place, "junk" has no colon and is dropped, and
    // the escapes in "said" stay as written. The apostrophe in the comment must not open a string.
    Placeholders expected{{"link", "app://x:1/]}"}, {"sizes", "1,2"}, {"plain", "4"}, {"said", R"(\"hi\")"}};
    EXPECT_EQ(parser.GetManifestPlaceHolders(), expected);

    parser.GetManifestPlaceHolders().push_back(expected.emplace_back("new", "$1"));
    const std::string text = parser.RegenerateLauncher();
    EXPECT_EQ(LauncherTemplateParser(FileOf(text)).GetManifestPlaceHolders(), expected);
    EXPECT_TRUE(Contains(text, R"(release { manifestPlaceholders = [other: "kept"] })")) << text;
    // Three parts mean that the line occurs twice: in the first block and in the last, which had
    // no list.
    EXPECT_EQ(Split(text, "        sizes: \"1,2\",\n").size(), 3u) << text;

    parser.GetManifestPlaceHolders().clear();
    EXPECT_FALSE(Contains(parser.RegenerateLauncher(), "link"));
}

TEST_F(BuildFileParsersTest, AMissingOrMalformedFileIsAnError) {
    EXPECT_THROW(ParseAndroidManifest(folder.Path() + "/none"), Error);
    EXPECT_THROW(ParseAndroidManifest(FileOf("<m><a></m>")), Error);
    EXPECT_THROW(LauncherTemplateParser(folder.Path() + "/none"), Error);
    // In order: no block in two texts, a block left open, then a comment and a string that swallow
    // the closing brackets.
    for (const char* text : {"", "android { }", "defaultConfig { {", "defaultConfig { /* }",
                             "defaultConfig { manifestPlaceholders = [a: \"1] }"})
        EXPECT_THROW(LauncherTemplateParser(FileOf(text)), Error) << text;
}

}  // namespace
}  // namespace dezaz::devtools
