/*
 * Joins a flag that lasts for this run with a stored preference that outlives it.
 */
#include "data/analytics/rating/RateAppHandler.h"

#include "engine/device/Device.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

PLAIN_INSTALLER(RateAppHandler_ServiceInstaller, RateAppHandler)

bool RateAppHandler::MustShowRatePopup() const {
    // An unset key reads as -1, which counts as not yet answered.
    return mustShowRatePopup && Device::Preferences().GetInt(prefsKey, -1) != 1;
}

void RateAppHandler::TagThatRateWasShown(bool mustNeverShowAgain) {
    if (mustNeverShowAgain) Device::Preferences().SetInt(prefsKey, 1);
}

}  // namespace dezaz::data
