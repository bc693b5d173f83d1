/*
 * Pins down how the getters read a JSON member: which kinds they convert, which values they refuse
 * with an Error, and when a default applies. A default stands in for a missing key, not for a
 * value that is present but unfit. Dates have a rule of their own: an unreadable one is logged and
 * read as the present moment.
 */
#include "server/request/NodeJsonExtention.h"

#include "engine/loop/Time.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::server {
namespace {

using NodeGettersTest = EngineTest;

// The value is raw JSON, so a text needs its own quotes; the result is dereferenced unchecked, so
// it must parse.
JsonNode Holding(std::string_view value) {
    return *JsonNode::Parse(Format("{\"key\": {}}", value));
}

TEST_F(NodeGettersTest, ConvertBetweenKinds) {
    // Halves go to the even neighbour: 2.5 gives 2, 3.5 gives 4.
    const std::pair<const char*, int> integers[] = {{"2.5", 2},     {"3.5", 4},  {"-2.5", -2},
                                                    {"\" 7 \"", 7}, {"true", 1}, {"1e3", 1000}};
    for (const auto& [value, expected] : integers) EXPECT_EQ(GetInt(Holding(value), "key"), expected) << value;
    const std::pair<const char*, bool> truths[] = {
        {"\"TRUE\"", true}, {"\" false\"", false}, {"0", false}, {"0.1", true}};
    for (const auto& [value, expected] : truths) EXPECT_EQ(GetBoolean(Holding(value), "key"), expected) << value;
    // A null that is present gives an empty text, not the default.
    const std::pair<const char*, const char*> texts[] = {{"true", "True"}, {"12", "12"}, {"1.5", "1.5"}, {"null", ""}};
    for (const auto& [value, expected] : texts) EXPECT_EQ(GetString(Holding(value), "key", "default"), expected);
    // This is 2^53 + 1, which a double cannot hold, so a detour through one would show.
    EXPECT_EQ(GetLong(Holding("9007199254740993"), "key"), 9007199254740993);
    EXPECT_EQ(GetDouble(Holding("\"1.25\""), "key"), 1.25);
}

TEST_F(NodeGettersTest, RefuseWhatDoesNotFit) {
    // 2147483648 is one more than an int can hold. The default of 1 does not rescue these values.
    for (const char* value : {"null", "\"7.5\"", "\"seven\"", "[]", "{}", "2147483648", "1e300"}) {
        EXPECT_THROW(GetInt(Holding(value), "key", 1), Error) << value;
    }
    EXPECT_THROW(GetBoolean(Holding("\"1\""), "key"), Error);
    EXPECT_THROW(GetFloat(Holding("null"), "key"), Error);
    EXPECT_THROW(GetJsonArray(Holding("{}"), "key"), Error);
}

TEST_F(NodeGettersTest, MissingKeysGiveTheirDefaults) {
    for (const JsonNode& node : {Holding("1"), JsonNode(), JsonNode("text")}) {
        EXPECT_EQ(GetInt(node, "other", 5), 5);
        EXPECT_EQ(GetString(node, "other", "default"), "default");
        EXPECT_EQ(Get(node, "other").AsString(), "-1");
        EXPECT_TRUE(GetJsonNode(node, "other").IsString());
        EXPECT_TRUE(GetJsonArray(node, "other").empty());
    }
}

TEST_F(NodeGettersTest, DatesAreLocalClockReadingsAndAnUnreadableOneIsNow) {
    // With 3.5 hours added, 20:30 UTC reads as midnight of the next day, and 15:30 at -05:00 is
    // the same instant. A text without a zone is kept as it stands.
    Time::SetLocalOffset(TimeSpan::FromHours(3.5));
    const std::pair<const char*, const char*> cases[] = {{"2024-01-31T20:30:00Z", "2024-02-01T00:00:00Z"},
                                                         {"2024-01-31T15:30:00-05:00", "2024-02-01T00:00:00Z"},
                                                         {"2024-01-31T20:30:00", "2024-01-31T20:30:00Z"},
                                                         {"2024-01-31", "2024-01-31T00:00:00Z"}};
    for (const auto& [text, reading] : cases) EXPECT_EQ(GetDateTime({{"key", text}}, "key").ToIso(), reading) << text;
    EXPECT_EQ(GetDateTime(Holding("\"soon\""), "key"), Time::UtcNow() + Time::LocalOffset());
    EXPECT_TRUE(WasLogged("key it is not date format!"));
}

}  // namespace
}  // namespace dezaz::server
