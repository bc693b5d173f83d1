/*
 * Lists the rows for roles: one object that is only called by others, then the presenters that
 * take messages. All are built once per match for every player, whatever role is dealt, because
 * the table is run before the registry delivers the deal.
 */
#include "match/bootstrap/FeatureTable.h"
#include "match/roles/abilities/ChooseNightFlowPresenter.h"
#include "match/roles/abilities/DravokSixthSensePresenter.h"
#include "match/roles/abilities/NightNoticesPresenter.h"
#include "match/roles/abilities/TargetedAbilitiesPresenter.h"
#include "match/roles/cards/InGameRolesAnnouncementPresenter.h"
#include "match/roles/cards/RoleDescriptionPresenter.h"
#include "match/roles/cards/RoleDistributionPresenter.h"
#include "match/roles/reveals/PriestReviveSomeonePresenter.h"
#include "match/roles/reveals/RoleRevealsPresenter.h"
#include "match/roles/reveals/WizardCursePresenter.h"

namespace dezaz::match {

// The deal and the roles' abilities.
MatchFeatures RoleFeatures() {
    // Standing first, RoleDescriptionPresenter can be fetched even from the constructors of the
    // rows below, and it outlives them when the scene ends.
    return {
        Unregistered<RoleDescriptionPresenter>(),
        Presenter<RoleDistributionPresenter>(),
        Presenter<InGameRolesAnnouncementPresenter>(),
        Presenter<TargetedAbilitiesPresenter>(),
        Presenter<ChooseNightFlowPresenter>(),
        Presenter<DravokSixthSensePresenter>(),
        Presenter<NightNoticesPresenter>(),
        Presenter<RoleRevealsPresenter>(),
        Presenter<PriestReviveSomeonePresenter>(),
        Presenter<WizardCursePresenter>(),
    };
}

}  // namespace dezaz::match
