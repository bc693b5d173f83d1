#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "social/clans/rules/ClanActorService.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/server/ClanLoader.h"
#include "social/clans/server/PlayerClanTag.h"

namespace dezaz::social::clans {

// Builds the clan feature, whether or not the configuration will switch it on.
class DuraRodeFeatureInitializer final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        RegisterService(std::make_shared<ClanContainer>());
        RegisterService(std::make_shared<ClanLoader>());
        RegisterService(std::make_shared<ClanActorService>());
        RegisterService(std::make_shared<PlayerClanTag>());
    }
};

REGISTER_INSTALLER(DuraRodeFeatureInitializer)

}  // namespace dezaz::social::clans
