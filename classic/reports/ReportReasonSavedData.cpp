/*
 * Keeps the seats reported so far, by reason, as JSON text in one data field: loading parses that
 * text and saving rewrites it whole.
 */
#include "classic/reports/ReportReasonSavedData.h"

#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(ReportReasonSavedData, reasons)

ReportReasonSavedData ReportReasonSavedData::Load() {
    const auto saved = FromJsonText<ReportReasonSavedData>(data::Field<data::ReportedPlayersRole>().value);
    return saved ? *saved : ReportReasonSavedData{};
}

void ReportReasonSavedData::Save() const {
    data::Field<data::ReportedPlayersRole>().SetValue(ToJson(*this).Dump());
}

bool ReportReasonSavedData::CanSelect(ReportCode code, int localId) const {
    const auto reported = reasons.find(code);
    // A reason without an entry has not been used yet, so it is open against every seat.
    return reported == reasons.end() || !Contains(reported->second, localId);
}

}  // namespace dezaz::classic
