/*
 * Owns all fields and finds them by their class. Field and GetFieldOfType both come down to
 * FindField, which searches a list of type addresses kept parallel to the list of fields. The
 * operations on many fields walk the same list and leave the storing to each field.
 */
#include "data/store/DataManager.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {
namespace {

// They lie with the ordinary preferences, but name a person or his device.
bool IsPersonal(const DataField& field) {
    const std::type_info* personal[] = {&typeid(MobileNumber), &typeid(ConfirmedMobileNumber),
                                        &typeid(SyncedMobile), &typeid(SyncedEmail),
                                        &typeid(DeviceID),     &typeid(FCMToken)};
    // The field is polymorphic, so typeid gives its actual class and not DataField.
    return std::ranges::count(personal, &typeid(field)) > 0;
}

}  // namespace

void DataManager::AppendDataField(std::unique_ptr<DataField> dataField) {
    const DataField& field = *dataField;
    // Both lists must grow together, because FindField uses a position in one as the index into
    // the other. The reference stays good after the move, since only the pointer changes hands.
    fieldClasses_.push_back(&typeid(field));
    fields.push_back(std::move(dataField));
}

void DataManager::AppendDataFieldsBulk(std::vector<std::unique_ptr<DataField>> dataFields) {
    for (auto& field : dataFields) AppendDataField(std::move(field));
}

// The client is one binary, in which a class has one type_info: comparing addresses spares comparing names.
DataField* DataManager::FindField(const std::type_info& fieldClass) const {
    const auto found = std::find(fieldClasses_.begin(), fieldClasses_.end(), &fieldClass);
    return found == fieldClasses_.end() ? nullptr : fields[found - fieldClasses_.begin()].get();
}

// The pointers are borrowed: the manager keeps ownership.
std::vector<DataField*> DataManager::GetFieldsOfCategory(DataFieldCategory targetCategory) const {
    std::vector<DataField*> found;
    for (const auto& field : fields) {
        if (field->GetFieldCategory() == targetCategory) found.push_back(field.get());
    }
    return found;
}

void DataManager::WipeAllPersistentData() {
    for (const auto& field : fields) {
        if (field->IsWipeable()) field->WipePersistentData();
    }
}

void DataManager::WipePersistentDataOfCategory(DataFieldCategory targetCategory) {
    for (DataField* field : GetFieldsOfCategory(targetCategory)) field->WipePersistentData();
}

void DataManager::ReadFieldsDataOfCategory(DataFieldCategory targetCategory) {
    for (DataField* field : GetFieldsOfCategory(targetCategory)) field->ReadPersistentData();
}

// The wipe must come before the restart, which reads stored entries and would otherwise bring the
// old values back. Fields that are not wipeable keep their entries and may load them again.
void DataManager::ForgetAllData() {
    WipeAllPersistentData();
    for (const auto& field : fields) field->Restart();
}

void DataManager::PrintAllFields() const {
    std::string text;
    for (const auto& field : fields) {
        const std::string_view name = field->GetClassName();
        const bool isMasked = field->IsSecret() || IsPersonal(*field);
        // Cuts a name such as "LoanInventoryItems`1[...]" at the bracket; without one, find gives
        // npos and the whole name stays. A masked value is not even turned into JSON.
        text += Format("{}:\n{}\n\n", name.substr(0, name.find('[')), isMasked ? "***" : field->GetValueAsJson());
    }
    Log::Info("DATA FIELDS: \n\n{}", text);
}

// Unlike FindField, this fails when the class is not registered, so Field can return a reference.
DataField& LocateField(const std::type_info& fieldClass) {
    DataField* field = foundation::ServiceLocator::Find<DataManager>().FindField(fieldClass);
    if (!field) Fail("{} is not registered.", ReadableName(fieldClass));
    return *field;
}

}  // namespace dezaz::data
