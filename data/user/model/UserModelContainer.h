/*
 * Keeps the model behind a shared pointer and lends out its read and write sides as plain
 * pointers.
 */
#pragma once

#include "data/user/model/UserPorts.h"

namespace dezaz::data {

// Both give null until a model is stored.
class UserModelRetriever {
public:
    virtual ~UserModelRetriever() = default;
    virtual const UserModelReadAccess* RetrieveReadAccess() const = 0;
    virtual UserModelWriteAccess* RetrieveWriteAccess() = 0;
};

// Holds this player's one model.
class UserModelContainer : public UserModelInitializerPrimaryPort, public UserModelRetriever {};

class UserModelContainerImplementation final : public UserModelContainer {
public:
    // Lets go of the former model, which dies if nobody else holds it. Pointers retrieved earlier
    // may then dangle, so retrieve anew for each use.
    void Initialize(std::shared_ptr<UserModel> userModel) override { userModel_ = std::move(userModel); }
    const UserModelReadAccess* RetrieveReadAccess() const override { return userModel_.get(); }
    UserModelWriteAccess* RetrieveWriteAccess() override { return userModel_.get(); }

private:
    std::shared_ptr<UserModel> userModel_;
};

}  // namespace dezaz::data
