/*
 * Joins the features of all sections into one list, in the order the sections are named, moving
 * each feature rather than copying it.
 */
#include "match/bootstrap/FeatureTable.h"

namespace dezaz::match {

MatchFeatures AllMatchFeatures() {
    MatchFeatures all;
    for (auto* section : {SharedFeatures, BoardFeatures, PhaseFeatures, RoleFeatures, GameMasterFeatures,
                          TableActionFeatures, EndingFeatures, LinkFeatures}) {
        std::ranges::move(section(), std::back_inserter(all));
    }
    return all;
}

}  // namespace dezaz::match
