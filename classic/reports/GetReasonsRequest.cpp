/*
 * Maps the server's JSON onto report reasons, with As naming the key where it differs from the
 * field, and decodes the reply into a list.
 */
#include "classic/reports/GetReasonsRequest.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(Punishmentlevels, level, block_duration)
REFLECT(ReportReasonDataModel, id, As(punishmentlevel, "punishment_levels"), As(title, "name"), description,
        As(relatedPunishment, "related_punishment"), As(code, "index"), canSelect)

GetReasonsResponseData::GetReasonsResponseData(const JsonNode& reply)
    : reasonsList(*FromJson<std::vector<ReportReasonDataModel>>(reply)) {}

}  // namespace dezaz::classic
