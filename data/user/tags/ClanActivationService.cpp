/*
 * Holds the switch that turns clans on or off, and offers a short way to ask for it.
 */
#include "data/user/tags/ClanActivationService.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

class ClanActivationServiceImplementation final : public Object, public ClanActivationService {
public:
    void SetClanActivationState(bool isActive) override { isActive_ = isActive; }
    bool IsActive() const override { return isActive_; }

private:
    // Clans stay off until they are switched on.
    bool isActive_ = false;
};

PLAIN_INSTALLER(ClanActivationServiceInstaller, ClanActivationServiceImplementation)

bool AreClansActive() {
    // May be null when the service is not registered, which counts as clans being off, so this can
    // be asked at any time.
    const auto* clans = foundation::ServiceLocator::TryFind<ClanActivationService>();
    return clans && clans->IsActive();
}

}  // namespace dezaz::data
