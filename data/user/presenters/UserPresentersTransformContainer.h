#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/reflect/TypeInfo.h"
#include "engine/scene/Component.h"

namespace dezaz::data {

// Says where in a screen each presenter goes.
class UserPresentersTransformContainer {
public:
    virtual ~UserPresentersTransformContainer() = default;
    // Fails when the screen has no place for the class.
    virtual SceneObject& GetTransformByTypeOf(const TypeInfo& userPresenter) const = 0;
};

struct UserPresenterTransformInfoImplementation {
    Ref<SceneObject> transform;
    std::string userPresenterType;
};

class UserPresentersTransformContainerImplementation final : public Component, public UserPresentersTransformContainer {
    REFLECTED(UserPresentersTransformContainerImplementation)

public:
    SceneObject& GetTransformByTypeOf(const TypeInfo& userPresenter) const override;

private:
    std::vector<UserPresenterTransformInfoImplementation> userPresenterTransformBindings;
};

}  // namespace dezaz::data
