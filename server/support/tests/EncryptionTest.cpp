/*
 * Fixes the behaviour of two ciphers: the text cipher behind EncryptionManager, whose key is set
 * once for static calls, and the authenticated one, which takes its key when constructed. Known
 * texts guard the format, and damaged input must end in an Error, not in a wrong text.
 */
#include <numeric>

#include "engine/base/Error.h"
#include "engine/crypto/Encoding.h"
#include "engine/testing/EngineTest.h"
#include "server/support/AesGcmEncryptor.h"
#include "server/support/EncryptionManager.h"
#include "server/support/KeyContaioner.h"

namespace dezaz::server {
namespace {

using EncryptionTest = EngineTest;
using Bytes = AesGcmEncryptor::Bytes;

TEST_F(EncryptionTest, TheTextCipherKeepsItsWireForm) {
    EXPECT_THROW(EncryptionManager::Encrypt("no key yet"), Error);
    KeyContaioner container;
    container.keys = {{KeyEnums::Default, "other"}, {KeyEnums::SecKey, "test-key"}};
    EncryptionManager::SetKey(container);
    // The same text and key must give the same cipher text, in both directions. Even the empty
    // text fills a block.
    const std::pair<const char*, const char*> vectors[] = {{"", "3CGFCML6U9wV3Gg7M2QFzA=="},
                                                           {R"({"value":7})", "RvCWT9W19/KID4WIQPOuew=="}};
    for (const auto& [plain, cipher] : vectors) {
        EXPECT_EQ(EncryptionManager::Encrypt(plain), cipher);
        EXPECT_EQ(EncryptionManager::Decrypt(cipher), plain);
    }
    // Respectively no base64, fewer bytes than a block, and a whole block that doesn't decrypt to
    // a valid text.
    for (const char* bad : {"not base64!", "AAAA", "AAAAAAAAAAAAAAAAAAAAAA=="})
        EXPECT_THROW(EncryptionManager::Decrypt(bad), Error);
}

TEST_F(EncryptionTest, TheAuthenticatedCipherNoticesEveryChange) {
    Bytes key(32);
    std::iota(key.begin(), key.end(), 0);
    const JsonEncryption cipher(key);
    const std::string known = FromHex("000102030405060708090a0b047e811902f3d77647f0a22a71c081b7376bb87c").value();
    EXPECT_EQ(cipher.Decrypt({known.begin(), known.end()}), "ping");

    const Bytes sealed = AesByteEncryption(key).Encrypt({'h', 'i'});
    EXPECT_EQ(cipher.Decrypt(sealed), "hi");
    // Sealing the same text again must differ, because a new nonce is drawn.
    EXPECT_NE(cipher.Encrypt("hi"), sealed);
    // Flips one bit in each byte in turn, so nonce, cipher text and tag are all covered.
    for (size_t index = 0; index < sealed.size(); ++index) {
        Bytes changed = sealed;
        changed[index] ^= 1;
        EXPECT_THROW(cipher.Decrypt(changed), Error);
    }
    // One byte short of a 12-byte nonce and a 16-byte tag.
    EXPECT_THROW(cipher.Decrypt(Bytes(27)), Error);
    EXPECT_THROW(cipher.Encrypt(""), Error);
    EXPECT_THROW(JsonEncryption(Bytes(16)), Error);
}

}  // namespace
}  // namespace dezaz::server
