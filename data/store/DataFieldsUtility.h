#pragma once

namespace dezaz::data {

class DataManager;

namespace DataFieldsUtility {

// Creates every field of the catalogue; the persistent ones load as they are created.
DataManager& RegisterDataFields(DataManager& dataManager);

}  // namespace DataFieldsUtility
}  // namespace dezaz::data
