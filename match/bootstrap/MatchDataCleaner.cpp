/*
 * Blanks the stored ids, lowers the rejoin flag and drops all handlers; the presenters themselves
 * live on with their scene.
 */
#include "match/bootstrap/MatchDataCleaner.h"

#include "data/store/DataFields.h"
#include "match/link/PresenterRegistry.h"

namespace dezaz::match {

void MatchDataCleaner::CleanMatch() {
    data::Field<data::ClientGuid>().SetValue("");
    data::Field<data::ZuraMatchId>().SetValue("");
    data::Field<data::IsRejoining>().SetValue(false);
    PresenterRegistry::Clear();
}

}  // namespace dezaz::match
