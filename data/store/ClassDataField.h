#pragma once

#include <map>
#include <optional>

#include "data/store/DataField.h"

namespace dezaz::data {

// An object, or none, stored as its JSON text.
template <class T>
class ClassDataField : public DataField {
public:
    explicit ClassDataField(const FieldDescription& description);

    void SetValue(std::optional<T> object);
    const std::optional<T>& GetValue() const { return value; }

    void WritePersistentData() override;
    void ReadPersistentData() override;
    std::string GetValueAsJson() const override;

    std::optional<T> value;

private:
    void AssignInitialValue() override;
};

template <class Z, class V>
class DictionaryDataField : public ClassDataField<std::map<Z, V>> {
public:
    using ClassDataField<std::map<Z, V>>::ClassDataField;

    // Fails when the key is there already. A field without a dictionary gets one.
    void AppendKeyValue(const Z& key, V entry);
};

}  // namespace dezaz::data
