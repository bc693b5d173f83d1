#pragma once

#include <string>
#include <string_view>

namespace dezaz::server {

class KeyContaioner;

// The text cipher of the classic match's commands: AES-256-CBC with a zero vector, written as Base64. Peers and the
// stored command history rely on exactly this form. Both directions fail until a key has been set.
namespace EncryptionManager {

// Takes the container's SecKey.
void SetKey(const KeyContaioner& getKeyContaioner);
std::string Encrypt(std::string_view plainText);
// Fails on a text that was not enciphered with this key.
std::string Decrypt(std::string_view cipherText);

}  // namespace EncryptionManager
}  // namespace dezaz::server
