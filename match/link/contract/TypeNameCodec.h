#pragma once

#include "engine/reflect/Codec.h"
#include "engine/reflect/Enum.h"

namespace dezaz::match {

// For an enumeration that the server knows as a family of classes without fields: a value travels as an object with
// nothing but its "$type", and None as null. An authored file gives the class's name, short or full.
template <class Kind>
struct TypeNameCodec : ValueCodec<Kind> {
    bool Read(void* value, const JsonNode& json, Reading& reading) const override;
    JsonNode Write(const void* value) const override;
};

}  // namespace dezaz::match
