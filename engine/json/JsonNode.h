#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/base/Result.h"

namespace dezaz {

// A JSON value whose objects keep their keys in the order written.
//
//   JsonNode body{{"name", name}, {"clan", {{"id", 7}}}, {"roles", JsonNode::Array({1, 2})}};
//   int id = answer["clan"]["id"].AsInt(-1);
//
// Reading never fails and never changes a node: what is missing or of another kind reads as null, as empty or as
// the fallback.
class JsonNode {
public:
    enum class Kind { Null, Boolean, Integer, Decimal, String, Array, Object };
    struct Member;

    JsonNode();
    JsonNode(std::nullptr_t);
    template <std::integral T>
    JsonNode(T value) : JsonNode() {
        if constexpr (std::same_as<T, bool>) {
            SetBoolean(value);
        } else {
            SetInteger(static_cast<std::int64_t>(value));
        }
    }
    JsonNode(float value);
    JsonNode(double value);
    JsonNode(const char* text);
    JsonNode(std::string_view text);
    JsonNode(std::string text);
    template <class T>
    JsonNode(const std::optional<T>& value) : JsonNode(value ? JsonNode(*value) : JsonNode()) {}
    JsonNode(std::initializer_list<Member> members);
    JsonNode(const JsonNode& other);
    JsonNode(JsonNode&& other) noexcept;
    JsonNode& operator=(JsonNode other) noexcept;
    ~JsonNode();

    static JsonNode Array(std::vector<JsonNode> items = {});
    static JsonNode Object();
    // Of members with the same key, the last value stays, at the place of the first.
    static JsonNode Object(std::vector<Member> members);

    // Strict JSON in valid UTF-8. A number without a fraction (3.0, 1e3) becomes an Integer where it fits.
    static Result<JsonNode> Parse(std::string_view text);
    // Compact, and always readable by Parse: broken UTF-8 becomes U+FFFD, a number that is not finite null.
    std::string Dump() const;

    Kind GetKind() const { return static_cast<Kind>(value_.index()); }
    bool IsNull() const { return GetKind() == Kind::Null; }
    bool IsBool() const { return GetKind() == Kind::Boolean; }
    bool IsInteger() const { return GetKind() == Kind::Integer; }
    bool IsNumber() const { return IsInteger() || GetKind() == Kind::Decimal; }
    bool IsString() const { return GetKind() == Kind::String; }
    bool IsArray() const { return GetKind() == Kind::Array; }
    bool IsObject() const { return GetKind() == Kind::Object; }

    bool AsBool(bool fallback = false) const;
    int AsInt(int fallback = 0) const;
    std::int64_t AsLong(std::int64_t fallback = 0) const;
    double AsDouble(double fallback = 0) const;
    const std::string& AsString() const;
    std::string AsString(std::string_view fallback) const;

    const std::vector<JsonNode>& Items() const;
    const std::vector<Member>& Members() const;
    std::size_t Size() const;
    bool Contains(std::string_view key) const { return Find(key) != nullptr; }
    const JsonNode* Find(std::string_view key) const;
    JsonNode* Find(std::string_view key);
    const JsonNode& operator[](std::string_view key) const;
    const JsonNode& operator[](std::size_t index) const;

    // Set makes an object, and Add an array, of a node that is something else. Both return the stored child.
    JsonNode& Set(std::string_view key, JsonNode value);
    JsonNode& Add(JsonNode item);
    bool Remove(std::string_view key);

    // The order of keys does not count, nor whether a number is an Integer or a Decimal.
    bool operator==(const JsonNode& other) const;

private:
    void SetBoolean(bool value);
    void SetInteger(std::int64_t value);

    std::variant<std::monostate, bool, std::int64_t, double, std::string, std::vector<JsonNode>, std::vector<Member>>
        value_;
};

struct JsonNode::Member {
    Member(std::string name, JsonNode child) : key(std::move(name)), value(std::move(child)) {}

    std::string key;
    JsonNode value;
};

}  // namespace dezaz
