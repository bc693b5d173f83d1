/*
 * Goes through the rows of a presenter repository and shows one presenter for each row whose
 * attribute is in the list. The base class matches and instantiates, while ObtainPresenter decides
 * where the presenter comes from: this player's builder makes a new one with an updater on it, and
 * the other players' builder keeps one for each class and reuses it. The repository and the
 * container have to be given, by constructor or setters, before a build.
 */
#include "data/user/presenters/UserPresenterBuilder.h"

#include "data/user/presenters/UserPresenterUpdater.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::data {

UserPresenterBuilder::UserPresenterBuilder(UserAttributes userAttributes,
                                           UserPresentersTransformContainer* transformContainer,
                                           std::shared_ptr<const UserPresenterRepository> presenterRepository)
    : userPresenterRepository_(std::move(presenterRepository)),
      userAttributes_(std::move(userAttributes)),
      userPresentersTransformContainer_(transformContainer) {}

void UserPresenterBuilder::SetUserAttributesData(UserAttributes userAttributes) {
    userAttributes_ = std::move(userAttributes);
}

void UserPresenterBuilder::SetUserPresentersTransformContainer(UserPresentersTransformContainer* transformContainer) {
    userPresentersTransformContainer_ = transformContainer;
}

void UserPresenterBuilder::SetUserPresenterRepository(
    std::shared_ptr<const UserPresenterRepository> presenterRepository) {
    userPresenterRepository_ = std::move(presenterRepository);
}

// The repository leads from the presenter class to its attribute class, which is then sought in
// the list. The match is on the exact class, so a row has to name the concrete one, such as
// UserProfileImplementation.
void UserPresenterBuilder::BuildPresenterOfType(const TypeInfo& userPresenterType) {
    Expect(userPresenterRepository_, "The presenter builder has no repository");
    const TypeInfo& attributeType = userPresenterRepository_->GetUserAttributeOfType(userPresenterType);
    // The attribute is found before the presenter is obtained, so an absent attribute creates no
    // object.
    if (const auto attribute = FirstOfExactClass(userAttributes_, attributeType))
        ObtainPresenter(userPresenterType).Show(*attribute);
}

void UserPresenterBuilder::BuildPresentersForUserAttributes() {
    Expect(userPresenterRepository_, "The presenter builder has no repository");
    for (const auto& row : userPresenterRepository_->GetUserPresenterConfigs()) {
        BuildPresenterOfType(UserPresenterRepository::GetTypeByName(row.userPresenterType));
    }
}

UserPresenter& UserPresenterBuilder::CreatePresenter(const TypeInfo& userPresenterType) const {
    // The place is looked up first, so a class without one fails before anything is instantiated.
    SceneObject& parent = userPresentersTransformContainer_->GetTransformByTypeOf(userPresenterType);
    return *Instantiate<UserPresenter>(userPresenterRepository_->GetPrefabOfType(userPresenterType), parent);
}

UserPresenter& MyUserPresenterBuilderImplementation::ObtainPresenter(const TypeInfo& userPresenterType) {
    UserPresenter& presenter = CreatePresenter(userPresenterType);
    // UserPresenter is not itself a Component, so the object is reached by a cast across to the
    // other base. The cast is to a reference and throws for a presenter that is no Component.
    SceneObject& object = dynamic_cast<Component&>(presenter).GetObject();
    object.AddComponent<UserPresenterUpdater>().Setup(&presenter, userPresenterRepository_);
    return presenter;
}

OtherUserPresenterBuilderImplementation& OtherUserPresenterBuilderImplementation::Setup(
    UserAttributes userAttributes, UserPresentersTransformContainer* transformContainer,
    std::shared_ptr<const UserPresenterRepository> presenterRepository) {
    SetUserAttributesData(std::move(userAttributes));
    SetUserPresentersTransformContainer(transformContainer);
    SetUserPresenterRepository(std::move(presenterRepository));
    return *this;
}

UserPresenter& OtherUserPresenterBuilderImplementation::ObtainPresenter(const TypeInfo& userPresenterType) {
    // The first request for a class adds an empty entry, which the next line fills; later builds
    // return that same presenter. It stays under the place where it was made, even if Setup is
    // then given another container.
    Ref<UserPresenter>& presenter = instantiatedPresenters_[&userPresenterType];
    if (!presenter) presenter = &CreatePresenter(userPresenterType);
    return *presenter;
}

}  // namespace dezaz::data
