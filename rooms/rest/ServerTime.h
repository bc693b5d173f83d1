#pragma once

#include "engine/base/DateTime.h"
#include "engine/reflect/Codec.h"

namespace dezaz::rooms {

// A moment as the room server writes it: a time without a zone is the device's local time. Once read, it is UTC.
struct ServerTime : DateTime {
    ServerTime(DateTime moment = {}) : DateTime(moment) {}
    static std::optional<ServerTime> Parse(std::string_view text);
};

}  // namespace dezaz::rooms

namespace dezaz {

template <>
struct CodecFor<rooms::ServerTime> : TextCodec<rooms::ServerTime> {
    Result<rooms::ServerTime> Parse(std::string_view text) const override;
    std::string Print(const rooms::ServerTime& moment) const override { return moment.ToIso(); }
};

}  // namespace dezaz
