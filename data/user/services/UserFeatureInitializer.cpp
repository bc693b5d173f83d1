/*
 * Wires up the user feature and registers it in the service locator. One model container is
 * created and shared by the objects that add, remove, fetch and update attributes, so they all
 * work on the same model. Each of these is then wrapped in a facade and registered, while the two
 * notifiers are registered as they are. The order matters: objects first, services second, because
 * the installers copy the pointers that they are given.
 */
#include "data/user/services/UserFeatureInitializer.h"

#include "data/user/model/UserUseCases.h"
#include "data/user/profile/UserModelUpdateRequester.h"
#include "data/user/services/UserModelDataGetterRequestServiceImplementation.h"
#include "data/user/services/UserModelUpdateNotifiers.h"
#include "data/user/services/UserServiceImplementations.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {
namespace {

// Registers the object that it is given, inside a new facade when it is only a port.
template <class Service, class Given = typename Service::Port>
class UserServiceInstaller final : public foundation::AbstractSingleServiceInstaller {
public:
    // Given defaults to the port that a facade names as its Port. The notifiers have no facade, so
    // their aliases pass the same type twice.
    explicit UserServiceInstaller(std::shared_ptr<Given> given) : given_(std::move(given)) {}

    void Install() override {
        // Decided at compile time, so that the other branch is not instantiated. A notifier could
        // not be constructed from a pointer to itself, which the facade branch would ask for.
        if constexpr (std::is_same_v<Service, Given>) {
            RegisterService(given_);
        } else {
            RegisterService(std::make_shared<Service>(given_));
        }
    }

private:
    // Shared with the component, and after Install also with the registered service.
    std::shared_ptr<Given> given_;
};

using UserModelDataGetterRequestServiceInstaller =
    foundation::PlainServiceInstaller<UserModelDataGetterRequestServiceImplementation>;
using UserModelInitializerServiceInstaller = UserServiceInstaller<UserModelInitializerServiceImplementation>;
using UserModelAttributeAdderServiceInstaller = UserServiceInstaller<UserModelAttributeAdderServiceImplementation>;
using UserModelAttributeRemoverServiceInstaller = UserServiceInstaller<UserModelAttributeRemoverServiceImplementation>;
using UserModelAttributeFetcherServiceInstaller = UserServiceInstaller<UserModelAttributeFetcherServiceImplementation>;
using UserPhoneNumberCheckerServiceInstaller = UserServiceInstaller<UserPhoneNumberCheckerServiceImplementation>;
using UserModelUpdaterServiceInstaller = UserServiceInstaller<UserModelUpdaterServiceImplementation>;
using UserModelUpdateSuccessNotifierServiceInstaller =
    UserServiceInstaller<UserModelUpdateSuccessNotifier, UserModelUpdateSuccessNotifier>;
using UserModelUpdateFailureNotifierServiceInstaller =
    UserServiceInstaller<UserModelUpdateFailureNotifier, UserModelUpdateFailureNotifier>;

}  // namespace

REFLECT(UserFeatureInitializerImplementation, Base(Component))

void UserFeatureInitializerImplementation::OnCreated() {
    // Has to run before InstallServices, which would otherwise wrap null pointers.
    Initialize();
    InstallServices();
}

void UserFeatureInitializerImplementation::Initialize() {
    // Created first, since the objects below receive a copy of this pointer in their constructors.
    userModelContainer_ = std::make_shared<UserModelContainerImplementation>();
    userModelAttributeAdder_ = std::make_shared<UserModelAttributeAdder>(userModelContainer_);
    userModelAttributeRemover_ = std::make_shared<UserModelAttributeRemover>(userModelContainer_);
    userAttributeFetcher_ = std::make_shared<UserAttributeFetcher>(userModelContainer_);
    userModelUpdateSuccessNotifier_ = std::make_shared<UserModelUpdateSuccessNotifier>();
    userModelUpdateFailureNotifier_ = std::make_shared<UserModelUpdateFailureNotifier>();
    // The updater gets the very notifiers that are registered later, so listeners that register
    // through the locator are on the lists it can tell. The requester is handed over without being
    // kept in a member.
    userModelUpdater_ =
        std::make_shared<UserModelUpdater>(userModelContainer_, std::make_shared<UserModelUpdateRequester>(),
                                           userModelUpdateSuccessNotifier_, userModelUpdateFailureNotifier_);
}

void UserFeatureInitializerImplementation::InstallServices() {
    // Needs nothing from this component, as it looks up the other services in the locator when
    // they are needed.
    UserModelDataGetterRequestServiceInstaller().Install();
    // The container itself is the port through which a newly loaded model is set.
    UserModelInitializerServiceInstaller{userModelContainer_}.Install();
    UserModelAttributeAdderServiceInstaller{userModelAttributeAdder_}.Install();
    UserModelAttributeRemoverServiceInstaller{userModelAttributeRemover_}.Install();
    UserModelAttributeFetcherServiceInstaller{userAttributeFetcher_}.Install();
    // The same fetcher stands behind two services: this one answers a single question from the
    // attributes that the other gives out in full.
    UserPhoneNumberCheckerServiceInstaller{userAttributeFetcher_}.Install();
    UserModelUpdaterServiceInstaller{userModelUpdater_}.Install();
    UserModelUpdateSuccessNotifierServiceInstaller{userModelUpdateSuccessNotifier_}.Install();
    UserModelUpdateFailureNotifierServiceInstaller{userModelUpdateFailureNotifier_}.Install();
}

}  // namespace dezaz::data
