#pragma once

#include <map>

#include "classic/reports/ReportReasonDataModel.h"

namespace dezaz::classic {

// The seats that the local player has reported in this match, by reason: each reason serves once against a seat.
struct ReportReasonSavedData {
    // What is stored and cannot be read counts as nothing.
    static ReportReasonSavedData Load();
    void Save() const;

    bool CanSelect(ReportCode code, int localId) const;
    void Add(ReportCode code, int localId) { reasons[code].push_back(localId); }

    std::map<ReportCode, std::vector<int>> reasons;
};

}  // namespace dezaz::classic
