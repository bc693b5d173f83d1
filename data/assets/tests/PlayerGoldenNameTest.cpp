/*
 * Covers the golden name from the server's JSON to the label: first which theme name is read from
 * each shape, then how the applied theme moves its colours round the corners and how an empty name
 * takes them away.
 */
#include "data/assets/PlayerGoldenNameTheme.h"
#include "data/assets/PlayerGoldenNameThemeReader.h"
#include "data/assets/PlayerGoldenNameUnityView.h"
#include "engine/host/testing/ScreenTest.h"
#include "engine/loop/Time.h"
#include "engine/templates/Resources.h"

using namespace dezaz;
using namespace dezaz::data;

namespace {

using PlayerGoldenNameTest = ScreenTest;

TEST_F(PlayerGoldenNameTest, TheThemeIsFoundInEveryShapeThatTheServerSends) {
    // An empty profile_theme is passed over and name beats slug, which gives "b" in the second
    // case. A filled profile_theme beats name, as in the third. In a list the first entry that
    // yields a name wins: "" and null are skipped, and "b" comes before "c".
    const std::pair<const char*, const char*> cases[] = {
        {R"("gold")", "gold"},
        {R"({"slug": "c", "name": "b", "profile_theme": ""})", "b"},
        {R"({"name": "b", "profile_theme": {"slug": "a"}})", "a"},
        {R"(["", null, {"name": "b"}, "c"])", "b"},
        {R"({"title": "gold"})", ""},
        {"7", ""},
    };
    for (const auto& [json, theme] : cases) {
        EXPECT_EQ(PlayerGoldenNameThemeReader::ReadThemeName(*JsonNode::Parse(json)), theme) << json;
    }
}

TEST_F(PlayerGoldenNameTest, TheColoursMoveOneCornerEachQuarterTurnUntilTheThemeGoes) {
    Show(R"(<PlayerName name="sara" text="سارا"/>)");
    Label& name = Get<Label>("sara");
    const auto& config = *Resources::Load<PlayerGoldenNameConfig>("PlayerGoldenNameConfig");

    PlayerGoldenNameTheme::Apply(&name.GetObject(), "gold");
    EXPECT_EQ(name.Gradient(), (CornerColors{config.topLeft, config.topRight, config.bottomRight, config.bottomLeft}));
    // Just short of half a second, each checked corner has almost reached its neighbour's colour.
    ASSERT_TRUE(RunUntil([] { return Time::Now() >= 0.499; }));
    EXPECT_NEAR(name.Gradient()->topLeft.b, config.topRight.b, 0.02);
    EXPECT_NEAR(name.Gradient()->bottomLeft.b, config.topLeft.b, 0.02);

    PlayerGoldenNameTheme::Apply(&name.GetObject(), "");
    Step();
    EXPECT_FALSE(name.Gradient());
}

}  // namespace
