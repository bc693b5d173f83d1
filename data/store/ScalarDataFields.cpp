/*
 * Implements the fields that hold one text, number or boolean. A new value is first converted and
 * checked in memory, then written if the field is persistent. Numbers from either kind of SetValue
 * pass through Narrow, which throws before the old value is touched. The stored form depends on
 * the type, so WritePersistentData and ReadPersistentData must choose the same one.
 */
#include "data/store/ScalarDataFields.h"

#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Strings.h"
#include "engine/device/KeyValueStore.h"
#include "engine/json/JsonNode.h"

namespace dezaz::data {

StringDataField::StringDataField(const FieldDescription& description) : DataField(description) {
    Restart();
}

void StringDataField::SetValue(std::string_view text) {
    value = text;
    WriteIfPersistent();
}

void StringDataField::WritePersistentData() {
    Storage().SetString(GetPersistentDataDictionaryKey(), value);
}

void StringDataField::ReadPersistentData() {
    // The current value serves as the fallback, so a missing entry leaves it in place.
    value = Storage().GetString(GetPersistentDataDictionaryKey(), value);
}

std::string StringDataField::GetValueAsJson() const {
    return JsonNode(value).Dump();
}

void StringDataField::AssignInitialValue() {
    value.clear();
}

void StringDataField::AssignText(std::string_view text) {
    value = text;
}

template <class Value>
NumberDataField<Value>::NumberDataField(const FieldDescription& description) : DataField(description) {
    Restart();
}

template <class Value>
void NumberDataField<Value>::SetValue(std::string_view text) {
    AssignText(text);
    WriteIfPersistent();
}

template <class Value>
void NumberDataField<Value>::WritePersistentData() {
    const std::string key = GetPersistentDataDictionaryKey();
    // A 64-bit number is stored as decimal text, since a value such as 5000000000 exceeds 32 bits;
    // int and bool share the integer form.
    if constexpr (std::is_same_v<Value, float>) {
        Storage().SetFloat(key, value);
    } else if constexpr (std::is_same_v<Value, std::int64_t>) {
        Storage().SetString(key, ToText(value));
    } else {
        Storage().SetInt(key, value);
    }
}

template <class Value>
void NumberDataField<Value>::ReadPersistentData() {
    const std::string key = GetPersistentDataDictionaryKey();
    if constexpr (std::is_same_v<Value, float>) {
        value = Storage().GetFloat(key, -1);
    } else if constexpr (std::is_same_v<Value, std::int64_t>) {
        // The fallback is text that parses, so a missing entry yields -1 without a log line, while
        // text such as "soon" yields -1 with one.
        const auto stored = ParseLong(Storage().GetString(key, "-1"));
        if (!stored) LogUnreadable("not a whole number");
        value = stored.value_or(-1);
    } else {
        // A boolean needs 0 as its fallback, because -1 would convert to true.
        value = Storage().GetInt(key, std::is_same_v<Value, bool> ? 0 : -1);
    }
}

template <class Value>
std::string NumberDataField<Value>::GetValueAsJson() const {
    return JsonNode(value).Dump();
}

template <class Value>
void NumberDataField<Value>::SetNumber(Wide number) {
    value = Narrow(number);
    WriteIfPersistent();
}

template <class Value>
Value NumberDataField<Value>::Narrow(Wide number) const {
    // Only int and bool are checked, both against the range of int. Thus 5000000000 is refused,
    // while 2 passes for a boolean and becomes true.
    if constexpr (!std::is_same_v<Value, Wide> && std::is_integral_v<Value>) {
        Expect(std::in_range<int>(number), "{} does not fit into the field {}", number, GetClassName());
    }
    return static_cast<Value>(number);
}

template <class Value>
void NumberDataField<Value>::AssignInitialValue() {
    // Not the same as the fallbacks in ReadPersistentData: a 64-bit field starts at 0 here but
    // reads -1 when nothing is stored.
    value = std::is_same_v<Value, int> || std::is_same_v<Value, float> ? -1 : 0;
}

template <class Value>
void NumberDataField<Value>::AssignText(std::string_view text) {
    std::optional<Wide> number;
    if constexpr (std::is_floating_point_v<Value>) {
        number = ParseDouble(text);
    } else {
        // Booleans are parsed as whole numbers too, so they take "1" or "0" and refuse "True".
        number = ParseLong(text);
    }
    Expect(number, "The field {} takes a number, not \"{}\"", GetClassName(), text);
    value = Narrow(*number);
}

template class NumberDataField<int>;
template class NumberDataField<std::int64_t>;
template class NumberDataField<float>;
template class NumberDataField<bool>;

}  // namespace dezaz::data
