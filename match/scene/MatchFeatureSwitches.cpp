/*
 * Defines one installer for each of the match's feature switches, by which the service locator
 * comes to offer them.
 */
#include "match/scene/MatchFeatureSwitches.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::match {

PLAIN_INSTALLER(NotebookActivationServiceInstaller, NotebookActivationService)
PLAIN_INSTALLER(PingingActivationServiceInstaller, PingingActivationService)
PLAIN_INSTALLER(ButtomActionPanelActivationServiceInstaller, ButtomActionPanelActivationService)

}  // namespace dezaz::match
