/*
 * Turns bytes into Base64, its URL form or hexadecimal, and back. The URL functions only swap
 * characters and padding around the standard ones, so the strict checks in FromBase64 hold for
 * both; malformed text gives no result.
 */
#include "engine/crypto/Encoding.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include <algorithm>

namespace dezaz {

std::string ToBase64(std::string_view bytes) {
    // Three bytes, or a last part of them, become four characters; the extra one is for the zero
    // that EVP_EncodeBlock writes. For 4 bytes this is 9, cut to 8 below.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    const auto* source = reinterpret_cast<const unsigned char*>(bytes.data());
    text.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), source, bytes.size()));
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    std::string digits(text);
    std::erase_if(digits, [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; });

    // The library reads "=" as a zero digit wherever it stands, and trims some other characters at the end.
    constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    // Everything from the first character outside the alphabet must be padding. In "AA=A" that
    // part is "=A", so it is refused.
    const size_t end = std::min(digits.find_first_not_of(alphabet), digits.size());
    const size_t padding = digits.size() - end;
    if (digits.size() % 4 != 0 || padding > 2 || digits.find_first_not_of('=', end) != digits.npos) return std::nullopt;

    std::string bytes(digits.size() / 4 * 3, '\0');
    const auto* source = reinterpret_cast<const unsigned char*>(digits.data());
    if (EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()), source, digits.size()) < 0) return std::nullopt;
    // The decoder counts padding as zero bytes: "cGluZw==" decodes to 6 bytes, of which 4 are
    // real.
    bytes.resize(bytes.size() - padding);
    return bytes;
}

std::string ToBase64Url(std::string_view bytes) {
    std::string text = ToBase64(bytes);
    std::erase(text, '=');
    std::replace(text.begin(), text.end(), '+', '-');
    std::replace(text.begin(), text.end(), '/', '_');
    return text;
}

std::optional<std::string> FromBase64Url(std::string_view text) {
    std::string standard(text);
    std::replace(standard.begin(), standard.end(), '-', '+');
    std::replace(standard.begin(), standard.end(), '_', '/');
    // Three characters get one "=", four get none. A remainder of one gets three, which FromBase64
    // refuses.
    standard.append((4 - standard.size() % 4) % 4, '=');
    return FromBase64(standard);
}

std::string ToHex(std::string_view bytes) {
    constexpr std::string_view digits = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    // With a signed char, bytes from 0x80 up would give a negative index.
    for (const unsigned char byte : bytes) {
        text += digits[byte >> 4];
        text += digits[byte & 0x0f];
    }
    return text;
}

std::optional<std::string> FromHex(std::string_view text) {
    if (text.size() % 2 != 0) return std::nullopt;
    std::string bytes;
    for (size_t i = 0; i < text.size(); i += 2) {
        const int high = OPENSSL_hexchar2int(text[i]);
        const int low = OPENSSL_hexchar2int(text[i + 1]);
        if (high < 0 || low < 0) return std::nullopt;
        bytes += static_cast<char>(high << 4 | low);
    }
    return bytes;
}

}  // namespace dezaz
