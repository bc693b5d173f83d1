/*
 * Computes digests with OpenSSL and a checksum with zlib. The two digest functions throw when the
 * library fails, so a caller never takes an empty result for a digest.
 */
#include "engine/crypto/Digest.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <zlib.h>

#include <stdexcept>

namespace dezaz {
namespace {

std::string DigestWith(const EVP_MD* method, std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (EVP_Digest(bytes.data(), bytes.size(), digest, &size, method, nullptr) != 1) {
        throw std::runtime_error("The system's digest is not available");
    }
    // The bytes may contain zeros, so the length comes from size: 32 for SHA-256.
    return {digest, digest + size};
}

}  // namespace

std::string Sha256(std::string_view bytes) {
    return DigestWith(EVP_sha256(), bytes);
}

std::string HmacSha256(std::string_view key, std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    const auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
    // An empty view may hold a null pointer; the literal gives an empty key a valid address.
    if (!HMAC(EVP_sha256(), key.empty() ? "" : key.data(), key.size(), data, bytes.size(), digest, &size)) {
        throw std::runtime_error("The system's digest is not available");
    }
    return {digest, digest + size};
}

uint32_t Crc32(std::string_view bytes) {
    return crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size());
}

// CRYPTO_memcmp needs equal lengths, so a difference in length returns at once and only the
// content is compared in constant time.
bool SecretsEqual(std::string_view first, std::string_view second) {
    return first.size() == second.size() && CRYPTO_memcmp(first.data(), second.data(), first.size()) == 0;
}

}  // namespace dezaz
