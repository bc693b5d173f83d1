/*
 * Keeps a value that begins as the one given to the constructor and can be set back to it. The two
 * storage methods fail whatever flags the field was made with.
 */
#pragma once

#include <string>

#include "data/store/DataField.h"
#include "engine/base/Error.h"
#include "engine/json/JsonNode.h"

namespace dezaz::devtools {

// A field that lives in memory only: it refuses to be read from the storage or written to it.
template <class T>
class MockDataField final : public data::DataField {
public:
    // The persistence flag also decides whether the field counts as loaded at start.
    MockDataField(T initial, data::DataFieldCategory category, bool isPersistent, bool isWipeable)
        : DataField({category,
                     "MockDataField",
                     {.loadsAtStart = isPersistent, .isPersistent = isPersistent, .isWipeable = isWipeable}}),
          initial_(std::move(initial)) {
        // Belongs in this constructor: while the base is being built, initial_ does not exist yet
        // and a virtual call would not reach AssignInitialValue() here.
        Restart();
    }

    void SetValue(T newValue) { value = std::move(newValue); }
    const T& GetValue() const { return value; }
    std::string GetValueAsJson() const override { return JsonNode(value).Dump(); }

    void WritePersistentData() override { Fail("A mock field cannot be stored"); }
    void ReadPersistentData() override { Fail("A mock field has no stored value"); }

    T value{};

private:
    // Copies, so that initial_ is still there for the next restart.
    void AssignInitialValue() override { value = initial_; }

    T initial_;
};

using MockDataFieldBool = MockDataField<bool>;
using MockDataFieldInt = MockDataField<int>;
using MockDataFieldString = MockDataField<std::string>;

}  // namespace dezaz::devtools
