/*
 * Holds a JSON value as a variant and reads it leniently: asking for the wrong kind, a missing key
 * or an index past the end gives the fallback or a shared empty value instead of failing. Objects
 * are plain lists that keep their members' order and are searched from the front. Object, which
 * the constructor from members also uses, and Set keep keys unique, and comparison relies on that.
 */
#include "engine/json/JsonNode.h"

#include <algorithm>
#include <charconv>
#include <unordered_map>
#include <utility>

namespace dezaz {
namespace {

using Members = std::vector<JsonNode::Member>;

// Comparing every pair is quickest for the usual small object, but would let a huge one stall the frame.
constexpr std::size_t mostKeysComparedInPairs = 24;

bool MayRepeatKey(const Members& members) {
    // Above the limit this is just a "perhaps"; WithoutRepeatedKeys then finds out. At the limit
    // of 24 the loops compare at most 276 pairs.
    if (members.size() > mostKeysComparedInPairs) return true;
    for (std::size_t later = 1; later < members.size(); ++later) {
        for (std::size_t earlier = 0; earlier < later; ++earlier) {
            if (members[earlier].key == members[later].key) return true;
        }
    }
    return false;
}

// The last value wins but keeps the first one's place: a=1, b=2, a=3 becomes a=3, b=2.
Members WithoutRepeatedKeys(Members members) {
    Members unique;
    // The table below holds pointers and views into this list, so it must not reallocate while it
    // grows.
    unique.reserve(members.size());
    std::unordered_map<std::string_view, JsonNode*> seen;
    for (JsonNode::Member& member : members) {
        if (auto earlier = seen.find(member.key); earlier != seen.end()) {
            *earlier->second = std::move(member.value);
        } else {
            JsonNode::Member& kept = unique.emplace_back(std::move(member));
            // The view must be of the kept key, since the member it came from has been moved out.
            seen.emplace(kept.key, &kept.value);
        }
    }
    return unique;
}

// Widening alone would write 0.1f as 0.10000000149011612.
double WithSameDigits(float value) {
    // The shortest text that gives the float back, here "0.1", is read again as a double, which
    // then prints as 0.1.
    char digits[32];
    double wide = value;
    std::from_chars(digits, std::to_chars(std::begin(digits), std::end(digits), value).ptr, wide);
    return wide;
}

template <class T>
const T& OrEmpty(const T* value) {
    // One empty value per type, alive until the program ends, so the reference returned does not
    // dangle. It also lets lookups be chained: node["a"]["b"] is a null node even when "a" is
    // missing.
    static const T empty;
    return value ? *value : empty;
}

}  // namespace

JsonNode::JsonNode() = default;
JsonNode::JsonNode(std::nullptr_t) {}
JsonNode::JsonNode(float value) : value_(WithSameDigits(value)) {}
JsonNode::JsonNode(double value) : value_(value) {}
// The text must not be null, as std::string requires.
JsonNode::JsonNode(const char* text) : value_(std::in_place_type<std::string>, text) {}
// std::string takes a string_view only explicitly, so the variant has to be told which type to
// build.
JsonNode::JsonNode(std::string_view text) : value_(std::in_place_type<std::string>, text) {}
JsonNode::JsonNode(std::string text) : value_(std::move(text)) {}
JsonNode::JsonNode(std::initializer_list<Member> members) : JsonNode(Object(members)) {}
JsonNode::JsonNode(const JsonNode& other) = default;
JsonNode::JsonNode(JsonNode&& other) noexcept = default;
JsonNode::~JsonNode() = default;

// The argument is a node of its own by the time the old value is destroyed, so a node may be
// assigned one of its own children.
JsonNode& JsonNode::operator=(JsonNode other) noexcept {
    value_ = std::move(other.value_);
    return *this;
}

JsonNode JsonNode::Array(std::vector<JsonNode> items) {
    JsonNode node;
    node.value_ = std::move(items);
    return node;
}

JsonNode JsonNode::Object() {
    return Object({});
}

JsonNode JsonNode::Object(std::vector<Member> members) {
    JsonNode node;
    node.value_ = MayRepeatKey(members) ? WithoutRepeatedKeys(std::move(members)) : std::move(members);
    return node;
}

void JsonNode::SetBoolean(bool value) {
    value_ = value;
}

void JsonNode::SetInteger(std::int64_t value) {
    value_ = value;
}

bool JsonNode::AsBool(bool fallback) const {
    return IsBool() ? std::get<bool>(value_) : fallback;
}

int JsonNode::AsInt(int fallback) const {
    const std::int64_t value = AsLong(fallback);
    // A number that does not fit gives the fallback: 3000000000 is not cut down to a wrong int. A
    // decimal such as 2.0 gives it too, as AsLong accepts integers alone.
    return std::in_range<int>(value) ? static_cast<int>(value) : fallback;
}

std::int64_t JsonNode::AsLong(std::int64_t fallback) const {
    return IsInteger() ? std::get<std::int64_t>(value_) : fallback;
}

double JsonNode::AsDouble(double fallback) const {
    // Beyond 2^53 an integer may be rounded here.
    if (IsInteger()) return static_cast<double>(AsLong());
    return IsNumber() ? std::get<double>(value_) : fallback;
}

const std::string& JsonNode::AsString() const {
    return OrEmpty(std::get_if<std::string>(&value_));
}

std::string JsonNode::AsString(std::string_view fallback) const {
    return IsString() ? AsString() : std::string(fallback);
}

const std::vector<JsonNode>& JsonNode::Items() const {
    return OrEmpty(std::get_if<std::vector<JsonNode>>(&value_));
}

const std::vector<JsonNode::Member>& JsonNode::Members() const {
    return OrEmpty(std::get_if<std::vector<Member>>(&value_));
}

std::size_t JsonNode::Size() const {
    // Zero for anything that is neither an array nor an object, because Members is then empty.
    return IsArray() ? Items().size() : Members().size();
}

// The pointer holds until members are added or removed, or the node is assigned.
const JsonNode* JsonNode::Find(std::string_view key) const {
    for (const Member& member : Members()) {
        if (member.key == key) return &member.value;
    }
    return nullptr;
}

JsonNode* JsonNode::Find(std::string_view key) {
    // Casting const away is allowed because this overload runs on a node that is not const.
    return const_cast<JsonNode*>(std::as_const(*this).Find(key));
}

const JsonNode& JsonNode::operator[](std::string_view key) const {
    return OrEmpty(Find(key));
}

const JsonNode& JsonNode::operator[](std::size_t index) const {
    return OrEmpty(index < Items().size() ? &Items()[index] : nullptr);
}

// An existing key keeps its place and gets the new value. A node that is not an object first
// becomes an empty one and loses what it held. The reference returned may dangle once another
// member is added.
JsonNode& JsonNode::Set(std::string_view key, JsonNode value) {
    if (JsonNode* present = Find(key)) return *present = std::move(value);
    if (!IsObject()) *this = Object();
    return std::get<std::vector<Member>>(value_).emplace_back(std::string(key), std::move(value)).value;
}

JsonNode& JsonNode::Add(JsonNode item) {
    // As in Set, a node of another kind is replaced, not wrapped as the first item.
    if (!IsArray()) *this = Array();
    return std::get<std::vector<JsonNode>>(value_).emplace_back(std::move(item));
}

bool JsonNode::Remove(std::string_view key) {
    auto* members = std::get_if<std::vector<Member>>(&value_);
    // False when the key was absent or the node is no object.
    return members && std::erase_if(*members, [key](const Member& member) { return member.key == key; }) > 0;
}

bool JsonNode::operator==(const JsonNode& other) const {
    // The integer 1 equals the decimal 1.0, though their kinds differ.
    if (GetKind() != other.GetKind()) return IsNumber() && other.IsNumber() && AsDouble() == other.AsDouble();
    switch (GetKind()) {
        case Kind::Null: return true;
        case Kind::Boolean: return AsBool() == other.AsBool();
        case Kind::Integer: return AsLong() == other.AsLong();
        case Kind::Decimal: return AsDouble() == other.AsDouble();
        case Kind::String: return AsString() == other.AsString();
        case Kind::Array: return Items() == other.Items();
        case Kind::Object: break;
    }
    // Order does not matter: a=1, b=2 equals b=2, a=1. As keys are unique and the sizes agree,
    // finding every member of one side in the other is enough.
    return Size() == other.Size() && std::all_of(Members().begin(), Members().end(), [&](const Member& member) {
               const JsonNode* match = other.Find(member.key);
               return match && *match == member.value;
           });
}

}  // namespace dezaz
