#pragma once

#include "engine/reflect/ContainerCodecs.h"
#include "engine/reflect/RecordCodecs.h"
#include "engine/reflect/ValueCodecs.h"

// Typed values to and from JSON.
//
// Written: members in the order of the REFLECT line; enumerations as numbers, but by name as map keys; pairs and
// tuples as Item1, Item2...; a shared_ptr to a derived class with its full name in "$type".
// Read: unknown members are skipped and missing ones keep their defaults, as do null ones that cannot be null;
// member names and enumerators in any letter case; numbers and booleans also from texts, and texts from them.

namespace dezaz {

template <class T>
JsonNode ToJson(const T& value) {
    if constexpr (std::is_polymorphic_v<T>) {
        return WriteRecord(TypeOf(value), dynamic_cast<const void*>(&value));
    } else {
        return codecOf<T>.Write(&value);
    }
}

// Reads over what the value holds already; after a failure it may be partly changed.
template <class T>
Result<> FromJsonInto(const JsonNode& json, T& value) {
    Reading reading;
    bool done = false;
    if constexpr (std::is_polymorphic_v<T>) {
        done = ReadRecord(TypeOf(value), dynamic_cast<void*>(&value), json, reading);
    } else {
        done = codecOf<T>.Read(&value, json, reading);
    }
    if (!done) return Failure{reading.Problem()};
    return {};
}

// The error names the bad member: "players[2].id: expected a whole number, found a list".
template <class T>
Result<T> FromJson(const JsonNode& json) {
    T value{};
    if (Result<> read = FromJsonInto(json, value); !read) return read.GetFailure();
    return value;
}

template <class T>
Result<T> FromJsonText(std::string_view text) {
    const Result<JsonNode> json = JsonNode::Parse(text);
    if (!json) return json.GetFailure();
    return FromJson<T>(*json);
}

}  // namespace dezaz
