/*
 * Turns the rows of Catalogue.h into a table of creators and descriptions, and fills a DataManager
 * from it. Each row becomes one entry, so a new field is added in the catalogue and not here.
 */
#include "data/store/DataFieldsUtility.h"

#include "data/store/RecordFields.h"

namespace dezaz::data::DataFieldsUtility {
namespace {

constexpr FieldTraits persistent;
constexpr FieldTraits memoryOnly{.loadsAtStart = false, .isPersistent = false};
constexpr FieldTraits loadedOnce{.isPersistent = false};
constexpr FieldTraits notWipeable{.isWipeable = false};
constexpr FieldTraits secret{.isSecret = true};

// Leaves the other traits at their defaults, so such a field is still persistent.
constexpr FieldTraits StartsAs(const char* text) {
    return {.startsAs = text};
}

// Gives every field class a creator of the same signature, which lets one table hold them all.
template <class FieldClass>
DataField* CreateField(const FieldDescription& description) {
    return new FieldClass(description);
}

struct CatalogueRow {
    DataField* (*create)(const FieldDescription&);
    FieldDescription description;
};

// The names are literals, so the string views in the descriptions stay valid. They are also part
// of the stored keys, as is the long name of a loan field.
constexpr CatalogueRow catalogue[] = {
#define RECORD_FIELD(category, Name, traits) {CreateField<Name>, {DataFieldCategory::category, #Name, traits}},
#define FIELD(category, Name, Kind, traits) RECORD_FIELD(category, Name, traits)
#define LOAN_FIELD(Item)                    \
    {CreateField<LoanInventoryItems<Item>>, \
     {DataFieldCategory::Feature, "LoanInventoryItems`1[Features.Inventory.App.Domain.Model." #Item "]", persistent}},
#include "data/store/Catalogue.h"
};

}  // namespace

DataManager& RegisterDataFields(DataManager& dataManager) {
    std::vector<std::unique_ptr<DataField>> fields;
    fields.reserve(std::size(catalogue));
    for (const CatalogueRow& row : catalogue) fields.emplace_back(row.create(row.description));
    dataManager.AppendDataFieldsBulk(std::move(fields));
    return dataManager;
}

}  // namespace dezaz::data::DataFieldsUtility
