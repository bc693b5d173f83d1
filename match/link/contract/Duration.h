#pragma once

#include "engine/base/DateTime.h"
#include "engine/reflect/Codec.h"

namespace dezaz::match {

// A length of time that travels as "00:01:05" or "2.00:01:05.25".
struct Duration : TimeSpan {};

}  // namespace dezaz::match

template <>
struct dezaz::CodecFor<dezaz::match::Duration> : TextCodec<match::Duration> {
    Result<match::Duration> Parse(std::string_view text) const override;
    std::string Print(const match::Duration& duration) const override;
};
