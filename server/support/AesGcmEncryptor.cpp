#include "server/support/AesGcmEncryptor.h"

#include "engine/base/Error.h"
#include "engine/crypto/Aes.h"

namespace dezaz::server {
namespace {

std::string_view ViewOfBytes(const AesGcmEncryptor::Bytes& bytes) {
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

AesGcmEncryptor::Bytes BytesOfText(std::string_view text) {
    return {text.begin(), text.end()};
}

const auto& NonEmptyValue(const auto& value) {
    Expect(!value.empty(), "The argument \"value\" is empty");
    return value;
}

}  // namespace

AesGcmEncryptor::AesGcmEncryptor(const Bytes& key) : key_(ViewOfBytes(key)) {
    Expect(key.size() == KeySize, "Key must be {0} bytes (256 bits).", KeySize);
}

AesGcmEncryptor::Bytes AesGcmEncryptor::Encrypt(std::string_view data) const {
    return BytesOfText(Aes::SealGcm(key_, data).value());
}

std::string AesGcmEncryptor::Decrypt(const Bytes& data) const {
    Expect(data.size() >= NonceSize + TagSize, "Invalid ciphertext.");
    auto plain = Aes::OpenGcm(key_, ViewOfBytes(data));
    Expect(plain, "The authentication tag does not match");
    return std::move(*plain);
}

AesGcmEncryptor::Bytes JsonEncryption::Encrypt(const std::string& value) const {
    return AesGcmEncryptor::Encrypt(NonEmptyValue(value));
}

std::string JsonEncryption::Decrypt(const Bytes& value) const {
    return AesGcmEncryptor::Decrypt(NonEmptyValue(value));
}

AesGcmEncryptor::Bytes AesByteEncryption::Encrypt(const Bytes& value) const {
    return AesGcmEncryptor::Encrypt(ViewOfBytes(NonEmptyValue(value)));
}

AesGcmEncryptor::Bytes AesByteEncryption::Decrypt(const Bytes& value) const {
    return BytesOfText(AesGcmEncryptor::Decrypt(NonEmptyValue(value)));
}

}  // namespace dezaz::server
