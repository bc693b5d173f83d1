#pragma once

#include "data/store/DataManager.h"
#include "data/store/ListDataField.h"
#include "data/store/ScalarDataFields.h"

// One class for each row of Catalogue.h. The few that hold records are in RecordFields.h, so that this header, which
// nearly every feature includes, depends on no feature.
namespace dezaz::data {

#define FIELD(category, Name, Kind, traits)     \
    struct Name final : Kind##DataField {       \
        using Kind##DataField::Kind##DataField; \
    };
#define RECORD_FIELD(category, Name, traits)
#define LOAN_FIELD(Item)
#include "data/store/Catalogue.h"

}  // namespace dezaz::data
