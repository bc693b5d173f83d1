/*
 * Sets the feature's switch through the base class and keeps the icon's name and address, so one
 * call updates all three.
 */
#include "meta/ecosystem/OmvexaActivationService.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::meta {

PLAIN_INSTALLER(OmvexaActivationServiceInstaller, OmvexaActivationService)

void OmvexaActivationService::SetFeatureActivationState(bool isActive, std::string name, std::string url) {
    FeatureSwitch::SetFeatureActivationState(isActive);
    iconName = std::move(name);
    iconUrl = std::move(url);
}

}  // namespace dezaz::meta
