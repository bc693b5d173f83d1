#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace dezaz {

// These give raw bytes; Encoding.h turns them into text.
std::string Sha256(std::string_view bytes);
std::string HmacSha256(std::string_view key, std::string_view bytes);

// Finds accidental damage, not forgery.
uint32_t Crc32(std::string_view bytes);

// Takes the same time wherever the two differ, so that a secret cannot be guessed byte by byte.
bool SecretsEqual(std::string_view first, std::string_view second);

}  // namespace dezaz
