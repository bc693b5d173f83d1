/*
 * Shows this player when its object starts: it fetches his cosmetic and profile attributes, passes
 * them to a builder with the transform container found on the same object, and lets the builder
 * match them to the rows of the repository.
 */
#include "data/user/presenters/MetaUserPresenter.h"

#include "data/user/model/UserAttributeImplementations.h"
#include "data/user/presenters/UserPresenterBuilder.h"
#include "data/user/services/UserServices.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {

REFLECT(MetaUserPresenter, Base(Component), Required(userPresenterRepository))

void MetaUserPresenter::OnStart() {
    const auto& fetcher = foundation::ServiceLocator::Find<UserModelAttributeFetcherService>();
    MyUserPresenterBuilderImplementation builder(
        fetcher.Fetch(KindsOf<UserCosmeticImplementation, UserProfileImplementation>()),
        GetObject().GetComponent<UserPresentersTransformContainer>(), userPresenterRepository);
    // The builder may end with this method, since each presenter carries its own updater from here
    // on.
    builder.BuildPresentersForUserAttributes();
}

}  // namespace dezaz::data
