/*
 * Checks the crypto helpers against fixed results, by round trips and with damaged input. The
 * fixed results pin the stored and exchanged formats, which a round trip alone would not: a change
 * made alike to both directions would still pass one.
 */
#include <gtest/gtest.h>

#include "engine/crypto/Aes.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Encoding.h"
#include "engine/crypto/Gzip.h"
#include "engine/crypto/SecureRandom.h"

using namespace dezaz;

TEST(Aes, CbcMatchesKnownCipherTexts) {
    // Eight characters and 24 zeros make 32 bytes, which selects AES-256.
    const std::string key = "test-key" + std::string(24, '\0');
    const std::string iv(Aes::blockSize, '\0');
    // Even an empty text gives a full block of padding: 16 bytes, or 24 Base64 characters.
    EXPECT_EQ(ToBase64(*Aes::EncryptCbc(key, iv, "")), "3CGFCML6U9wV3Gg7M2QFzA==");
    EXPECT_EQ(Aes::DecryptCbc(key, iv, *FromBase64("RvCWT9W19/KID4WIQPOuew==")), R"({"value":7})");
    // This has 17 bytes, one more than a block.
    EXPECT_FALSE(Aes::DecryptCbc(key, iv, "not a whole block"));
    EXPECT_FALSE(Aes::DecryptCbc(key, iv, ""));
    EXPECT_FALSE(Aes::EncryptCbc("short key", iv, "text"));
    EXPECT_FALSE(Aes::EncryptCbc(key, "short vector", "text"));
}

TEST(Aes, GcmOpensOnlyUntouchedMessages) {
    const std::string key = *FromHex("000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f");
    // 12 bytes of nonce, 16 of tag and 4 of cipher text for "ping".
    const std::string sealed = *FromHex("000102030405060708090a0b047e811902f3d77647f0a22a71c081b7376bb87c");
    EXPECT_EQ(Aes::OpenGcm(key, sealed), "ping");
    // Flips a bit in each byte in turn, so nonce, tag and cipher text are all covered, and cuts
    // the message at every shorter length.
    for (size_t i = 0; i < sealed.size(); ++i) {
        std::string changed = sealed;
        changed[i] ^= 1;
        EXPECT_FALSE(Aes::OpenGcm(key, changed)) << i;
        EXPECT_FALSE(Aes::OpenGcm(key, sealed.substr(0, i))) << i;
    }
    EXPECT_EQ(Aes::OpenGcm(key, *Aes::SealGcm(key, "")), "");
    EXPECT_NE(Aes::SealGcm(key, "ping"), Aes::SealGcm(key, "ping"));
}

TEST(Digest, MatchesPublishedVectors) {
    EXPECT_EQ(ToHex(Sha256("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(ToHex(HmacSha256("Jefe", "what do ya want for nothing?")),
              "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
}

TEST(Encoding, Base64RoundTripsAndRefusesMalformedText) {
    for (size_t size = 0; size < 8; ++size) {
        // This byte yields "+" and "/", the digits that differ in the URL form, and the sizes
        // cover every length of padding.
        const std::string bytes(size, '\xfb');
        EXPECT_EQ(FromBase64(ToBase64(bytes)), bytes);
        EXPECT_EQ(FromBase64Url(ToBase64Url(bytes)), bytes);
    }
    EXPECT_EQ(ToBase64Url("\xfb\xff"), "-_8");
    EXPECT_EQ(FromBase64(" cGlu\r\nZw== "), "ping");
    for (const char* text : {"A", "AAA", "A===", "AA=A", "====", "AA==AAAA", "AA!A", "AAAA----"}) {
        EXPECT_FALSE(FromBase64(text)) << text;
    }
}

TEST(SecureRandom, UuidsHaveTheStandardForm) {
    const std::string uuid = NewUuid();
    ASSERT_EQ(uuid.size(), 36u);
    // The four dashes, with the version digit at position 14.
    EXPECT_EQ(std::string({uuid[8], uuid[13], uuid[14], uuid[18], uuid[23]}), "--4--");
    EXPECT_NE(uuid, NewUuid());
}

TEST(Gzip, UnpacksOnlyWholeStreamsWithinTheLimit) {
    const std::string text(100'000, 'x');
    const std::string packed = Gzip(text);
    EXPECT_TRUE(packed.starts_with("\x1f\x8b\x08"));
    EXPECT_EQ(Gunzip(packed), text);
    EXPECT_EQ(Gunzip(Gzip("")), "");
    EXPECT_FALSE(Gunzip(packed, text.size() - 1));
    // The last byte belongs to the gzip trailer, so all the text unpacks and the stream must still
    // be refused.
    EXPECT_FALSE(Gunzip(packed.substr(0, packed.size() - 1)));
    EXPECT_FALSE(Gunzip("plain"));
}
