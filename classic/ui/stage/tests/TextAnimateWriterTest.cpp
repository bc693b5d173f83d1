/*
 * Runs one writer on one label through a table of text changes, and checks both the number of
 * steps it returns and the texts that appear on the way.
 */
#include "classic/ui/stage/TextAnimateWriter.h"

#include <gtest/gtest.h>

#include "engine/graphics/Label.h"
#include "engine/host/testing/ScreenTest.h"

namespace dezaz::classic {

namespace {

using TextAnimateWriterTest = ScreenTest;

TEST_F(TextAnimateWriterTest, ErasesBackToTheCommonBeginningAndTypesTheRest) {
    // Eight letters erased at four times the pace make 8 / 4 = 2 steps. The Persian row expects
    // whole letters, although each takes two bytes.
    const struct {
        std::string previous, message;
        int steps;
        std::vector<std::string> shown;
    } cases[] = {
        {"abcd", "abcx", 1, {"abcd", "abc", "abcx"}},
        {"", "شب", 2, {"", "ش", "شب"}},
        {"abcdefgh", "", 2, {"abcdefgh", ""}},
        {"same", "same", 0, {"same"}},
    };
    SceneObject& object = SceneObject::Create("line");
    auto& label = object.AddComponent<Label>();
    auto& writer = object.AddComponent<TextAnimateWriter>();
    for (const auto& row : cases) {
        label.SetText(row.previous);
        EXPECT_EQ(writer.AnimateText(label, row.message, 0.4f, row.previous), row.steps);
        std::vector<std::string> shown = {row.previous};
        // Ten looks fall into a writing step of 0.4 s. Sixty make 2.4 s, well beyond the longest
        // row's 2 steps.
        for (int look = 0; look < 60; ++look) {
            RunFor(0.04f);
            if (label.Text() != shown.back()) shown.push_back(label.Text());
        }
        EXPECT_EQ(shown, row.shown);
    }
}

}  // namespace

}  // namespace dezaz::classic
