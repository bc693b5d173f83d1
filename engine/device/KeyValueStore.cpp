/*
 * Keeps typed values in a map and mirrors the map's changes into a journal. The constructor
 * replays the journal's records in order, so a later record for a key replaces an earlier one.
 * Getters read the map alone. Setters turn the value into text and go through Set, which updates
 * the map before the journal, because a rewrite takes its records from the map.
 */
#include "engine/device/KeyValueStore.h"

#include <charconv>

#include "engine/base/Log.h"

namespace dezaz {
namespace {

template <class Number>
std::string NumberToStoredText(Number value) {
    // Ample for an int32_t (at most 11 characters) and for the shortest float text that reads back
    // as the same value.
    char text[32];
    // to_chars writes no terminating null, so the end comes from its returned pointer.
    return {text, std::to_chars(text, text + sizeof text, value).ptr};
}

template <class Number>
Number NumberFromStoredText(const std::string* text, Number fallback) {
    // from_chars leaves fallback untouched when the text is no number or is out of range.
    if (text) std::from_chars(text->data(), text->data() + text->size(), fallback);
    return fallback;
}

}  // namespace

KeyValueStore::KeyValueStore(std::string path, std::string cipherKey)
    : journal_(std::move(path), std::move(cipherKey)) {
    const auto records = journal_.Read();
    for (const std::string& record : records) Replay(record);
    // With 10 live entries, 20 records are still accepted and 21 cause a rewrite.
    if (journal_.WantsRewrite() || records.size() > 2 * entries_.size()) Compact();
}

int32_t KeyValueStore::GetInt(std::string_view key, int32_t fallback) const {
    return NumberFromStoredText(Find(key, Type::Integer), fallback);
}

float KeyValueStore::GetFloat(std::string_view key, float fallback) const {
    return NumberFromStoredText(Find(key, Type::Float), fallback);
}

std::string KeyValueStore::GetString(std::string_view key, std::string_view fallback) const {
    const std::string* text = Find(key, Type::Text);
    return text ? *text : std::string(fallback);
}

void KeyValueStore::SetInt(std::string_view key, int32_t value) {
    Set(key, {Type::Integer, NumberToStoredText(value)});
}

void KeyValueStore::SetFloat(std::string_view key, float value) {
    Set(key, {Type::Float, NumberToStoredText(value)});
}

void KeyValueStore::SetString(std::string_view key, std::string_view value) {
    Set(key, {Type::Text, std::string(value)});
}

void KeyValueStore::DeleteKey(std::string_view key) {
    const auto found = entries_.find(key);
    if (found == entries_.end()) return;
    // Erased before the journal is touched, since Compact writes whatever the map still holds.
    entries_.erase(found);
    // A deleted secret must leave the file, not merely be marked as deleted in it.
    journal_.IsEncrypted() ? Compact() : Record(key, {Type::Deleted, {}});
}

void KeyValueStore::DeleteAll() {
    entries_.clear();
    Compact();
}

// A record is the type's letter, the key's length, ":", the key and the value.
std::string KeyValueStore::ToRecord(std::string_view key, const Entry& entry) {
    // Integer 1 under the key "n" becomes "i1:n1". The length lets a key contain ":" itself.
    return (static_cast<char>(entry.type) + std::to_string(key.size()) + ':').append(key).append(entry.text);
}

void KeyValueStore::Replay(std::string_view record) {
    // The search starts behind the type letter; an empty record finds nothing and is skipped.
    const size_t colon = record.find(':', 1);
    if (colon == record.npos) return;
    size_t keySize = 0;
    std::from_chars(record.data() + 1, record.data() + colon, keySize);
    const std::string_view rest = record.substr(colon + 1);
    // A length beyond the end of the record cannot be honoured, so the record is dropped.
    if (keySize > rest.size()) return;

    const auto type = static_cast<Type>(record.front());
    std::string key(rest.substr(0, keySize));
    if (type == Type::Deleted) {
        entries_.erase(key);
    } else {
        // A letter outside Type is stored too: no getter matches it, and Compact writes it back.
        entries_.insert_or_assign(std::move(key), Entry{type, std::string(rest.substr(keySize))});
    }
}

const std::string* KeyValueStore::Find(std::string_view key, Type type) const {
    const auto found = entries_.find(key);
    if (found == entries_.end()) return nullptr;
    if (found->second.type == type) return &found->second.text;
    Log::Warning("[Preferences] The entry {} holds another type; its default is used.", key);
    return nullptr;
}

void KeyValueStore::Set(std::string_view key, Entry entry) {
    const auto found = entries_.find(key);
    // An equal type and text costs no write.
    if (found != entries_.end() && found->second == entry) return;
    Record(key, entries_.insert_or_assign(found, std::string(key), std::move(entry))->second);
}

void KeyValueStore::Record(std::string_view key, const Entry& entry) {
    // The map already reflects the change, so a rewrite replaces the append, even for a deletion.
    journal_.WantsRewrite() ? Compact() : journal_.Append(ToRecord(key, entry));
}

void KeyValueStore::Compact() {
    std::vector<std::string> records;
    records.reserve(entries_.size());
    for (const auto& [key, entry] : entries_) records.push_back(ToRecord(key, entry));
    journal_.Rewrite(records);
}

}  // namespace dezaz
