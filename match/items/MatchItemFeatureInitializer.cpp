/*
 * Registers the three services behind match items with the locator: the one that holds the
 * catalogue, the one that pays for uses and the one that loads the items.
 */
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "match/items/MatchItemConsumer.h"
#include "match/items/MatchItemContainer.h"
#include "match/items/MatchItemDataGetterRequestService.h"

namespace dezaz::match {

class MatchItemFeatureInitializer final : public foundation::AbstractSingleServiceInstaller {
public:
    void Install() override {
        RegisterService(std::make_shared<MatchItemContainer>());
        RegisterService(std::make_shared<MatchItemConsumer>());
        RegisterService(std::make_shared<MatchItemDataGetterRequestService>());
    }
};

REGISTER_INSTALLER(MatchItemFeatureInitializer)

}  // namespace dezaz::match
