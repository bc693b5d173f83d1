#pragma once

#include "data/user/model/UserAttributes.h"
#include "engine/base/Lists.h"

namespace dezaz::data {

class UserModelReadAccess {
public:
    virtual ~UserModelReadAccess() = default;
    // The model's own list: whoever keeps the reference sees later changes.
    virtual const UserAttributes& GetUserAttributes() const = 0;
};

class UserModelWriteAccess {
public:
    virtual ~UserModelWriteAccess() = default;
    virtual void AddUserAttribute(UserAttributePtr userAttribute) = 0;
    // Removes this very object, not one of equal content.
    virtual void RemoveUserAttribute(UserAttributePtr userAttribute) = 0;
};

// A player: this one, whose model lives in the container, or any other that a feature shows.
class UserModel : public UserModelReadAccess, public UserModelWriteAccess {};

class UserModelImplementation final : public UserModel {
public:
    const UserAttributes& GetUserAttributes() const override { return userAttributes_; }
    void AddUserAttribute(UserAttributePtr userAttribute) override {
        userAttributes_.push_back(std::move(userAttribute));
    }
    void RemoveUserAttribute(UserAttributePtr userAttribute) override { RemoveFirst(userAttributes_, userAttribute); }

private:
    UserAttributes userAttributes_;
};

}  // namespace dezaz::data
