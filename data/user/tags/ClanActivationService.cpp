#include "data/user/tags/ClanActivationService.h"

#include "data/user/tags/LocalClanTag.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

class ClanActivationServiceImplementation final : public Object, public ClanActivationService {
public:
    void SetClanActivationState(bool isActive) override { isActive_ = isActive; }
    bool IsActive() const override { return isActive_; }

private:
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

}  // namespace dezaz::data
