#pragma once

#include <vector>

#include "data/store/DataField.h"

namespace dezaz::data {

// Items are equal by their operator==; a record without one equals only itself.
template <class X>
class ListDataField : public DataField {
public:
    explicit ListDataField(const FieldDescription& description);

    // Merges: appends the items that the list lacks and removes none. To replace the list, call WipeList first.
    void SetValue(const std::vector<X>& items);
    const std::vector<X>& GetValue() const { return value; }
    void AddValue(X item);

    // These four write the entry even when the field is not persistent.
    void AppendValue(std::vector<X> items);
    void RemoveValue(const X& item);
    void WipeList();
    void MoveItemOfIndexToFront(int fromIndex);

    void WritePersistentData() override;
    void ReadPersistentData() override;
    std::string GetValueAsJson() const override;

    std::vector<X> value;

private:
    void AssignInitialValue() override;
};

extern template class ListDataField<std::string>;
extern template class ListDataField<int>;

using StringListDataField = ListDataField<std::string>;
using IntegerListDataField = ListDataField<int>;

}  // namespace dezaz::data
