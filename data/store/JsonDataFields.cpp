// The kinds that are stored as JSON text. They are compiled here once, for the types listed at the end, so that the
// many users of a field need none of the JSON code.

#include <algorithm>
#include <concepts>

#include "data/store/RecordFields.h"
#include "engine/base/Error.h"
#include "engine/device/KeyValueStore.h"
#include "engine/reflect/Json.h"

namespace dezaz::data {
namespace {

// For a type without operator== the search goes by address, so only a reference to an element held
// in this very list can be found; an equal copy counts as absent.
template <class X>
auto FindListItem(std::vector<X>& list, const X& item) {
    if constexpr (std::equality_comparable<X>) {
        return std::find(list.begin(), list.end(), item);
    } else {
        return std::find_if(list.begin(), list.end(), [&](const X& held) { return &held == &item; });
    }
}

// Keeps three outcomes apart: an empty text succeeds with no value, text that parses succeeds with
// what it holds, and bad JSON fails with a message the caller can log.
template <class T>
Result<std::optional<T>> ParseStoredEntry(const std::string& text) {
    if (text.empty()) return std::optional<T>();
    return FromJsonText<std::optional<T>>(text);
}

}  // namespace

template <class X>
ListDataField<X>::ListDataField(const FieldDescription& description) : DataField(description) {
    // Restart runs here and not in the base constructor, from where a virtual call could not yet
    // reach this class's overrides.
    Restart();
}

template <class X>
void ListDataField<X>::SetValue(const std::vector<X>& items) {
    for (const X& item : items) {
        // Searches the growing list, so repeats within items are dropped too: {b, c} merged with
        // {a, b, d} gives {b, c, a, d}. Records without operator== that come from outside the list
        // are all appended.
        if (FindListItem(value, item) == value.end()) value.push_back(item);
    }
    WriteIfPersistent();
}

template <class X>
void ListDataField<X>::AddValue(X item) {
    // Unlike SetValue, this does not look for an equal item, so duplicates can enter here and
    // through AppendValue.
    value.push_back(std::move(item));
    WriteIfPersistent();
}

template <class X>
void ListDataField<X>::AppendValue(std::vector<X> items) {
    for (X& item : items) value.push_back(std::move(item));
    WritePersistentData();
}

template <class X>
void ListDataField<X>::RemoveValue(const X& item) {
    // Erases the first match only. An item that is not found leaves the list as it was, but the
    // entry is still written.
    if (const auto found = FindListItem(value, item); found != value.end()) value.erase(found);
    WritePersistentData();
}

template <class X>
void ListDataField<X>::WipeList() {
    value.clear();
    WritePersistentData();
}

template <class X>
void ListDataField<X>::MoveItemOfIndexToFront(int fromIndex) {
    Expect(fromIndex >= 0 && fromIndex < std::ssize(value), "The list {} has no item {}", GetClassName(), fromIndex);
    // Rotates the range that ends with the chosen item, so the items before it move back by one
    // and keep their order: index 2 of {b, c, a, d} gives {a, b, c, d}.
    std::rotate(value.begin(), value.begin() + fromIndex, value.begin() + fromIndex + 1);
    WritePersistentData();
}

template <class X>
void ListDataField<X>::WritePersistentData() {
    Storage().SetString(GetPersistentDataDictionaryKey(), GetValueAsJson());
}

template <class X>
void ListDataField<X>::ReadPersistentData() {
    // One item that cannot be read fails the whole text: [1,"x"] in a list of integers leaves an
    // empty list, not {1}.
    auto stored = ParseStoredEntry<std::vector<X>>(Storage().GetString(GetPersistentDataDictionaryKey()));
    if (!stored) LogUnreadable(stored.Message());
    // Both checks are needed: the first is false for an unreadable entry, the second for an absent
    // one. Either way the list in memory is replaced.
    value = stored && *stored ? std::move(**stored) : std::vector<X>();
}

template <class X>
std::string ListDataField<X>::GetValueAsJson() const {
    return ToJson(value).Dump();
}

template <class X>
void ListDataField<X>::AssignInitialValue() {
    value.clear();
}

template <class T>
ClassDataField<T>::ClassDataField(const FieldDescription& description) : DataField(description) {
    Restart();
}

template <class T>
void ClassDataField<T>::SetValue(std::optional<T> object) {
    value = std::move(object);
    WriteIfPersistent();
}

template <class T>
void ClassDataField<T>::WritePersistentData() {
    // An empty optional is written as the text null, so the key exists even when the field holds
    // no object.
    Storage().SetString(GetPersistentDataDictionaryKey(), GetValueAsJson());
}

template <class T>
void ClassDataField<T>::ReadPersistentData() {
    auto stored = ParseStoredEntry<T>(Storage().GetString(GetPersistentDataDictionaryKey()));
    if (!stored) LogUnreadable(stored.Message());
    // Absent and unreadable entries both end as an empty optional; only the log line tells them
    // apart.
    value = stored ? std::move(*stored) : std::nullopt;
}

template <class T>
std::string ClassDataField<T>::GetValueAsJson() const {
    return ToJson(value).Dump();
}

template <class T>
void ClassDataField<T>::AssignInitialValue() {
    value.reset();
}

template <class Z, class V>
void DictionaryDataField<Z, V>::AppendKeyValue(const Z& key, V entry) {
    // An empty optional has no map to insert into, so the first key creates one.
    if (!this->value) this->value.emplace();
    // try_emplace leaves an existing entry alone. With {1: true} held, adding 1 with false throws
    // below, before anything is written, and 1 stays true.
    const bool added = this->value->try_emplace(key, std::move(entry)).second;
    Expect(added, "The dictionary {} already has the key {}", this->GetClassName(), key);
    this->WriteIfPersistent();
}

// The headers only declare these member functions, so a type missing from this list compiles in
// its users and then fails to link.
template class ListDataField<std::string>;
template class ListDataField<int>;
template class ListDataField<foundation::SocialMediaModel>;
template class ListDataField<GroupChunckResponse>;
template class ListDataField<MemberChunckResponse>;
template class ListDataField<SocialCacheDto>;
// Instantiating DictionaryDataField explicitly does not do the same for the members of its base,
// which therefore has its own line.
template class ClassDataField<std::map<int, bool>>;
template class DictionaryDataField<int, bool>;
template class ClassDataField<InGameShopPackageDto>;
template class ClassDataField<std::vector<LoanAvatarInventory>>;
template class ClassDataField<std::vector<Sticker>>;
template class ClassDataField<std::vector<Decorative>>;
template class ClassDataField<std::vector<Coupon>>;
template class ClassDataField<std::vector<TableItem>>;

}  // namespace dezaz::data
