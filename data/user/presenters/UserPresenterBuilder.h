#pragma once

#include <map>

#include "data/user/model/UserAttributes.h"
#include "data/user/presenters/UserPresenterRepository.h"
#include "data/user/presenters/UserPresentersTransformContainer.h"

namespace dezaz::data {

class UserPresenter;

// Makes the presenters of a repository for a list of attributes, each at its place in a screen. A presenter whose
// attribute the list lacks is left out.
class UserPresenterBuilder {
public:
    UserPresenterBuilder() = default;
    UserPresenterBuilder(UserAttributes userAttributes, UserPresentersTransformContainer* transformContainer,
                         std::shared_ptr<const UserPresenterRepository> presenterRepository);
    virtual ~UserPresenterBuilder() = default;

    void SetUserAttributesData(UserAttributes userAttributes);
    void SetUserPresentersTransformContainer(UserPresentersTransformContainer* transformContainer);
    void SetUserPresenterRepository(std::shared_ptr<const UserPresenterRepository> presenterRepository);

    void BuildPresenterOfType(const TypeInfo& userPresenterType);
    void BuildPresentersForUserAttributes();

protected:
    virtual UserPresenter& ObtainPresenter(const TypeInfo& userPresenterType) = 0;
    UserPresenter& CreatePresenter(const TypeInfo& userPresenterType) const;

    std::shared_ptr<const UserPresenterRepository> userPresenterRepository_;

private:
    UserAttributes userAttributes_;
    Ref<UserPresentersTransformContainer> userPresentersTransformContainer_;
};

// For this player: what it builds follows later updates of the user model.
class MyUserPresenterBuilderImplementation final : public UserPresenterBuilder {
public:
    using UserPresenterBuilder::UserPresenterBuilder;

private:
    UserPresenter& ObtainPresenter(const TypeInfo& userPresenterType) override;
};

// For other players: building again shows the new attributes in the same objects.
class OtherUserPresenterBuilderImplementation final : public UserPresenterBuilder {
public:
    OtherUserPresenterBuilderImplementation& Setup(UserAttributes userAttributes,
                                                   UserPresentersTransformContainer* transformContainer,
                                                   std::shared_ptr<const UserPresenterRepository> presenterRepository);

private:
    UserPresenter& ObtainPresenter(const TypeInfo& userPresenterType) override;

    std::map<const TypeInfo*, Ref<UserPresenter>> instantiatedPresenters_;
};

}  // namespace dezaz::data
