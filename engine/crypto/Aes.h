#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

// Bytes travel in std::string. A key has 16, 24 or 32 bytes; a key or vector of another size gives no result.
namespace dezaz::Aes {

inline constexpr size_t blockSize = 16;
inline constexpr size_t nonceSize = 12;
inline constexpr size_t tagSize = 16;

// Cipher block chaining with PKCS#7 padding. It hides the text but does not prove who wrote it.
std::optional<std::string> EncryptCbc(std::string_view key, std::string_view iv, std::string_view plain);
std::optional<std::string> DecryptCbc(std::string_view key, std::string_view iv, std::string_view cipher);

// Authenticated encryption. A sealed message is a fresh random nonce, the tag and the cipher bytes, in this order.
std::optional<std::string> SealGcm(std::string_view key, std::string_view plain);
std::optional<std::string> OpenGcm(std::string_view key, std::string_view sealed);

}  // namespace dezaz::Aes
