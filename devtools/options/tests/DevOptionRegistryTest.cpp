#include "devtools/options/DevOptionRegistry.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/tween/Tween.h"

namespace dezaz::devtools {
namespace {

TEST(DevOptions, AnOperationRunsOnlyWhenAllItsTextsConvert) {
    std::string seen;
    DevOptionRegistry options;
    options.Add("whole", {"n"}, [&](int value) { seen = ToText(value); });
    options.Add("number", {"x"}, [&](float value) { seen = ToText(value); });
    options.Add("truth", {"b"}, [&](bool value) { seen = ToText(value); });
    options.Add("text", {"t"}, [&](const std::string& value) { seen = value; });
    options.Add("list", {"l"}, [&](std::vector<int> value) { seen = "[" + Join(value, " ") + "]"; });
    options.Add("named", {"e"}, [&](LoopType value) { seen = EnumName(value); });

    const char* refused = "refused";
    const std::string cases[][3] = {
        {"whole", " -12 ", "-12"},
        {"whole", "12a", refused},
        {"whole", "", refused},
        {"whole", "2147483648", refused},
        {"number", "1,000.5", "1000.5"},
        {"number", "x", refused},
        {"truth", " FALSE ", "false"},
        {"truth", "1", refused},
        {"text", " a ", " a "},
        {"list", "3, 5,,7", "[3 5 7]"},
        {"list", "", "[]"},
        {"list", "1, ,2", refused},
        {"named", "yoyo", "Yoyo"},
        {"named", "1", refused},
        {"unknown", "1", refused},
    };
    for (const auto& [label, text, expected] : cases) {
        seen = refused;
        EXPECT_EQ(RunLoggingFailure([&] { options.Run(label, {text}); }), expected != refused) << label << text;
        EXPECT_EQ(seen, expected) << label << text;
    }
}

}  // namespace
}  // namespace dezaz::devtools
