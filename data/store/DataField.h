#pragma once

#include <string>
#include <string_view>

#include "data/store/DataFieldCategory.h"

namespace dezaz {
class KeyValueStore;
}

namespace dezaz::data {

struct FieldTraits {
    bool loadsAtStart = true;
    bool isPersistent = true;  // Writes itself whenever it is set.
    bool isWipeable = true;    // Goes with WipeAllPersistentData; a wipe of its category takes it in any case.
    bool isSecret = false;     // Lies in the protected storage and is masked in the dump.
    // The text form of the value that every start begins with; the stored one takes an explicit ReadPersistentData.
    const char* startsAs = nullptr;
};

struct FieldDescription {
    DataFieldCategory category;
    std::string_view className;
    FieldTraits traits;
};

// One value of the DataManager. Features read `value` of the kinds below and change it through SetValue.
class DataField {
public:
    DataField(const DataField&) = delete;
    virtual ~DataField();

    virtual void WritePersistentData() = 0;
    // An entry that cannot be read counts as absent, and is logged.
    virtual void ReadPersistentData() = 0;
    // Deletes the stored entry; the value in memory stays.
    void WipePersistentData();
    // Gives the field the value that it would have if the client started now.
    void Restart();

    std::string GetPersistentDataDictionaryKey() const;
    std::string_view GetClassName() const { return description_.className; }
    DataFieldCategory GetFieldCategory() const { return description_.category; }
    bool IsWipeable() const { return description_.traits.isWipeable; }
    bool IsSecret() const { return description_.traits.isSecret; }
    virtual std::string GetValueAsJson() const = 0;

protected:
    explicit DataField(const FieldDescription& description);

    virtual void AssignInitialValue() = 0;
    virtual void AssignText(std::string_view text);

    KeyValueStore& Storage() const;
    void WriteIfPersistent();
    void LogUnreadable(std::string_view problem) const;

private:
    FieldDescription description_;
};

}  // namespace dezaz::data
