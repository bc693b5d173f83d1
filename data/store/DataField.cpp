/*
 * Holds what all kinds of field share: where an entry is stored, under which key, and how a field
 * gets its starting value. Reading and writing the value itself is left to the derived kinds,
 * which reach their store through Storage.
 */
#include "data/store/DataField.h"

#include "data/store/ScratchStorage.h"
#include "engine/base/Error.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/TemporaryFolder.h"

namespace dezaz::data {
namespace {

// The store is built from the folder's path, so the folder must be declared first; it is also
// destroyed last.
struct ScratchStorage {
    TemporaryFolder folder;
    KeyValueStore store{folder.Path() + "/fields"};
};

}  // namespace

// A second call replaces the folder and the store with new ones.
void UseScratchStorage() {
    Global<std::optional<ScratchStorage>>().emplace();
}

std::string AccountFolder() {
    const auto& scratch = Global<std::optional<ScratchStorage>>();
    return scratch ? scratch->folder.Path() : Device::DataFolder();
}

DataField::DataField(const FieldDescription& description) : description_(description) {}

DataField::~DataField() = default;

void DataField::WipePersistentData() {
    Storage().DeleteKey(GetPersistentDataDictionaryKey());
}

// The order decides which value wins: the initial one, then the stored one, then startsAs over
// both.
void DataField::Restart() {
    AssignInitialValue();
    if (description_.traits.loadsAtStart) ReadPersistentData();
    if (description_.traits.startsAs) AssignText(description_.traits.startsAs);
}

// The category and class name are part of the key, so renaming either leaves the stored entry
// behind under its old key.
std::string DataField::GetPersistentDataDictionaryKey() const {
    return std::string(EnumName(description_.category)).append("_Features.Core.DataManagement.").append(GetClassName());
}

void DataField::AssignText(std::string_view) {
    Fail("The field {} has no text form", GetClassName());
}

KeyValueStore& DataField::Storage() const {
    // Scratch storage takes the place of both stores, so secret fields go there too.
    if (auto& scratch = Global<std::optional<ScratchStorage>>()) return scratch->store;
    return IsSecret() ? Device::ProtectedStorage() : Device::Preferences();
}

void DataField::WriteIfPersistent() {
    if (description_.traits.isPersistent) WritePersistentData();
}

void DataField::LogUnreadable(std::string_view problem) const {
    Log::Warning("[DataManager] The stored {} cannot be read ({}); its default is used.", GetClassName(), problem);
}

}  // namespace dezaz::data
