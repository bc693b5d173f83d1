#pragma once

#include "data/user/model/RequesterResult.h"
#include "data/user/model/UserModel.h"
#include "engine/async/Task.h"

// Primary ports are what the user feature offers, secondary ports what it needs.
namespace dezaz::data {

class UserAttributeFetcherPrimaryPort {
public:
    virtual ~UserAttributeFetcherPrimaryPort() = default;

    // Before the model is loaded there are no attributes.
    virtual UserAttributes Fetch(const Kinds& userAttributeTypes) const = 0;
    virtual const UserAttributes& FetchAllAttributes() const = 0;

    template <class Kind>
    std::shared_ptr<const Kind> FetchFirst() const {
        return FirstOfKind<Kind>(FetchAllAttributes());
    }
};

class UserModelAttributeAdderPrimaryPort {
public:
    virtual ~UserModelAttributeAdderPrimaryPort() = default;
    virtual void AddUserAttribute(UserAttributePtr userAttribute) = 0;
};

class UserModelAttributeRemoverPrimaryPort {
public:
    virtual ~UserModelAttributeRemoverPrimaryPort() = default;
    virtual void RemoveUserAttribute(UserAttributePtr userAttribute) = 0;
};

class UserModelInitializerPrimaryPort {
public:
    virtual ~UserModelInitializerPrimaryPort() = default;
    // Replaces the model and tells nobody. Null forgets it.
    virtual void Initialize(std::shared_ptr<UserModel> userModel) = 0;
};

class UserModelUpdaterPrimaryPort {
public:
    virtual ~UserModelUpdaterPrimaryPort() = default;

    // Asks the server, and the model follows if it agrees. The outcome arrives through the two notifiers.
    virtual void UpdateUserAttribute(UserAttributes userNewAttributes) = 0;
    // For what the server already holds: replaces the attributes and tells the success listeners, without a request.
    virtual void ApplyUserAttributes(const UserAttributes& userNewAttributes) = 0;
};

class UserModelUpdateRequesterSecondaryPort {
public:
    virtual ~UserModelUpdateRequesterSecondaryPort() = default;
    // None when the attributes hold nothing that the server can be asked to change.
    virtual Task<std::optional<RequesterResult>> RequestUserModelUpdate(std::string userId,
                                                                        UserAttributes userAttributes) = 0;
};

class UserModelUpdateSuccessNotifierSecondaryPort {
public:
    virtual ~UserModelUpdateSuccessNotifierSecondaryPort() = default;
    virtual void NotifyUpdateSuccess(const UserAttributes& userNewAttributes) = 0;
};

class UserModelUpdateFailureNotifierSecondaryPort {
public:
    virtual ~UserModelUpdateFailureNotifierSecondaryPort() = default;
    virtual void NotifyUpdateFailure(const RequesterResult& requesterResult) = 0;
};

}  // namespace dezaz::data
