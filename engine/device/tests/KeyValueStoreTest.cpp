/*
 * Checks a store that keeps typed values under string keys in a file, mostly by writing through
 * one instance and reading through another. The fixture gives each case its own folder, and Open
 * uses the same path and parameter every time, so a fresh instance can know only what reached the
 * file. Some tests cut or damage the raw bytes between two instances, to pin down what a new one
 * still makes of them.
 */
#include "engine/device/KeyValueStore.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "engine/base/Files.h"
#include "engine/device/TemporaryFolder.h"

using namespace dezaz;

namespace {

// Every case runs on the plain store and on the encrypted one.
class KeyValueStoreTest : public testing::TestWithParam<std::string> {
protected:
    KeyValueStore Open() { return KeyValueStore(path, GetParam()); }

    TemporaryFolder folder;
    std::string path = folder.Path() + "/store";
};

TEST_P(KeyValueStoreTest, ValuesComeBackExactly) {
    // The length is passed because the text holds a zero byte, where the constructor for C strings
    // would stop. A real line break stands next to a backslash followed by n, which a careless
    // escape would confuse.
    const std::string awkward("سلام\n\\n\\\0: end\\", 18);
    {
        KeyValueStore store = Open();
        store.SetInt("int", INT32_MIN);
        store.SetFloat("float", 0.1f);
        store.SetString(awkward, awkward);
        store.SetString("empty", "");
        store.SetInt("gone", 1);
        store.DeleteKey("gone");
    }
    KeyValueStore store = Open();
    EXPECT_EQ(store.GetInt("int"), INT32_MIN);
    EXPECT_EQ(store.GetFloat("float"), 0.1f);
    EXPECT_EQ(store.GetString(awkward), awkward);
    EXPECT_EQ(store.GetString("empty", "fallback"), "");
    EXPECT_FALSE(store.HasKey("gone"));
    EXPECT_EQ(store.GetString("int", "other type"), "other type");

    store.DeleteAll();
    store.SetInt("after", 2);
    // The first store is still open here, so its writes must be in the file without waiting for
    // its destructor.
    EXPECT_FALSE(Open().HasKey("int"));
    EXPECT_EQ(Open().GetInt("after"), 2);
}

TEST_P(KeyValueStoreTest, AWriteCutShortAnywhereLeavesTheOldValueAndAUsableFile) {
    Open().SetString("name", "old");
    const std::string before = *ReadFile(path);
    Open().SetString("name", "new");
    const std::string after = *ReadFile(path);

    // Tries every length from the old file up to one byte short of the new one. With 20 and 40
    // bytes these are 20 to 39, and only 39 may already give "new", since the last byte alone is
    // dispensable.
    for (size_t size = before.size(); size < after.size(); ++size) {
        ASSERT_TRUE(WriteFileAtomically(path, after.substr(0, size)));
        // This write follows the torn entry, and must stay readable in spite of the fragment
        // before it.
        Open().SetInt("later", 5);
        EXPECT_EQ(Open().GetString("name"), size + 1 == after.size() ? "new" : "old") << size;
        EXPECT_EQ(Open().GetInt("later"), 5) << size;
    }
}

TEST_P(KeyValueStoreTest, ADamagedEntryHarmsNoOther) {
    for (const char* key : {"a", "b", "c"}) Open().SetInt(key, 7);
    std::string content = *ReadFile(path);
    // Keys and values of equal length make entries of equal size, so the middle byte belongs to b.
    content[content.size() / 2] ^= 1;
    ASSERT_TRUE(WriteFileAtomically(path, content));

    const KeyValueStore store = Open();
    EXPECT_EQ(std::vector({store.GetInt("a", -1), store.GetInt("b", -1), store.GetInt("c", -1)}),
              std::vector({7, -1, 7}));
}

TEST_P(KeyValueStoreTest, WhatWasSetSurvivesAKillAndTheFileStaysSmall) {
    constexpr int writes = 5000;
    const pid_t child = fork();
    if (child == 0) {
        KeyValueStore store = Open();
        for (int i = 1; i <= writes; ++i) store.SetString("big", std::string(500, 'x') + std::to_string(i));
        // No destructor runs after this signal, so the child can neither save on its way out nor
        // tear down the fixture that the parent still uses.
        raise(SIGKILL);
    }
    waitpid(child, nullptr, 0);
    // If every value were kept, 5000 writes of over 500 bytes would take more than 2.5 million
    // bytes, so the store has to drop replaced ones as it goes.
    EXPECT_LT(ReadFile(path)->size(), 300'000u);
    EXPECT_TRUE(Open().GetString("big").ends_with(std::to_string(writes)));
}

TEST_P(KeyValueStoreTest, WithoutAWritableFileValuesStayInMemory) {
    KeyValueStore store(folder.Path() + "/missing/store", GetParam());
    store.SetInt("a", 1);
    store.SetInt("b", 2);
    EXPECT_EQ(store.GetInt("a") + store.GetInt("b"), 3);
}

// Googletest refuses duplicate names, so another parameter that is not empty needs a name of its
// own here.
INSTANTIATE_TEST_SUITE_P(Stores, KeyValueStoreTest, testing::Values("", std::string(32, 'k')),
                         [](const auto& test) { return test.param.empty() ? "Plain" : "Encrypted"; });

}  // namespace
