/*
 * Finds the scene object that a presenter class belongs under, by searching bindings that store
 * the class as a name.
 */
#include "data/user/presenters/UserPresentersTransformContainer.h"

#include "data/user/presenters/UserPresenterRepository.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(UserPresenterTransformInfoImplementation, transform, Required(userPresenterType))
REFLECT(UserPresentersTransformContainerImplementation, Base(Component), userPresenterTransformBindings)

SceneObject& UserPresentersTransformContainerImplementation::GetTransformByTypeOf(const TypeInfo& userPresenter) const {
    for (const auto& binding : userPresenterTransformBindings) {
        // The first binding for the class wins. An unknown name in a binding before it fails the
        // search.
        if (UserPresenterRepository::GetTypeByName(binding.userPresenterType) == userPresenter)
            return *binding.transform;
    }
    // No return follows, so Fail must not come back.
    Fail("{} has no place for a {}", GetObject().Path(), userPresenter.Name());
}

}  // namespace dezaz::data
