/*
 * Checks parsing, writing, building and reading of JsonNode, mostly by comparing dumped text,
 * which shows key order and number format at once.
 */
#include "engine/json/JsonNode.h"

#include <gtest/gtest.h>

#include <cmath>

namespace dezaz {
namespace {

// The second "z" replaces the value but keeps the first place. 3.0 and 1e3 come back as Integers,
// and the exponent -7 is written with two digits.
TEST(JsonNode, ParsesAndDumps) {
    const std::pair<const char*, const char*> cases[] = {
        {R"( {"z":1, "a":[true,null,{}], "z":2} )", R"({"z":2,"a":[true,null,{}]})"},
        {"[3.0,1e3,0.1,-2.5e-7,0.30000000000000004]", "[3,1000,0.1,-2.5e-07,0.30000000000000004]"},
        {"[9223372036854775807,-9223372036854775808]", "[9223372036854775807,-9223372036854775808]"},
        {R"("a\n\"\\\u0001\u0633\ud83d\ude00")", R"("a\n\"\\\u0001س😀")"},
        {"\xEF\xBB\xBF"
         "1.5",
         "1.5"},
    };
    for (const auto& [text, dumped] : cases) EXPECT_EQ(JsonNode::Parse(text)->Dump(), dumped);
}

// Among these are a number too large for a double, a raw tab, an overlong UTF-8 form, half a
// surrogate pair and nesting far beyond the limit of 64.
TEST(JsonNode, RefusesHostileText) {
    const std::string cases[] = {"",      "{",      "[1,]",         "{} x",        "{a:1}",
                                 "1e999", "\"\t\"", "\"\xC0\x80\"", R"("\ud83d")", std::string(100'000, '[')};
    for (const std::string& text : cases) EXPECT_FALSE(JsonNode::Parse(text)) << text.substr(0, 20);
}

TEST(JsonNode, KeepsTheLastOfRepeatedKeysInAHugeObject) {
    std::string text = "{";
    for (int key = 0; key < 50'000; ++key) text += Format("\"{}\":0,", key);
    const JsonNode json = *JsonNode::Parse(text + R"("7":1})");
    EXPECT_EQ(json.Size(), 50'000u);
    // Keys were written in counting order, so "7" must still be at index 7.
    EXPECT_EQ(json.Members()[7].value, 1);
}

// 0.1f must not show its widened value, 0.10000000149011612.
TEST(JsonNode, DumpsOnlyWhatCanBeParsed) {
    EXPECT_EQ(JsonNode::Array({NAN, 0.1f, "a\xFF"}).Dump(), "[null,0.1,\"a\uFFFD\"]");
}

TEST(JsonNode, BuildsFromLiteralsAndReadsSafely) {
    JsonNode json{{"name", "ali"}, {"clan", {{"id", 7}}}, {"big", 1LL << 40}};
    json.Set("roles", JsonNode::Array({1})).Add(2);
    EXPECT_EQ(json.Dump(), R"({"name":"ali","clan":{"id":7},"big":1099511627776,"roles":[1,2]})");
    EXPECT_EQ(json["roles"][1].AsInt(), 2);
    EXPECT_EQ(json["name"]["deeper"][3].AsInt(-1), -1);
    // 2^40 does not fit an int, so the fallback is returned instead of a cut-off number.
    EXPECT_EQ(json["big"].AsInt(-1), -1);

    // The source lives inside the target. Assignment takes its argument by value, so the child is
    // copied before its parent is replaced.
    json = json["clan"];
    EXPECT_EQ(json, (JsonNode{{"id", 7.0}}));
}

}  // namespace
}  // namespace dezaz
