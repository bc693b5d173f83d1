/*
 * Two targets feed generated text to the JSON code, one to the untyped tree and one to the
 * conversion into a reflected record. The first demands that whatever was written can be read back
 * unchanged, while the second compares nothing and only has to get through reading and writing.
 * The record brings many kinds of field under reflection, among them enum keys, an optional and
 * children of a derived type.
 */
#include "engine/base/DateTime.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/reflect/Json.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

enum class FuzzedSide { Town, Night };
REFLECT_ENUM(FuzzedSide, Town, Night)

struct FuzzedRecord {
    virtual ~FuzzedRecord() = default;

    bool flag = false;
    int count = 0;
    std::int64_t total = 0;
    float share = 0;
    double ratio = 0;
    std::string name;
    FuzzedSide side = FuzzedSide::Town;
    DateTime when;
    TimeSpan span;
    Color color;
    Vec2 place;
    std::optional<int> seat;
    std::pair<int, std::string> couple;
    std::map<FuzzedSide, std::vector<int>> seats;
    std::map<int, JsonNode> extras;
    std::vector<std::shared_ptr<FuzzedRecord>> children;
};

struct FuzzedHeir : FuzzedRecord {
    int age = 0;
};

REFLECT(FuzzedRecord, flag, count, total, share, ratio, name, side, when, span, color, place, seat, couple, seats,
        extras, children)
REFLECT(FuzzedHeir, Base(FuzzedRecord), age)

namespace {

struct JsonTreeFuzz final : FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {R"({"a": [1, -2.5e3, true, null], "b": {"a": "سلام \u06F1\uD83D\uDE00\n"}, "a": 9007199254740993})",
                R"("text \" \\")", "-0.0e-7"};
    }

    void Run(std::string_view input) override {
        // Here the input is not parsed but stored as a string value, so any bytes at all must come
        // out of Dump as valid JSON.
        Expect(JsonNode::Parse(JsonNode(input).Dump()), "A text was written in a form that cannot be read");
        const Result<JsonNode> tree = JsonNode::Parse(input);
        // Trees are compared and not texts, because one value can be spelled in several ways, such
        // as 1e1 and 10.
        if (tree) Expect(*JsonNode::Parse(tree->Dump()) == *tree, "The tree changed on its way through a text");
    }
};

struct TypedJsonFuzz final : FuzzTarget {
    std::vector<std::string> Seeds() override {
        FuzzedRecord record;
        record.when = DateTime::FromCivil({.year = 2026});
        record.seats = {{FuzzedSide::Night, {1, 2}}};
        record.extras = {{3, "three"}};
        record.children = {std::make_shared<FuzzedHeir>(), nullptr};
        // The second seed strays from the fields on purpose: a key in capitals, a number and a
        // flag as strings, and a number for the name.
        return {ToJson(record).Dump(), R"({"COUNT": "7", "side": "night", "name": 1.5, "span": "1.02:03:04.5",
                                           "when": "2026-03-21T10:00:00.25+03:30", "flag": "true"})"};
    }

    void Run(std::string_view input) override {
        if (const auto record = FromJsonText<FuzzedRecord>(input)) ToJson(*record).Dump();
    }
};

const FuzzRegistration jsonTree("json_tree", MakeFuzzTarget<JsonTreeFuzz>);
const FuzzRegistration jsonTyped("json_typed", MakeFuzzTarget<TypedJsonFuzz>);

}  // namespace
}  // namespace dezaz
