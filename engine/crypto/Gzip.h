#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

namespace dezaz {

std::string Gzip(std::string_view bytes);

// None when the stream is damaged, cut short or unpacks to more than the limit: peers send these.
std::optional<std::string> Gunzip(std::string_view packed, size_t sizeLimit = 64 * 1024 * 1024);

}  // namespace dezaz
