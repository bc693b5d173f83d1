#pragma once

#include <memory>
#include <typeinfo>
#include <vector>

#include "data/store/DataField.h"
#include "engine/base/Object.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

// The client's one typed local store. Its fields (DataFields.h) live as long as it does, and a persistent one writes
// itself when it is set, so there is nothing to save.
class DataManager final : public Object, public foundation::Service {
public:
    void AppendDataField(std::unique_ptr<DataField> dataField);
    void AppendDataFieldsBulk(std::vector<std::unique_ptr<DataField>> dataFields);

    // Null when the class is not registered.
    template <class T>
    T* GetFieldOfType() const {
        static_assert(std::is_final_v<T>, "Name a field of the catalogue, not a kind");
        return static_cast<T*>(FindField(typeid(T)));
    }

    template <class T, class Value>
    void SetValueForFieldOfType(Value&& value) const {
        if (T* field = GetFieldOfType<T>()) field->SetValue(std::forward<Value>(value));
    }

    DataField* FindField(const std::type_info& fieldClass) const;
    std::vector<DataField*> GetFieldsOfCategory(DataFieldCategory targetCategory) const;

    // These two delete stored entries only; the values in memory stay.
    void WipeAllPersistentData();
    void WipePersistentDataOfCategory(DataFieldCategory targetCategory);
    void ReadFieldsDataOfCategory(DataFieldCategory targetCategory);

    // For leaving an account: like the two wipes, but the values leave the memory too, so that no later change can
    // write them back.
    void ForgetAllData();

    void PrintAllFields() const;

private:
    std::vector<std::unique_ptr<DataField>> fields;
    std::vector<const std::type_info*> fieldClasses_;
};

DataField& LocateField(const std::type_info& fieldClass);

// The field of the located DataManager: `Field<ID>().value`, `Field<CupCount>().SetValue(7)`.
template <class T>
T& Field() {
    return static_cast<T&>(LocateField(typeid(T)));
}

}  // namespace dezaz::data
