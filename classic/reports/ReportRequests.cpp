/*
 * Builds the two report posts to the main server. Both read the match id from the same data field
 * while they are constructed, so that field must still hold the reported match at that moment.
 */
#include "classic/reports/ReportRequests.h"

#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Json.h"
#include "realtime/client/Protocol.h"

namespace dezaz::classic {

namespace {

// The stored id can carry the suffix of a realtime node, which is cut out before the id goes to
// the backend.
std::string ReportedMatchId() {
    return ReplaceAll(data::Field<data::LastMatchID>().value, realtime::nodeSuffix, "");
}

}  // namespace

ReportRequest::ReportRequest(const std::string& description, int reported, const std::vector<int>& reasons)
    : GeneralPurposeMainServerRequest(Post("/api/report/", {{"description", description},
                                                            {"reported", reported},
                                                            {"match_uuid", ReportedMatchId()},
                                                            {"reason", ToJson(reasons)}})) {}

KestruneLetterRequestAndResponse::KestruneLetterRequestAndResponse(int kestruneID, const std::string& letterMessage)
    : GeneralPurposeMainServerRequest(
          Post("/api/report/kestrune_letter/",
               {{"description", letterMessage}, {"reported", kestruneID}, {"match_uuid", ReportedMatchId()}})) {}

}  // namespace dezaz::classic
