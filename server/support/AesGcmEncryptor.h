#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace dezaz::server {

template <class Plain, class Cipher>
class Encryption {
public:
    virtual ~Encryption() = default;

    virtual Cipher Encrypt(const Plain& value) const = 0;
    virtual Plain Decrypt(const Cipher& value) const = 0;
};

// Authenticated AES-256-GCM. A message is a fresh nonce, the tag and the cipher bytes; a changed one fails to decipher.
class AesGcmEncryptor {
public:
    using Bytes = std::vector<std::uint8_t>;

    static constexpr size_t KeySize = 32;
    static constexpr size_t NonceSize = 12;
    static constexpr size_t TagSize = 16;

    explicit AesGcmEncryptor(const Bytes& key);

protected:
    Bytes Encrypt(std::string_view data) const;
    std::string Decrypt(const Bytes& data) const;

private:
    std::string key_;
};

// These two fail on empty input.
class JsonEncryption final : public AesGcmEncryptor, public Encryption<std::string, AesGcmEncryptor::Bytes> {
public:
    using AesGcmEncryptor::AesGcmEncryptor;

    Bytes Encrypt(const std::string& value) const override;
    std::string Decrypt(const Bytes& value) const override;
};

class AesByteEncryption final : public AesGcmEncryptor,
                                public Encryption<AesGcmEncryptor::Bytes, AesGcmEncryptor::Bytes> {
public:
    using AesGcmEncryptor::AesGcmEncryptor;

    Bytes Encrypt(const Bytes& value) const override;
    Bytes Decrypt(const Bytes& value) const override;
};

}  // namespace dezaz::server
