/*
 * Draws random bytes from OpenSSL and shapes 16 of them into a UUID, throwing when there are none
 * to be had.
 */
#include "engine/crypto/SecureRandom.h"

#include <openssl/rand.h>

#include <stdexcept>

#include "engine/crypto/Encoding.h"

namespace dezaz {

std::string SecureRandomBytes(size_t count) {
    std::string bytes(count, '\0');
    if (RAND_bytes_ex(nullptr, reinterpret_cast<unsigned char*>(bytes.data()), count, 0) != 1) {
        throw std::runtime_error("The system has no source of secure random numbers");
    }
    return bytes;
}

std::string NewUuid() {
    std::string bytes = SecureRandomBytes(16);
    bytes[6] = static_cast<char>((bytes[6] & 0x0f) | 0x40);  // Version 4.
    bytes[8] = static_cast<char>((bytes[8] & 0x3f) | 0x80);  // The variant of RFC 4122.
    std::string text = ToHex(bytes);
    // Going from the back keeps the earlier positions valid; the dashes end up at 23, 18, 13 and
    // 8.
    for (const size_t position : {20, 16, 12, 8}) text.insert(position, 1, '-');
    return text;
}

}  // namespace dezaz
