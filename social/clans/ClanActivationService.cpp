/*
 * Holds the switch that tells whether clans are active, and registers it along with a
 * LocalClanTag. The switch is a plain stored flag: setting it starts nothing and tells nobody, so
 * users have to ask IsActive.
 */
#include "social/clans/ClanActivationService.h"

#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "social/clans/LocalClanTag.h"

namespace dezaz::social {

class ClanActivationServiceImplementation final : public Object, public ClanActivationService {
public:
    void SetClanActivationState(bool isActive) override { isActive_ = isActive; }
    bool IsActive() const override { return isActive_; }

private:
    // Off until SetClanActivationState turns it on.
    bool isActive_ = false;
};

class ClanActivationServiceInstaller final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        RegisterService(std::make_shared<ClanActivationServiceImplementation>());
        RegisterService(std::make_shared<LocalClanTag>());
    }
};

REGISTER_INSTALLER(ClanActivationServiceInstaller)

}  // namespace dezaz::social
