#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include "engine/device/Journal.h"

namespace dezaz {

// Integers, floats and texts by key that outlive the process. A change is on its way to the disk when the call
// returns, so there is nothing to save. A key that holds another type than the one asked for reads as absent.
class KeyValueStore {
public:
    // With a cipher key, nothing readable reaches the file.
    explicit KeyValueStore(std::string path, std::string cipherKey = {});

    bool HasKey(std::string_view key) const { return entries_.contains(key); }

    int32_t GetInt(std::string_view key, int32_t fallback = 0) const;
    float GetFloat(std::string_view key, float fallback = 0) const;
    std::string GetString(std::string_view key, std::string_view fallback = {}) const;

    void SetInt(std::string_view key, int32_t value);
    void SetFloat(std::string_view key, float value);
    void SetString(std::string_view key, std::string_view value);

    void DeleteKey(std::string_view key);
    void DeleteAll();

private:
    enum class Type : char { Integer = 'i', Float = 'f', Text = 's', Deleted = '-' };

    struct Entry {
        Type type;
        std::string text;

        bool operator==(const Entry&) const = default;
    };

    static std::string ToRecord(std::string_view key, const Entry& entry);
    void Replay(std::string_view record);
    const std::string* Find(std::string_view key, Type type) const;
    void Set(std::string_view key, Entry entry);
    void Record(std::string_view key, const Entry& entry);
    void Compact();

    Journal journal_;
    std::map<std::string, Entry, std::less<>> entries_;
};

}  // namespace dezaz
