#include "server/support/EncryptionManager.h"

#include "engine/base/Error.h"
#include "engine/base/Global.h"
#include "engine/crypto/Aes.h"
#include "engine/crypto/Encoding.h"
#include "server/support/KeyContaioner.h"

namespace dezaz::server {
namespace {

constexpr size_t textCipherKeySize = 32;
constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";

struct TextCipherKey {
    std::optional<std::string> key;
};

std::string PaddedKey() {
    std::string key = Global<TextCipherKey>().key.value_or("");
    Expect(!key.empty(), "The text cipher has no key: the game configuration must give a SecKey");
    key.resize(textCipherKeySize, '\0');
    // The key is 32 characters, and only ASCII ones make the 32 bytes that the cipher takes.
    for (const unsigned char byte : key) Expect(byte < 0x80, "The text cipher's key must be ASCII");
    return key;
}

std::string ZeroVector() {
    return std::string(Aes::blockSize, '\0');
}

}  // namespace

void EncryptionManager::SetKey(const KeyContaioner& getKeyContaioner) {
    Global<TextCipherKey>().key = getKeyContaioner.GetKeyDetail(KeyEnums::SecKey);
}

std::string EncryptionManager::Encrypt(std::string_view plainText) {
    return ToBase64(Aes::EncryptCbc(PaddedKey(), ZeroVector(), plainText).value());
}

std::string EncryptionManager::Decrypt(std::string_view cipherText) {
    const auto cipher = FromBase64(cipherText);
    Expect(cipher, "The cipher text is not Base64");
    const auto plain = Aes::DecryptCbc(PaddedKey(), ZeroVector(), *cipher);
    Expect(plain, "The cipher text does not fit the key");
    return plain->starts_with(byteOrderMark) ? plain->substr(byteOrderMark.size()) : *plain;
}

}  // namespace dezaz::server
