/*
 * Encrypts and decrypts whole messages with AES through OpenSSL. Each public function uses a
 * CipherRun of its own: the key's length picks the cipher, Start loads key and vector, and
 * Transform does the work. In GCM the tag is fetched after Transform when sealing, but handed over
 * before it when opening.
 */
#include "engine/crypto/Aes.h"

#include <openssl/evp.h>

#include <climits>
#include <memory>

#include "engine/crypto/SecureRandom.h"

namespace dezaz::Aes {
namespace {

enum class Direction { Decrypt = 0, Encrypt = 1 };

const unsigned char* Raw(std::string_view bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

const EVP_CIPHER* CbcFor(std::string_view key) {
    switch (key.size()) {
        case 16: return EVP_aes_128_cbc();
        case 24: return EVP_aes_192_cbc();
        case 32: return EVP_aes_256_cbc();
        default: return nullptr;
    }
}

const EVP_CIPHER* GcmFor(std::string_view key) {
    switch (key.size()) {
        case 16: return EVP_aes_128_gcm();
        case 24: return EVP_aes_192_gcm();
        case 32: return EVP_aes_256_gcm();
        default: return nullptr;
    }
}

class CipherRun {
public:
    // OpenSSL gets bare pointers and reads as many bytes as the cipher needs, so the vector's
    // length is compared here; the key's length already matched when the cipher was chosen. A null
    // cipher, from a key of another size, stops before its vector length is asked for.
    bool Start(const EVP_CIPHER* cipher, std::string_view key, std::string_view iv, Direction direction) {
        return cipher && context_ && iv.size() == static_cast<size_t>(EVP_CIPHER_get_iv_length(cipher)) &&
               EVP_CipherInit_ex(context_.get(), cipher, nullptr, Raw(key), Raw(iv), static_cast<int>(direction)) == 1;
    }

    std::optional<std::string> Transform(std::string_view input) {
        // OpenSSL takes lengths as int, and the output may be one block longer than the input.
        if (input.size() > INT_MAX - blockSize) return std::nullopt;
        // CBC padding always adds 1 to 16 bytes, so 16 plain bytes become 32; GCM adds none.
        std::string output(input.size() + blockSize, '\0');
        auto* target = reinterpret_cast<unsigned char*>(output.data());
        int body = 0;
        int tail = 0;
        if (!input.empty() && EVP_CipherUpdate(context_.get(), target, &body, Raw(input), input.size()) != 1) {
            return std::nullopt;
        }
        // When decrypting, this step checks the padding in CBC and the tag in GCM, so no text is
        // returned before it succeeds. It also runs for empty input, where CBC encryption still
        // writes a block of padding.
        if (EVP_CipherFinal_ex(context_.get(), target + body, &tail) != 1) return std::nullopt;
        output.resize(body + tail);
        return output;
    }

    bool ExchangeTag(int request, std::string& tag) {
        return EVP_CIPHER_CTX_ctrl(context_.get(), request, tagSize, tag.data()) == 1;
    }

private:
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context_{EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free};
};

}  // namespace

std::optional<std::string> EncryptCbc(std::string_view key, std::string_view iv, std::string_view plain) {
    CipherRun run;
    return run.Start(CbcFor(key), key, iv, Direction::Encrypt) ? run.Transform(plain) : std::nullopt;
}

std::optional<std::string> DecryptCbc(std::string_view key, std::string_view iv, std::string_view cipher) {
    CipherRun run;
    return run.Start(CbcFor(key), key, iv, Direction::Decrypt) ? run.Transform(cipher) : std::nullopt;
}

std::optional<std::string> SealGcm(std::string_view key, std::string_view plain) {
    // GCM breaks down if a nonce repeats under the same key, so each message draws a new one.
    const std::string nonce = SecureRandomBytes(nonceSize);
    CipherRun run;
    if (!run.Start(GcmFor(key), key, nonce, Direction::Encrypt)) return std::nullopt;
    const auto cipher = run.Transform(plain);
    std::string tag(tagSize, '\0');
    // The tag exists only once Transform has finished.
    if (!cipher || !run.ExchangeTag(EVP_CTRL_GCM_GET_TAG, tag)) return std::nullopt;
    return nonce + tag + *cipher;
}

std::optional<std::string> OpenGcm(std::string_view key, std::string_view sealed) {
    // The shortest message is 28 bytes, a sealed empty text; the check also keeps the substr calls
    // below within range.
    if (sealed.size() < nonceSize + tagSize) return std::nullopt;
    CipherRun run;
    if (!run.Start(GcmFor(key), key, sealed.substr(0, nonceSize), Direction::Decrypt)) return std::nullopt;
    std::string tag(sealed.substr(nonceSize, tagSize));
    if (!run.ExchangeTag(EVP_CTRL_GCM_SET_TAG, tag)) return std::nullopt;
    return run.Transform(sealed.substr(nonceSize + tagSize));
}

}  // namespace dezaz::Aes
