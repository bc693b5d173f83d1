/*
 * Defines the installer for the service that holds the report reasons.
 */
#include "classic/reports/ReportReasons.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::classic {

PLAIN_INSTALLER(ReportReasonsInstaller, ReportReasons)

}  // namespace dezaz::classic
